namespace Kestrune.Manager;

/// <summary>
/// Counts how often and how long the game is played. A session ends with the game or with a long absence, after which
/// the player begins again in the menu.
/// </summary>
public sealed partial class AnalyticsManager
{
    private const double LongestPauseMinutes = 30;

    private DateTime _pauseDateTime;
    private bool _isPaused;

    /// <summary>Once in the life of an installation for each step.</summary>
    public static void FunnelAction(FirstSessionFunnel step)
    {
        var key = $"FunnelStep{(int)step}";
        if (PreferencesWrapper.Exists(key))
            return;

        Send(AnalyticsKeys.Funnel, step.ToString());
        PreferencesWrapper.SetString(key, "");
    }

    /// <summary>Reports the session that was started last. After a crash its end is not known: there is only an older one.</summary>
    public static void SessionFB()
    {
        var (start, end) = (PreferencesAnalytics.SessionStartUnixTime, PreferencesAnalytics.SessionEndUnixTime);
        if (start != 0 && end >= start)
            Send(AnalyticsKeys.SessionEnded, RandomEventId(), start, end);
    }

    public void StartSession()
    {
        PreferencesAnalytics.SessionNumber++;
        if (PreferencesAnalytics.FirstLaunch)
            PreferencesAnalytics.InstallApplication = _clock.Local();
        BeginToCount();
        SessionFB();
        PreferencesAnalytics.SessionStartUnixTime = UnixTime;
    }

    public async Task RestartSession()
    {
        EndSession();
        PreferencesAnalytics.SessionNumber++;
        BeginToCount();

        // Whoever has not come to the menu yet finds the start as it was.
        if (_gameSceneManager() is { } scenes && scenes.GetActiveSceneCount() > 0)
            await scenes.RestartSession();
        SessionFB();
        PreferencesAnalytics.SessionStartUnixTime = UnixTime;
    }

    public async Task PauseSession(bool isPause)
    {
        // Whoever has just deleted all data leaves nothing behind.
        if (!_progressManager.Initialized)
            return;

        if (!isPause)
        {
            _isPaused = false;
            PreferencesAnalytics.SessionStart = _clock.Local();
            var minutes = (_clock.Local() - _pauseDateTime).TotalMinutes;
            if (minutes is > LongestPauseMinutes or < 0)
                await RestartSession();
            return;
        }

        // Closing a hidden game pauses it a second time: the minutes in between were not played.
        if (_isPaused)
            return;

        _isPaused = true;
        SaveSessionTime();
        _pauseDateTime = _clock.Local();
        PreferencesAnalytics.SessionEndUnixTime = UnixTime;
    }

    public void SaveSessionTime() =>
        PreferencesAnalytics.MinutesInSession += (float)(_clock.Local() - PreferencesAnalytics.SessionStart).TotalMinutes;

    public void EndSession()
    {
        if (_progressManager.Initialized)
            PreferencesAnalytics.MinutesInGame += PreferencesAnalytics.MinutesInSession;
    }

    private int UnixTime => (int)_clock.Now.ToUnixTimeSeconds();

    private void ProgressManagerOnProgressLoadedEvent()
    {
        AuthFb();
        StartSession();
    }

    private void BeginToCount()
    {
        PreferencesAnalytics.MinutesInSession = 0;
        PreferencesAnalytics.SessionStart = _clock.Local();
    }
}
