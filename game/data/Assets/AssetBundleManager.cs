using Kestrune.Compiler;

namespace Kestrune.Manager;

/// <summary>
/// The one way to content by address: pictures, atlases, books, films. An address that does not exist is logged and
/// yields nothing; the screen goes on without it. Pictures have lower-case addresses.
/// </summary>
public sealed partial class AssetBundleManager(
    PictureIndex pictures,
    PictureLoader loader,
    ContentServer server,
    BookLibrary books,
    VideoClipsAsset videoClips,
    IWorkers workers,
    IFrames frames) : IAssets
{
    /// <summary>Whether there is such a picture or atlas.</summary>
    public bool CheckLocationOperation(string resourceId) => Check(resourceId, pictures.FilesOf(resourceId).Any());

    /// <summary>A character's story with its texts by language; none when there is no such book.</summary>
    public async Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetBook(string bookId)
    {
        var asset = await workers.Run(() => books.Load(bookId));
        return Check(bookId, asset is not null) ? (asset!.Book, asset.Translations) : (null, null);
    }

    /// <summary>The same for the dates with two partners.</summary>
    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetDateBook(string bookId) => GetBook(bookId);

    /// <param name="ignoreCase">Addresses of the content may be written as one likes; the player's own avatar may not.</param>
    public async Task<Sprite?> GetSprite(string spriteId, bool ignoreCase = true)
    {
        if (ignoreCase)
            spriteId = spriteId.ToLowerInvariant();

        if (!Check(spriteId, pictures.FindFile(spriteId) is not null))
            return null;

        try
        {
            return await loader.Load(spriteId);
        }
        catch (Exception error)
        {
            Log.Error($"Load Sprite {spriteId} Failed ", error);
            return null;
        }
    }

    /// <summary>For an image that is filled when the picture arrives; it hears of a missing one too.</summary>
    public async Task GetSprite(string spriteId, Action<Sprite?> action) => action(await GetSprite(spriteId));

    public Task<Sprite?> GetSpriteHelper(string spriteId) => GetSprite(spriteId);

    /// <summary>The icon of a daily reward; none for a currency that is never one.</summary>
    public async Task<Sprite?> GetCurrencySprite(Currency currency) => currency switch
    {
        Currency.Coins => await GetSprite("DailyCoinsReward"),
        Currency.Gifts => await GetSprite("DailyGiftsReward"),
        Currency.Exp => await GetSprite("DailyExpReward"),
        _ => null,
    };

    public async Task<Atlas?> GetAtlas(string address)
    {
        var entries = pictures.Entries(address).ToList();
        if (!Check(address, entries.Count > 0))
            return null;

        var sprites = await Task.WhenAll(entries.Select(entry => GetSprite(entry.Address)));
        var found = new Dictionary<string, Sprite>(StringComparer.OrdinalIgnoreCase);
        foreach (var ((name, _), sprite) in entries.Zip(sprites))
        {
            if (sprite is not null)
                found[name] = sprite;
        }

        return new Atlas(found);
    }

    public async Task<VideoClip?> GetVideoClip(string clipId)
    {
        var clip = videoClips.Clips.GetValueOrDefault(clipId.ToLowerInvariant());
        if (!Check(clipId, clip is not null))
            return null;

        var stills = await Task.WhenAll(clip!.Pictures.Select(address => GetSprite(address)));
        return new VideoClip([.. stills.OfType<Sprite>()], clip.SecondsPerPicture);
    }

    Task<Sprite?> IAssets.LoadSprite(string address) => GetSprite(address);

    Task<Atlas?> IAssets.LoadAtlas(string address) => GetAtlas(address);

    private static bool Check(string address, bool exists)
    {
        if (!exists)
            Log.Warning($"No Resource with {address} id");
        return exists;
    }
}
