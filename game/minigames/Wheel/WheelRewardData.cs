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
}
