namespace Kestrune.Compiler;

internal enum StepKind
{
    /// <summary>The character, the player without a tap, the other person of a date, and what nobody says.</summary>
    Line,
    PlayerLine,
    OtherPersonLine,
    Narration,

    /// <summary>An answer that stands alone: tap to go on.</summary>
    Answer,
    Choice,

    /// <summary>Whatever stands in brackets.</summary>
    Direction,
}

/// <summary>One thing that happens, understood from a line.</summary>
internal sealed class Step
{
    public required StepKind Kind { get; init; }

    public required ScriptLine Source { get; init; }

    public required string Uid { get; init; }

    /// <summary>What is shown, for each audience.</summary>
    public string Words { get; init; } = "";

    public string OtherWords { get; init; } = "";

    /// <summary>Empty: free.</summary>
    public string Price { get; init; } = "";

    /// <summary>An answer that is done instead of said.</summary>
    public bool IsDeed { get; init; }

    public string Direction { get; init; } = "";

    public string[] Arguments { get; init; } = [];

    public List<Step> Answers { get; init; } = [];

    /// <summary>What follows an answer of a choice.</summary>
    public List<Step> Branch { get; init; } = [];

    public bool AtMargin => Source.Depth == 0;

    public bool HasWords => Kind is not (StepKind.Choice or StepKind.Direction);
}
