/*
 * Draws a downward triangle in two passes over one path, a dark stroke and then a light body on
 * top.
 */
namespace Kestrune.Views;

/// <summary>The white triangle above the wheel. It rotates around a point near its upper edge.</summary>
public sealed class WheelPointer : Node
{
    private const float Outline = 3;

    public WheelPointer()
    {
        Width = 36;
        Height = 44;
        // 0.2 of the height 44 puts the turning point 8.8 below the top edge.
        Pivot = new(0.5f, 0.2f);
    }

    protected override void Draw(SKCanvas canvas)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(Outline, Outline);
        builder.LineTo(Size.X - Outline, Outline);
        builder.LineTo(Size.X / 2, Size.Y - Outline);
        builder.Close();
        using var triangle = builder.Detach();
        // The stroke is centred on the path, so half of its 6 reaches outwards and fills the inset
        // of 3.
        using var paint = new SKPaint { IsAntialias = true, Color = new(0x93, 0x0B, 0x3A), Style = SKPaintStyle.Stroke, StrokeWidth = Outline * 2, StrokeJoin = SKStrokeJoin.Round };
        canvas.DrawPath(triangle, paint);
        (paint.Color, paint.Style, paint.StrokeWidth) = (Colors.Paper, SKPaintStyle.StrokeAndFill, 1);
        canvas.DrawPath(triangle, paint);
    }
}
