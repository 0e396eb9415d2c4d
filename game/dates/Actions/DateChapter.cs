/*
 * Holds one date's ordered actions with its id and kind, and hands them out as clones, so a run
 * works on its own list.
 */
using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A date: a scene of its own that a chapter of the chat leads into.</summary>
public sealed class DateChapter(string dateChapterId, ChapterType chapterType)
{
    /// <summary>
    /// Worked out once, at construction: a later change of ChapterType leaves it as it was. A kind
    /// not listed here gives an empty string.
    /// </summary>
    [JsonPropertyName("type")]
    public string Type { get; set; } = chapterType switch
    {
        ChapterType.Date => "DateChapter",
        ChapterType.DateAR => "DateARChapter",
        ChapterType.ThreePersonDate => "ThreePersonDateChapter",
        _ => "",
    };

    [JsonPropertyName("actions_list")]
    public List<ChatAction> ActionsList { get; set; } = [];

    [JsonPropertyName("chapterType")]
    public ChapterType ChapterType { get; set; } = chapterType;

    [JsonPropertyName("chapterName")]
    public string DateChapterId { get; set; } = dateChapterId;

    public List<ChatAction> GetActionListCopy() => [.. ActionsList.Select(action => action.Clone())];
}
