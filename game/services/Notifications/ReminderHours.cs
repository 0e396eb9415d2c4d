namespace Kestrune.Manager;

/// <summary>Moves reminders out of the night. The rules apply to the player's local time.</summary>
internal static class ReminderHours
{
    private static readonly TimeSpan DayStart = new(9, 0, 0);
    private static readonly TimeSpan DayEnd = new(22, 0, 0);
    private static readonly TimeSpan Morning = new(10, 0, 0);
    private static readonly TimeSpan NoNotificationStart = new(19, 0, 0);
    private static readonly TimeSpan NoNotificationEnd = new(6, 0, 0);
    private static readonly TimeSpan ShowNotification = new(7, 0, 0);

    /// <summary>The daytime window: a time outside it becomes the next morning.</summary>
    public static DateTime AdjustDateTime(DateTime time) =>
        time.TimeOfDay > DayEnd ? time.Date.AddDays(1) + Morning
        : time.TimeOfDay < DayStart ? time.Date + Morning
        : time;

    /// <summary>The quiet hours: a time inside them becomes the next early morning.</summary>
    public static DateTime LeaveQuietHours(DateTime time) =>
        time.TimeOfDay >= NoNotificationStart ? time.Date.AddDays(1) + ShowNotification
        : time.TimeOfDay <= NoNotificationEnd ? time.Date + ShowNotification
        : time;

    /// <summary>Unlike <see cref="TimeZoneInfo.ConvertTimeToUtc(DateTime, TimeZoneInfo)"/>, accepts the hour that summer time skips.</summary>
    public static DateTime ToUtc(DateTime time, TimeZoneInfo zone) => time.Kind == DateTimeKind.Utc
        ? time
        : DateTime.SpecifyKind(time - zone.GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified)), DateTimeKind.Utc);
}
