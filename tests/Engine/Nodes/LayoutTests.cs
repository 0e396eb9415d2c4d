/*
 * Checks where the layout puts nodes and when it does the work again. The table in Layouts holds
 * pairs of a container and the expected slots of its children, and one theory runs them all on a
 * TestStage. The remaining tests cover what a table cannot show: moving a node between parents, a
 * view whose layout fails, and how little is measured after a change. Since layout normally
 * happens in a frame, they call RunFrame after a change, except where the point is that a size can
 * be had earlier.
 */
namespace Kestrune.Tests;

/// <summary>
/// Sums behind some of the cases. Row: 200 less padding 10, gaps 30, the fixed 30 and the fitting
/// 10 leaves 120, shared 1 to 3 as 30 and 90. Column: the floating block does not add to the height
/// of 62, so it sits at 62 - 10 = 52. Grid: three cells of 20 and two gaps of 5 fill 70 exactly, so
/// the fourth block starts a new line at 25 and is centred at 30. Pivots: both children have theirs
/// at (20, 50). The full grid has room for rows of 445 but stops at 245.
/// </summary>
public sealed class LayoutTests
{
    /// <summary>Each child as "x y width height", laid out on a canvas of 375 x 667.</summary>
    public static TheoryData<string, Func<Container>, string[]> Layouts => new()
    {
        {
            "anchors",
            () => new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    new Block { Width = 20, Height = 10, Anchor = Anchor.Center },
                    new Block { Width = 20, Height = 10, Anchor = Anchor.BottomRight, Margin = 5 },
                    new Block { Width = 20, Height = 10, Anchor = new(new Vector2(1, 0), new Vector2(0, 1)) },
                    new Block { Width = Length.Fill, Height = Length.Share(0.5f), Margin = new(10, 0) },
                ],
            },
            ["177.5 328.5 20 10", "350 652 20 10", "375 -10 20 10", "10 0 355 333.5"]
        },
        {
            "row: fixed, fit and shares of the rest",
            () => new Row
            {
                Width = 200, Spacing = 10, Padding = new(5), Align = Align.Center, Height = 50,
                Children =
                [
                    new Block { Width = 30, Height = 20 },
                    new Block { Width = Length.Fill, Height = Length.Fill },
                    new Block { Width = Length.Share(3), Height = 4, Anchor = Anchor.Bottom },
                    new Block(),
                ],
            },
            ["5 15 30 20", "45 5 30 40", "85 41 90 4", "185 20 10 10"]
        },
        {
            "column: stretched, limited, by aspect",
            () => new Column
            {
                Width = 100, Align = Align.Stretch,
                Children =
                [
                    new Block { Height = 5 },
                    new Block { Width = Length.Fill, Aspect = 2 },
                    new Block { MaxSize = new(60, 100), Height = 7 },
                    new Block { Floating = true, Anchor = Anchor.BottomRight },
                ],
            },
            ["0 0 100 5", "0 5 100 50", "0 55 60 7", "90 52 10 10"]
        },
        {
            "justified between",
            () => new Row { Width = 100, Justify = Justify.Between, Children = [new Block(), new Block(), new Block()] },
            ["0 0 10 10", "45 0 10 10", "90 0 10 10"]
        },
        {
            "a row that fits gives those that fill what they need",
            () => new Row { Children = [new Block { Width = Length.Fill }, new Block { Width = Length.Fill, MinSize = new(30, 0) }] },
            ["0 0 30 10", "30 0 30 10"]
        },
        {
            "grid with as many columns as fit",
            () => new Grid { Width = 70, Spacing = 5, Cell = new(20, 20), Align = Align.Center, Children = [new Block(), new Block(), new Block(), new Block { Anchor = Anchor.Center }] },
            ["0 0 10 10", "25 0 10 10", "50 0 10 10", "5 30 10 10"]
        },
        {
            "grid that fills its room, up to a limit",
            () => new GridLayoutMaximiser
            {
                Width = 320, Height = 900, Spacing = 10, Columns = 3, Rows = 2,
                Children = [.. Enumerable.Range(0, 4).Select(static _ => new Block { Width = Length.Fill, Height = Length.Fill })],
            },
            ["0 0 100 245", "110 0 100 245", "220 0 100 245", "0 255 100 245"]
        },
        {
            "grid of squares, counted by its rows",
            () => new GridLayoutMaximiser { Width = 300, Height = 110, Spacing = 10, Rows = 2, Children = [new Block { Width = Length.Fill, Height = Length.Fill }] },
            ["0 0 50 50"]
        },
        {
            "what fills up to a limit is as high as it is at that limit",
            () => new Column { Width = 300, Children = [new Container { Width = Length.Fill, MaxSize = new(maxWidth: 100), Children = [new Block { Width = Length.Fill, Aspect = 2 }] }] },
            ["0 0 100 50"]
        },
        {
            "children that meet in their pivots",
            () => new SizeFitter { Children = [new Block { Width = 100, Height = 50, Pivot = new(0, 1) }, new Block { Width = 40, Height = 80 }] },
            ["20 0 100 50", "0 10 40 80"]
        },
        {
            "a background does not make its container larger",
            () => new Container { Children = [new Column { Width = Length.Fill, Height = Length.Fill, MinSize = new(8, 8) }, new Block { Width = 40, Height = 30 }] },
            ["0 0 40 30", "0 0 40 30"]
        },
    };

    /// <summary>
    /// Each case carries a function rather than a finished container, so the nodes are created only
    /// once the stage exists. A bare Block measures 10 x 10 here, which is where the tens in the
    /// expected strings come from.
    /// </summary>
    [Theory]
    [MemberData(nameof(Layouts))]
    public void Children_lie_where_the_layout_says(string name, Func<Container> create, string[] expected)
    {
        using var stage = new TestStage();
        var container = stage.Add(create());

        // Slot is the place within the parent, Size the result of layout. The invariant format
        // keeps the decimal point in "177.5" on machines whose culture writes a comma, and two
        // decimals hide rounding noise.
        Assert.Equal(expected, container.Children.Select(static child => FormattableString.Invariant(
            $"{child.Slot.X:0.##} {child.Slot.Y:0.##} {child.Size.X:0.##} {child.Size.Y:0.##}")));
        // The name only labels the case in the test list; no layout depends on it.
        Assert.NotEmpty(name);
    }

    [Fact]
    public void A_node_can_change_its_parent_and_come_back()
    {
        using var stage = new TestStage();
        var coin = new Block { Width = 20, Height = 10, Rotation = 30 };
        // Row and target differ in scale, rotation and place, so the coin's corners on the canvas
        // must change when it changes parent.
        var row = new Row { Scale = new(2), Position = new(50, 60), Rotation = 15, Children = [new Block(), coin] };
        var target = new Container { Width = 100, Height = 100, Anchor = Anchor.BottomRight, Scale = new(0.5f), Rotation = 90 };
        stage.Add(new Container { Width = Length.Fill, Height = Length.Fill, Children = [row, target] });
        // Computed anew on every call, so before keeps the old corners while later calls see the
        // current ones.
        Vector2[] Corners() => [coin.ToCanvas(Vector2.Zero), coin.ToCanvas(coin.Size)];

        var before = Corners();
        // Adding to a new parent is enough; the coin need not be removed from the row first.
        target.Add(coin);
        stage.Window.RunFrame();

        Assert.Equal(target, coin.Parent);
        Assert.NotEqual(before, Corners());

        // Index 0 puts the coin in front, although it was the second child before it left.
        row.Add(coin, 0);
        stage.Window.RunFrame();
        Assert.Equal([coin, row.Children[1]], row.Children);
        Assert.Equal(row, coin.Parent);
    }

    [Fact]
    public void A_view_that_cannot_be_laid_out_takes_no_other_with_it()
    {
        using var log = new ErrorLog();
        using var stage = new TestStage();
        var after = new Block();

        // The grid gets no Cell, unlike the one in the table, and cannot be laid out. That must
        // cost one logged error and nothing more: the sibling behind it still gets its 10 x 10.
        stage.Add(new Container { Width = 50, Height = 50, Children = [new Grid { Width = 20, Height = 20, Children = [new Block()] }, after] });

        Assert.Equal(new Vector2(10), after.Size);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void Only_what_has_changed_is_measured_again()
    {
        using var stage = new TestStage();
        var (still, changing) = (new Block(), new Block());
        // Each block has a column of its own, so a change in one branch can be told from work in
        // the other. The outer column links them: a higher first column pushes the second down.
        stage.Add(new Column { Children = [new Column { Children = [still] }, new Column { Children = [changing] }] });
        var measured = still.Measured;

        changing.Height = 50;
        // A new height and a new position together must still leave the other branch unmeasured,
        // which the unchanged counter proves.
        changing.Position = new(5, 5);
        stage.Window.RunFrame();
        Assert.Equal(50, changing.Parent!.Size.Y);
        Assert.Equal(measured, still.Measured);

        still.MinSize = new(0, 30);
        // No frame has run since MinSize changed, so PreferredSize must notice the change by
        // itself instead of returning an old result.
        Assert.Equal(30, still.Parent!.PreferredSize().Y);
        // LayoutNow is called on the block but reaches beyond its parent: the neighbouring column
        // moves down to 30, again without a frame.
        still.LayoutNow();
        Assert.Equal(30, changing.Parent.Slot.Y);
    }
}
