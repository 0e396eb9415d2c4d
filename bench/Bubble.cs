/*
 * Turns the tab-separated rows of chat.tsv into chat bubbles, starting the picture loads on
 * background tasks before it waits for any of them.
 */
namespace Kestrune.Bench;

internal sealed record Bubble(bool FromPlayer, string Text, Sprite? Picture)
{
    public static Bubble[] LoadAll()
    {
        var rows = File.ReadAllLines(Path.Combine(Workload.Data, "chat.tsv"));
        var sprites = new Dictionary<string, Task<Sprite>>();
        foreach (var row in rows)
        {
            if (row.Split('\t') is [_, "pic", var name])
                sprites.TryAdd(name, Task.Run(() => Workload.LoadSprite(name)));
        }

        // Result blocks until that picture is loaded, and a failed load surfaces here as an
        // AggregateException.
        return [.. rows.Select(row => row.Split('\t')).Select(parts => parts[1] == "pic"
            ? new Bubble(parts[0] == "out", "", sprites[parts[2]].Result)
            : new Bubble(parts[0] == "out", RichText.Escape(parts[2]), null))];
    }
}
