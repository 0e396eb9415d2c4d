/*
 * Draws a chain of alternating ring links and edge-on links, fitted to the node's width and
 * centred in it, in any colour its owner sets.
 */
namespace Kestrune.Views;

/// <summary>A straight chain along the node's width.</summary>
public sealed class ChainView : Node
{
    private const float LinkLength = 13;
    private const float Pitch = 9;

    private SKColor _color = SKColors.White;

    public ChainView()
    {
        Height = 10;
        Anchor = Anchor.Center;
        TakesTaps = false;
    }

    public SKColor Color
    {
        get => _color;
        set => ChangeLook(ref _color, value);
    }

    protected override Edges Bleed => new(4);

    protected override void Draw(SKCanvas canvas)
    {
        // The first link takes 13 and each further one 9, as neighbours overlap. A width of 32
        // gives (int)(19 / 9) + 1 = 3 links and a start of 0.5; a width of 16 gives one link at
        // 1.5. Max keeps one link when the width is too small.
        var links = Math.Max(1, (int)((Size.X - LinkLength) / Pitch) + 1);
        var start = (Size.X - LinkLength - ((links - 1) * Pitch)) / 2;
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round };
        // The wide dark pass covers the whole chain before the coloured one, so no link's outline
        // hides its neighbour's colour.
        foreach (var (color, thickness) in (ReadOnlySpan<(SKColor, float)>)[(Colors.InkSoft, 3.8f), (_color, 2)])
        {
            (paint.Color, paint.StrokeWidth) = (color, thickness);
            for (var i = 0; i < links; i++)
            {
                // Every second link is seen from its edge.
                var x = start + (i * Pitch);
                if (i % 2 == 0)
                    canvas.DrawRoundRect(x, 1.5f, LinkLength, Size.Y - 3, 3.5f, 3.5f, paint);
                else
                    canvas.DrawLine(x + 1, Size.Y / 2, x + LinkLength - 1, Size.Y / 2, paint);
            }
        }
    }
}
