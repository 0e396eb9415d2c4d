/*
 * Declares data-only signals about the league. The records without members carry no state, so a
 * receiver has to get what it shows from elsewhere.
 */
namespace Kestrune.Signals;

/// <summary>
/// The flag starts as false, so storing in the cloud must be requested explicitly.
/// </summary>
public sealed record UpdateLeague
{
    /// <summary>Also store the roster in the cloud.</summary>
    public bool SaveBotsOnServer { get; set; }
}

public sealed record UpdateStatusLeague;

public sealed record OverTakeLeagueSingal
{
    public Sprite? LeagueIcon { get; set; }
    public string? NotifiationText { get; set; }
}

public sealed record ShowFinishLeaguePopupSignal;

public sealed record ShowUpdateLeaguePopupSignal;

public sealed record ShowRewardsPopupSignal;

public sealed record ShowDescriptionLeaguePopupSignal;

public sealed record ShowDescriptionPointsLeaguePopupSignal;

public sealed record ShowDidNotReachLevelLeaguePopupSignal;

public sealed record ShowWaitNextLeaguePopupSignal;
