namespace Kestrune.Data;

/// <summary>How far the player has come with one trophy.</summary>
public sealed class TrophyProgressData
{
    public string Id = "";
    public int CurrentProgress;
    public int RewardsCollected;
    public int RewardsUnlockedStage;

    /// <summary>The reward of the stage collected last.</summary>
    public CurrencyPrice? CollectedRewards { get; set; }
}
