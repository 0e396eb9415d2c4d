using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestrune.Manager;

/// <summary>
/// The stand-in for all analytics outlets: writes one JSON line per event and outlet to a file in the data folder. Account ids are masked.
/// </summary>
public sealed class AnalyticsLog(GameEnvironment environment) : IDisposable
{
    public const string FileName = "analytics.jsonl";
    private const string OldFileSuffix = ".old";
    private const long MostBytes = 20_000_000;

    private static readonly string[] AccountIds = ["quendraid", "googleid", "appleid", "supportid"];
    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly Lock _file = new();
    private readonly List<string> _waiting = [];

    private string FilePath => Path.Combine(environment.DataFolder, FileName);

    /// <summary>Warms up the serializer, which takes several frames for its first line. Call it on a background thread.</summary>
    public static void WarmUp() => ToLine(default, "", new Dictionary<string, object> { ["text"] = "", ["int"] = 0, ["long"] = 0L, ["float"] = 0f, ["double"] = 0.0, ["bool"] = true });

    public void Write(AnalyticsType outlet, string name, IEnumerable<KeyValuePair<string, object>> parameters)
    {
        var line = ToLine(outlet, name, parameters);
        lock (_waiting)
        {
            _waiting.Add(line);
            if (_waiting.Count > 1)
                return;
        }

        // Written in the background, to keep disk access off the game thread.
        Task.Run(Flush);
    }

    public IReadOnlyList<string> ReadLines()
    {
        Flush();
        return File.Exists(FilePath) ? File.ReadAllLines(FilePath) : [];
    }

    /// <summary>A file that another program has open stays. The failure is only logged, because this runs in the middle of deleting the player's data.</summary>
    public void Clear()
    {
        Flush();
        Delete(FilePath);
        Delete(FilePath + OldFileSuffix);
    }

    public void Dispose() => Flush();

    private static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Path.GetFileName(path)} cannot be deleted: {error.Message}");
        }
    }

    private void Flush()
    {
        lock (_file)
        {
            string[] lines;
            lock (_waiting)
            {
                lines = [.. _waiting];
                _waiting.Clear();
            }

            if (lines.Length == 0)
                return;

            try
            {
                File.AppendAllLines(FilePath, lines);

                // Rotate the file to limit its size.
                if (new FileInfo(FilePath).Length > MostBytes)
                    File.Move(FilePath, FilePath + OldFileSuffix, overwrite: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{FileName} cannot be written: {error.Message}");
            }
        }
    }

    private static string ToLine(AnalyticsType outlet, string name, IEnumerable<KeyValuePair<string, object>> parameters)
    {
        var values = new JsonObject(parameters.Select(static entry => KeyValuePair.Create(entry.Key, ToJson(entry.Key, entry.Value))));
        return new JsonObject { ["outlet"] = outlet.ToString(), ["event"] = name, ["parameters"] = values }.ToJsonString(Readable);
    }

    private static JsonNode? ToJson(string key, object value) => value switch
    {
        _ when AccountIds.Contains(key) => "***",
        Enum name => name.ToString(),
        _ => JsonSerializer.SerializeToNode(value),
    };
}
