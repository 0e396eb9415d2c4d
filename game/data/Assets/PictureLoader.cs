using SkiaSharp;

namespace Kestrune.Data;

/// <summary>
/// Reads pictures from their files. What is on the screen is never read twice, and the last ones are kept for a while:
/// the galleries of a long game would not fit into memory.
/// </summary>
public sealed class PictureLoader(PictureIndex index, ContentServer server, IWorkers workers)
{
    private const long MostKeptBytes = 96 << 20;

    private readonly Dictionary<string, WeakReference<Sprite>> _loaded = [];
    private readonly Dictionary<string, Task<Sprite>> _loading = [];
    private readonly LinkedList<Sprite> _recent = [];
    private long _keptBytes;

    public async Task<Sprite> Load(string address)
    {
        var file = index.FindFile(address) ?? throw new FileNotFoundException($"There is no picture \"{address}\".");
        if (_loaded.TryGetValue(file, out var reference) && reference.TryGetTarget(out var sprite))
            return Keep(sprite);

        if (_loading.TryGetValue(file, out var running))
            return await running;

        var path = server.Provide(file);
        var loading = workers.Run(() => Decode(path));
        _loading[file] = loading;
        try
        {
            sprite = await loading;
            _loaded[file] = new WeakReference<Sprite>(sprite);
            return Keep(sprite);
        }
        finally
        {
            _loading.Remove(file);
        }
    }

    private static Sprite Decode(string path)
    {
        using var encoded = SKImage.FromEncodedData(path) ?? throw new InvalidDataException($"{path} is no picture.");

        // Here and not when it is first drawn: that would hold up a frame.
        return new Sprite(encoded.ToRasterImage(ensurePixelData: true));
    }

    private Sprite Keep(Sprite sprite)
    {
        if (!_recent.Remove(sprite))
            _keptBytes += Bytes(sprite);
        _recent.AddFirst(sprite);

        while (_keptBytes > MostKeptBytes && _recent.Last!.Value != sprite)
        {
            _keptBytes -= Bytes(_recent.Last.Value);
            _recent.RemoveLast();
        }

        return sprite;
    }

    private static long Bytes(Sprite sprite) => sprite.Picture.Info.BytesSize64;
}
