/*
 * Puts a ScrollView of twenty rows and a ScrollShowHideItem on the stage and checks where the
 * pinned copy of one row stands. Init names the row, InitValue sets the first state, and from then
 * on the scroll position decides whether the row or its copy is visible.
 */
using Kestrune.Views;

namespace Kestrune.Tests.App;

public sealed class PinnedRowTests
{
    [Fact]
    public void A_row_that_is_scrolled_away_stands_at_the_edge_it_left_by()
    {
        using var game = GameDriver.Start();
        var rows = Enumerable.Range(0, 20).Select(static _ => new Box { Width = Length.Fill, Height = 50 }).ToArray();
        var list = new ScrollView { Width = 300, Height = 200, Children = [new Column { Align = Align.Stretch, Children = rows }] };
        var copy = new Box { Width = Length.Fill, Height = 50 };
        var pinned = new ScrollShowHideItem(list, copy);
        game.Get<Stage>().Popups.Add(new Container { Width = 300, Height = 200, Children = [list, pinned] });
        game.Advance(seconds: 0.1);

        pinned.Init(rows[10]);
        pinned.InitValue();
        game.Advance(seconds: 0.6);
        // The rows are 1000 high in a view of 200, so row 10 starts at 500, below the view. Its
        // copy stands at the bottom edge, 200 - 50 = 150.
        Assert.Equal((0, 1, 150), Seen());
        ScrollTo(0.5f);
        // Halfway the list has moved by 400 of 800, so the row lies at 100 to 150, in full view,
        // and the copy is hidden.
        Assert.Equal((1, 0), (rows[10].Alpha, copy.Alpha));
        ScrollTo(1);
        Assert.Equal((0, 1, 0), Seen());
        ScrollTo(0);
        Assert.Equal((0, 1, 150), Seen());

        pinned.Reset();
        // The list is still at the top with the row out of view, yet Reset shows the row and hides
        // the copy at once.
        Assert.Equal((1, 0), (rows[10].Alpha, copy.Alpha));

        void ScrollTo(float progress)
        {
            list.Progress = progress;
            game.Advance(seconds: 0.6);
        }

        (float Row, float Copy, float CopyTop) Seen() => (rows[10].Alpha, copy.Alpha, copy.Slot.Y);
    }
}
