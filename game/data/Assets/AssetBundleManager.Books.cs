namespace Kestrune.Manager;

public sealed partial class AssetBundleManager
{
    /// <summary>A character's story with its texts by language; none when there is no such book.</summary>
    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetBook(string bookId) =>
        Task.FromResult<(Book?, Dictionary<string, List<string>>?)>((null, null));

    /// <summary>The same for the dates with two partners.</summary>
    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetDateBook(string bookId) => GetBook(bookId);
}
