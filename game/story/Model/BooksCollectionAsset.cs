namespace Kestrune.AuthoredAssets;

/// <summary>One book as content: the story, and its texts by language code in the order of their indexes.</summary>
public sealed class BooksCollectionAsset
{
    public string tableId { get; set; } = "";

    public string ResourcesUrl { get; set; } = "";

    public Book Book { get; set; } = new();

    public Dictionary<string, List<string>> Translations { get; set; } = [];
}
