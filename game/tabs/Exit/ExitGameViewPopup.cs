namespace Kestrune.Views.Popups;

/// <summary>Asks whether the game shall end.</summary>
public sealed class ExitGameViewPopup : AnimatedPopupView
{
    public event Action? CloseButtonTapEvent;

    public event Action? CancelButtonTapEvent;

    public event Action? ConfirmButtonTapEvent;

    public ExitGameViewPopup()
    {
        FacePaper paper;
        RoundButton closeButton;
        RoseButton cancelButton;
        WhiteButton confirmButton;
        Children =
        [
            new PopupVeil(),
            paper = new FacePaper
            {
                Mood = "shy",
                Title = Localization.Get("loc_exit_window_title"),
                Text = Localization.Get("loc_exit_window_text"),
                Actions =
                [
                    cancelButton = new RoseButton { Name = "Cancel", Text = Localization.Get("loc_exit_window_button_stay"), Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    confirmButton = new WhiteButton { Name = "Confirm", Text = Localization.Get("loc_exit_window_button_leave"), Width = Length.Fill },
                ],
            },
        ];
        paper.Add(closeButton = RoundButton.Cross());

        closeButton.ClickEvent += () => CloseButtonTapEvent?.Invoke();
        cancelButton.ClickEvent += () => CancelButtonTapEvent?.Invoke();
        confirmButton.ClickEvent += () => ConfirmButtonTapEvent?.Invoke();
    }
}
