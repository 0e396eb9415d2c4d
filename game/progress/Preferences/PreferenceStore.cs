using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestrune.Manager;

/// <summary>Whole numbers, fractions and texts by key, in one small file. Every change is written soon after.</summary>
public sealed class PreferenceStore
{
    public const string FileName = "preferences.json";

    private readonly string _path;
    private readonly FileWriter _writer;
    private readonly Lock _lock = new();
    private readonly JsonObject _values;

    public PreferenceStore(GameEnvironment environment, FileWriter writer)
    {
        _path = Path.Combine(environment.DataFolder, FileName);
        _writer = writer;
        _values = Read(_path);
    }

    public bool Exists(string key)
    {
        lock (_lock)
            return _values.ContainsKey(key);
    }

    /// <summary>The default also stands in for a value of another kind.</summary>
    public T Get<T>(string key, T defaultValue)
    {
        lock (_lock)
            return _values[key] is JsonValue value && value.TryGetValue<T>(out var found) ? found : defaultValue;
    }

    public void Set<T>(string key, T value)
    {
        lock (_lock)
            _values[key] = JsonValue.Create(value);
        Save();
    }

    public void Clear()
    {
        lock (_lock)
            _values.Clear();
        Save();
    }

    /// <summary>Returns when every change is on the disk.</summary>
    public void Flush() => _writer.Flush();

    private void Save() => _writer.Write(_path, Take);

    private byte[] Take()
    {
        lock (_lock)
            return JsonSerializer.SerializeToUtf8Bytes(_values);
    }

    private static JsonObject Read(string path)
    {
        if (!File.Exists(path))
            return [];

        try
        {
            // As text and without doubles, or the damage would show only when somebody asks for a value.
            return JsonNode.Parse(File.ReadAllText(path), documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject
                ?? throw new InvalidDataException("There are no values by key.");
        }
        catch (Exception error)
        {
            Log.Error("The preferences cannot be read; the game goes on with its defaults", error);
            File.Move(path, path + SaveFiles.DamagedSuffix, overwrite: true);
            return [];
        }
    }
}
