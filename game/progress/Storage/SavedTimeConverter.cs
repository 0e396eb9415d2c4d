using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Manager;

/// <summary>
/// Stores a time's clock value and kind without conversion, so that a local time does not shift when the time zone changes. Also reads the cloud's
/// form, for the same reason as <see cref="SavedEnumConverter"/>.
/// </summary>
public sealed class SavedTimeConverter : JsonConverter<DateTime>
{
    private const int KindShift = 62;
    private const long TicksMask = (1L << KindShift) - 1;

    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Read(ref reader);

    public static DateTime Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.String)
            return reader.GetDateTime();

        var value = reader.GetInt64();
        return new DateTime(value & TicksMask, (DateTimeKind)((value >> KindShift) & 3));
    }

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(value.Ticks | ((long)value.Kind << KindShift));
}
