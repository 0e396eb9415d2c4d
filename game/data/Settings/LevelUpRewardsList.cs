namespace Kestrune.Data.Settings;

/// <summary>What a level needs and pays.</summary>
public sealed class LevelUpRewardsList
{
    public List<LevelUpRewardsData> LevelUpRewardsData { get; set; } = [];
}

public sealed class LevelUpRewardsData
{
    /// <summary>The record of this level pays for every level that has none of its own.</summary>
    public const int CatchAllLevel = -1;

    public int Level { get; set; }

    /// <summary>Points from this level to the next.</summary>
    public int Experience { get; set; }

    public CurrencyReward Rewards { get; set; } = new();
}
