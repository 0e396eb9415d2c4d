/*
 * Looks up league records by scanning the LeagueData lists, where the first entry with the
 * requested type wins. The picture getters share League and turn a missing record into an empty
 * string, whereas the two settings getters return null, so their callers must handle a league
 * without settings.
 */
namespace Kestrune.Manager;

public sealed partial class GameDataManager
{
    /// <summary>The pictures of a league, by address; empty for a league without any.</summary>
    public string GetBunnerLeague(LeagueType league) => League(league)?.Banner ?? "";

    public string GetIconLeague(LeagueType league) => League(league)?.Icon ?? "";

    public string GetPushIconLeague(LeagueType league) => League(league)?.NotificationIcon ?? "";

    public string GetFullIconLeague(LeagueType league) => League(league)?.IconWithBunner ?? "";

    public BotsUpdateSettings? GetSettingsForLeague(LeagueType league) =>
        LeagueData.BotsSettings.Find(settings => settings.LeagueType == league);

    public BotsOvertakePlayerSettings? GetOvertakeSettingsForLeague(LeagueType league) =>
        LeagueData.OvertakePlayerSettings.Find(settings => settings.LeagueType == league);

    private LeagueItem? League(LeagueType league) => LeagueData.Leagues.Find(item => item.LeagueType == league);
}
