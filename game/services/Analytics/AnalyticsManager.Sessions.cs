namespace Kestrune.Manager;

/// <summary>
/// Counts sessions and play time. A session ends on quit, or after a long pause, which also returns the player to the menu.
/// </summary>
public sealed partial class AnalyticsManager
{
    private const double LongestPauseMinutes = 30;

    private bool _isPaused;

    private int UnixTime => (int)_clock.Now.ToUnixTimeSeconds();

    private DateTimeOffset PauseTime => _applicationPauseManager.PauseTime;

    /// <summary>Reports each step once per installation.</summary>
    public static void FunnelAction(FirstSessionFunnel step)
    {
        var key = $"FunnelStep{(int)step}";
        if (PreferencesWrapper.Exists(key))
            return;

        Send(AnalyticsKeys.Funnel, step.ToString());
        PreferencesWrapper.SetString(key, "");
    }

    /// <summary>Reports the session that was started last. Sends nothing after a crash, when the stored end belongs to an earlier session.</summary>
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

        // The boot scene is left alone: it has not reached the menu yet.
        if (_gameSceneManager() is { } scenes && scenes.GetActiveSceneCount() > 0)
            await scenes.RestartSession();
        SessionFB();
        PreferencesAnalytics.SessionStartUnixTime = UnixTime;
    }

    public async Task PauseSession(bool isPause)
    {
        // After the player has deleted all data, nothing may be written again.
        if (!_progressManager.Initialized)
            return;

        if (!isPause)
        {
            _isPaused = false;
            PreferencesAnalytics.SessionStart = _clock.Local();
            var minutes = (_clock.Now - PauseTime).TotalMinutes;
            if (minutes is > LongestPauseMinutes or < 0)
                await RestartSession();
            return;
        }

        // Closing a hidden game pauses it a second time: the minutes in between were not played.
        if (_isPaused)
            return;

        _isPaused = true;
        SaveSessionTime();
        PreferencesAnalytics.SessionEndUnixTime = (int)PauseTime.ToUnixTimeSeconds();
    }

    public void SaveSessionTime() =>
        PreferencesAnalytics.MinutesInSession += (float)(PauseTime.DateTime - PreferencesAnalytics.SessionStart).TotalMinutes;

    public void EndSession()
    {
        if (_progressManager.Initialized)
            PreferencesAnalytics.MinutesInGame += PreferencesAnalytics.MinutesInSession;
    }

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
