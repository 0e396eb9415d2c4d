namespace Kestrune.Views;

/// <summary>One thing that people love.</summary>
public sealed class InterestToggleView : SelectTile
{
    private const float PictureSize = 46;

    private readonly Image _icon;
    private readonly Label _text;
    private readonly Column _content;
    private readonly CheckMark _check;

    /// <summary>The interest, and whether it is chosen now.</summary>
    public event Action<string, bool>? ValueChangedEvent;

    /// <summary>The player would like one more than there can be.</summary>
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
        ChangeEvent += on => ValueChangedEvent?.Invoke(InterestId, on);
    }

    public string InterestId { get; private set; } = "";

    /// <summary>It could be chosen, or let go, now.</summary>
    private bool IsInteractable { get; set; } = true;

    public void SetData(string interestId)
    {
        InterestId = interestId;
        _text.Text = Localization.Get("loc_interest_" + interestId.ToLowerInvariant());
        _icon.Sprite = InlineSprites.Find(interestId);
    }

    public void SetInteractable(bool state)
    {
        IsInteractable = state;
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
}
