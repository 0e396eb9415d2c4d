using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>One character's whole story, or the evenings of a pair at the juice bar, as the game plays it.</summary>
public sealed class Book : BaseBook
{
    public const string DatesBookType = "DatesBook";

    [JsonPropertyName("characters")]
    public List<string> Characters { get; set; } = [];

    [JsonIgnore]
    public List<GiftsPhoto> BookGiftEventPhotos { get; set; } = [];

    [JsonIgnore]
    public List<DateResourceData> DateChatAtlasIdDictionary { get; set; } = [];

    /// <summary>The persons of a date with two partners, set before it starts.</summary>
    [JsonIgnore]
    public List<ProfileData>? CharactersProfiles { get; set; }

    /// <summary>The names behind the person keys of such a date.</summary>
    [JsonIgnore]
    public Dictionary<string, string>? ProfileNameMap { get; set; }

    internal string CurrentDateID { get; private set; } = "";

    protected override IEnumerable<GiftsPhoto> AllGiftPhotos => BookGiftPhotos.Concat(BookGiftEventPhotos);

    public void SetDateChapterId(string dateId) => CurrentDateID = dateId;

    public void AddPhotos(Photo photo) => BookPhotos.Add(photo);

    public void AddPhotoEventGifts(GiftsPhoto photo) => BookGiftEventPhotos.Add(photo);

    public List<string> GetDateBundlesId(int dateIndex) => ChapterBundlesResources[dateIndex].ChapterResourcesList;

    public List<string> GetSpecialPhotoBundlesId() =>
    [
        .. BookGiftPhotos.Select(photo => photo.PhotoId),
        .. BookGiftPhotos.Select(photo => photo.PhotoIdMini),
        .. BookGiftEventPhotos.Select(photo => photo.PhotoId),
        .. BookGiftEventPhotos.Select(photo => photo.PhotoIdMini),
    ];

    /// <summary>Computes the content keys of each date of a juice-bar book.</summary>
    public void CalculateDateBundles()
    {
        ChapterBundlesResources = [];
        foreach (var date in Dates)
        {
            var keys = AddBundles();
            foreach (var action in GetAllActions(date.ActionsList))
            {
                if (action is DateCharacter character)
                {
                    var resources = DateChatAtlasIdDictionary.Find(data => data.ResourceId == character.ImageId);
                    foreach (var name in resources?.ResourceNames ?? [])
                        AddKey(keys, name + AtlasSuffix);
                }
                else if (action is DateBackground background)
                {
                    AddKey(keys, background.ImageId);
                }
            }
        }
    }

    /// <summary>The given actions and all that is nested in them, each key once.</summary>
    public List<ChatAction> GetAllActions(List<ChatAction> actions) => Flatten(actions);
}
