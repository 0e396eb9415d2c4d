/*
 * Fills the inherited question popup with the sign-out texts and passes its two button clicks on
 * as events, leaving the answer and the closing to the subscriber.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks before the account is signed out.</summary>
public sealed class ShowConfirmationLogOutViewPopup : QuestionViewPopup
{
    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;

    public ShowConfirmationLogOutViewPopup()
    {
        Paper.Mood = "sad";
        Paper.Sign = Icons.SignOut;
        Paper.Title = Localization.Get("loc_log_out_title");
        Paper.Text = Localization.Get("loc_log_out_text");
        FirstAnswer.Text = Localization.Get("loc_log_out_refuse");
        SecondAnswer.Text = Localization.Get("loc_log_out_confirm");

        // The first button refuses and the second confirms, so these handlers must stay paired
        // with the texts set above.
        FirstAnswer.ClickEvent += OnRefuseButtonTapEvent;
        SecondAnswer.ClickEvent += OnConfirmButtonTapEvent;
    }

    private void OnConfirmButtonTapEvent() => ConfirmTapEvent?.Invoke();

    private void OnRefuseButtonTapEvent() => RefuseTapEvent?.Invoke();
}
