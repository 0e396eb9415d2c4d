namespace Kestrune.Data.Settings;

/// <summary>The experience and the rewards of each level.</summary>
public sealed class LevelUpRewardsList
{
    public List<LevelUpRewardsData> LevelUpRewardsData { get; set; } = [];

    /// <summary>For authors: every level pays gifts where it paid coins, and coins where it paid gifts.</summary>
    public void SwapRewards() => LevelUpRewardsData.ForEach(static level => level.SwapCoinsPresentsRewards());

    /// <summary>For authors: no level pays gifts.</summary>
    public void RemovePresents() => LevelUpRewardsData.ForEach(static level => level.RemovePresents());
}

public sealed class LevelUpRewardsData
{
    /// <summary>The record of this level pays for every level that has none of its own.</summary>
    public const int CatchAllLevel = -1;

    public int Level { get; set; }

    /// <summary>Points from this level to the next.</summary>
    public int Experience { get; set; }

    public CurrencyReward Rewards { get; set; } = new();

    public void SwapCoinsPresentsRewards() => (Rewards.Coins, Rewards.Presents) = (Rewards.Presents, Rewards.Coins);

    public void RemovePresents() => Rewards.Presents = 0;
}
