namespace Kestrune.Data;

/// <summary>The preferences and session statistics that travel with a save. What a document lacks is off, or zero.</summary>
public sealed class SavePrefs
{
    public int DailyRewardCount;
    public int AppLaunchCount;
    public bool GdprAccepted;
    public bool IsCameraPermissionAskedPremium;
    public bool IsCameraPermissionAsked;
    public bool ArNotSupportedNotificationShown;
    public bool IsShowAttPermission;
    public bool IsShowAuthentication;
    public int MatchScreenOpenCount;
    public bool IsAppFirstLaunch;
    public bool AppSettingsMusic;
    public bool AppSettingsSound;
    public bool RateUsShown;
    public bool AppSettingsNotifications;
    public bool IsOpenLeagueTab;

    /// <summary>Not restored: a load begins a new session.</summary>
    public DateTime SessionStart;

    public DateTime AllSessionTime;

    /// <summary>Of the session that ran when the save was made.</summary>
    public float MinutesInGame;

    public int SessionNumber;
    public DateTime InstallApplication;
    public string? UserId;

    /// <summary>Of all sessions.</summary>
    public float MinutesGameNow;

    /// <summary>The state of this installation.</summary>
    public static SavePrefs GetSavePrefs() => new()
    {
        DailyRewardCount = PreferencesManager.DailyRewardCount,
        AppLaunchCount = PreferencesManager.AppLaunchCount,
        GdprAccepted = PreferencesManager.GdprAccepted,
        IsCameraPermissionAskedPremium = PreferencesManager.IsCameraPermissionAskedPremium,
        IsCameraPermissionAsked = PreferencesManager.IsCameraPermissionAsked,
        ArNotSupportedNotificationShown = PreferencesManager.ArNotSupportedNotificationShown,
        IsShowAttPermission = PreferencesManager.IsShowAttPermission,
        IsShowAuthentication = PreferencesManager.IsShowAuthentication,
        MatchScreenOpenCount = PreferencesManager.MatchScreenOpenCount,
        IsAppFirstLaunch = PreferencesManager.IsAppFirstLaunch,
        AppSettingsMusic = PreferencesManager.AppSettingsMusic,
        AppSettingsSound = PreferencesManager.AppSettingsSound,
        RateUsShown = PreferencesManager.RateUsShown,
        AppSettingsNotifications = PreferencesManager.AppSettingsNotifications,
        IsOpenLeagueTab = PreferencesManager.IsOpenLeagueTab,
        SessionStart = PreferencesAnalytics.SessionStart,
        AllSessionTime = PreferencesAnalytics.AllSessionTime,
        MinutesInGame = PreferencesAnalytics.MinutesInSessionNow,
        SessionNumber = PreferencesAnalytics.SessionNumber,
        InstallApplication = PreferencesAnalytics.InstallApplication,
        UserId = PreferencesManager.UserUid,
        MinutesGameNow = PreferencesAnalytics.TimeInGameNow,
    };

    /// <summary>Puts the state of the save in the place of this installation's.</summary>
    public void SetSafePrefs(TimeZoneInfo zone)
    {
        PreferencesManager.DailyRewardCount = DailyRewardCount;
        PreferencesManager.AppLaunchCount = AppLaunchCount;

        // What the player has allowed on another device counts here only after a sign-in on this one.
        if (PreferencesManager.IsSavePermissionOnLogin)
        {
            PreferencesManager.GdprAccepted = GdprAccepted;
            PreferencesManager.IsCameraPermissionAskedPremium = IsCameraPermissionAskedPremium;
            PreferencesManager.IsCameraPermissionAsked = IsCameraPermissionAsked;
            PreferencesManager.ArNotSupportedNotificationShown = ArNotSupportedNotificationShown;
            PreferencesManager.IsShowAttPermission = IsShowAttPermission;
            PreferencesManager.IsShowAuthentication = IsShowAuthentication;
            PreferencesManager.AppSettingsNotifications = AppSettingsNotifications;
        }

        PreferencesManager.MatchScreenOpenCount = MatchScreenOpenCount;
        PreferencesManager.IsAppFirstLaunch = IsAppFirstLaunch;
        PreferencesManager.AppSettingsMusic = AppSettingsMusic;
        PreferencesManager.AppSettingsSound = AppSettingsSound;
        PreferencesManager.RateUsShown = RateUsShown;
        PreferencesManager.IsOpenLeagueTab = IsOpenLeagueTab;
        PreferencesAnalytics.AllSessionTime = AllSessionTime.ToLocal(zone);
        PreferencesAnalytics.MinutesInGame = MinutesInGame;

        // The load has begun a session of its own: the next one after those of the save.
        PreferencesAnalytics.SessionNumber = SessionNumber + 1;
        PreferencesAnalytics.InstallApplication = InstallApplication.ToLocal(zone);
        if (!string.IsNullOrEmpty(UserId))
            PreferencesManager.UserUid = UserId;
    }
}
