using static Kestrune.Data.Enums.NotificationText;

namespace Kestrune.Manager;

/// <summary>Schedules reminders from the player's state whenever the game goes to the background, and cancels them when it returns.</summary>
public sealed class NotificationManager(
    ProgressManager progressManager,
    ApplicationPauseManager applicationPauseManager,
    QuendraNotificationCenter notificationCenter,
    StoryLanguage storyLanguage,
    IPermissions permissions,
    IDevice device,
    IClock clock,
    IFrames frames,
    Random random) : IQuendraNotificationListener, ILateDisposable
{
    private const string GameTitle = "Kestrune";
    private const string LeaguePayloadKey = "IsLeague";

    private static readonly TimeSpan AfterFirstSession = TimeSpan.FromMinutes(40);
    private static readonly TimeSpan AfterLaterSessions = TimeSpan.FromHours(2);
    private static readonly TimeSpan DailyMorning = new(10, 30, 0);
    private static readonly TimeSpan DailyEvening = new(18, 0, 0);

    private readonly List<Notification> _notification = [];

    /// <summary>False on a desktop without a notification service, where the game must not promise a reminder.</summary>
    public bool CanRemind => device.CanShowNotifications;

    /// <summary>Null after the chat was removed.</summary>
    private ProfileData? CurrentCharacter =>
        progressManager.GetCurrentBook()?.ProfileData is { } character && progressManager.IsMatched(character) ? character : null;

    /// <summary>Turns the reminders on for good. Called whenever the player has to wait for something. Asks for permission until there is an answer.</summary>
    public void AllowReminders()
    {
        if (!PreferencesManager.IsNotificationsAllowed || !permissions.IsAnswered(Permission.Notifications))
            Initialize(allow: true);
    }

    /// <param name="allow">Turns the reminders on permanently, and asks for permission.</param>
    public void Initialize(bool allow)
    {
        if (allow)
        {
            PreferencesManager.IsNotificationsAllowed = true;
            frames.Run(AskForPermission);
        }

        if (!PreferencesManager.IsNotificationsAllowed)
            return;

        notificationCenter.EnableQuendraNotifications(QuendraNotificationsType.All);
        notificationCenter.Delegate = this;
        applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;
        applicationPauseManager.ApplicationPauseEvent += ApplicationPauseEvent;
        ResetNotifications();
    }

    public void LateDispose() => applicationPauseManager.ApplicationPauseEvent -= ApplicationPauseEvent;

    public void ResetNotifications()
    {
        _notification.Clear();
        CancelAll();
    }

    public void CancelAll() => notificationCenter.RemoveAllPendingNotifications();

    public void OnNotificationReceive(QuendraNotification notification)
    {
        if (notification.DeveloperPayload?.GetValueOrDefault(LeaguePayloadKey) == true)
            PreferencesManager.IsShowPushLeague = true;
    }

    private async Task AskForPermission()
    {
        // Earlier versions turned the setting off if the player left the game before answering.
        var isFirstAnswer = !permissions.IsAnswered(Permission.Notifications);
        if (await permissions.Ask(Permission.Notifications) && isFirstAnswer)
            PreferencesManager.AppSettingsNotifications = true;
    }

    private void ApplicationPauseEvent(bool isPause)
    {
        if (isPause)
            InitializeNotificationSteps();
        else
            CancelAll();
    }

    private void InitializeNotificationSteps()
    {
        ResetNotifications();
        if (!PreferencesManager.AppSettingsNotifications)
            return;

        var now = clock.Local();
        if (PreferencesAnalytics.FirstLaunch)
            SetNotification(loc_notification_1, now + AfterFirstSession);
        else
            InviteBack(now + AfterLaterSessions);

        if (now < progressManager.NextDailyDate)
        {
            SetNotification(loc_notification_4, progressManager.NextDailyDate.Date + DailyMorning);
            SetNotification(loc_notification_5, progressManager.NextDailyDate.Date + DailyEvening);
        }

        // A wait also follows the last chapter, but then nobody writes.
        if (CurrentCharacter is not null && progressManager.GetCurrentBookProgress() is { HasNextChapter: true } record && record.NextChapterUnlockDateTime > now)
            SetNotification(Draw(loc_notification_6, loc_notification_12), record.NextChapterUnlockDateTime);

        if (!progressManager.IsEverybodyMet && progressManager.GetNextCardsRequestTimer() > now)
            SetNotification(Draw(loc_notification_13, loc_notification_14), progressManager.GetNextCardsRequestTimer());

        if (progressManager.DelayOvertakeNoCompleted != 0)
            SetNotification(Draw(loc_notification_15, loc_notification_17), now.AddSeconds(SecondsToOvertake()));

        if (progressManager.IsShowTotem && !progressManager.IsGetPrizeTotem)
            SetNotification(Draw(loc_notification_18, loc_notification_20), now + (progressManager.TimeRewardTotem - clock.Utc()));

        SendAllNotifications();
    }

    /// <summary>One text is about the next part of a story, the other about somebody new. A player who has read everything gets neither.</summary>
    private void InviteBack(DateTime localTime)
    {
        var (hasStory, hasNewFaces) = (progressManager.HasStoryToRead, !progressManager.IsEverybodyMet);
        if (hasStory || hasNewFaces)
            SetNotification(Draw(hasStory ? loc_notification_2 : loc_notification_3, hasNewFaces ? loc_notification_3 : loc_notification_2), localTime);
    }

    private long SecondsToOvertake()
    {
        var scheduled = progressManager.LastOvertake;
        var rest = progressManager.DelayOvertakeNoCompleted - (scheduled == DateTime.MinValue ? 0 : (long)(clock.Utc() - scheduled).TotalSeconds);
        return rest < 0 ? 1 : rest;
    }

    private void SetNotification(NotificationText text, DateTime localTime) => _notification.Add(new(text, ReminderHours.AdjustDateTime(localTime)));

    private void SendAllNotifications()
    {
        foreach (var (index, (text, fireTime, _)) in _notification.Index().Where(static entry => entry.Item.IsNeedSend))
        {
            var notification = QuendraNotification.Create(index);
            notification.Title = GameTitle;
            notification.Body = storyLanguage.InPlayersLanguage(() => BodyOf(text));
            notification.Trigger = QuendraNotificationTrigger.TriggerWithDate(ReminderHours.LeaveQuietHours(fireTime), clock);
            if (text is >= loc_notification_15 and <= loc_notification_17)
                notification.DeveloperPayload = new() { [LeaguePayloadKey] = true };
            notificationCenter.Add(notification);
        }
    }

    /// <summary>Not with string.Format: a stray brace in a translation would throw and drop the rest of the schedule.</summary>
    private string BodyOf(NotificationText text)
    {
        var body = Localization.Get(text.ToString());
        return CurrentCharacter is { } character ? body.Replace("{0}", Localization.Get(character.ProfileName)) : body;
    }

    private NotificationText Draw(NotificationText first, NotificationText last) => (NotificationText)random.Next((int)first, (int)last + 1);

    private sealed record Notification(NotificationText PushType, DateTime FireTime, bool IsNeedSend = true);
}
