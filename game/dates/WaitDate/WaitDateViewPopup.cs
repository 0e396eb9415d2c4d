/*
 * Lays a photo, a name, a sentence and an online dot on a paper over a veil; its confirm button
 * and its cross raise the same event, and closing is left to the subscriber.
 */
namespace Kestrune.Views.Popups;

/// <summary>The character cannot be invited yet.</summary>
public sealed class WaitDateViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;
    private readonly OnlineDot _statusText = new(28, ring: 4) { Anchor = Anchor.Top, Position = new(56, 42) };

    public WaitDateViewPopup()
    {
        var confirmButton = new RoseButton { Text = Localization.Get("loc_wait_date_confirm"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var closeButton = RoundButton.Cross();
        // The paper is assigned here, before the dot and the cross are added to it.
        Children = [new PopupVeil(), _paper = new FacePaper { Actions = [confirmButton] }];
        _paper.Add(_statusText);
        _paper.Add(closeButton);

        confirmButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
    }

    public event Action? CloseButtonTapEvent;

    public void SetName(string name) => _paper.Title = name;

    /// <summary>
    /// Fills the paper's text; its title holds the name from SetName.
    /// </summary>
    public void SetTitle(string text) => _paper.Text = text;

    public void SetAvatarSprite(string spriteId) => _paper.Photo = spriteId;

    public void SetStatus(bool isOnline) => _statusText.IsOnline = isOnline;
}
