namespace Kestrune.Data;

/// <summary>Start of a date in the player's room.</summary>
public sealed class DateARChapterStart : ChatAction
{
    public override string Type { get; set; } = nameof(ChatActions.ChapterARStart);
}
