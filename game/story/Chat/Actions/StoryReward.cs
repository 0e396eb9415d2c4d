namespace Kestrune.Controllers.ChatControllers;

/// <summary>
/// Gives a reward that belongs to a place in the story exactly once, also when the player leaves the chat before or right after collecting it.
/// </summary>
public sealed class StoryReward(ProgressManager progressManager, PopupManager popupManager, SignalBus signalBus)
{
    public bool IsDue(ChatAction action) => progressManager.GetCurrentBookProgress()?.LastRewardUid != action.UID;

    /// <summary>Ends when the popup has closed.</summary>
    public async Task<bool> Give(ChatAction action, ShowSympathyRewardPopupSignal request, CancellationToken stop)
    {
        // A request cannot be cancelled. One that queued behind another popup would survive a reload of the chat, which then requests it again.
        if (!await popupManager.WaitForTurn(stop))
            return false;
        if (!IsDue(action))
            return true;

        if (progressManager.GetCurrentBookProgress() is { } record)
        {
            if (record.RewardState?.Uid != action.UID)
                record.RewardState = new() { Uid = action.UID };
            request.State = record.RewardState;
            var collected = request.CollectedCallback;
            request.CollectedCallback = () =>
            {
                if (record.LastRewardUid != action.UID)
                    collected?.Invoke();
                record.LastRewardUid = action.UID;
                record.NeedSave = true;
            };
        }

        signalBus.Fire(request);

        // The popup queued first, so this wait ends when it has closed.
        return await popupManager.WaitForTurn(stop);
    }
}
