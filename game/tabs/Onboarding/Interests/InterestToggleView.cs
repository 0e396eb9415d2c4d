/*
 * Shows one interest as a tile and turns its toggling into an event that carries the interest's
 * id. A tap first reaches OnTap, which hands it to the base tile or raises RefusedEvent; a change
 * of state then shows or hides the check mark and raises ValueChangedEvent. SetData with the id
 * has to come before any change, since the event sends that id.
 */
namespace Kestrune.Views;

/// <summary>The tile of one interest.</summary>
public sealed class InterestToggleView : SelectTile
{
    private const float PictureSize = 46;

    private readonly Image _icon;
    private readonly Label _text;
    private readonly Column _content;
    private readonly CheckMark _check;

    /// <summary>Raised with the interest's id and whether it is chosen.</summary>
    public event Action<string, bool>? ValueChangedEvent;

    /// <summary>Tapped while the maximum of interests is chosen.</summary>
    public event Action? RefusedEvent;

    public InterestToggleView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Add(_content = new Column
        {
            Anchor = Anchor.Center, Align = Align.Center, Spacing = 4, Margin = new(6, 0),
            Children =
            [
                _icon = new Image { Width = PictureSize, Height = PictureSize },
                _text = new Label { Style = TextStyle.Small with { Weight = 800 }, MaxLines = 1 },
            ],
        });
        Add(_check = new CheckMark(Colors.Rose) { Anchor = Anchor.TopRight, Margin = new(0, 8, 8, 0), Active = false });
        ChangeEvent += OnValueChangedEvent;
    }

    public string InterestId { get; private set; } = "";

    public bool IsActive => On;

    /// <summary>
    /// Checked in OnTap instead of blocking taps altogether, because a disabled tile must still
    /// notice a tap to report the refusal.
    /// </summary>
    private bool IsInteractable { get; set; } = true;

    public void SetData(string interestId)
    {
        InterestId = interestId;
        // Only the text key is in lower case: the id Music would give loc_interest_music, while
        // its sprite is looked up as Music.
        SetData(Localization.Get("loc_interest_" + interestId.ToLowerInvariant()), interestId);
    }

    /// <param name="icon">The name of an inline sprite.</param>
    public void SetData(string text, string icon) => (_text.Text, _icon.Sprite) = (text, InlineSprites.Find(icon));

    public void SetInteractable(bool state)
    {
        IsInteractable = state;
        // Fades the icon and the text only; the check mark lies outside this column and keeps its
        // full strength.
        _content.Alpha = state ? 1 : 0.5f;
    }

    protected override void OnTap()
    {
        if (IsInteractable)
            base.OnTap();
        else
            RefusedEvent?.Invoke();
    }

    protected override void OnChanged(bool on, bool animated)
    {
        base.OnChanged(on, animated);
        _check.Active = on;
    }

    private void OnValueChangedEvent(bool on) => ValueChangedEvent?.Invoke(InterestId, on);
}
