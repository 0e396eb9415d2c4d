namespace Kestrune.Data;

/// <summary>End of a date.</summary>
public sealed class DateChapterEnd : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.ChapterEnd);
}
