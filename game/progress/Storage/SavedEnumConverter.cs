using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Manager;

/// <summary>
/// Writes an enum as its number. Also reads its name, as the cloud writes it: a version of the game that does not know a field carries it unchanged
/// from the cloud to the disk.
/// </summary>
public sealed class SavedEnumConverter : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    private sealed class Converter<T> : JsonConverter<T> where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType == JsonTokenType.String
            ? Enum.TryParse<T>(reader.GetString(), out var value) ? value : default
            : (T)Enum.ToObject(type, reader.GetInt64());

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(Convert.ToInt64(value));
    }
}
