using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Manager;

/// <summary>Writes times in UTC, converting the others from the given zone. The unset time is not shifted.</summary>
internal sealed class UtcTimeConverter(Func<TimeZoneInfo> zone) : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        // An older version of the game has carried the field from the disk, without knowing it.
        if (reader.TokenType == JsonTokenType.Number)
            return ToUtc(SavedTimeConverter.Read(ref reader));

        var time = reader.GetDateTime();
        return time.Kind == DateTimeKind.Local ? time.ToUniversalTime() : DateTime.SpecifyKind(time, DateTimeKind.Utc);
    }

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteStringValue(ToUtc(value).ToString("yyyy-MM-dd'T'HH:mm:ss.FFFFFFF'Z'", CultureInfo.InvariantCulture));

    private DateTime ToUtc(DateTime time)
    {
        if (time.Kind == DateTimeKind.Utc || time == DateTime.MinValue)
            return time;

        var ticks = time.Ticks - zone().GetUtcOffset(DateTime.SpecifyKind(time, DateTimeKind.Unspecified)).Ticks;
        return new(Math.Max(0, ticks), DateTimeKind.Utc);
    }
}
