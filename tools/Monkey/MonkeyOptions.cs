/*
 * Turns the command line into an immutable set of options. Parse starts from the defaults and lets
 * Set apply one name and value at a time, each giving a changed copy. Any bad pair makes the whole
 * result null, on which Program prints Usage and stops.
 */
namespace Kestrune.Monkey;

/// <summary>The command line.</summary>
public sealed record MonkeyOptions
{
    public const string WorkerSwitch = "--worker";

    public const string Usage = """
        --minutes 600    game minutes to play in all
        --first 1        the first seed
        --jobs 3         processes at a time
        --limit 1200     real seconds after which no further seed is started
        --seed 17        this seed alone, with every action printed
        --with a,b       the switches of dormant features
        --pictures DIR   where the screenshot of each fault is kept
        """;

    public int Minutes { get; init; } = 600;

    public int FirstSeed { get; init; } = 1;

    public int Jobs { get; init; } = 3;

    public int LimitSeconds { get; init; } = 1200;

    public int? OnlySeed { get; init; }

    public IReadOnlyList<string> With { get; init; } = [];

    public string PicturesFolder { get; init; } = Path.Combine(Checkout.Root, "out", "monkey");

    /// <summary>This process was started by <see cref="WorkerPool"/>.</summary>
    public bool IsWorker { get; init; }

    /// <summary>Null when an option is unknown or its value is missing or invalid.</summary>
    public static MonkeyOptions? Parse(string[] args)
    {
        // The worker switch has no value, so it is read here and filtered out below; otherwise it
        // would shift the pairs.
        MonkeyOptions? options = new() { IsWorker = args.Contains(WorkerSwitch) };
        // "--seed 17 --jobs" gives a last chunk of one element, which makes the result null. When
        // an option is repeated, the later value wins.
        foreach (var pair in args.Where(static arg => arg != WorkerSwitch).Chunk(2))
            options = pair is [var name, var value] ? options?.Set(name, value) : null;
        return options;
    }

    /// <summary>
    /// Numbers must be above zero, so "--jobs 0" falls through to null, while the last two options
    /// take any text.
    /// </summary>
    private MonkeyOptions? Set(string name, string value) => (name, int.TryParse(value, out var number) && number > 0) switch
    {
        ("--minutes", true) => this with { Minutes = number },
        ("--first", true) => this with { FirstSeed = number },
        ("--jobs", true) => this with { Jobs = number },
        ("--limit", true) => this with { LimitSeconds = number },
        ("--seed", true) => this with { OnlySeed = number },
        ("--with", _) => this with { With = CommandLine.SplitSwitches(value) },
        ("--pictures", _) => this with { PicturesFolder = value },
        _ => null,
    };
}
