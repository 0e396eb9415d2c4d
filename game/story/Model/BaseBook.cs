using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>
/// The data common to all books. It is built once from the authors' script and then only read:
/// the play loop works on copies, and the player's progress points into it by id.
/// </summary>
public abstract partial class BaseBook
{
    /// <summary>"DatesBook" for dates with two partners, anything else for a chat.</summary>
    [JsonPropertyName("type")]
    public string Type { get; set; } = "";

    /// <summary>The book's id, and the start of the address of all its content.</summary>
    [JsonPropertyName("book_id")]
    public string BookName { get; set; } = "";

    [JsonPropertyName("profile_data")]
    public ProfileData? ProfileData { get; set; }

    [JsonPropertyName("uuid")]
    public Guid Uuid { get; set; }

    /// <summary>The codes of the languages it can be read in.</summary>
    [JsonPropertyName("language")]
    public List<string> Language { get; set; } = [];

    [JsonPropertyName("errors")]
    public List<string>? Errors { get; set; } = [];

    [JsonPropertyName("sex")]
    public string Sex { get; set; } = "";

    [JsonPropertyName("chat_name")]
    public string ChatName { get; set; } = "";

    [JsonPropertyName("chat_pic")]
    public string ChatPic { get; set; } = "";

    [JsonPropertyName("chapters_count")]
    public long CharsCount { get; set; }

    [JsonPropertyName("color_scheme")]
    public string ColorScheme { get; set; } = "";

    [JsonPropertyName("resources_url")]
    public string ResourcesUrl { get; set; } = "";

    [JsonPropertyName("chapters")]
    public List<Chapter> Chapters { get; set; } = [];

    [JsonPropertyName("dates")]
    public List<DateChapter> Dates { get; set; } = [];

    [JsonPropertyName("ar_dates")]
    public List<DateChapter> ARDates { get; set; } = [];

    /// <summary>Every photo of the character's gallery.</summary>
    [JsonIgnore]
    public List<Photo> BookPhotos { get; set; } = [];

    /// <summary>The photos that are bought with photo gifts.</summary>
    [JsonIgnore]
    public List<GiftsPhoto> BookGiftPhotos { get; set; } = [];
}
