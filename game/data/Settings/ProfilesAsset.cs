using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>All characters. Most come with their books; the table adds those who have none.</summary>
public sealed class ProfilesAsset
{
    public Profiles Profiles { get; set; } = new();

    /// <summary>The sheet the table was imported from.</summary>
    [JsonPropertyName("tableId")]
    public string TableId { get; set; } = "";

    /// <summary>What the table says of a character with a book is older than the book.</summary>
    public void Add(IReadOnlyCollection<ProfileData> charactersWithBooks)
    {
        var books = charactersWithBooks.Select(static profile => profile.BundleId).ToHashSet();
        Profiles.ProfilesList = [.. charactersWithBooks, .. Profiles.ProfilesList.Where(profile => !books.Contains(profile.BundleId))];
    }
}
