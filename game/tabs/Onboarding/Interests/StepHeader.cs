/*
 * Lays out the top of a question step and keeps hold of the parts that change later: both buttons,
 * the counter card and its label. The step number is used only while the tree is built, to place
 * the highlight and to switch Back on or off. Taps reach subscribers through BackEvent and
 * SkipEvent, which hand their delegates straight to the buttons, so the header stores no handlers
 * of its own.
 */
namespace Kestrune.Views;

/// <summary>The header of a step: Back, the page indicator, Skip, and the question.</summary>
internal sealed class StepHeader : Column
{
    private readonly Button _back;
    private readonly Button _skip;
    private readonly Card _counter;
    private readonly Label _count;
    /// <summary>
    /// The last shake started, kept so that the next one can end it first; null until ShakeCount is
    /// first called.
    /// </summary>
    private Tween? _shake;

    /// <param name="step">From 0. The first step has no Back button.</param>
    /// <param name="title">The question's key.</param>
    /// <param name="description">The subtitle's key.</param>
    /// <param name="counts">Shows the counter of chosen answers.</param>
    public StepHeader(int step, int steps, string title, string description, bool counts = false)
    {
        Width = Length.Fill;
        Padding = new(4, 12, 4, 0);
        // The button, card and label fields are assigned inside this initializer as the tree is
        // built, so none of them can be used before it has run.
        Children =
        [
            new Row
            {
                Width = Length.Fill, Height = Sizes.Touch, Align = Align.Center,
                Children =
                [
                    _back = new Button
                    {
                        Name = "Back", Width = Sizes.Touch, Height = Sizes.Touch, Margin = new(-10, 0, 4, 0), Active = step > 0,
                        Children = [new Icon(Icons.Back) { Anchor = Anchor.Center }],
                    },
                    new StepDots(steps) { Step = step },
                    new Container { Width = Length.Fill },
                    _skip = new Button { Name = "Skip", Children = [new Label { Text = Localization.Get("loc_skip"), Style = TextStyle.Number.In(Colors.InkSoft) }] },
                ],
            },
            new Row
            {
                Width = Length.Fill, Height = 38, Align = Align.Center, Spacing = 12,
                Children =
                [
                    new Label { Text = Localization.Get(title), Style = TextStyle.Title, Width = Length.Fill, MaxLines = 1 },
                    _counter = new Card
                    {
                        Width = 46, Height = 32, Corners = Corners.Round, Active = counts,
                        Children = [_count = new Label { Style = TextStyle.Small.In(Colors.Rose) with { Weight = 800 }, Anchor = Anchor.Center }],
                    },
                ],
            },
            new Label { Text = Localization.Get(description), Style = TextStyle.Body.In(Colors.InkSoft), Width = Length.Fill, MaxLines = 1 },
        ];
    }

    public event Action? BackEvent
    {
        add => _back.ClickEvent += value;
        remove => _back.ClickEvent -= value;
    }

    public event Action? SkipEvent
    {
        add => _skip.ClickEvent += value;
        remove => _skip.ClickEvent -= value;
    }

    public bool IsSkipDefault
    {
        set => _skip.IsDefault = value;
    }

    public string Count
    {
        // Sets the text alone; the card around it stays inactive unless counts was true at
        // construction.
        set => _count.Text = value;
    }

    /// <summary>For the back key. Does nothing on the first step.</summary>
    public void GoBack()
    {
        // Goes through the button's own Click, so the back key reaches the same BackEvent
        // subscribers as a tap.
        if (_back.Active)
            _back.Click();
    }

    /// <summary>Shows that the maximum has been reached.</summary>
    public void ShakeCount()
    {
        // Ends a shake that may still be running, so that quick repeated calls do not leave two
        // tweens moving the same card.
        _shake?.Finish();
        _shake = _counter.Shake(6, seconds: 0.4);
    }
}
