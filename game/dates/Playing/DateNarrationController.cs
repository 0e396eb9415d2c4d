using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>The narrator's line.</summary>
public class DateNarrationController(ChatAction chatAction, DateWindow dateView, ProgressManager progressManager) : DateLineController(chatAction)
{
    private readonly DateNarration _messageData = (DateNarration)chatAction;

    public override void Initialize()
    {
        // A narration that was made with its text has no place in the book's list.
        if (_messageData.MessageText.Length == 0)
            _messageData.MessageText = progressManager.GetBookText(_messageData.MessageTranslationIndex);
    }

    public override void UpdateInputView() => dateView.ShowNarration(progressManager.FillNames(_messageData.MessageText, _messageData.PersonsId));
}
