namespace Kestrune.Data.Settings;

/// <summary>The wheel's sectors and the rewards of its fragment box. Draws skip entries that cannot be paid.</summary>
public sealed class WheelRewardsData
{
    public List<WheelRewardData> Rewards { get; set; } = [];

    /// <summary>The sectors of the first spins ever, in order.</summary>
    public List<int> RewardsOrder { get; set; } = [];

    public List<WheelRewardData> FragmentRewards { get; set; } = [];

    public List<WheelRewardData> GetRewardsList() => Rewards;

    /// <summary>The sector of a spin. The count includes this spin.</summary>
    public WheelRewardData? GetRandomReward(int spinCount, bool isJackpot, Random random)
    {
        var scripted = spinCount >= 1 && spinCount <= RewardsOrder.Count ? Rewards.ElementAtOrDefault(RewardsOrder[spinCount - 1]) : null;
        if (isJackpot)
            scripted = Rewards.Find(static reward => reward.IsGoldenSector);

        var drawn = scripted is { IsPayable: true } ? scripted : DrawByWeight(random);
        drawn?.SectorNumber = Rewards.IndexOf(drawn);
        return drawn;
    }

    /// <summary>The boxes are paid in turn.</summary>
    public WheelRewardData? GetBoxReward(int wheelProgressRewardCollected)
    {
        var boxes = FragmentRewards.FindAll(static reward => reward.IsPayable);
        return boxes.Count > 0 ? boxes[wheelProgressRewardCollected % boxes.Count] : null;
    }

    /// <summary>Describes each mistake in the table.</summary>
    public IEnumerable<string> FindFaults()
    {
        if (Rewards.Count == 0)
            yield return "it has no sectors";
        if (FragmentRewards.Count == 0)
            yield return "it has no box rewards";
        foreach (var index in RewardsOrder.Where(index => index < 0 || index >= Rewards.Count))
            yield return $"the scripted sector {index} does not exist";
        foreach (var reward in Rewards.Concat(FragmentRewards).Where(static reward => !reward.IsPayable))
            yield return $"it cannot pay {reward.Count} of {reward.WheelRewardType} with the weight {reward.Weight}";
    }

    private WheelRewardData? DrawByWeight(Random random)
    {
        var sectors = Rewards.FindAll(static reward => reward.IsPayable);
        var sum = 0;
        foreach (var reward in sectors)
            reward.CumulativeSum = sum += reward.Weight;

        var target = random.NextSingle() * sum;
        return sectors.Find(reward => reward.CumulativeSum >= target);
    }
}
