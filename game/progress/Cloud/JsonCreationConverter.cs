using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Manager;

/// <summary>Reads a class hierarchy that has no type marker in its JSON: the subclass is chosen from the object's content.</summary>
/// <param name="plainOptions">The same settings without this converter.</param>
internal abstract class JsonCreationConverter<T>(JsonSerializerOptions plainOptions) : JsonConverter<T> where T : class
{
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(T));

    public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var document = JsonDocument.ParseValue(ref reader);
        return (T?)document.RootElement.Deserialize(ChooseType(type, document.RootElement), plainOptions);
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, value.GetType(), plainOptions);

    protected abstract Type ChooseType(Type declared, JsonElement json);
}
