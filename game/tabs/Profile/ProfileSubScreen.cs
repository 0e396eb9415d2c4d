/*
 * Gives the tab's inner screens a common frame, hidden at first, whose Content column the derived
 * constructor fills. Going back merely raises an event; the subscriber has to hide the screen.
 */
namespace Kestrune.Views;

/// <summary>A screen inside the Profile tab: a top bar with the way back, above a scrolling column.</summary>
public abstract class ProfileSubScreen : Column
{
    private readonly ScrollView _scroll;

    public event Action? BackButtonTapEvent;

    protected ProfileSubScreen(string title)
    {
        Width = Height = Length.Fill;
        Active = false;
        var topBar = new TopBar { Title = title };
        Children =
        [
            topBar,
            _scroll = new ScrollView
            {
                Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 8, Sizes.PageMargin, Sizes.TabBar + 16),
                Children = [Content = new Column { Width = Length.Fill, Spacing = 12, Align = Align.Center }],
            },
        ];
        topBar.BackEvent += GoBack;
    }

    protected Column Content { get; }

    /// <summary>
    /// Shared by the top bar's button and the tab's handling of the back action.
    /// </summary>
    public void GoBack() => BackButtonTapEvent?.Invoke();

    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        // A reopened screen starts at its top, not where it was last left.
        if (active)
            _scroll.Offset = 0;
    }
}
