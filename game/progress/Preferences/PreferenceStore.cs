using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Unicode;

namespace Kestrune.Manager;

/// <summary>A key-value store of integers, floats and strings in one small file. Changes are saved in the same commit as the frame's records.</summary>
public sealed class PreferenceStore(SaveFiles files)
{
    public const string FileName = "preferences.json";

    private readonly JsonObject _values = files.LoadPreferences(Parse) ?? [];

    public static bool IsIntact(byte[] bytes)
    {
        try
        {
            Parse(bytes);
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            return false;
        }
    }

    public bool Exists(string key) => _values.ContainsKey(key);

    /// <summary>Also returns the default if the stored value has another type.</summary>
    public T Get<T>(string key, T defaultValue) => _values[key] is JsonValue value && value.TryGetValue<T>(out var found) ? found : defaultValue;

    public void Set<T>(string key, T value)
    {
        _values[key] = JsonValue.Create(value);
        Save();
    }

    public void Clear()
    {
        _values.Clear();
        Save();
    }

    private void Save() => files.SavePreferences(() => JsonSerializer.SerializeToUtf8Bytes(_values));

    /// <summary>Checks the encoding and duplicate keys now; otherwise such damage would throw only when a value is read.</summary>
    private static JsonObject Parse(byte[] bytes)
    {
        if (!Utf8.IsValid(bytes))
            throw new InvalidDataException("The preferences are no text.");

        // An editor may have added a byte order mark.
        var text = Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
        return JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject
            ?? throw new InvalidDataException("There are no values by key.");
    }
}
