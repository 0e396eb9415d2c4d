namespace Kestrune.Data;

/// <summary>How far the player is with one trophy.</summary>
public sealed class TrophyProgressData
{
    public string Id { get; set; } = "";
    public int CurrentProgress { get; set; }
    public int RewardsCollected { get; set; }
    public int RewardsUnlockedStage { get; set; }
}
