namespace Kestrune.Compiler;

internal enum StepKind
{
    // These four need no tap: lines of the character, the player, a date's second partner and the narrator.
    Line,
    PlayerLine,
    OtherPersonLine,
    Narration,

    /// <summary>A single answer outside a choice, which the player taps to continue.</summary>
    Answer,
    Choice,

    /// <summary>A command in brackets.</summary>
    Direction,
}

/// <summary>One parsed step of a story: a line, an answer, a choice or a direction.</summary>
internal sealed class Step
{
    public required StepKind Kind { get; init; }

    public required ScriptLine Source { get; init; }

    public required string Uid { get; init; }

    /// <summary>The displayed text, for each audience.</summary>
    public string Words { get; init; } = "";

    public string OtherWords { get; init; } = "";

    /// <summary>Empty for a free step.</summary>
    public string Price { get; init; } = "";

    /// <summary>The answer is an action, not spoken text.</summary>
    public bool IsDeed { get; init; }

    public string Direction { get; init; } = "";

    public string[] Arguments { get; init; } = [];

    public List<Step> Answers { get; init; } = [];

    /// <summary>The steps that follow this answer of a choice.</summary>
    public List<Step> Branch { get; init; } = [];

    /// <summary>The character's mood and look, for [enter] and [face].</summary>
    public string? Mood => Cue(0);

    public string? Look => Cue(1);

    /// <summary>Which partner a direction means in the juice bar: "0" or "1".</summary>
    public string? Person => Arguments.LastOrDefault() is "0" or "1" ? Arguments[^1] : null;

    public bool AtMargin => Source.Depth == 0;

    public bool HasWords => Kind is not (StepKind.Choice or StepKind.Direction);

    private string? Cue(int position) => Arguments.ElementAtOrDefault(position + (Direction == "face" ? 0 : 1)) is { } word and not ("0" or "1") ? word : null;
}
