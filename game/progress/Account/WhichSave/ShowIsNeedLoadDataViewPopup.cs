namespace Kestrune.Views.Popups;

/// <summary>
/// Asks which save goes on, the cloud's or this device's. Both answers give one up, so there is no cross to give the wrong one:
/// the back key decides nothing.
/// </summary>
public sealed class ShowIsNeedLoadDataViewPopup : QuestionViewPopup
{
    public event Action? ConfirmTapEvent;

    public event Action? CancelTapEvent;

    public ShowIsNeedLoadDataViewPopup()
    {
        Paper.Mood = "surprised";
        Paper.Sign = Icons.Saved;
        Paper.Title = Localization.Get("loc_which_save_title");
        Paper.Text = Localization.Get("loc_which_save_text");
        FirstAnswer.Text = Localization.Get("loc_which_save_cloud");
        SecondAnswer.Text = Localization.Get("loc_which_save_device");

        FirstAnswer.ClickEvent += () => ConfirmTapEvent?.Invoke();
        SecondAnswer.ClickEvent += () => CancelTapEvent?.Invoke();
    }
}
