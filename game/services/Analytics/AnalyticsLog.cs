using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestrune.Manager;

/// <summary>Stands in for every outlet of the analytics: one line of JSON for each event and outlet, in a file of the data folder.</summary>
public sealed class AnalyticsLog(GameEnvironment environment)
{
    public const string FileName = "analytics.jsonl";

    private string Path => System.IO.Path.Combine(environment.DataFolder, FileName);

    public void Write(string outlet, string name, IEnumerable<KeyValuePair<string, object?>> parameters)
    {
        var values = new JsonObject(parameters.Select(static entry => KeyValuePair.Create(entry.Key, JsonSerializer.SerializeToNode(entry.Value))));
        var line = new JsonObject { ["outlet"] = outlet, ["event"] = name, ["parameters"] = values };
        File.AppendAllText(Path, line.ToJsonString() + "\n");
    }

    public IReadOnlyList<string> ReadLines() => File.Exists(Path) ? File.ReadAllLines(Path) : [];
}
