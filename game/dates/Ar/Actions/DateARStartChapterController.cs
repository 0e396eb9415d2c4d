namespace Kestrune.Controllers.ChatControllers;

/// <summary>Reports the start of a room date, and pauses before its first action.</summary>
public sealed class DateARStartChapterController(ChatAction chatAction, ProgressManager progressManager, IFrames frames) : BaseChatInputActionController(chatAction)
{
    private const double PauseSeconds = 1.2;

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop)
    {
        if (progressManager.CurrentProfile is { } profile)
            AnalyticsManager.StartArChapterEvent(profile);
        await frames.Delay(PauseSeconds, advance);
        return [];
    }
}
