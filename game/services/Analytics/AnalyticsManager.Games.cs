/*
 * Sends game events through Send, with values in the order of each event's parameter list. Figures
 * that the caller does not pass, such as the session number, the gender and the league, are read
 * from stored state at the moment of the call. A caller that changes this state therefore decides
 * by its order of calls whether the old or the new figure is reported.
 */
namespace Kestrune.Manager;

/// <summary>Reports of the wheel, the love game, the trophies and the league.</summary>
public sealed partial class AnalyticsManager
{
    /// <summary>
    /// Upper limit of the third value in SpinWheel.
    /// </summary>
    private const int TutorialSpins = 8;

    public static void ShowWheelGame(int level, int energy) => Send(AnalyticsKeys.ShowWheel, level, energy, PreferencesAnalytics.SessionNumber);

    /// <summary>
    /// The energy is sent twice, in full and capped at 8: spending 3 sends 3 and 3, spending 20
    /// sends 20 and 8.
    /// </summary>
    public static void SpinWheel(WheelRewardsAnalyticsTypes reward, int energySpent) =>
        Send(AnalyticsKeys.SpinWheel, reward, energySpent, Math.Min(energySpent, TutorialSpins), PreferencesAnalytics.SessionNumber);

    public static void StartLoveGame(int stage) => Send(AnalyticsKeys.StartLoveGame, stage, PreferencesAnalytics.SessionNumber);

    public static void LoveGamePackClose(bool isBuy, bool isStartGame) =>
        Send(AnalyticsKeys.LoveGamePack, isBuy ? AnalyticsParameters.BuyPack : AnalyticsParameters.CloseButton, isStartGame, PreferencesAnalytics.SessionNumber);

    public static void LoveGameTutorial(bool finished) =>
        Send(AnalyticsKeys.LoveGameTutorial, finished ? "finish" : "start", PreferencesAnalytics.SessionNumber);

    public static void TrophyUnlocked(string trophyId, int stage) =>
        Send(AnalyticsKeys.TrophyUnlocked, trophyId, stage, PreferencesAnalytics.SessionNumber);

    public static void TrophyCollected(string trophyId, int stage) =>
        Send(AnalyticsKeys.TrophyCollected, trophyId, stage, PreferencesAnalytics.SessionNumber);

    public static void StartTournamentEvent()
    {
        var player = Instance._progressManager.PlayerProgressData;
        Send(AnalyticsKeys.StartTournament, PlayerGender, player.CountLeagueBegun, player.CurrentLeague, PreferencesAnalytics.SessionNumber);
    }

    /// <summary>
    /// Sends two leagues side by side: first the one stored for the player now, then the one the
    /// caller passes. They differ if the stored league has already been changed.
    /// </summary>
    public static void FinishTournamentEvent(LeagueType finishLeague)
    {
        var player = Instance._progressManager.PlayerProgressData;
        Send(
            AnalyticsKeys.FinishTournament,
            PlayerGender, player.CountLeagueBegun, player.CurrentLeague, finishLeague, PreferencesAnalytics.SessionNumber);
    }

    /// <summary>
    /// Without a profile the last value is null. It still counts in the length check of Send, and
    /// CustomEvent then leaves it out.
    /// </summary>
    public static void GetFiresTournamentEvent(ProfileData? profile, string source) =>
        Send(AnalyticsKeys.TournamentFires, source, Instance._progressManager.PlayerProgressData.CurrentLeague, profile?.BundleId);

    /// <summary>
    /// This event and the next four carry no values, so their catalogue entries must list no
    /// parameters. The caller picks the right span of weeks.
    /// </summary>
    public static void LessOneWeeksEvent() => Send(AnalyticsKeys.LessThanOneWeek);

    public static void OneWeeksEvent() => Send(AnalyticsKeys.OneWeek);

    public static void TwoWeeksEvent() => Send(AnalyticsKeys.TwoWeeks);

    public static void ThreeWeeksEvent() => Send(AnalyticsKeys.ThreeWeeks);

    public static void FourWeeksEvent() => Send(AnalyticsKeys.FourWeeks);
}
