namespace Kestrune.Manager;

/// <summary>
/// Moves reminders out of the night. Both rules read the clock of the time they are given, which is UTC for a freshly scheduled
/// reminder. A time without a kind means local time.
/// </summary>
internal static class ReminderHours
{
    private static readonly TimeSpan DayStart = new(9, 0, 0);
    private static readonly TimeSpan DayEnd = new(22, 0, 0);
    private static readonly TimeSpan LocalMorning = new(10, 0, 0);
    private static readonly TimeSpan NoNotificationStart = new(19, 0, 0);
    private static readonly TimeSpan NoNotificationEnd = new(6, 0, 0);
    private static readonly TimeSpan ShowNotification = new(7, 0, 0);

    /// <summary>The daytime window: a time outside it becomes a morning in local time.</summary>
    public static DateTime AdjustDateTime(DateTime time)
    {
        var morning = DateTime.SpecifyKind(time.Date + LocalMorning, DateTimeKind.Unspecified);
        return time.TimeOfDay > DayEnd ? morning.AddDays(1) : time.TimeOfDay < DayStart ? morning : time;
    }

    /// <summary>The quiet hours: a time inside them becomes the next early morning on the same clock.</summary>
    public static DateTime LeaveQuietHours(DateTime time) =>
        time.TimeOfDay >= NoNotificationStart ? time.Date.AddDays(1) + ShowNotification
        : time.TimeOfDay <= NoNotificationEnd ? time.Date + ShowNotification
        : time;

    /// <summary>Unlike <see cref="TimeZoneInfo.ConvertTimeToUtc(DateTime, TimeZoneInfo)"/>, accepts the hour that summer time skips.</summary>
    public static DateTime ToUtc(DateTime time, TimeZoneInfo zone) => time.Kind == DateTimeKind.Utc
        ? time
        : DateTime.SpecifyKind(time - zone.GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified)), DateTimeKind.Utc);
}
