namespace Kestrune.Data;

/// <summary>One chapter of the chat: its actions in order, and the sympathy that it can raise.</summary>
public sealed class Chapter(ChapterType chapterType)
{
    private const int FewestChatActions = 5;

    private bool _dateChapter;

    public string Type { get; set; } = "Chapter";

    public List<ChatAction> ActionsList { get; set; } = [];

    public int SymapathyRaiseActionCount { get; set; }

    public List<SympathyMarkerData> SympathyMarkers { get; set; } = [];

    public ChapterType ChapterType { get; set; } = chapterType;

    /// <summary>A chapter that only leads into a date.</summary>
    public bool IsDateChapter => _dateChapter || ActionsList.Count < FewestChatActions;

    public Date? Date => IsDateChapter ? ActionsList.OfType<Date>().FirstOrDefault() : null;

    public void SetDateChapter() => _dateChapter = true;
}
