namespace Kestrune.Views.Popups;

/// <summary>Asks whether a chat shall go. Staying is the easy answer.</summary>
public sealed class RemoveChatViewPopup : QuestionViewPopup
{
    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;

    public RemoveChatViewPopup()
    {
        Paper.Text = Localization.Get("loc_remove_chat_text");
        FirstAnswer.Text = Localization.Get("loc_remove_chat_refuse");
        SecondAnswer.Text = Localization.Get("loc_remove_chat_confirm");

        FirstAnswer.ClickEvent += () => RefuseTapEvent?.Invoke();
        SecondAnswer.ClickEvent += () => ConfirmTapEvent?.Invoke();
        AddCross().ClickEvent += () => RefuseTapEvent?.Invoke();

        // The answers appear where the bins are: the second half of a double tap must not give one.
        Paper.Interactable = false;
        PopupShowAnimationFinished += () => Paper.Interactable = true;
    }

    public void InitializeView(string avatarId, string name)
    {
        Paper.Photo = avatarId;
        Paper.Title = Localization.Get("loc_remove_chat_title", name);
    }
}
