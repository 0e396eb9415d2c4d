namespace Kestrune.Data;

/// <summary>Several books with one set of texts, by language code in the order of their indexes.</summary>
public sealed class BooksCollection
{
    public string tableId { get; set; } = "";

    public string ResourcesUrl { get; set; } = "";

    public List<Book> Books { get; set; } = [];

    public Dictionary<string, List<string>> Translations { get; set; } = [];
}
