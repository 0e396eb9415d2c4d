namespace Kestrune.Views.Popups;

public sealed class ExitVipDateViewPopup : QuestionViewPopup
{
    public event Action? CancelButtonTapEvent;

    public event Action? ConfirmButtonTapEvent;

    public ExitVipDateViewPopup()
    {
        Paper.Mood = "surprised";
        Paper.Title = Localization.Get("loc_ar_exit_title");
        FirstAnswer.Text = Localization.Get("loc_ar_exit_stay");
        SecondAnswer.Text = Localization.Get("loc_ar_exit_leave");
        AnswerOnlyOnceSeen();

        FirstAnswer.ClickEvent += () => CancelButtonTapEvent?.Invoke();
        SecondAnswer.ClickEvent += () => ConfirmButtonTapEvent?.Invoke();
    }

    /// <param name="hasPaidAnswer">Whether the date can go on after an answer, or has to start again.</param>
    public void SetResumePoint(bool hasPaidAnswer) => Paper.Text = Localization.Get(hasPaidAnswer ? "loc_ar_exit_text" : "loc_ar_exit_text_start");

    /// <summary>Shows the guest's face instead of the host's.</summary>
    public void SetPhoto(string spriteId) => Paper.Photo = spriteId;
}
