/*
 * Strokes the whole track first and then, with the same paint in the fill colour, an arc for the
 * value on top.
 */
namespace Kestrune.Engine;

/// <summary>A ring that fills clockwise from the top.</summary>
public class ProgressRing : Progress
{
    public float Thickness { get; init; } = 6;

    protected override Vector2 Measure(Vector2 room) => new(64);

    protected override void Draw(SKCanvas canvas)
    {
        // A stroke is centred on its outline, so the oval shrinks by one thickness: in 64 units, a
        // thickness of 6 gives a 58 wide oval starting at 3.
        var side = Math.Min(Size.X, Size.Y) - Thickness;
        var area = SKRect.Create((Size.X - side) / 2, (Size.Y - side) / 2, side, side);
        using var paint = new SKPaint { IsAntialias = true, Color = Track, Style = SKPaintStyle.Stroke, StrokeWidth = Thickness, StrokeCap = SKStrokeCap.Round };
        canvas.DrawOval(area, paint);
        paint.Color = Color;
        if (Value >= 1)
            canvas.DrawOval(area, paint);
        else if (Value > 0)
            canvas.DrawArc(area, -90, Value * 360, false, paint);
    }
}
