/*
 * Draws a card-sized sheet of paper with rows of hearts and a badge in the middle, and dissolves
 * it on demand. The constructor builds the sheet once for the given size. After that only
 * DisolveValue changes: each new value replaces the mask with a shape of dots, and the paper stays
 * visible only where a dot remains.
 */
namespace Kestrune.Views;

/// <summary>The wrapping paper over a day's rewards. It is drawn rather than loaded, because the seventh card is three times as wide.</summary>
internal sealed class DailyCover : Container
{
    private const float HeartsApart = 26;
    private const float DotsApart = 12;

    private static readonly Gradient TodayPaper = Gradient.Linear(135, (0, new(0xFF, 0xE0, 0x8C)), (1, new(0xFF, 0xAF, 0x2B)));
    private static readonly Gradient LaterPaper = Gradient.Linear(135, (0, new(0xF8, 0xD7, 0xE3)), (1, new(0xE6, 0xA3, 0xBC)));

    public DailyCover(Vector2 size, bool isToday)
    {
        (Width, Height) = (size.X, size.Y);
        var paper = new Box
        {
            Width = Length.Fill, Height = Length.Fill, Corners = Sizes.CardCorner, Gradient = isToday ? TodayPaper : LaterPaper,
            Mask = Mask.Round(Sizes.CardCorner), CacheAsPicture = true,
        };
        for (var row = 0; row * HeartsApart < size.Y; row++)
        {
            // Odd rows start half a gap further left, at 6 - 13 = -7, so their hearts stand
            // between those of the row above.
            for (var x = row % 2 == 0 ? 6 : 6 - (HeartsApart / 2); x < size.X; x += HeartsApart)
                paper.Add(new Icon(Icons.Heart) { Width = 9, Height = 9, Color = SKColors.White.WithAlpha(0x50), Position = new(x, (row * HeartsApart) + 3) });
        }

        paper.Add(new Box
        {
            Width = 44, Height = 44, Anchor = Anchor.Center, Position = new(0, 6), Corners = Corners.Round, Color = Colors.Paper,
            Children = [new Icon(Icons.Heart) { Width = 26, Height = 26, Anchor = Anchor.Center, Color = isToday ? Colors.Rose : new(0xC9, 0x6F, 0x92) }],
        });
        Children = [paper];
    }

    /// <summary>0 is whole, 1 is gone.</summary>
    public float DisolveValue
    {
        get;
        set
        {
            field = value;
            // At 0 there is no mask at all, so the whole paper shows without any dots being
            // computed.
            Mask = value > 0 ? Mask.Shape(size => Dots(size, value)) : null;
        }
    }

    /// <summary>Overlapping dots that shrink to nothing, those in the middle first.</summary>
    private static SKPath Dots(Vector2 size, float dissolved)
    {
        using var path = new SKPathBuilder();
        // Both loops run up to one gap past the size, so that the right and bottom edges are
        // covered too.
        for (var y = 0f; y < size.Y + DotsApart; y += DotsApart)
        {
            for (var x = 0f; x < size.X + DotsApart; x += DotsApart)
            {
                var outwards = Math.Min(1, Vector2.Distance(new(x, y), size / 2) / (size / 2).Length());
                // Outwards is 0 in the middle and 1 at the corners. At 0.5 dissolved, a middle dot
                // has 1 + 0 - 1 = 0 left and a corner dot 1 + 1 - 1 = 1; at 1 none is left.
                var left = Math.Clamp(1 + outwards - (2 * dissolved), 0, 1);
                // A full dot has a radius of 12 * 0.75 = 9, more than half a cell's diagonal of
                // about 8.5, so full dots leave no gaps.
                if (left > 0)
                    path.AddCircle(x, y, left * DotsApart * 0.75f);
            }
        }

        return path.Detach();
    }
}
