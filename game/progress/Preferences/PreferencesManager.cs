namespace Kestrune.Manager;

/// <summary>The persistent settings and flags. Each property reads and writes the store directly.</summary>
public static class PreferencesManager
{
    public static bool IsShowAttPermission
    {
        get => PreferencesWrapper.GetBool("is_show_att_permission");
        set => PreferencesWrapper.SetBool("is_show_att_permission", value);
    }

    /// <summary>Rewards collected in the daily card window.</summary>
    public static int DailyRewardCount
    {
        get => PreferencesWrapper.GetInt("daily_reward_count");
        set => PreferencesWrapper.SetInt("daily_reward_count", value);
    }

    /// <summary>A second deal of the daily cards has been paid for, and no card of it is picked yet.</summary>
    public static bool IsDailyDealOwed
    {
        get => PreferencesWrapper.GetBool("is_daily_deal_owed");
        set => PreferencesWrapper.SetBool("is_daily_deal_owed", value);
    }

    public static int AppLaunchCount
    {
        get => PreferencesWrapper.GetInt("app_launch_count");
        set => PreferencesWrapper.SetInt("app_launch_count", value);
    }

    public static int MatchScreenOpenCount
    {
        get => PreferencesWrapper.GetInt("match_screen_open_count");
        set => PreferencesWrapper.SetInt("match_screen_open_count", value);
    }

    /// <summary>The main screen has not completed its first start yet.</summary>
    public static bool IsAppFirstLaunch
    {
        get => PreferencesWrapper.GetBool("first_launch", true);
        set => PreferencesWrapper.SetBool("first_launch", value);
    }

    /// <summary>The device's language has been detected, on the first start.</summary>
    public static bool AppLanguageChecked
    {
        get => PreferencesWrapper.GetBool("first_launch_language_check");
        set => PreferencesWrapper.SetBool("first_launch_language_check", value);
    }

    public static bool AppSettingsMusic
    {
        get => PreferencesWrapper.GetBool("app_settings_music", true);
        set => PreferencesWrapper.SetBool("app_settings_music", value);
    }

    public static bool AppSettingsNotifications
    {
        get => PreferencesWrapper.GetBool("app_notifications_music", true);
        set => PreferencesWrapper.SetBool("app_notifications_music", value);
    }

    public static bool AppSettingsVibro
    {
        get => PreferencesWrapper.GetBool("app_vibro", true);
        set => PreferencesWrapper.SetBool("app_vibro", value);
    }

    public static bool AppSettingsSound
    {
        get => PreferencesWrapper.GetBool("app_settings_sound", true);
        set => PreferencesWrapper.SetBool("app_settings_sound", value);
    }

    /// <summary>The player has said that they like the game.</summary>
    public static bool RateUsShown
    {
        get => PreferencesWrapper.GetBool("app_rate_us_tap_yes");
        set => PreferencesWrapper.SetBool("app_rate_us_tap_yes", value);
    }

    public static bool GdprAccepted
    {
        get => PreferencesWrapper.GetBool("gdpr_accepted");
        set => PreferencesWrapper.SetBool("gdpr_accepted", value);
    }

    /// <summary>The wheel still has its first hint about energy to show.</summary>
    public static bool ShowEnergyPopupFirstTime
    {
        get => PreferencesWrapper.GetBool("show_energy_popup", true);
        set => PreferencesWrapper.SetBool("show_energy_popup", value);
    }

    public static bool ShowEnergyOffer
    {
        get => PreferencesWrapper.GetBool("show_energy_offer");
        set => PreferencesWrapper.SetBool("show_energy_offer", value);
    }

    public static bool LoveGameTutorialStart
    {
        get => PreferencesWrapper.GetBool("love_game_tutor_start_first");
        set => PreferencesWrapper.SetBool("love_game_tutor_start_first", value);
    }

    public static bool ArNotSupportedNotificationShown
    {
        get => PreferencesWrapper.GetBool("ar_not_supported_shown");
        set => PreferencesWrapper.SetBool("ar_not_supported_shown", value);
    }

    public static bool IsCameraPermissionAsked
    {
        get => PreferencesWrapper.GetBool("is_camera_permission_asked");
        set => PreferencesWrapper.SetBool("is_camera_permission_asked", value);
    }

    /// <summary>Notifications have been set up once.</summary>
    public static bool IsNotificationsAllowed
    {
        get => PreferencesWrapper.GetBool("is_notifications_allowed");
        set => PreferencesWrapper.SetBool("is_notifications_allowed", value);
    }

    /// <summary>The camera permission has been requested for a room date.</summary>
    public static bool IsCameraPermissionAskedPremium
    {
        get => PreferencesWrapper.GetBool("is_camera_permission_premium_asked");
        set => PreferencesWrapper.SetBool("is_camera_permission_premium_asked", value);
    }

    /// <summary>The sign-in screen has been shown at the start.</summary>
    public static bool IsShowAuthentication
    {
        get => PreferencesWrapper.GetBool("is_show_authentication_page");
        set => PreferencesWrapper.SetBool("is_show_authentication_page", value);
    }

    /// <summary>A cloud load may also bring back the privacy choices and permissions.</summary>
    public static bool IsSavePermissionOnLogin
    {
        get => PreferencesWrapper.GetBool("is_save_permission_on_login");
        set => PreferencesWrapper.SetBool("is_save_permission_on_login", value);
    }

    /// <summary>The button that asks to be told about new profiles can be tapped.</summary>
    public static bool AppOutOfProfilesNotificationButtonState
    {
        get => PreferencesWrapper.GetBool("oof_state", true);
        set => PreferencesWrapper.SetBool("oof_state", value);
    }

    /// <summary>The version for which downloads were last checked.</summary>
    public static string AppVersion
    {
        get => PreferencesWrapper.GetString("app_version");
        set => PreferencesWrapper.SetString("app_version", value);
    }

    public static bool ShowEventLoader
    {
        get => PreferencesWrapper.GetBool("show_event_loader", true);
        set => PreferencesWrapper.SetBool("show_event_loader", value);
    }

    public static bool IsOpenLeagueTab
    {
        get => PreferencesWrapper.GetBool("is_open_league_tab");
        set => PreferencesWrapper.SetBool("is_open_league_tab", value);
    }

    /// <summary>A notice that the player was overtaken in the league is pending.</summary>
    public static bool IsShowPushLeague
    {
        get => PreferencesWrapper.GetBool("is_show_push_league");
        set => PreferencesWrapper.SetBool("is_show_push_league", value);
    }

    /// <summary>The wheel's one guaranteed jackpot has not been won yet.</summary>
    public static bool WheelJackpotReward
    {
        get => PreferencesWrapper.GetBool("is_jackpot_reward", true);
        set => PreferencesWrapper.SetBool("is_jackpot_reward", value);
    }

    /// <summary>Generated on the first start.</summary>
    public static string UserUid
    {
        get => PreferencesWrapper.GetString("user_uid");
        set => PreferencesWrapper.SetString("user_uid", value);
    }

    /// <summary>The next tip of the loading screen.</summary>
    public static int GetTipsNumber
    {
        get => PreferencesWrapper.GetInt("tips_loading");
        set => PreferencesWrapper.SetInt("tips_loading", value);
    }

    /// <summary>The spinner's tutorial is still to be shown.</summary>
    public static bool ShowVorrinMatchTutorial
    {
        get => PreferencesWrapper.GetBool("show_vorrin_match_tutorial", true);
        set => PreferencesWrapper.SetBool("show_vorrin_match_tutorial", value);
    }
}
