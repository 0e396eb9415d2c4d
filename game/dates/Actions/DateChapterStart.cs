namespace Kestrune.Data;

/// <summary>Start of a date.</summary>
public sealed class DateChapterStart : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.ChapterStart);
}
