using Kestrune.Views;

namespace Kestrune.Manager;

/// <summary>Some time after the player has climbed to certain places, a bot from below jumps past. The delay is stored and survives a restart.</summary>
public sealed partial class LeagueManager
{
    private static readonly MinMaxNumber RowsSkipped = new(1, 3);

    private CancellationTokenSource? _cancellationTokenOvertake;

    private BotsOvertakePlayerSettings? BotsOvertakeSettings => gameDataManager.GetOvertakeSettingsForLeague(progressManager.CurrentLeague);

    /// <summary>Whether the player has reached the place that arms the cycle's next overtake.</summary>
    public bool IsOvertake()
    {
        if (!IsWeekRunning || !IsInitPlayers() || BotsOvertakeSettings is not { PlaceOvertake: var places })
            return false;

        if (progressManager.CountOvertakeLeague < places.Count)
            return GetPlayerPlace() <= places[progressManager.CountOvertakeLeague];

        CheckResetOvertakeDelay();
        return false;
    }

    /// <summary>Starts a new cycle once the current one has lasted long enough and no overtake is pending.</summary>
    public void CheckResetOvertakeDelay()
    {
        if (IsPresentTime() && progressManager.DelayOvertakeNoCompleted == 0 && BotsOvertakeSettings is { } settings
            && (GetServerTime() - progressManager.LastResetOvertake.Date).TotalHours >= settings.DelayReset)
        {
            StartOvertakeCycle(GetServerTime());
        }
    }

    private void UpdateCountLightsUser(XpView? gain)
    {
        UpdateUser();
        if (!IsWeekRunning)
            return;

        if (progressManager.DelayOvertakeNoCompleted != 0)
            ResumeOvertake();
        else if (IsOvertake())
            RestartOvertake(stop => StartOvertake(Draw(Settings.OvertakeTimes[progressManager.CountOvertakeLeague]), stop));
    }

    private void ResumeOvertake() => RestartOvertake(StartOvertakeNoCompleted);

    /// <summary>Cancels the previous wait first: two of them would overtake the player twice.</summary>
    private void RestartOvertake(Func<CancellationToken, Task> wait)
    {
        _cancellationTokenOvertake?.Cancel();
        _cancellationTokenOvertake = new();
        var stop = _cancellationTokenOvertake.Token;
        frames.Run(() => wait(stop));
    }

    private async Task StartOvertake(int delaySeconds, CancellationToken stop)
    {
        progressManager.DelayOvertakeNoCompleted = delaySeconds;
        if (IsPresentTime())
            progressManager.LastOvertake = GetServerTime();
        if (await frames.Delay(delaySeconds, stop))
            await OvertakePlayer(stop);
    }

    /// <summary>Waits for the rest of a stored delay. The stored values stay as they are until the overtake is done.</summary>
    private async Task StartOvertakeNoCompleted(CancellationToken stop)
    {
        if (progressManager.DelayOvertakeNoCompleted != 0 && IsWeekRunning && await frames.Until(() => IsOnline, stop))
        {
            var rest = progressManager.DelayOvertakeNoCompleted - (GetServerTime() - progressManager.LastOvertake).TotalSeconds;
            if (await frames.Delay(Math.Max(0, rest), stop))
                await OvertakePlayer(stop);
        }

        CheckResetOvertakeDelay();
    }

    private async Task OvertakePlayer(CancellationToken stop)
    {
        if (!await frames.Until(() => IsOnline, stop) || Status != StatusLeague.Play || User is not { } user || BotsOvertakeSettings is not { } settings)
            return;

        var bot = _activePlayers.ElementAtOrDefault(GetPlayerPlace() + Draw(RowsSkipped)) ?? _activePlayers[^1];
        if (bot == user)
            return;

        bot.SetScore((int)Math.Min((long)user.CurrentScore + Draw(settings.OvertakeScore), int.MaxValue));
        bot.SetLastUpdate(GetServerTime());
        progressManager.CountOvertakeLeague++;
        progressManager.DelayOvertakeNoCompleted = 0;
        SortTable();
        signalBus.Fire<UpdateLeague>();
        PreferencesManager.IsShowPushLeague = false;
    }

    private void StartOvertakeCycle(DateTime day) =>
        (progressManager.CountOvertakeLeague, progressManager.LastOvertake, progressManager.LastResetOvertake) = (0, DateTime.MinValue, day.Date);
}
