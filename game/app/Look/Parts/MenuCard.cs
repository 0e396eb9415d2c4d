/*
 * Puts menu rows into a column that is clipped to the card's corners and paints the separators
 * itself.
 */
namespace Kestrune;

/// <summary>A card of menu rows with separators.</summary>
public sealed class MenuCard : Card
{
    private readonly Lines _lines;

    public MenuCard()
    {
        Width = Length.Fill;
        Children = [_lines = new Lines { Width = Length.Fill, Mask = Mask.Round(Sizes.CardCorner) }];
    }

    public IReadOnlyList<MenuRow> Rows
    {
        init => _lines.Children = value;
    }

    private sealed class Lines : Column
    {
        protected override void DrawOver(SKCanvas canvas)
        {
            // Skipping the first visible row leaves no line at the card's top, and hidden rows
            // leave no stray line.
            using var paint = new SKPaint { Color = Colors.Line };
            foreach (var row in Children.Where(static row => row.Active).Skip(1))
                canvas.DrawRect(0, row.Slot.Y - 1, Size.X, 1, paint);
        }
    }
}
