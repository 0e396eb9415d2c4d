namespace Kestrune.Manager;

/// <summary>A week's start, its result and its prize. Start and finish each happen within one frame, so that they are saved whole.</summary>
public sealed partial class LeagueManager
{
    private const int MostPromotedBots = 14;

    private static readonly Dictionary<LeagueType, (string Key, Action Send)> FirstWeekReports = new()
    {
        [LeagueType.Bronze] = ("LessOneWeekEvent", AnalyticsManager.LessOneWeeksEvent),
        [LeagueType.Silver] = ("OneWeekEvent", AnalyticsManager.OneWeeksEvent),
        [LeagueType.Gold] = ("TwoWeeksEvent", AnalyticsManager.TwoWeeksEvent),
        [LeagueType.Emerald] = ("ThreeWeeksEvent", AnalyticsManager.ThreeWeeksEvent),
        [LeagueType.Diamond] = ("FourWeeksEvent", AnalyticsManager.FourWeeksEvent),
    };

    public bool IsLeagueUpdate() => IsInitPlayers() && GetPlayerPlace() <= Settings.PlaceLeagueUpdate;

    public bool IsLeagueDowngrade() => GetPlayerPlace() >= Settings.PlaceLeagueDowngrade;

    /// <summary>Previews the result. True if the player changes tier, up or down.</summary>
    public bool IsLeagueUpdate(out LeagueType leagueNext)
    {
        leagueNext = IsLeagueUpdate() ? progressManager.NextUpdateLeague : IsLeagueDowngrade() ? progressManager.PrevUpdateLeague : progressManager.CurrentLeague;
        return leagueNext != progressManager.CurrentLeague;
    }

    /// <param name="leagueType"><see cref="LeagueType.None"/> for the player's tier.</param>
    /// <returns>An empty reward for a place that the settings do not cover.</returns>
    public CurrencyReward GetReward(int placeNumber, LeagueType leagueType = LeagueType.None)
    {
        var tier = leagueType == LeagueType.None ? progressManager.CurrentLeague : leagueType;
        var places = Settings.Rewards.Find(rewards => rewards.LeagueType == tier)?.RewardItems;
        return places?.Find(item => item.Place.Contains(Math.Max(1, placeNumber)))?.Reward ?? new();
    }

    /// <summary>Starts a week, if the league waits for one and enough of the calendar week is left.</summary>
    public void StartNewLeague()
    {
        if (!progressManager.isOpenLeague)
            SetStatus(StatusLeague.NotAvailable);
        if (!IsWaitingForWeek || !network.IsNetworkAvailable)
            return;

        if (!IsPresentTime())
        {
            WaitForWeek();
            frames.Run(StartWithClock);
            return;
        }

        var now = GetServerTime();
        progressManager.StartLeagueTime = now.StartOfWeek(Settings.DayStart);
        var earliestEnd = now.AddHours(Settings.NoStartLeague);
        if (FinishLeagueTime <= earliestEnd)
            WaitForNextCalendarWeek();
        else
            BeginWeek(earliestEnd);
    }

    /// <summary>Moves the player and the best bots to their new tiers, frees the other bots and starts the next week.</summary>
    public void FinishLeague()
    {
        if (GetActivePlayers.Count == 0)
            return;

        progressManager.IsLeagueWeekPaid = false;
        SetStatus(StatusLeague.WaitStart);
        var promoted = _activePlayers.Take(Draw(new(1, MostPromotedBots))).Where(row => !IsUser(row)).ToList();
        if (IsLeagueUpdate())
            progressManager.UpdateLeaguerPlayer();
        else if (IsLeagueDowngrade())
            progressManager.DowngradeLeaguePlayer();
        else
            progressManager.ResetLights();

        foreach (var bot in promoted)
            bot.UpgradeLeague(random);
        ClearBots(_activePlayers.Except(promoted));
        DropTable();

        PreferencesManager.IsOpenLeagueTab = false;
        AnalyticsManager.FinishTournamentEvent(progressManager.CurrentLeague);
        StartNewLeague();
        signalBus.Fire(new UpdateLeague { SaveBotsOnServer = true });
    }

    private void FinishPaidWeek()
    {
        if (progressManager.IsLeagueWeekPaid)
            FinishLeague();
    }

    /// <summary>
    /// Also used before the first week, because <see cref="StatusLeague.WaitStart"/> would be reported to the player as a missing connection.
    /// </summary>
    private void WaitForNextCalendarWeek()
    {
        SetStatus(StatusLeague.WaitStartNewLeague);

        // The loop's status checks start the week if the game stays open until then.
        if (_cancellationToken is not { IsCancellationRequested: false })
            RestartScoreLoop();
    }

    private async Task StartWithClock()
    {
        if (await WaitForClock())
            StartNewLeague();
    }

    private void BeginWeek(DateTime earliestEnd)
    {
        progressManager.ResetLights();

        // The bots get the days of this week that have passed already.
        progressManager.LastUpdateBots = progressManager.StartLeagueTime;
        _sessionStart = earliestEnd;
        progressManager.CountLeagueBegun++;
        _cancellationTokenOvertake?.Cancel();
        progressManager.DelayOvertakeNoCompleted = 0;
        StartOvertakeCycle(earliestEnd);
        ReportWeekStart();

        BuildTable();
        SetStartValueBots(earliestEnd);
        SetStatus(StatusLeague.Play);
        RestartScoreLoop();
    }

    private void ReportWeekStart()
    {
        AnalyticsManager.StartTournamentEvent();
        if (!FirstWeekReports.TryGetValue(progressManager.CurrentLeague, out var report) || PreferencesWrapper.Exists(report.Key))
            return;

        report.Send();
        PreferencesWrapper.SetString(report.Key, "");
    }
}
