namespace Kestrune.Manager;

/// <summary>Reminds players of the game while it is closed: not too soon, and never at night.</summary>
public sealed class NotificationManager(
    QuendraNotificationCenter notificationCenter,
    IPermissions permissions,
    ApplicationPauseManager applicationPauseManager,
    IClock clock,
    Random random) : ILateDisposable
{
    private const string GameTitle = "Kestrune";
    private const int FirstHour = 9;
    private const int LastHour = 19;
    private const int MorningHour = 10;

    private static readonly TimeSpan AfterFirstSession = TimeSpan.FromMinutes(40);
    private static readonly TimeSpan AfterLaterSessions = TimeSpan.FromHours(2);

    /// <summary>False until the game can reach the system's notices: nobody is promised one that will not come.</summary>
    public bool CanRemind => false;

    /// <param name="allow">The game has a reason by now to send some.</param>
    public void Initialize(bool allow)
    {
        if (allow)
        {
            PreferencesManager.IsNotificationsAllowed = true;
            permissions.Ask(Permission.Notifications);
        }

        if (!PreferencesManager.IsNotificationsAllowed)
            return;

        notificationCenter.EnableQuendraNotifications();
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
        notificationCenter.RemoveAllPendingNotifications();
    }

    public void LateDispose() => applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;

    private void ApplicationPauseEvent(bool isPause)
    {
        notificationCenter.RemoveAllPendingNotifications();
        if (!isPause || !PreferencesManager.AppSettingsNotifications)
            return;

        var (text, time) = PreferencesAnalytics.FirstLaunch
            ? ("loc_notification_1", AfterFirstSession)
            : (random.Next(2) == 0 ? "loc_notification_2" : "loc_notification_3", AfterLaterSessions);
        notificationCenter.Add(new(GameTitle, Localization.Get(text), InDaytime(clock.Now + time)));
    }

    private static DateTimeOffset InDaytime(DateTimeOffset time) => time.Hour switch
    {
        < FirstHour => new(time.Date.AddHours(MorningHour), time.Offset),
        >= LastHour => new(time.Date.AddDays(1).AddHours(MorningHour), time.Offset),
        _ => time,
    };
}
