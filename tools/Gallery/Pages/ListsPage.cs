/*
 * Fills a list and a grid with a thousand integers each, both drawing through the same row type.
 * The containers make rows with CreateRow and give them numbers through Show, so whatever depends
 * on the number has to be set there.
 */
namespace Kestrune.Gallery;

/// <summary>Virtualised lists: a thousand rows of different heights, and a grid of a thousand cells.</summary>
public sealed class ListsPage : GalleryPage
{
    public override Node Build()
    {
        var list = new RecyclingList<int, NumberRow> { CreateRow = static () => new(), Width = Length.Fill, Height = Length.Fill, Spacing = 8, Padding = 16 };
        var grid = new RecyclingGrid<int, NumberRow> { CreateRow = static () => new(), Width = Length.Fill, Height = Length.Fill, Spacing = 8, Padding = 16 };
        list.SetItems(Enumerable.Range(1, 1000), atEnd: true);
        // Multiples of three leave no remainder in Show, so each grid row asks for the same height
        // of 44.
        grid.SetItems(Enumerable.Range(1, 1000).Select(static number => number * 3));
        return new Column { Width = Length.Fill, Height = Length.Fill, Spacing = 16, Children = [list, grid] };
    }

    private sealed class NumberRow : Box, IRow<int>
    {
        private readonly Label _number = new() { Style = TextStyle.Head, Anchor = Anchor.Center };

        public NumberRow()
        {
            Color = Colors.Paper;
            Corners = Sizes.SmallCorner;
            Children = [_number];
        }

        public void Show(int item)
        {
            _number.Text = $"{item}";
            // The remainder gives three heights: 44 for item 3, 64 for item 1 and 84 for item 2.
            Height = 44 + (item % 3 * 20);
        }
    }
}
