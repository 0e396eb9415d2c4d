namespace Kestrune.Data;

public static class SavedTimes
{
    /// <summary>Turns a UTC time that the cloud gave back into the player's local time. Other times stay as they are.</summary>
    public static DateTime ToLocal(this DateTime time, TimeZoneInfo zone) =>
        time.Kind != DateTimeKind.Utc || time == DateTime.MinValue
            ? time
            : DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(time, zone), DateTimeKind.Local);
}
