/*
 * Holds a photo's identity, price and state flags for the chat, the gallery and the saved
 * progress. The attributes register each listed class under its own name, which System.Text.Json
 * writes as a type discriminator when it handles a Photo. A new subclass must be listed there too,
 * and renaming one changes the name that stored JSON is matched against.
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>A photo sent in the chat. The same class records it in the gallery and in the player's progress.</summary>
[JsonDerivedType(typeof(Photo), nameof(Photo))]
[JsonDerivedType(typeof(ChatPhoto), nameof(ChatPhoto))]
[JsonDerivedType(typeof(ExtraPhoto), nameof(ExtraPhoto))]
[JsonDerivedType(typeof(ChatExtraPhoto), nameof(ChatExtraPhoto))]
[JsonDerivedType(typeof(ChapterPhoto), nameof(ChapterPhoto))]
[JsonDerivedType(typeof(GiftsPhoto), nameof(GiftsPhoto))]
public class Photo : ChatAction
{
    public const string MiniSuffix = "_mini";
    private const int MostPeppers = 3;

    public override string Type { get; set; } = nameof(ChatActions.Photo);

    [JsonPropertyName("photo_id")]
    public string PhotoId { get; set; } = "";

    /// <summary>The id of the price, not the amount.</summary>
    [JsonPropertyName("price")]
    public string Price { get; set; } = "";

    [JsonPropertyName("peppers")]
    public int Peppers { get; set; }

    /// <summary>
    /// CharacterGallery gives the portrait 0 and numbers the listed photos from 1.
    /// </summary>
    [JsonPropertyName("order")]
    public int Order { get; set; } = 1;

    /// <summary>
    /// Left out of the JSON, so it has to be set again after loading.
    /// </summary>
    [JsonIgnore]
    public CurrencyPrice? CurrencyPrice { get; set; }

    public Currency PurchaseCurrency { get; set; }

    public bool IsPurchased { get; set; }

    public bool IsBlurred { get; set; }

    public bool IsFree { get; set; }

    public bool IsProfilePhoto { get; set; }

    public bool IsSelected { get; set; }

    public bool IsUncensored { get; set; }

    public bool IsUnlocked { get; set; }

    public ExperienceSource ExperienceSource { get; set; }

    public int Experience { get; set; }

    public string PhotoIdMini => MiniIdOf(PhotoId);

    public override bool ShowAvatar => true;

    /// <summary>An evening photo.</summary>
    public virtual bool IsExtraPhoto => false;

    public virtual bool IsChatOnlyPhoto => false;

    /// <summary>
    /// The JSON serializer creates photos through this constructor and then fills the properties;
    /// the range check on peppers below applies to photos built in code.
    /// </summary>
    public Photo()
    {
    }

    public Photo(string photoId, string price, string peppers = "", int order = 1)
    {
        PhotoId = photoId;
        Price = price;
        Order = order;
        // An empty, unreadable or out-of-range text such as "4" leaves Peppers at 0 instead of
        // failing.
        if (int.TryParse(peppers, CultureInfo.InvariantCulture, out var count) && count is >= 1 and <= MostPeppers)
            Peppers = count;
    }

    /// <summary>The address of a picture's thumbnail.</summary>
    public static string MiniIdOf(string photoId) => photoId + MiniSuffix;
}
