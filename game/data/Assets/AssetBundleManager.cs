using Kestrune.Compiler;

namespace Kestrune.Manager;

/// <summary>
/// Loads content by address: pictures, atlases, books, videos. A missing address logs a warning and yields null.
/// Pictures have lower-case addresses.
/// </summary>
public sealed partial class AssetBundleManager : IInitializable
{
    private readonly PictureIndex _index;
    private readonly ContentServer _server;
    private readonly BookLibrary _books;
    private readonly IFrames _frames;
    private readonly Pictures _pictures;
    private readonly GameEnvironment _environment;

    public AssetBundleManager(PictureIndex index, ContentServer server, BookLibrary books, IFrames frames, GameEnvironment environment)
    {
        _index = index;
        _server = server;
        _books = books;
        _frames = frames;
        _environment = environment;
        _pictures = new Pictures(
            index.Folder, index.Files.ToDictionary(static entry => entry.Key, entry => server.LocalPath(entry.Value)), onDemand: environment.LoadsAtOnce);
        _pictures.UnreadableEvent += server.RemoveDownload;
    }

    /// <summary>A picture is being decoded.</summary>
    public bool IsLoading => _pictures.IsLoading;

    public void Initialize()
    {
        _server.ExceptionHandler = CustomExceptionHandler;
        Log.Info("The content system is ready");
    }

    /// <summary>Whether there is such a picture or atlas.</summary>
    public bool CheckLocationOperation(string resourceId) => Check(resourceId, _index.FilesOf(resourceId).Any());

    /// <summary>Whether all of them exist. The first that does not is named in the log.</summary>
    public bool CheckLocationOperation(IEnumerable<string> resourcesId) => resourcesId.All(CheckLocationOperation);

    /// <summary>The cards of all characters that have a book.</summary>
    public Task<List<ProfileData>> GetCharacters() => Read<List<ProfileData>>(() => [.. _books.Cards.Values.Select(static card => card.Profile)]);

    /// <summary>A character's story with its texts by language; both null if there is no such book.</summary>
    public async Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetBook(string bookId)
    {
        var asset = await Read(() => _books.Load(bookId));
        return Check(bookId, asset is not null) ? (asset!.Book, asset.Translations) : (null, null);
    }

    /// <summary>Like <see cref="GetBook"/>, for a book of dates with two partners.</summary>
    public async Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetDateBook(string bookId)
    {
        var asset = await Read(() => _books.Load(bookId)) as AuthoredAssets.TripleDateBooksCollectionAsset;
        return Check(bookId, asset is not null) ? (asset!.Book, asset.Translations) : (null, null);
    }

    /// <param name="ignoreCase">Lower-cases the address. False only for the player's avatar id.</param>
    public async Task<Sprite?> GetSprite(string spriteId, bool ignoreCase = true)
    {
        if (ignoreCase)
            spriteId = spriteId.ToLowerInvariant();

        if (!Check(spriteId, _index.Files.TryGetValue(spriteId, out var file) && _server.Has(file)))
            return null;

        try
        {
            await _server.Provide(file!);
            await SimulateLoading();
            var sprite = await _pictures.LoadSprite(spriteId);
            if (sprite is not null || !_server.IsMissing(file!))
                return sprite;

            // The downloaded copy was damaged and has been deleted.
            await _server.Provide(file!);
            return await _pictures.LoadSprite(spriteId);
        }
        catch (ConnectionFailedException error)
        {
            CustomExceptionHandler(spriteId, error);
            return null;
        }
        catch (Exception error)
        {
            Log.Error($"Load Sprite {spriteId} Failed ", error);
            return null;
        }
    }

    /// <summary>Calls back with the sprite, or with null when it is missing.</summary>
    public async Task GetSprite(string spriteId, Action<Sprite?> action) => action(await GetSprite(spriteId));

    /// <summary>Drops the picture from the cache. Views that show it keep it.</summary>
    public void ReleaseSprite(string spriteId) => _pictures.Release(spriteId);

    public Task<Sprite?> GetSpriteHelper(string spriteId) => GetSprite(spriteId);

    /// <summary>Loads an <see cref="Atlas"/> or a figure's <see cref="SkeletonData"/>.</summary>
    public async Task<T?> GetResource<T>(string path) where T : class
    {
        if (typeof(T) == typeof(Atlas))
            return await LoadAtlas(path) as T;
        if (typeof(T) == typeof(SkeletonData))
            return await LoadSkeleton(path) as T;

        throw new NotSupportedException($"The content holds no {typeof(T).Name}.");
    }

    /// <summary>Starts loading the picture or atlas whose address is the name of the type, so that a later request finds it cached.</summary>
    public void PreloadAsset<T>()
    {
        var address = typeof(T).Name.ToLowerInvariant();
        if (CheckLocationOperation(address))
            _frames.Run(() => _index.Files.ContainsKey(address) ? GetSprite(address) : LoadAtlas(address));
    }

    /// <summary>
    /// For a view whose picture did not load: true once the network is back, so that it can ask again.
    /// False at once if the device is online, because then the picture is missing for another reason.
    /// </summary>
    public async Task<bool> WaitForNetwork(CancellationToken stop) => !_server.IsReachable && await _frames.Until(() => _server.IsReachable, stop);

    public VideoClip? GetVideoClip(string clipId)
    {
        clipId = clipId.ToLowerInvariant();
        return Check(clipId, _index.Files.TryGetValue(clipId, out var file)) ? VideoClip.Open(_server.LocalPath(file!)) : null;
    }

    private static void CustomExceptionHandler(string operation, Exception exception)
    {
        if (exception is ConnectionFailedException)
            Log.Info($"The connection failed while loading remote bundles: {operation}");
        else
            Log.Warning("Unhandled Error + " + exception.Message);
    }

    private Task<Atlas?> LoadAtlas(string address)
    {
        address = address.ToLowerInvariant();
        return CheckLocationOperation(address) ? _pictures.LoadAtlas(address) : Task.FromResult<Atlas?>(null);
    }

    /// <summary>A figure is the sheet at this address and the JSON file beside it.</summary>
    private async Task<SkeletonData?> LoadSkeleton(string address)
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

    private async Task<T> Read<T>(Func<T> read)
    {
        await SimulateLoading();
        return await _environment.RunInBackground(read);
    }

    private Task SimulateLoading() => _environment.LoadingSeconds > 0 ? _frames.RealDelay(_environment.LoadingSeconds) : Task.CompletedTask;

    private static bool Check(string address, bool exists)
    {
        if (!exists)
            Log.Warning($"No Resource with {address} id");
        return exists;
    }
}
