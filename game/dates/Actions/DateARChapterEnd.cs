namespace Kestrune.Data;

/// <summary>End of a date in the player's room.</summary>
public sealed class DateARChapterEnd : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.ChapterAREnd);
}
