namespace Kestrune.Views;

/// <summary>What views show of a tier: its names and the ids of its pictures.</summary>
public sealed record LeagueLook(LeagueType Tier, string Icon, string FullIcon, string Banner)
{
    /// <summary>"Silver".</summary>
    public string ShortName => Localization.Get($"loc_league_{Tier}");

    /// <summary>"Silver league".</summary>
    public string Name => Localization.Get("loc_league_name", ShortName);

    public static LeagueLook Of(LeagueType tier, GameDataManager data) => new(tier, data.GetIconLeague(tier), data.GetFullIconLeague(tier), data.GetBunnerLeague(tier));
}
