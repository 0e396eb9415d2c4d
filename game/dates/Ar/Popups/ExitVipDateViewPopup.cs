namespace Kestrune.Views.Popups;

public sealed class ExitVipDateViewPopup : QuestionViewPopup
{
    public event Action? CancelButtonTapEvent;

    public event Action? ConfirmButtonTapEvent;

    public ExitVipDateViewPopup()
    {
        Paper.Mood = "surprised";
        Paper.Title = Localization.Get("loc_ar_exit_title");
        Paper.Text = Localization.Get("loc_ar_exit_text");
        FirstAnswer.Text = Localization.Get("loc_ar_exit_stay");
        SecondAnswer.Text = Localization.Get("loc_ar_exit_leave");
        AnswerOnlyOnceSeen();

        FirstAnswer.ClickEvent += () => CancelButtonTapEvent?.Invoke();
        SecondAnswer.ClickEvent += () => ConfirmButtonTapEvent?.Invoke();
    }

    /// <summary>Shows the guest's face instead of the host's.</summary>
    public void SetPhoto(string spriteId) => Paper.Photo = spriteId;
}
