/*
 * Shows another partner's line through ShowSpeechLeft2: the text is loaded by index in Initialize,
 * and names are filled in when it is shown.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A line of a second person, in a tinted bubble.</summary>
public class DateThirdPersonMessageController(ChatAction chatAction, DateWindow dateView, ProgressManager progressManager)
    : DateLineController(chatAction)
{
    private readonly DateOtherPersonMessageData _messageData = (DateOtherPersonMessageData)chatAction;

    public override void Initialize() => _messageData.Message = progressManager.GetBookText(_messageData.TranslationIndex);

    public override void UpdateInputView()
    {
        // Only person 1 borrows a missing name, from the second profile (index 1) of the current
        // book. With no book or fewer than two profiles the name becomes empty.
        if (string.IsNullOrWhiteSpace(_messageData.PersonName) && _messageData.Person == 1)
            _messageData.PersonName = progressManager.CurrentBook?.CharactersProfiles?.ElementAtOrDefault(1)?.ProfileName ?? "";

        dateView.ShowSpeechLeft2(progressManager.FillNames(_messageData.Message, _messageData.PersonIds));
        dateView.ShowLeftName(Localization.Get(_messageData.PersonName));
    }
}
