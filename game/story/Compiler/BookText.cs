namespace Kestrune.Compiler;

/// <summary>Where a text is shown, which determines its maximum length.</summary>
internal enum TextKind
{
    Card,
    Line,
    Answer,
    PaidAnswer,
}

/// <summary>The text of one line, for both audiences.</summary>
internal sealed record BookText(string Uid, int Line, string Words, string OtherWords, TextKind Kind);
