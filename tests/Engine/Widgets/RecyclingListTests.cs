/*
 * Scrolls and changes long lists and checks which rows exist and where they stand. NewList builds
 * rows of uneven heights, because a list that only estimates the rows it has not shown is put to
 * the test by them. Positions are read through Top and Bottom, measured from the upper edge of the
 * view. Changes go through Change, which runs a frame so that the layout is current before it is
 * checked.
 */
namespace Kestrune.Tests;

public sealed class RecyclingListTests : IDisposable
{
    private readonly TestStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Ten_thousand_rows_need_no_more_views_than_fit()
    {
        var (list, items) = NewList(10_000);
        list.Progress = 0.5f;
        _stage.Window.RunFrame();
        list.ShowEnd();
        _stage.Window.RunFrame();

        Assert.Same(items[^1], list.Rows.Last().Item);
        // The last row ends exactly at the lower edge of the list, without a gap or an overhang.
        Assert.Equal(list.Size.Y, Bottom(list, items[^1]), 0.5f);
        // Rows are at least 50 high with a spacing of 8, so about a dozen fit into 600; 30 leaves
        // some reserve, far below 10,000.
        Assert.InRange(list.Children.Count, 1, 30);

        // When dragged back up, the visible rows follow the finger exactly, although each new row is taller than estimated.
        var first = list.Rows.First().Item!;
        var top = Top(list, first);
        for (var i = 0; i < 20; i++)
        {
            list.Offset -= 15;
            _stage.Window.RunFrame();
            // Compared with the position at the start, so small errors may not add up over the 20
            // frames.
            Assert.Equal(top + 15 * (i + 1), Top(list, first), 1.01f);
        }
    }

    [Fact]
    public void Rows_are_reused_and_told_when_their_item_leaves()
    {
        var (list, _) = NewList(100);
        // Copied, because scrolling changes which rows the list has.
        var rows = list.Rows.ToList();
        list.Offset = 5_000;
        _stage.Window.RunFrame();
        list.Offset = 0;
        _stage.Window.RunFrame();

        // An offset of 5,000 is far beyond the first screen, so each row of that screen must have
        // been hidden at least once.
        Assert.All(rows, row => Assert.NotEqual(0, row.Hidden));
        Assert.Equal(Enumerable.Range(0, list.Rows.Count()), list.Rows.Select(row => row.Item!.Number));
    }

    [Fact]
    public void What_is_in_view_stays_while_rows_change()
    {
        var (list, items) = NewList(100);
        list.Offset = 2_000;
        _stage.Window.RunFrame();
        // The third visible row serves as the mark: whatever changes above it, its top must stay
        // where it is.
        var seen = list.Rows.ElementAt(2).Item!;
        var top = Top(list, seen);

        Change(() => list.Items.RemoveAt(3));
        Assert.Equal(top, Top(list, seen), 1f);
        Change(() => list.Items.Insert(0, new Item(1000, 300)));
        Assert.Equal(top, Top(list, seen), 1f);
        // The first visible row grows while the mark is below it, so the list has to scroll by the
        // difference.
        Change(() => Resize(list, list.Rows.First().Item!, 200));
        Assert.Equal(top, Top(list, seen), 1f);

        // A list at its end stays there; appending a row does not scroll it.
        Change(list.ShowEnd);
        Change(() => Resize(list, items[^2], 250));
        Assert.Equal(list.Size.Y, Bottom(list, items[^1]), 0.5f);
        Change(() => list.Items.Add(new Item(2000, 80)));
        Assert.Equal(list.Size.Y, Bottom(list, items[^1]), 0.5f);
        Change(() => list.ScrollToEnd(0.25));
        // Slightly longer than the 0.25 s of scrolling, so that the animation is over.
        _stage.Window.Advance(0.3);
        Assert.Equal(2000, list.Rows.Last().Item!.Number);
        Assert.Equal(list.Size.Y, Bottom(list, list.Rows.Last().Item!), 0.5f);
    }

    [Fact]
    public void A_grid_fills_its_columns()
    {
        var grid = new RecyclingGrid<Item, Row> { CreateRow = () => new Row(), Columns = 3, Spacing = 10, Width = 320, Height = 400 };
        grid.SetItems(Enumerable.Range(0, 50).Select(i => new Item(i, 100)));
        _stage.Add(grid);

        var row = grid.Rows.ElementAt(4);
        // Three columns with two gaps of 10 in 320 make each 100 wide. Item 4 is in the second
        // column of the second line, so both X and Y are 100 + 10 = 110.
        Assert.Equal((4, 110f, 110f, 100f), (row.Item!.Number, row.Slot.X, row.Slot.Y, row.Size.X));

        Change(grid.ShowEnd);
        Assert.Equal(49, grid.Rows.Last().Item!.Number);
        Assert.Equal(400, Bottom(grid, grid.Items[^1]), 0.5f);
    }

    /// <summary>
    /// The item must have a row at the moment, so it has to be in view.
    /// </summary>
    private static float Top(RecyclingList<Item, Row> list, Item item) => list.FindRow(item)!.Slot.Y;

    private static float Bottom(RecyclingList<Item, Row> list, Item item) => list.FindRow(item)!.Slot.Y + item.Height;

    private static void Resize(RecyclingList<Item, Row> list, Item item, float height)
    {
        item.Height = height;
        // Item does not announce a new height; Refresh makes the list take it over.
        list.Refresh(item);
    }

    private void Change(Action change)
    {
        _stage.Window.Run(change);
        _stage.Window.RunFrame();
    }

    private (RecyclingList<Item, Row> List, List<Item> Items) NewList(int count)
    {
        // The heights run unevenly from 50 to 109: items 0 to 3 get 50, 87, 64 and 101.
        var items = Enumerable.Range(0, count).Select(i => new Item(i, 50 + i * 37 % 60)).ToList();
        var list = new RecyclingList<Item, Row> { CreateRow = () => new Row(), Spacing = 8, Width = 300, Height = 600 };
        list.SetItems(items);
        return (_stage.Add(list), items);
    }

    private sealed class Item(int number, float height)
    {
        public int Number => number;

        public float Height { get; set; } = height;
    }

    /// <summary>
    /// Takes its height from the item it shows and counts how often it was hidden, which is how the
    /// tests notice that rows are reused.
    /// </summary>
    private sealed class Row : Node, IRow<Item>
    {
        public Item? Item { get; private set; }

        public int Hidden { get; private set; }

        public void Show(Item item)
        {
            Item = item;
            Height = item.Height;
        }

        public void Hide() => Hidden++;
    }
}
