using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Manager;

/// <summary>
/// Keeps infinity and NaN out of the saves. JSON has no form for them, so a single one would keep all progress from being saved. A number that is too
/// large for its field becomes the largest one that fits; NaN becomes 0.
/// </summary>
public sealed class SavedNumberConverter<T> : JsonConverter<T> where T : struct, IBinaryFloatingPointIeee754<T>, IMinMaxValue<T>
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => ToFinite(T.CreateSaturating(reader.GetDouble()));

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        writer.WriteRawValue(ToFinite(value).ToString(null, CultureInfo.InvariantCulture));

    private static T ToFinite(T value) => T.IsNaN(value) ? T.Zero : T.Clamp(value, T.MinValue, T.MaxValue);
}
