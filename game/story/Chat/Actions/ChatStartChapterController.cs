/*
 * Reports the chapter index to the progress manager before handing over to the base wait, so that
 * wait already runs in the new chapter.
 */
namespace Kestrune.Controllers.ChatControllers;

/// <summary>Plays the start of a chapter.</summary>
public sealed class ChatStartChapterController(ChatAction chatAction, ProgressManager progressManager) : BaseChatInputActionController(chatAction)
{
    public override Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        progressManager.StartNewChapter(ChatAction.ChapterIndex);
        return base.WaitForAction(stop);
    }
}
