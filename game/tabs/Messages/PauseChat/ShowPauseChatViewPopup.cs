namespace Kestrune.Views.Popups;

/// <summary>Asks whether a chat shall rest for a while.</summary>
public sealed class ShowPauseChatViewPopup : QuestionViewPopup
{
    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;

    public ShowPauseChatViewPopup()
    {
        Paper.Mood = "dream";
        Paper.Sign = Icons.Pause;
        Paper.Text = Localization.Get("loc_pause_chat_text");
        FirstAnswer.Text = Localization.Get("loc_pause_chat_confirm");
        SecondAnswer.Text = Localization.Get("loc_pause_chat_refuse");

        FirstAnswer.ClickEvent += () => ConfirmTapEvent?.Invoke();
        SecondAnswer.ClickEvent += () => RefuseTapEvent?.Invoke();
        AddCross().ClickEvent += () => RefuseTapEvent?.Invoke();
    }

    public void InitializeView(string name) => Paper.Title = Localization.Get("loc_pause_chat_title", name);
}
