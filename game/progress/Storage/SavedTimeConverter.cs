using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Manager;

/// <summary>Keeps a time as it reads on the clock, with its kind: a local time is not moved when the player travels.</summary>
public sealed class SavedTimeConverter : JsonConverter<DateTime>
{
    private const int KindShift = 62;
    private const long TicksMask = (1L << KindShift) - 1;

    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var value = reader.GetInt64();
        return new DateTime(value & TicksMask, (DateTimeKind)((value >> KindShift) & 3));
    }

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(value.Ticks | ((long)value.Kind << KindShift));
}
