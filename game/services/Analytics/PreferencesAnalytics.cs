namespace Kestrune.Manager;

/// <summary>The session and play-time counters of this installation.</summary>
public static class PreferencesAnalytics
{
    public static int SessionNumber
    {
        get => PreferencesWrapper.GetInt("SessionNumberKey");
        set => PreferencesWrapper.SetInt("SessionNumberKey", value);
    }

    /// <summary>The local time of the session's start or last resume.</summary>
    public static DateTime SessionStart
    {
        get => PreferencesWrapper.GetDateTime("SessionStartKey", DateTime.MinValue);
        set => PreferencesWrapper.SetDateTime("SessionStartKey", value);
    }

    /// <summary>Seconds since 1970, UTC.</summary>
    public static int SessionStartUnixTime
    {
        get => PreferencesWrapper.GetInt("SessionStartUnixTimeKey");
        set => PreferencesWrapper.SetInt("SessionStartUnixTimeKey", value);
    }

    /// <summary>Seconds since 1970, UTC: the last pause.</summary>
    public static int SessionEndUnixTime
    {
        get => PreferencesWrapper.GetInt("SessionEndUnixTimeKey");
        set => PreferencesWrapper.SetInt("SessionEndUnixTimeKey", value);
    }

    /// <summary>Minutes of this session, up to its last pause.</summary>
    public static float MinutesInSession
    {
        get => PreferencesWrapper.GetFloat("MinutesGameNow");
        set => PreferencesWrapper.SetFloat("MinutesGameNow", value);
    }

    /// <summary>Total minutes of all sessions that have ended.</summary>
    public static float MinutesInGame
    {
        get => PreferencesWrapper.GetFloat("MinutesInGameKey");
        set => PreferencesWrapper.SetFloat("MinutesInGameKey", value);
    }

    /// <summary>The local time at which the first session started.</summary>
    public static DateTime InstallApplication
    {
        get => PreferencesWrapper.GetDateTime("InstallApplicationKey", DateTime.MinValue);
        set => PreferencesWrapper.SetDateTime("InstallApplicationKey", value);
    }

    /// <summary>Used only by the cloud save.</summary>
    public static DateTime AllSessionTime
    {
        get => PreferencesWrapper.GetDateTime("AllSessionTimeKey", DateTime.MinValue);
        set => PreferencesWrapper.SetDateTime("AllSessionTimeKey", value);
    }

    public static bool FirstLaunch => SessionNumber == 1;

    public static float DaysSinceInstall => (int)(Now - InstallApplication).TotalDays;

    public static float MinutesInSessionNow =>
        MinutesInSession + (SessionStart == DateTime.MinValue ? 0 : (float)(Now - SessionStart).TotalMinutes);

    public static float TimeInGameNow => MinutesInSessionNow + MinutesInGame;

    private static DateTime Now => RunningGame.Get<IClock>().Local();
}
