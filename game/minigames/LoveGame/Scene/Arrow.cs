/*
 * Draws an arrow from three fixed outlines, stroking each in white and then filling it, with the
 * feathers first and the head last. Size and pivot both derive from Tip, so a caller that wants
 * the tip at some point subtracts Tip from that point.
 */
namespace Kestrune.Views;

/// <summary>Cupid's arrow. It points to the right and turns about its tip.</summary>
public sealed class Arrow : Node
{
    public static readonly Vector2 Tip = new(92, 12);

    private static readonly SKPath Head = SKPath.ParseSvgPathData("M92 12C84 6 78 1 73 3C68 5 69 11 74 12C69 13 68 19 73 21C78 23 84 18 92 12Z");
    private static readonly SKPath Feathers = SKPath.ParseSvgPathData("M2 3H16L25 12L16 21H2L9 12Z");
    private static readonly SKPath Shaft = SKPath.ParseSvgPathData("M9 10H76V14H9Z");

    public Arrow()
    {
        (Width, Height) = (Tip.X, Tip.Y * 2);
        Pivot = new(1, 0.5f);
    }

    protected override Edges Bleed => new(3);

    protected override void Draw(SKCanvas canvas)
    {
        using var outline = new SKPaint { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeJoin = SKStrokeJoin.Round };
        using var fill = new SKPaint { IsAntialias = true };
        foreach (var (shape, color) in new[] { (Feathers, Colors.Violet), (Shaft, Colors.Gold), (Head, Colors.Rose) })
        {
            fill.Color = color;
            canvas.DrawPath(shape, outline);
            canvas.DrawPath(shape, fill);
        }
    }
}
