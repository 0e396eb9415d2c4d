namespace Kestrune.Views;

/// <summary>A gift gallery's steps (four photos and the bonus) as dots on a bar.</summary>
public sealed class GiftProgressDots : Progress
{
    public const int Steps = 5;

    private const float Radius = 3.5f;

    /// <summary>The bar stops a little short of the next dot.</summary>
    private const float Gap = 0.03f;

    public GiftProgressDots(SKColor color, SKColor track)
    {
        (Width, Height) = (46, 2 * Radius);
        (Color, Track) = (color, track);
    }

    public static float FillOf(int countStage) => countStage >= Steps ? 1 : countStage <= 0 ? 0 : ((float)countStage / Steps) - Gap;

    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = 2 };
        var step = Size.X / Steps;
        var (first, last) = (step / 2, Size.X - (step / 2));
        paint.Color = Track;
        canvas.DrawLine(first, Radius, last, Radius, paint);
        paint.Color = Color;
        canvas.DrawLine(first, Radius, Math.Clamp(Value * Size.X, first, last), Radius, paint);
        for (var x = first; x < Size.X; x += step)
        {
            paint.Color = x <= Value * Size.X ? Color : Track;
            canvas.DrawCircle(x, Radius, Radius, paint);
        }
    }
}
