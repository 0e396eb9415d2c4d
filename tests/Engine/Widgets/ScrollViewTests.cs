/*
 * Drives a ScrollView with simulated fingers and from code, and compares its Offset with values
 * worked out from the layout. xUnit builds a new instance for every test case, so the stage, the
 * buttons and the click count start afresh.
 */
namespace Kestrune.Tests;

public sealed class ScrollViewTests : IDisposable
{
    private readonly TestStage _stage = new();
    private readonly List<Button> _buttons = [.. Enumerable.Range(0, 20).Select(_ => new Button { Height = 100 })];
    private readonly ScrollView _scroll;
    private int _clicks;

    public ScrollViewTests()
    {
        foreach (var button in _buttons)
            button.ClickEvent += () => _clicks++;
        // Twenty buttons of 100 make 2000 of content in a view of 500, so the offset ends at 2000
        // - 500 = 1500.
        _scroll = _stage.Add(new ScrollView { Width = 300, Height = 500, Children = [new Column { Align = Align.Stretch, Children = _buttons }] });
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_finger_that_moves_along_scrolls_and_does_not_tap()
    {
        _stage.Tap(150, 50);
        Assert.Equal(1, _clicks);

        _stage.Drag(new(150, 400), new(150, 200));
        Assert.Equal(1, _clicks);
        Assert.Equal(200, _scroll.Offset, 9f);
        Assert.Equal(300, _buttons[0].Size.X);
        Assert.Equal(-_scroll.Offset, _buttons[0].CanvasRect.Top, 0.5f);

        _scroll.Locked = true;
        _stage.Drag(new(150, 400), new(150, 200));
        Assert.Equal(200, _scroll.Offset, 9f);
    }

    [Fact]
    public void It_slides_on_and_comes_back_from_beyond_its_end()
    {
        _stage.Touch(TouchPhase.Began, 150, 400);
        for (var y = 390; y >= 300; y -= 10)
            _stage.Touch(TouchPhase.Moved, 150, y);
        _stage.Touch(TouchPhase.Ended, 150, 300);
        var let = _scroll.Offset;
        _stage.Window.Advance(3);
        Assert.InRange(_scroll.Offset, let + 50, 1500);
        Assert.False(_scroll.Moving);

        _scroll.Progress = 1;
        Assert.Equal(1500, _scroll.Offset);
        _stage.Touch(TouchPhase.Began, 150, 400);
        _stage.Touch(TouchPhase.Moved, 150, 200);
        // The finger pulls 200 beyond the end; the view gives way by 50 to 200 and must return
        // after the release.
        Assert.InRange(_scroll.Offset, 1550, 1700);
        _stage.Touch(TouchPhase.Ended, 150, 200);
        _stage.Window.Advance(2);
        Assert.Equal(1500, _scroll.Offset);
    }

    /// <summary>
    /// The child's middle less half the view, kept within 0 to 1500: child 10 gives 1050 - 250 =
    /// 800, child 0 gives -200 and so 0, child 19 gives 1700 and so 1500.
    /// </summary>
    [Theory]
    [InlineData(10, 800)]
    [InlineData(0, 0)]
    [InlineData(19, 1500)]
    public void A_child_comes_as_near_to_the_middle_as_the_ends_allow(int child, float offset)
    {
        // Offsets count in the view's own units, so the halved scale must not change the results.
        _scroll.Scale = new(0.5f);
        _scroll.Offset = 300;
        _scroll.ScrollToObjectSmoothly(_buttons[child], 0.3);
        _stage.Window.Advance(0.4);
        Assert.Equal(offset, _scroll.Offset, 1f);

        _scroll.Offset = 300;
        _scroll.ScrollToObject(_buttons[child]);
        Assert.Equal(offset, _scroll.Offset, 1f);
    }
}
