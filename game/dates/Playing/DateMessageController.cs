/*
 * Shows one spoken line: Initialize loads the book's text into the action, and UpdateInputView
 * fills in the names and chooses the bubble by Line.Side. The wait for a tap is inherited from
 * DateLineController.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A line of the character, on the left, or of the player, on the right.</summary>
public class DateMessageController(ChatAction chatAction, DateWindow dateView, ProgressManager progressManager) : DateLineController(chatAction)
{
    protected Message Line { get; } = (Message)chatAction;

    public override void Initialize() => Line.MessageText = progressManager.GetBookText(Line.TranslationIndex);

    public override void UpdateInputView()
    {
        var text = progressManager.FillNames(Line.MessageText, Line.PersonsId);
        if (Line.Side == Message.CharacterSide)
        {
            dateView.ShowSpeechLeft(text);
            dateView.ShowLeftName(Localization.Get(progressManager.CurrentBook?.ProfileData?.ProfileName ?? ""));
            return;
        }

        // The paper is looked up by the line's UID together with the text after the names are
        // filled in, not the raw book text.
        var (bubble, shines) = DateWindow.GetBackImage((MessageBackground)progressManager.GetMessageBackground(Line.UID, text));
        dateView.ShowSpeechRight(text);
        dateView.ShowRightName(Localization.Get("loc_tittle_name_player"));
        dateView.SetMessageBackground(bubble, shines);
    }
}
