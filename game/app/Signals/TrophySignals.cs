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
}
