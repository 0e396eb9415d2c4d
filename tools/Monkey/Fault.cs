namespace Kestrune.Monkey;

/// <summary>A failed check, and the actions that led to it.</summary>
/// <param name="Key">Identifies the fault, for grouping its occurrences.</param>
public sealed record Fault(string Kind, string Key, string Detail, int Seed, double Second, string[] LastActions)
{
    private const int MostDetailLines = 8;
    private const int LongestLine = 220;

    public string Title => $"{Kind}: {Key}";

    public override string ToString()
    {
        var lines = Detail.Split('\n', StringSplitOptions.RemoveEmptyEntries).Take(MostDetailLines).Concat(LastActions);
        return $"FAULT {Title}\n  with --seed {Seed} at {Second:0.0} s ({new PlayStyle(Seed).Language})"
            + string.Concat(lines.Select(static line => $"\n    {line[..Math.Min(line.Length, LongestLine)]}"));
    }
}
