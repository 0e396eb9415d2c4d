/*
 * Builds a question with two answers and reduces its three clickable parts to two events, one for
 * pausing and one for leaving the chat as it is. The fixed texts are set in the constructor, but
 * the title contains a name and so waits for InitializeView.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks whether to pause a chat.</summary>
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

        FirstAnswer.ClickEvent += OnConfirmButtonTapEvent;
        SecondAnswer.ClickEvent += OnRefuseButtonTapEvent;
        // The cross counts as a refusal, so listeners need no third case.
        AddCross().ClickEvent += OnRefuseButtonTapEvent;
    }

    public void InitializeView(string name) => Paper.Title = Localization.Get("loc_pause_chat_title", name);

    private void OnConfirmButtonTapEvent() => ConfirmTapEvent?.Invoke();

    private void OnRefuseButtonTapEvent() => RefuseTapEvent?.Invoke();
}
