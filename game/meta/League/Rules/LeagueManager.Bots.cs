namespace Kestrune.Manager;

/// <summary>The bots' points: a bonus at the week's start, small gains while the player plays, and a top-up for each day.</summary>
public sealed partial class LeagueManager
{
    private const double PassSeconds = 5;
    private const int SessionStepMinutes = 30;
    private const int BotsPerSessionStep = 10;
    private const float AlmostDayHours = 23.99f;
    private const int HeldRows = 15;
    private const int LeadingRows = 14;
    private const int Unset = -1;

    private CancellationTokenSource? _cancellationToken;
    private DateTime _sessionStart = DateTime.MaxValue;
    private int _countUpdateSession = 1;

    private BotsUpdateSettings? BotsSettings => gameDataManager.GetSettingsForLeague(progressManager.CurrentLeague);

    private IEnumerable<PlayerLeague> ShuffledBots => _activePlayers.Where(row => !IsUser(row)).OrderBy(_ => random.Next());

    /// <summary>A few bots that have been idle today earn what a player earns for one action.</summary>
    public void UpdateScoreSession()
    {
        _countUpdateSession++;
        if (BotsSettings is not { ValueIncrementScore: var perDay })
            return;

        foreach (var bot in ShuffledBots.Where(bot => bot.IncrementValue <= perDay.Min).Take(BotsPerSessionStep))
        {
            bot.IncrementScore(Math.Min(gameDataManager.GetRandomXpCount(), perDay.Max - bot.IncrementValue));
            bot.SetLastUpdate(GetServerTime());
        }

        SortTable();
    }

    /// <summary>Applies the daily steps that are due, at most a week's worth. True if there was one.</summary>
    public bool CalculateUpdateDays()
    {
        var last = progressManager.LastUpdateBots;
        var span = GetServerTime() - last;

        // Within a day, a new date counts. Over the end of a month that difference is negative, so the step waits until the day is full.
        var days = Math.Min(Settings.LongTime / 24, span.TotalHours <= AlmostDayHours ? clock.Utc().Day - last.Day : span.Days);
        for (var day = 0; day < days; day++)
            UpdateScoreDay();
        return days > 0;
    }

    /// <summary>Tops each bot's gain of the day up into its tier's range.</summary>
    public void UpdateScoreDay()
    {
        if (BotsSettings is not { } settings || User is not { } user)
            return;

        SortTable();
        var now = GetServerTime();
        var isTopHeld = settings.ValuePlayerMin != Unset && settings.PlacePlayerMin != Unset;
        var staysBelowUser = isTopHeld && GetPlayerPlace() <= settings.PlacePlayerMin && user.CurrentScore > settings.ValuePlayerMin;
        foreach (var (i, bot) in _activePlayers.Index())
        {
            if (bot == user || (isTopHeld && i < HeldRows))
                continue;

            var range = i < LeadingRows ? settings.ValueIncrementScoreAftereLevel : settings.ValueIncrementScore;
            var gain = Draw(new(Math.Max(0, range.Min - bot.IncrementValue), Math.Max(0, range.Max - bot.IncrementValue)));
            if (staysBelowUser && (long)bot.CurrentScore + gain >= user.CurrentScore)
                continue;

            bot.IncrementScoreDay(gain);
            bot.SetLastUpdate(now.AddSeconds(i));
        }

        progressManager.LastUpdateBots = now;
        SortTable();
    }

    private void SetStartValueBots(DateTime timeNow)
    {
        foreach (var bot in ShuffledBots.Take(Draw(Settings.StartSettings.CountBotsSetValue)))
            bot.IncrementScore(Draw(Settings.StartSettings.ValueIncrementScore));
        User?.SetLastUpdate(timeNow);
        SortTable();
    }

    private void RestartScoreLoop()
    {
        _cancellationToken?.Cancel();
        _cancellationToken = new();
        var stop = _cancellationToken.Token;
        frames.Run(() => UpdateScore(stop));
    }

    private async Task UpdateScore(CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            CheckStatusLeague();
            if (!IsOnline)
            {
                await frames.Until(() => IsOnline, stop);
                continue;
            }

            if (Status == StatusLeague.Play && progressManager.IsProgressLoaded && !stop.IsCancellationRequested)
                ApplyDueSteps();
            if (await frames.Delay(PassSeconds, stop) && Status == StatusLeague.Play)
                CheckResetOvertakeDelay();
        }
    }

    private void ApplyDueSteps()
    {
        if (_sessionStart == DateTime.MaxValue)
            _sessionStart = GetServerTime();

        var isSessionStep = (GetServerTime() - _sessionStart).TotalMinutes >= _countUpdateSession * SessionStepMinutes;
        if (isSessionStep)
            UpdateScoreSession();
        if (CalculateUpdateDays() || isSessionStep)
            signalBus.Fire(new UpdateLeague { SaveBotsOnServer = true });
    }
}
