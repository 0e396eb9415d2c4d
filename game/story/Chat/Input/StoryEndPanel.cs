/*
 * Tells the player that the story has ended and offers one button, labelled after the current
 * pastime. The label is refreshed both by the Pastime setter and by each change of the active
 * state, so the pastime can also be changed while the panel is showing. Taps leave through
 * MatchesTapEvent.
 */
namespace Kestrune.Views;

/// <summary>Takes the place of the answers when the player has read all there is.</summary>
internal sealed class StoryEndPanel : Column
{
    private readonly Label _title;
    private readonly Label _text;
    private readonly ArrivingView _wayOut;
    private readonly RoseButton _matchesButton;

    public StoryEndPanel()
    {
        Width = Length.Fill;
        Spacing = 10;
        Active = false;
        Children =
        [
            new Column
            {
                Width = Length.Fill, Align = Align.Center,
                Children =
                [
                    _title = new Label { Style = TextStyle.Number, MaxLines = 1 },
                    _text = new Label { Style = TextStyle.Small.In(Colors.InkSoft), MaxLines = 1 },
                ],
            },
            _wayOut = new ArrivingView { Children = [_matchesButton = new RoseButton { ButtonSize = ButtonSize.Medium, Width = Length.Fill }] },
        ];
        _matchesButton.ClickEvent += () => MatchesTapEvent?.Invoke();
    }

    public event Action? MatchesTapEvent;

    /// <summary>What the button leads to.</summary>
    public Pastime Pastime
    {
        get;
        set
        {
            // Stored first, because ShowPastime reads the property back to choose the text.
            field = value;
            ShowPastime();
        }
    }

    // The texts are set on each showing, because the story language can change.
    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        _title.Text = Localization.Get("loc_story_end");
        _text.Text = Localization.Get("loc_story_end_text");
        ShowPastime();
        // The texts are also set when the panel is hidden, but the entrance plays only when it
        // becomes active.
        if (active)
            _wayOut.Arrive(delay: 0);
    }

    private void ShowPastime() => _matchesButton.Text = Localization.Get(Pastimes.TextKey(Pastime));
}
