namespace Kestrune.Compiler;

/// <summary>A line as its author wrote it, with what stands indented below.</summary>
internal sealed class ScriptLine
{
    public required int Number { get; init; }

    /// <summary>0 at the margin.</summary>
    public required int Depth { get; init; }

    public required string Text { get; init; }

    /// <summary>Empty while the line was not stamped.</summary>
    public string Uid { get; init; } = "";

    /// <summary>The words that the other audience reads instead.</summary>
    public string? OtherWords { get; set; }

    public List<ScriptLine> Children { get; } = [];
}
