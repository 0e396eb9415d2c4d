namespace Kestrune.Views.Popups;

/// <summary>Asks whether a chat shall rest for a while.</summary>
public sealed class ShowPauseChatViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;

    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;

    public ShowPauseChatViewPopup()
    {
        var confirmButton = new RoseButton { Name = "Pause", Text = Localization.Get("loc_pause_chat_confirm"), Width = Length.Fill, Margin = new(0, 12, 0, 0) };
        var refuseButton = new WhiteButton { Name = "Go on", Text = Localization.Get("loc_pause_chat_refuse"), Width = Length.Fill };
        var closeButton = RoundButton.Cross();
        Children =
        [
            new PopupVeil(),
            _paper = new FacePaper { Mood = "dream", Text = Localization.Get("loc_pause_chat_text"), Actions = [confirmButton, refuseButton] },
        ];
        _paper.Add(closeButton);

        confirmButton.ClickEvent += () => ConfirmTapEvent?.Invoke();
        refuseButton.ClickEvent += () => RefuseTapEvent?.Invoke();
        closeButton.ClickEvent += () => RefuseTapEvent?.Invoke();
    }

    public void InitializeView(string name) => _paper.Title = Localization.Get("loc_pause_chat_title", name);
}
