using Kestrune.Manager;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>
/// Gives a reward that belongs to a place in the story, once: whoever leaves before it was collected finds it again,
/// whoever leaves right after it does not.
/// </summary>
public sealed class StoryReward(ProgressManager progressManager, PopupManager popupManager, SignalBus signalBus, IFrames frames)
{
    public bool IsDue(ChatAction action) => progressManager.GetCurrentBookProgress()?.LastRewardUid != action.UID;

    /// <summary>Ends when the popup has closed.</summary>
    public async Task<bool> Give(ChatAction action, ShowSympathyRewardPopupSignal request, CancellationToken stop)
    {
        // A request cannot be taken back. One that queued behind another popup would outlive a reload of the chat, which asks again.
        if (popupManager.IsPopupOpened && !await WaitForPopups(stop))
            return false;
        if (!IsDue(action))
            return true;

        if (progressManager.GetCurrentBookProgress() is { } record)
        {
            if (record.RewardState?.Uid != action.UID)
                record.RewardState = new() { Uid = action.UID };
            request.State = record.RewardState;
            request.CollectedCallback = () =>
            {
                record.LastRewardUid = action.UID;
                record.NeedSave = true;
            };
        }

        signalBus.Fire(request);
        return await WaitForPopups(stop);
    }

    private Task<bool> WaitForPopups(CancellationToken stop) => frames.Until(() => !popupManager.IsPopupOpened, stop);
}
