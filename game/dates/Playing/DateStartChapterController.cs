namespace Kestrune.Controllers.ChatControllers;

/// <summary>The pause in which the date's window fades in.</summary>
public sealed class DateStartChapterController(ChatAction chatAction, IFrames frames) : BaseChatInputActionController(chatAction)
{
    private const double PauseSeconds = 1.2;

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop)
    {
        await frames.Delay(PauseSeconds, advance);
        return [];
    }
}
