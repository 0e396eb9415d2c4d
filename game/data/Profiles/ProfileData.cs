using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>
/// One character as the content describes it. The records are shared by the whole game; saves keep only the
/// <see cref="ProfileName"/>.
/// </summary>
public sealed class ProfileData
{
    /// <summary>The key of the character and, at the same time, the text key of its name.</summary>
    public string ProfileName { get; set; } = "";

    public string ProfilePic { get; set; } = "";

    public string ChatPic { get; set; } = "";

    /// <summary>The name of an inline sprite.</summary>
    public string ZodiacSign { get; set; } = "";

    public string ProfileDescriptionSmall { get; set; } = "";

    public string ProfileDescriptionBig { get; set; } = "";

    public List<string> Languages { get; set; } = [];

    /// <summary>The id of the character's book. Empty for a character without a story.</summary>
    public string BundleId { get; set; } = "";

    /// <summary>
    /// The audience the card is dealt to, not the character's sex: "f" for men who look for women, "fa" for men who
    /// look for men, "m" for women who look for men, "ma" for women who look for women.
    /// </summary>
    public string Gender { get; set; } = "";

    public string ProfileType { get; set; } = "";

    public string ResourcesPackUrl { get; set; } = "";

    /// <summary>"true" if the character waits to be asked to the player's room.</summary>
    public string ARDate { get; set; } = "";

    /// <summary>The chapter at whose end the character comes to the player's room unasked; 0 for one who doesn't.</summary>
    public int VisitChapter { get; set; }

    /// <summary>"true" if the character has a gift gallery from the start.</summary>
    public string Gifts { get; set; } = "";

    /// <summary>The gift gallery comes only after the first date in the player's room.</summary>
    public bool HasGiftsAfterVisit { get; set; }

    /// <summary>Takes part in the three-person dates of the juice bar.</summary>
    public bool HasBarDate { get; set; }

    public string GiftsEvent { get; set; } = "";

    /// <summary>The gifts of the character's gallery, by the names of <see cref="PhotoGiftsType"/>.</summary>
    public string GiftsType { get; set; } = "";

    /// <summary>The number of the frame on the card; 0 for none.</summary>
    public int Rarity { get; set; }

    public bool IsNew { get; set; }

    /// <summary>Written by the gallery before it shows the card.</summary>
    [JsonIgnore]
    public int TicketsCount { get; set; }

    public List<string> GalleryPhotos { get; set; } = [];

    /// <summary>All photos of the gallery, copied from the book.</summary>
    [JsonIgnore]
    public List<Photo> GalleryFullPhotos { get; set; } = [];

    /// <summary>Written by the juice bar before it compares the level with that of a date.</summary>
    [JsonIgnore]
    public int Level { get; set; }

    [JsonIgnore]
    public bool IsArProfile { get; set; }

    [JsonIgnore]
    public bool IsTutorialCard { get; set; }

    [JsonIgnore]
    public Genders ProfileGender => Gender == "m" ? Genders.Male : Genders.Female;

    [JsonIgnore]
    public bool IsARDate => ARDate == "true";

    /// <summary>The character has a date in the player's room, by whatever way.</summary>
    [JsonIgnore]
    public bool HasRoomDate => IsARDate || VisitChapter > 0;

    /// <summary>The gift gallery ends in an upgrade of the totem while there is one to earn, otherwise in the room date.</summary>
    [JsonIgnore]
    public bool IsTotemGallery => !IsARDate || HasGiftsAfterVisit;

    [JsonIgnore]
    public bool IsGifts => Gifts == "true";

    [JsonIgnore]
    public bool IsGiftsEvent => GiftsEvent == "true";

    [JsonIgnore]
    public bool IsPaid => ProfileType == "paid";

    /// <summary>An empty or unknown value means that the character takes every kind of gift.</summary>
    [JsonIgnore]
    public PhotoGiftsType PhotoGiftsTypes =>
        Enum.TryParse<PhotoGiftsType>(GiftsType, out var types) ? types : PhotoGiftsType.All;

    public ProfileData()
    {
    }

    public ProfileData(
        string profileName,
        string profilePic,
        string profileDescriptionBig,
        string profileDescriptionSmall,
        string gender,
        string bundleId,
        string arDate)
    {
        ProfileName = profileName;
        ProfilePic = profilePic;
        ProfileDescriptionBig = profileDescriptionBig;
        ProfileDescriptionSmall = profileDescriptionSmall;
        Gender = gender;
        BundleId = bundleId;
        ARDate = arDate;
    }

    public string GetProfilePic() => ProfilePic;

    /// <summary>A shallow copy, which shares the lists and photos.</summary>
    public ProfileData Clone() => (ProfileData)MemberwiseClone();
}
