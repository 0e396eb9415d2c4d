namespace Kestrune.Compiler;

/// <summary>A compiler error or warning, with its file and line.</summary>
public sealed record BookMistake(string File, int Line, string Text, bool IsWarning = false)
{
    public override string ToString() => $"{File}:{Line}: {(IsWarning ? "warning: " : "")}{Text}";
}
