namespace Kestrune.Views.Popups;

/// <summary>The last question before everything that the game knows of the player is deleted.</summary>
public sealed class DeleteUserDataViewPopup : AnimatedPopupView
{
    private readonly FacePaper _paper;

    public event Action? ConfirmButtonTapEvent;

    public event Action? CancelButtonTapEvent;

    public DeleteUserDataViewPopup()
    {
        RoseButton cancelButton;
        WhiteButton confirmButton;
        Children =
        [
            new PopupVeil(),
            _paper = new FacePaper
            {
                Margin = new(0, 0, 0, 24),
                Mood = "sad",
                Sign = Icons.Delete,
                Title = Localization.Get("loc_delete_data_title"),
                Text = Localization.Get("loc_delete_data_text"),
                Actions =
                [
                    cancelButton = new RoseButton { Name = "Cancel", Text = Localization.Get("loc_delete_data_cancel"), Width = Length.Fill, Margin = new(0, 12, 0, 0) },
                    confirmButton = new WhiteButton { Name = "Confirm", Text = Localization.Get("loc_delete_data_confirm"), Width = Length.Fill },
                ],
            },
        ];

        confirmButton.ClickEvent += () => ConfirmButtonTapEvent?.Invoke();
        cancelButton.ClickEvent += () => CancelButtonTapEvent?.Invoke();
    }

    /// <summary>It did not work. The same buttons try again or give up.</summary>
    public void ShowFailure()
    {
        _paper.Title = Localization.Get("loc_delete_data_failed_title");
        _paper.Text = Localization.Get("loc_delete_data_failed_text");
    }
}
