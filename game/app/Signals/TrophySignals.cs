namespace Kestrune.Signals;

/// <summary>Reports progress on a trophy to the trophy manager.</summary>
public sealed record UpdateTrophySignal
{
    public Trophy TrophyId { get; set; }
    public int TrophyValue { get; set; }
}

public sealed record ShowTrophyPopupSignal
{
    /// <summary>The trophy to show; empty for the whole list.</summary>
    public string Id { get; set; } = "";
}

public sealed record ShowTrophyNotificationUpdateSignal
{
    public TrophyProgressData? TrophyProgressData { get; set; }
    public int InitProgress { get; set; }
    public int CurrentProgress { get; set; }
    public int TargetProgress { get; set; }

    /// <summary>The number of stages reached. The record may have moved on by the time that the notice is shown.</summary>
    public int ReachedStages { get; set; }
}
