using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>The totem: how long it takes to open, what it pays, how it grows.</summary>
public sealed class TotemBalanceData
{
    /// <summary>Minutes to the next opening before any upgrade.</summary>
    public int BaseMinOpen { get; set; } = 240;

    /// <summary>The first reward of all, and the amount the later ones start from.</summary>
    public CurrencyPrice BaseReward { get; set; } = new();

    /// <summary>The upgrades in order. The last one is never sold.</summary>
    public List<UpdateTotem> UpdateTotemsSettings { get; set; } = [];

    public List<TotemReward> TotemRewards { get; set; } = [];

    [JsonIgnore]
    public int CountUpdateStage => UpdateTotemsSettings.Count;

    [JsonIgnore]
    public int CountRewards => TotemRewards.Count;

    /// <summary>Minutes to the next opening after so many upgrades.</summary>
    public int GetTimeForOpen(int stage) => BaseMinOpen - UpdateTotemsSettings.Take(stage).Sum(update => update.UpdateTime);
}

public sealed class UpdateTotem
{
    /// <summary>Added to the reward.</summary>
    public int CountAddReward { get; set; }

    /// <summary>Minutes taken off the wait.</summary>
    public int UpdateTime { get; set; }
}

public sealed class TotemReward
{
    public Currency Currency { get; set; }

    /// <summary>The entry pays event points; its currency stays coins.</summary>
    public bool IsEventPoint { get; set; }
}
