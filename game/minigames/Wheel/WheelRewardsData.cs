namespace Kestrune.Data.Settings;

/// <summary>The wheel's sectors and the rewards of its fragment box.</summary>
public sealed class WheelRewardsData
{
    public List<WheelRewardData> Rewards { get; set; } = [];

    /// <summary>The sectors of the first spins ever, in order.</summary>
    public List<int> RewardsOrder { get; set; } = [];

    public List<WheelRewardData> FragmentRewards { get; set; } = [];

    /// <summary>The sector of a spin. The count includes this spin.</summary>
    public WheelRewardData? GetRandomReward(int spinCount, bool isJackpot, Random random)
    {
        var scripted = spinCount >= 1 && spinCount <= RewardsOrder.Count ? Rewards[RewardsOrder[spinCount - 1]] : null;
        if (isJackpot)
            scripted = Rewards.Find(reward => reward.IsGoldenSector);

        return Stop(scripted ?? DrawByWeight(random));
    }

    /// <summary>The boxes are paid in turn.</summary>
    public WheelRewardData GetBoxReward(int boxesOpened) => FragmentRewards[boxesOpened % FragmentRewards.Count];

    private WheelRewardData? DrawByWeight(Random random)
    {
        var sum = 0;
        foreach (var reward in Rewards)
            reward.CumulativeSum = sum += reward.Weight;

        var target = random.NextSingle() * sum;
        return Rewards.Find(reward => reward.CumulativeSum >= target);
    }

    private WheelRewardData? Stop(WheelRewardData? reward)
    {
        if (reward is not null)
            reward.SectorNumber = Rewards.IndexOf(reward);
        return reward;
    }
}
