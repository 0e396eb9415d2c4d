namespace Kestrune.Manager;

/// <summary>Counts what the player does towards the trophies.</summary>
public sealed class TrophyManager(ProgressManager progressManager)
{
    /// <summary>A reward has been collected.</summary>
    public event Action? UpdateTrophyRewardsEvent;

    public int UnlockedRewardsCount => progressManager.GetTrophiesProgress().Count(static trophy => trophy.RewardsUnlockedStage > trophy.RewardsCollected);

    public bool HaveUnlockedRewards() => UnlockedRewardsCount > 0;

    public void OnUpdateTrophyRewardsEvent() => UpdateTrophyRewardsEvent?.Invoke();
}
