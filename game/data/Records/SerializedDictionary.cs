using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>
/// A dictionary of authored content. It is written as two lists, keys and values, so that the authored order is kept
/// and any kind of key can be used.
/// </summary>
public abstract class SerializedDictionary<TKey, TValue> : Dictionary<TKey, TValue>
    where TKey : notnull;

/// <summary>Dates by their name.</summary>
[JsonConverter(typeof(SerializedDictionaryConverter<DatesSerializedDictionary, string, DateChapter>))]
public sealed class DatesSerializedDictionary : SerializedDictionary<string, DateChapter>;

/// <summary>Surplus keys or values are ignored. For a duplicate key, the last value wins.</summary>
public sealed class SerializedDictionaryConverter<TDictionary, TKey, TValue> : JsonConverter<TDictionary>
    where TDictionary : SerializedDictionary<TKey, TValue>, new()
    where TKey : notnull
{
    public override TDictionary? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var lists = JsonSerializer.Deserialize<Lists>(ref reader, options);
        var dictionary = new TDictionary();
        foreach (var (key, value) in (lists?.KeyData ?? []).Zip(lists?.ValueData ?? []))
            dictionary[key] = value;
        return dictionary;
    }

    public override void Write(Utf8JsonWriter writer, TDictionary value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, new Lists([.. value.Keys], [.. value.Values]), options);

    private sealed record Lists(
        [property: JsonPropertyName("keyData")] List<TKey>? KeyData,
        [property: JsonPropertyName("valueData")] List<TValue>? ValueData);
}
