namespace Kestrune.Compiler;

/// <summary>A source line, with the lines indented below it.</summary>
internal sealed class ScriptLine
{
    public required int Number { get; init; }

    /// <summary>The indentation level; 0 at the margin.</summary>
    public required int Depth { get; init; }

    public required string Text { get; init; }

    /// <summary>Empty until <see cref="BookStamp"/> has given the line an id.</summary>
    public string Uid { get; init; } = "";

    /// <summary>The alternative text for the other audience.</summary>
    public string? OtherWords { get; set; }

    public List<ScriptLine> Children { get; } = [];
}
