/*
 * Puts the question with cancelling on the first button and deleting on the second, and only
 * passes the taps on as events. DeleteUserDataPopupController subscribes to them, closes the popup
 * or runs the deletion, and calls ShowFailure when the cloud data could not be deleted.
 */
namespace Kestrune.Views.Popups;

/// <summary>The final confirmation before all of the player's data is deleted.</summary>
public sealed class DeleteUserDataViewPopup : QuestionViewPopup
{
    public event Action? ConfirmButtonTapEvent;

    public event Action? CancelButtonTapEvent;

    public DeleteUserDataViewPopup()
    {
        Paper.Mood = "sad";
        Paper.Sign = Icons.Delete;
        Paper.Title = Localization.Get("loc_delete_data_title");
        Paper.Text = Localization.Get("loc_delete_data_text");
        FirstAnswer.Text = Localization.Get("loc_delete_data_cancel");
        SecondAnswer.Text = Localization.Get("loc_delete_data_confirm");
        AnswerOnlyOnceSeen();
        SecondAnswer.MakeFinal();

        FirstAnswer.ClickEvent += OnCancelButtonTapEvent;
        SecondAnswer.ClickEvent += OnConfirmButtonTapEvent;
    }

    /// <summary>The deletion failed. The same buttons try again or give up.</summary>
    public void ShowFailure()
    {
        // Only the texts change; the click handlers stay attached, so confirming again starts
        // another attempt.
        Paper.Title = Localization.Get("loc_delete_data_failed_title");
        Paper.Text = Localization.Get("loc_delete_data_failed_text");
    }

    private void OnCancelButtonTapEvent() => CancelButtonTapEvent?.Invoke();

    private void OnConfirmButtonTapEvent() => ConfirmButtonTapEvent?.Invoke();
}
