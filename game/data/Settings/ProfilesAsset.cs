using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>All characters. Most come with their books; the table adds those who have none.</summary>
public sealed class ProfilesAsset
{
    public Profiles Profiles { get; set; } = new();

    /// <summary>The sheet the table was imported from.</summary>
    [JsonPropertyName("tableId")]
    public string TableId { get; set; } = "";

    /// <summary>The characters of the books. The books are read while the rest of the game starts.</summary>
    [JsonIgnore]
    public Task<List<ProfileData>> CharactersWithBooks { get; set; } = Task.FromResult<List<ProfileData>>([]);

    /// <summary>Adds the characters of the books to the table.</summary>
    public async Task AddCharactersWithBooks()
    {
        var characters = await CharactersWithBooks;

        // A book's own card replaces the table's entry.
        var books = characters.Select(static profile => profile.BundleId).ToHashSet();
        Profiles.ProfilesList = [.. characters, .. Profiles.ProfilesList.Where(profile => !books.Contains(profile.BundleId))];
    }
}
