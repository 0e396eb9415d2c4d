using System.Text.Json;

namespace Kestrune.Compiler;

/// <summary>The keywords that a photo or a date may use. The art scripts export them to art/vocabulary.json.</summary>
public sealed class BookVocabulary
{
    public List<string> Drawings { get; init; } = [];

    /// <summary>What each drawing wears on a date outside, in the order of <see cref="Drawings"/>.</summary>
    public List<string> DateOutfits { get; init; } = [];

    /// <summary>The same for the player's room.</summary>
    public List<string> RoomOutfits { get; init; } = [];

    /// <summary>What each drawing can put on, take off or hold on a date outside, in the order of <see cref="Drawings"/>: words with blanks between them.</summary>
    public List<string> DateLooks { get; init; } = [];

    /// <summary>The same for the player's room.</summary>
    public List<string> RoomLooks { get; init; } = [];

    public List<string> Places { get; init; } = [];

    public List<string> Outfits { get; init; } = [];

    public List<string> Moods { get; init; } = [];

    public List<string> Arms { get; init; } = [];

    public List<string> Poses { get; init; } = [];

    public List<string> Views { get; init; } = [];

    public List<string> Gazes { get; init; } = [];

    public List<string> Shots { get; init; } = [];

    public List<string> Airs { get; init; } = [];

    public List<string> Worn { get; init; } = [];

    public List<string> Lights { get; init; } = [];

    public List<string> Props { get; init; } = [];

    /// <summary>The names of the inline sprites, including smiles.</summary>
    public List<string> Sprites { get; init; } = [];

    public static BookVocabulary Load(string file) =>
        JsonSerializer.Deserialize<BookVocabulary>(File.ReadAllText(file), JsonSerializerOptions.Web)
        ?? throw new InvalidDataException($"{file} is empty");
}
