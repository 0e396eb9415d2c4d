namespace Kestrune.Engine;

/// <summary>
/// Loads the images of a folder by the addresses in its index. Decoding runs on a background thread. Recently used images are cached up to a memory
/// limit; images that a view still references stay loaded.
/// </summary>
public sealed class Pictures
{
    private const long DefaultLimit = 10L * 1024 * 1024;

    private readonly string _folder;
    private readonly IReadOnlyDictionary<string, string> _files;
    private readonly bool _onDemand;
    private readonly SpriteMemory _memory;
    private readonly Dictionary<string, Task<Sprite?>> _loading = [];

    /// <param name="files">Maps addresses to files. An atlas is all addresses of the form atlas[entry].</param>
    /// <param name="onDemand">Loads synchronously and decodes on first draw, for headless runs.</param>
    /// <param name="limitBytes">How much is cached of icons, and as much again of large pictures.</param>
    public Pictures(string folder, IReadOnlyDictionary<string, string> files, bool onDemand = false, long limitBytes = DefaultLimit)
    {
        _folder = folder;
        _files = files;
        _onDemand = onDemand;
        _memory = new(limitBytes);
    }

    /// <summary>Raised with the path of a file that cannot be decoded, before its load returns null.</summary>
    public event Action<string>? UnreadableEvent;

    /// <summary>True while any load is in progress.</summary>
    public bool IsLoading => _loading.Values.Any(static loading => !loading.IsCompleted);

    /// <summary>Completes synchronously if the sprite is cached.</summary>
    public Task<Sprite?> LoadSprite(string address)
    {
        if (!_files.TryGetValue(address, out var file))
        {
            Log.Warning($"There is no picture \"{address}\"");
            return Task.FromResult<Sprite?>(null);
        }

        if (_memory.Find(file) is { } known)
            return Task.FromResult<Sprite?>(known);

        // Concurrent requests share one load.
        if (_loading.TryGetValue(file, out var loading) && !loading.IsCompleted)
            return loading;

        // A load that finished at once is not stored: its task would keep the sprite in memory for ever.
        loading = Load(file);
        if (!loading.IsCompleted)
            _loading[file] = loading;
        return loading;
    }

    /// <summary>Drops the image from the cache. Its memory is freed once no view references it.</summary>
    public void Release(string address)
    {
        if (_files.TryGetValue(address, out var file))
            _memory.Release(file);
    }

    public async Task<Atlas?> LoadAtlas(string address)
    {
        var start = address + "[";
        var entries = _files.Keys.Where(key => key.StartsWith(start, StringComparison.OrdinalIgnoreCase)).ToArray();
        if (entries.Length == 0)
        {
            Log.Warning($"There is no atlas \"{address}\"");
            return null;
        }

        var loaded = await Task.WhenAll(entries.Select(LoadAtlasEntry));
        var sprites = new Dictionary<string, Sprite>(StringComparer.OrdinalIgnoreCase);
        for (var i = 0; i < entries.Length; i++)
        {
            if (loaded[i] is { } sprite)
                sprites[entries[i][start.Length..^1]] = sprite;
        }

        return new(sprites);
    }

    /// <summary>Few of an atlas's icons are on the screen at a time, so they stay encoded: Skia decodes one when it is drawn, into its bounded cache.</summary>
    private async Task<Sprite?> LoadAtlasEntry(string address)
    {
        var path = Path.Combine(_folder, _files[address]);
        if ((_onDemand ? Decoder.Open(path) : await Task.Run(() => Decoder.Open(path))) is not { } encoded)
            return null;

        var sprite = new Sprite(encoded);
        return SpriteMemory.IsIcon(sprite) ? sprite : await LoadSprite(address);
    }

    private async Task<Sprite?> Load(string file)
    {
        var path = Path.Combine(_folder, file);
        var image = _onDemand ? Decoder.Open(path) : await Task.Run(() => Decoder.Read(path));
        _loading.Remove(file);
        if (image is null)
        {
            UnreadableEvent?.Invoke(path);
            return null;
        }

        var sprite = new Sprite(image);
        _memory.Keep(file, sprite);
        return sprite;
    }
}
