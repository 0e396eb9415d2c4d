namespace Kestrune.Data.Settings;

/// <summary>Experience points by what they are given for.</summary>
public sealed class ExpBalanceData
{
    public Dictionary<ExperienceSource, int> ExpBalanceDictionary { get; set; } = [];
}
