namespace Kestrune.Views.Popups;

/// <summary>Asks before the account is signed out.</summary>
public sealed class ShowConfirmationLogOutViewPopup : AnimatedPopupView
{
    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;

    public ShowConfirmationLogOutViewPopup()
    {
        RoseButton refuseButton;
        WhiteButton confirmButton;
        Children =
        [
            new PopupVeil(),
            new FacePaper
            {
                Margin = new(0, 0, 0, 24),
                Mood = "sad",
                Sign = Icons.SignOut,
                Title = Localization.Get("loc_log_out_title"),
                Text = Localization.Get("loc_log_out_text"),
                Actions =
                [
                    refuseButton = new RoseButton { Name = "Refuse", Text = Localization.Get("loc_log_out_refuse"), Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    confirmButton = new WhiteButton { Name = "Confirm", Text = Localization.Get("loc_log_out_confirm"), Width = Length.Fill },
                ],
            },
        ];

        confirmButton.ClickEvent += () => ConfirmTapEvent?.Invoke();
        refuseButton.ClickEvent += () => RefuseTapEvent?.Invoke();
    }
}
