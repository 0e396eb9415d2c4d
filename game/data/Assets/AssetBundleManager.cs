using Kestrune.Compiler;

namespace Kestrune.Manager;

/// <summary>
/// The one way to content by address: pictures, atlases, books, films. An address that does not exist is logged and
/// yields nothing; the screen goes on without it. Pictures have lower-case addresses.
/// </summary>
public sealed partial class AssetBundleManager : IAssets
{
    private readonly PictureIndex _index;
    private readonly ContentServer _server;
    private readonly BookLibrary _books;
    private readonly IFrames _frames;
    private readonly Pictures _pictures;
    private readonly bool _loadsAtOnce;

    public AssetBundleManager(PictureIndex index, ContentServer server, BookLibrary books, IFrames frames, GameEnvironment environment)
    {
        _index = index;
        _server = server;
        _books = books;
        _frames = frames;
        _loadsAtOnce = environment.LoadsAtOnce;
        _pictures = new Pictures(
            index.Folder, index.Files.ToDictionary(static entry => entry.Key, entry => server.LocalPath(entry.Value)), onDemand: _loadsAtOnce);
    }

    /// <summary>Somebody waits for a picture.</summary>
    public bool IsLoading => _pictures.IsLoading;

    /// <summary>Whether there is such a picture or atlas.</summary>
    public bool CheckLocationOperation(string resourceId) => Check(resourceId, _index.FilesOf(resourceId).Any());

    /// <summary>Whether all of them exist. The first that does not is named in the log.</summary>
    public bool CheckLocationOperation(IEnumerable<string> resourcesId) => resourcesId.All(CheckLocationOperation);

    /// <summary>Everybody who has a story.</summary>
    public Task<List<ProfileData>> GetCharacters() => Read<List<ProfileData>>(() => [.. _books.Cards.Values.Select(static card => card.Profile)]);

    /// <summary>A character's story with its texts by language; none when there is no such book.</summary>
    public async Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetBook(string bookId)
    {
        var asset = await Read(() => _books.Load(bookId));
        return Check(bookId, asset is not null) ? (asset!.Book, asset.Translations) : (null, null);
    }

    /// <summary>The same for the dates with two partners.</summary>
    public async Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetDateBook(string bookId)
    {
        var asset = await Read(() => _books.Load(bookId)) as AuthoredAssets.TripleDateBooksCollectionAsset;
        return Check(bookId, asset is not null) ? (asset!.Book, asset.Translations) : (null, null);
    }

    /// <param name="ignoreCase">Addresses of the content may be written as one likes; the player's own avatar may not.</param>
    public async Task<Sprite?> GetSprite(string spriteId, bool ignoreCase = true)
    {
        if (ignoreCase)
            spriteId = spriteId.ToLowerInvariant();

        if (!Check(spriteId, _index.Files.TryGetValue(spriteId, out var file)))
            return null;

        try
        {
            _server.Provide(file!);
            return await _pictures.LoadSprite(spriteId);
        }
        catch (Exception error)
        {
            Log.Error($"Load Sprite {spriteId} Failed ", error);
            return null;
        }
    }

    /// <summary>For an image that is filled when the picture arrives; it hears of a missing one too.</summary>
    public async Task GetSprite(string spriteId, Action<Sprite?> action) => action(await GetSprite(spriteId));

    /// <summary>The game can do without the picture for a while. Where it is shown, it stays.</summary>
    public void ReleaseSprite(string spriteId) => _pictures.Release(spriteId);

    public Task<Sprite?> GetSpriteHelper(string spriteId) => GetSprite(spriteId);

    /// <summary>The icon of a daily reward; none for a currency that is never one.</summary>
    public async Task<Sprite?> GetCurrencySprite(Currency currency) => currency switch
    {
        Currency.Coins => await GetSprite("DailyCoinsReward"),
        Currency.Gifts => await GetSprite("DailyGiftsReward"),
        Currency.Exp => await GetSprite("DailyExpReward"),
        _ => null,
    };

    public Task<Atlas?> GetAtlas(string address)
    {
        address = address.ToLowerInvariant();
        return CheckLocationOperation(address) ? _pictures.LoadAtlas(address) : Task.FromResult<Atlas?>(null);
    }

    /// <summary>A figure for the skeleton player: the sheet at this address and the JSON file beside it.</summary>
    public async Task<SkeletonData?> GetSkeleton(string address)
    {
        if (await GetSprite(address) is not { } sheet)
            return null;

        var file = Path.ChangeExtension(Path.Combine(_index.Folder, _index.Files[address.ToLowerInvariant()]), ".json");
        try
        {
            return await Read(() => SkeletonReader.Read(File.ReadAllText(file), sheet.Picture));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The skeleton {address} cannot be read", error);
            return null;
        }
    }

    public VideoClip? GetVideoClip(string clipId)
    {
        clipId = clipId.ToLowerInvariant();
        return Check(clipId, _index.Files.TryGetValue(clipId, out var file)) ? VideoClip.Open(_server.LocalPath(file!)) : null;
    }

    Task<Sprite?> IAssets.LoadSprite(string address) => GetSprite(address);

    Task<Atlas?> IAssets.LoadAtlas(string address) => GetAtlas(address);

    private Task<T> Read<T>(Func<T> read) => _loadsAtOnce ? Task.FromResult(read()) : Task.Run(read);

    private static bool Check(string address, bool exists)
    {
        if (!exists)
            Log.Warning($"No Resource with {address} id");
        return exists;
    }
}
