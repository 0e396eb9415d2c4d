namespace Kestrune.Compiler;

/// <summary>Where a text is shown, which says how long it may be.</summary>
internal enum TextKind
{
    Card,
    Line,
    Answer,
    PaidAnswer,
}

/// <summary>The words of one line, for each audience.</summary>
internal sealed record BookText(string Uid, int Line, string Words, string OtherWords, TextKind Kind);
