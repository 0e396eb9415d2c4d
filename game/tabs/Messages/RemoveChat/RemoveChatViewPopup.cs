/*
 * Builds the removal question and passes its clicks on as a confirm and a refuse event, without
 * removing anything itself. InitializeView adds the photo and the title, which depend on the
 * character.
 */
namespace Kestrune.Views.Popups;

/// <summary>Asks whether to remove a chat. Keeping it is the primary button.</summary>
public sealed class RemoveChatViewPopup : QuestionViewPopup
{
    public event Action? ConfirmTapEvent;

    public event Action? RefuseTapEvent;

    public RemoveChatViewPopup()
    {
        Paper.Text = Localization.Get("loc_remove_chat_text");
        FirstAnswer.Text = Localization.Get("loc_remove_chat_refuse");
        SecondAnswer.Text = Localization.Get("loc_remove_chat_confirm");
        SecondAnswer.MakeFinal();

        // The handlers follow the order of the texts above: the first answer refuses, the second
        // confirms. Swap both or neither, or a button would do the opposite of what it says.
        FirstAnswer.ClickEvent += OnRefuseButtonTapEvent;
        SecondAnswer.ClickEvent += OnConfirmButtonTapEvent;
        AddCross().ClickEvent += OnRefuseButtonTapEvent;
    }

    public void InitializeView(string avatarId, string name)
    {
        Paper.Photo = avatarId;
        Paper.Title = Localization.Get("loc_remove_chat_title", name);
    }

    private void OnConfirmButtonTapEvent() => ConfirmTapEvent?.Invoke();

    private void OnRefuseButtonTapEvent() => RefuseTapEvent?.Invoke();
}
