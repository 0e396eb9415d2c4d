/*
 * Converts between a JSON object and a dictionary with enum keys, matching each property name to
 * an enum member's name.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>Texts by remote-config key. A key that the game does not know is logged and left out.</summary>
public sealed class RemoteConfigTextsConverter : JsonConverter<Dictionary<FirebaseRemoteConfigEnums, string>>
{
    public override Dictionary<FirebaseRemoteConfigEnums, string> Read(
        ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        var texts = new Dictionary<FirebaseRemoteConfigEnums, string>();

        // The reader arrives on the opening brace, so the first Read reaches the first name or, in
        // an empty object, the closing brace. The loop must end on that brace, where the
        // serializer expects a converter to stop.
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString()!;
            reader.Read();
            // Read before the key is checked, so that an unknown key's value is consumed too.
            var text = JsonTextConverter.ReadText(ref reader);

            // Letter case matters here; a repeated key keeps its last text.
            if (Enum.TryParse<FirebaseRemoteConfigEnums>(name, out var key))
                texts[key] = text;
            else
                Log.Warning($"The remote config has no key \"{name}\".");
        }

        return texts;
    }

    public override void Write(
        Utf8JsonWriter writer, Dictionary<FirebaseRemoteConfigEnums, string> value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        foreach (var (key, text) in value)
            writer.WriteString(key.ToString(), text);
        writer.WriteEndObject();
    }
}
