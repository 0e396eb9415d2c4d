namespace Kestrune.Views.Popups;

/// <summary>Asks whether a chat shall go. Staying is the easy answer.</summary>
public sealed class RemoveChatViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;

    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;

    public RemoveChatViewPopup()
    {
        var refuseButton = new RoseButton { Name = "Keep chat", Text = Localization.Get("loc_remove_chat_refuse"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var confirmButton = new WhiteButton { Name = "Remove", Text = Localization.Get("loc_remove_chat_confirm"), Width = Length.Fill };
        var closeButton = RoundButton.Cross();
        Children =
        [
            new PopupVeil(),
            _paper = new FacePaper { Text = Localization.Get("loc_remove_chat_text"), Actions = [refuseButton, confirmButton] },
        ];
        _paper.Add(closeButton);

        confirmButton.ClickEvent += () => ConfirmTapEvent?.Invoke();
        refuseButton.ClickEvent += () => RefuseTapEvent?.Invoke();
        closeButton.ClickEvent += () => RefuseTapEvent?.Invoke();
    }

    public void InitializeView(string avatarId, string name)
    {
        _paper.Photo = avatarId;
        _paper.Title = Localization.Get("loc_remove_chat_title", name);
    }
}
