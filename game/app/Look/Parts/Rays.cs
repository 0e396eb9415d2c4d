namespace Kestrune;

/// <summary>Soft light rays behind a reward or character.</summary>
public sealed class Rays : Node
{
    public const float UsualReach = 260;

    private const int Beams = 12;
    private const int MaskRadius = 256;

    /// <summary>The blur grows with the reach, so one small alpha mask serves all sizes and colours.</summary>
    private static readonly SKImage Mask = PaintMask();

    public Rays()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;

        // Copying the cached bitmap is cheaper than enlarging the mask.
        CacheAsPicture = true;
    }

    public SKColor Color { get; init; } = new(0xFF, 0xD0, 0x8C, 0xA0);

    /// <summary>The origin of the rays, from 0 to 1.</summary>
    public Vector2 Center { get; init; } = new(0.5f, 0.28f);

    /// <summary>The length of the rays, in units.</summary>
    public float Reach { get; init; } = UsualReach;

    protected override void Draw(SKCanvas canvas) => Paint(canvas, Size);

    internal void Paint(SKCanvas canvas, Vector2 size)
    {
        var center = size * Center;
        using var paint = new SKPaint { Color = Color };
        canvas.ClipRect(SKRect.Create(size.X, size.Y));
        canvas.DrawImage(Mask, new SKRect(center.X - Reach, center.Y - Reach, center.X + Reach, center.Y + Reach), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    private static SKImage PaintMask()
    {
        using var beams = new SKPathBuilder();
        for (var i = 0; i < Beams; i++)
        {
            var middle = i * MathF.Tau / Beams;
            var half = MathF.Tau / Beams / 4;
            beams.MoveTo(0, 0);
            beams.LineTo(MathF.Sin(middle - half) * MaskRadius, -MathF.Cos(middle - half) * MaskRadius);
            beams.LineTo(MathF.Sin(middle + half) * MaskRadius, -MathF.Cos(middle + half) * MaskRadius);
            beams.Close();
        }

        using var path = beams.Detach();
        using var fade = SKShader.CreateRadialGradient(SKPoint.Empty, MaskRadius, [Faded(0.2f), Faded(0.5f), Faded(1), Faded(0)], [0, 0.25f, 0.6f, 1], SKShaderTileMode.Clamp);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, MaskRadius / 90f);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade, MaskFilter = soft };
        using var surface = SKSurface.Create(new SKImageInfo(MaskRadius * 2, MaskRadius * 2, SKColorType.Alpha8));
        surface.Canvas.Translate(MaskRadius, MaskRadius);
        surface.Canvas.DrawPath(path, paint);
        return surface.Snapshot();
    }

    private static SKColor Faded(float by) => SKColors.White.WithAlpha((byte)(byte.MaxValue * by));
}
