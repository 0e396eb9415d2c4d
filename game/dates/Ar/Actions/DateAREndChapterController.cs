using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Counts the room date as finished and fades it out. The end of the fade makes the runner leave the scene.</summary>
public sealed class DateAREndChapterController(ChatAction chatAction, DateARView view, ProgressManager progressManager, SignalBus signalBus, IFrames frames)
    : BaseChatInputActionController(chatAction)
{
    private const double PauseSeconds = 1;

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken advance, CancellationToken stop)
    {
        progressManager.SessionFinish(chapterFinished: true);
        progressManager.ClearArDateSave();
        progressManager.SetArDatePaid(false);
        progressManager.FinishArDate();
        view.HideDateWindow();
        if (progressManager.CurrentProfile is { } profile)
            AnalyticsManager.EndArChapterEvent(profile);
        signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_dates_vip, TrophyValue = 1 });
        await frames.Delay(PauseSeconds, advance);
        return [];
    }
}
