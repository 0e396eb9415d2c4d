/*
 * Renders a node on one line first and, if that is too long, breaks up only its outer level and
 * lets Write decide again for each child.
 */
using System.Text.Json.Nodes;

namespace Kestrune.Data;

/// <summary>Formats JSON like the hand-written tables: a row stays on one line unless it is too long.</summary>
public static class TableText
{
    private const int LongestLine = 170;

    public static string Write(JsonNode? node, string indent = "")
    {
        var line = OneLine(node);
        // The indent and the key in front don't count towards the length. An array of 170
        // characters stays whole; one of 171 puts each element on its own line, two spaces deeper.
        return line.Length <= LongestLine || node is not (JsonObject or JsonArray)
            ? line
            : Join(node, child => Write(child, indent + "  "), start: $"\n{indent}  ", separator: $",\n{indent}  ", end: $"\n{indent}");
    }

    private static string OneLine(JsonNode? node) => Join(node, OneLine, start: "", separator: ", ", end: "");

    private static string Join(JsonNode? node, Func<JsonNode?, string> write, string start, string separator, string end) => node switch
    {
        JsonObject row => $"{{{start}{string.Join(separator, row.Select(entry => $"\"{entry.Key}\": {write(entry.Value)}"))}{end}}}",
        JsonArray list => $"[{start}{string.Join(separator, list.Select(write))}{end}]",
        _ => node?.ToJsonString() ?? "null",
    };
}
