namespace Kestrune.Manager;

/// <summary>Loads content by its address.</summary>
public sealed class AssetBundleManager
{
    /// <summary>A character's story with its texts by language; none when there is no book of that id.</summary>
    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetBook(string bookId) =>
        Task.FromResult<(Book?, Dictionary<string, List<string>>?)>((null, null));

    /// <summary>The same for the dates for three.</summary>
    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetDateBook(string bookId) =>
        Task.FromResult<(Book?, Dictionary<string, List<string>>?)>((null, null));

    /// <summary>The picture at the address; none when there is none.</summary>
    public Task<Sprite?> GetSprite(string address, bool ignoreCase = false) => Task.FromResult<Sprite?>(null);
}
