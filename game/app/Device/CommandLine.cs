namespace Kestrune;

/// <summary>The game's arguments: `[--with word,word] [link]`.</summary>
/// <param name="Switches">The dormant features to turn on.</param>
public sealed record CommandLine(string? StartLink, IReadOnlyList<string> Switches)
{
    private const string With = "--with";

    /// <exception cref="UsageException">An option is unknown or lacks its value.</exception>
    public static CommandLine Parse(string[] args)
    {
        string? link = null;
        var switches = new List<string>();
        for (var i = 0; i < args.Length; i++)
        {
            if (args[i] == With && i + 1 < args.Length)
                switches.AddRange(SplitSwitches(args[++i]));
            else if (args[i].StartsWith("--", StringComparison.Ordinal))
                throw new UsageException($"Usage: ./play [{With} word,word] [link]");
            else
                link ??= args[i];
        }

        return new(link, switches);
    }

    public static string[] SplitSwitches(string words) => words.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
