namespace Kestrune.Data;

/// <summary>The preferences and session statistics included in a cloud save. Missing values are false or zero.</summary>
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

    /// <summary>Minutes of the session that was running when the save was made.</summary>
    public float MinutesInGame;

    public int SessionNumber;
    public DateTime InstallApplication;
    public string? UserId;

    /// <summary>Total minutes of all sessions.</summary>
    public float MinutesGameNow;

    /// <summary>Captures this installation's preferences and statistics.</summary>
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

    /// <summary>Replaces the save's settings, consent and permissions with those of this installation, so that loading the save does not change them.</summary>
    public void KeepSettingsOfDevice()
    {
        var device = GetSavePrefs();
        (AppSettingsMusic, AppSettingsSound, AppSettingsNotifications) = (device.AppSettingsMusic, device.AppSettingsSound, device.AppSettingsNotifications);
        (GdprAccepted, IsShowAttPermission, IsShowAuthentication) = (device.GdprAccepted, device.IsShowAttPermission, device.IsShowAuthentication);
        (IsCameraPermissionAsked, IsCameraPermissionAskedPremium) = (device.IsCameraPermissionAsked, device.IsCameraPermissionAskedPremium);
        ArNotSupportedNotificationShown = device.ArNotSupportedNotificationShown;
    }

    /// <summary>Overwrites this installation's preferences and statistics with those of the save.</summary>
    public void SetSafePrefs(TimeZoneInfo zone)
    {
        PreferencesManager.DailyRewardCount = DailyRewardCount;
        PreferencesManager.AppLaunchCount = AppLaunchCount;

        // Consent and permissions from another device are restored only after a sign-in on this one.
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

        // Loading starts a new session, numbered after the save's last one.
        PreferencesAnalytics.SessionNumber = SessionNumber + 1;
        PreferencesAnalytics.InstallApplication = InstallApplication.ToLocal(zone);
        if (!string.IsNullOrEmpty(UserId))
            PreferencesManager.UserUid = UserId;
    }
}
