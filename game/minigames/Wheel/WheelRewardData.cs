using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A sector of the wheel, or one reward of the fragment box.</summary>
public sealed class WheelRewardData
{
    public WheelRewardType WheelRewardType;
    public WheelRewardsAnalyticsTypes WheelRewardsAnalyticsType;
    public int Count;
    public int Weight;
    public bool IsGoldenSector;

    /// <summary>Set when the entry is paid out of the fragment box.</summary>
    public bool IsFragmentBoxReward;

    /// <summary>The running sum of the weights, as the last weighted draw left it.</summary>
    [JsonIgnore]
    public int CumulativeSum { get; set; }

    /// <summary>Where the wheel has to stop.</summary>
    [JsonIgnore]
    public int SectorNumber { get; set; }

    /// <summary>Whose tickets are paid. Known only when the entry is drawn.</summary>
    public TicketsData? TicketsData { get; set; }

    /// <summary>False for an entry of a broken table. It is never drawn.</summary>
    [JsonIgnore]
    public bool IsPayable => WheelRewardType is >= WheelRewardType.Coins and <= WheelRewardType.EnergyAds && Count >= 0 && Weight >= 0;

    /// <summary>The caption on the sector and on the reward screen.</summary>
    public string GetSectorName() => WheelRewardType switch
    {
        WheelRewardType.Lives => Localization.Get("loc_flirt"),
        WheelRewardType.Quest => Localization.Get("loc_quest"),
        >= WheelRewardType.Coins and <= WheelRewardType.EnergyAds => $"{Count}",
        _ => throw UnknownType(),
    };

    public string GetSpriteName() => WheelRewardType switch
    {
        WheelRewardType.EnergyAds => nameof(WheelRewardType.Energy),
        >= WheelRewardType.Coins and <= WheelRewardType.Energy => WheelRewardType.ToString(),
        _ => throw UnknownType(),
    };

    public WheelRewardData Copy() => (WheelRewardData)MemberwiseClone();

    private ArgumentOutOfRangeException UnknownType() => new(nameof(WheelRewardType), WheelRewardType, "The wheel has no such reward.");
}
