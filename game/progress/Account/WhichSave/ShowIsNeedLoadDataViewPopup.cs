namespace Kestrune.Views.Popups;

/// <summary>
/// Asks which save goes on, the cloud's or this device's. Both answers give one up, so there is no cross to give the wrong one:
/// the back key decides nothing.
/// </summary>
public sealed class ShowIsNeedLoadDataViewPopup : AnimatedPopupView
{
    public event Action? ConfirmTapEvent;

    public event Action? CancelTapEvent;

    public ShowIsNeedLoadDataViewPopup()
    {
        RoseButton confirmButton;
        WhiteButton cancelButton;
        Children =
        [
            new PopupVeil(),
            new FacePaper
            {
                Margin = new(0, 0, 0, 24),
                Mood = "surprised",
                Sign = Icons.Saved,
                Title = Localization.Get("loc_which_save_title"),
                Text = Localization.Get("loc_which_save_text"),
                Actions =
                [
                    confirmButton = new RoseButton { Name = "Confirm", Text = Localization.Get("loc_which_save_cloud"), Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    cancelButton = new WhiteButton { Name = "Cancel", Text = Localization.Get("loc_which_save_device"), Width = Length.Fill },
                ],
            },
        ];

        confirmButton.ClickEvent += () => ConfirmTapEvent?.Invoke();
        cancelButton.ClickEvent += () => CancelTapEvent?.Invoke();
    }
}
