namespace Kestrune.Data;

/// <summary>When a notification is due.</summary>
/// <param name="FireDate">In UTC.</param>
/// <param name="TimeInterval">Whole seconds from the scheduling to the fire date; negative if that was already past.</param>
public sealed record QuendraNotificationTrigger(DateTime FireDate, long TimeInterval)
{
    /// <param name="date">Local time, unless its kind is UTC.</param>
    public static QuendraNotificationTrigger TriggerWithDate(DateTime date, IClock clock)
    {
        var utc = ReminderHours.ToUtc(date, clock.Zone);
        return new(utc, (long)(utc - clock.Utc()).TotalSeconds);
    }
}
