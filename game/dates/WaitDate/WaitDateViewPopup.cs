namespace Kestrune.Views.Popups;

/// <summary>This character offers no room date yet.</summary>
public sealed class WaitDateViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;
    private readonly Label _statusText;

    public WaitDateViewPopup()
    {
        var confirmButton = new RoseButton { Text = Localization.Get("loc_wait_date_confirm"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var closeButton = RoundButton.Cross();
        Children = [new PopupVeil(), _paper = new FacePaper { Actions = [confirmButton] }];
        _paper.Add(_statusText = new Label { Style = TextStyle.Title, Anchor = Anchor.Top, Position = new(56, 42) });
        _paper.Add(closeButton);

        confirmButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
    }

    public event Action? CloseButtonTapEvent;

    public void SetTitle(string text) => _paper.Text = text;

    public void SetAvatarSprite(string spriteId) => _paper.Photo = spriteId;

    public void SetStatus(bool isOnline) => _statusText.Text = RichText.Sprite(isOnline ? "online" : "offline");
}
