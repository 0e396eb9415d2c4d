namespace Kestrune;

/// <summary>Soft light rays behind a reward or character.</summary>
public sealed class Rays : Node
{
    private const int Beams = 12;

    public Rays()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        TakesTaps = false;

        // Rotating the cached bitmap is cheaper than redrawing the gradients.
        CacheAsPicture = true;
    }

    public SKColor Color { get; init; } = new(0xFF, 0xD0, 0x8C, 0xA0);

    /// <summary>The origin of the rays, from 0 to 1.</summary>
    public Vector2 Center { get; init; } = new(0.5f, 0.28f);

    /// <summary>The length of the rays, in units.</summary>
    public float Reach { get; init; } = 260;

    protected override void Draw(SKCanvas canvas) => Paint(canvas, Size);

    internal void Paint(SKCanvas canvas, Vector2 size)
    {
        var center = size * Center;
        using var beams = new SKPathBuilder();
        for (var i = 0; i < Beams; i++)
        {
            var middle = i * MathF.Tau / Beams;
            var half = MathF.Tau / Beams / 4;
            beams.MoveTo(center.X, center.Y);
            beams.LineTo(center.X + (MathF.Sin(middle - half) * Reach), center.Y - (MathF.Cos(middle - half) * Reach));
            beams.LineTo(center.X + (MathF.Sin(middle + half) * Reach), center.Y - (MathF.Cos(middle + half) * Reach));
            beams.Close();
        }

        using var path = beams.Detach();
        using var fade = SKShader.CreateRadialGradient(new(center.X, center.Y), Reach, [Faded(0.2f), Faded(0.5f), Color, Faded(0)], [0, 0.25f, 0.6f, 1], SKShaderTileMode.Clamp);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Reach / 90);
        using var paint = new SKPaint { IsAntialias = true, Shader = fade, MaskFilter = soft };
        canvas.ClipRect(SKRect.Create(size.X, size.Y));
        canvas.DrawPath(path, paint);
    }

    private SKColor Faded(float by) => Color.WithAlpha((byte)(Color.Alpha * by));
}
