namespace Kestrune.Compiler;

/// <summary>Something an author should mend, with the place to look at.</summary>
public sealed record BookMistake(string File, int Line, string Text, bool IsWarning = false)
{
    public override string ToString() => $"{File}:{Line}: {(IsWarning ? "warning: " : "")}{Text}";
}
