namespace Kestrune.Engine;

/// <summary>
/// An LRU sprite cache. Evicted sprites are still found through weak references while they are in use. Icons and large pictures have a byte limit
/// each, so that a few photos cannot push out all icons.
/// </summary>
internal sealed class SpriteMemory(long limitBytes)
{
    private const int LargestIconBytes = 256 * 256 * 4;

    private readonly Dictionary<string, WeakReference<Sprite>> _all = [];
    private readonly RecentSprites _icons = new(limitBytes);
    private readonly RecentSprites _pictures = new(limitBytes);

    public static bool IsIcon(Sprite sprite) => Bytes(sprite) <= LargestIconBytes;

    public Sprite? Find(string key)
    {
        if (!_all.TryGetValue(key, out var reference) || !reference.TryGetTarget(out var sprite))
            return null;

        Keep(key, sprite);
        return sprite;
    }

    public void Keep(string key, Sprite sprite)
    {
        _all[key] = new(sprite);
        (IsIcon(sprite) ? _icons : _pictures).Add(key, sprite);
    }

    /// <summary>Drops the strong reference; views that show the sprite keep it alive.</summary>
    public void Release(string key)
    {
        _icons.Remove(key);
        _pictures.Remove(key);
    }

    private static long Bytes(Sprite sprite) => (long)sprite.Picture.Width * sprite.Picture.Height * 4;

    private sealed class RecentSprites(long limitBytes)
    {
        private readonly OrderedDictionary<string, Sprite> _oldestFirst = [];
        private long _bytes;

        public void Add(string key, Sprite sprite)
        {
            Remove(key);
            _oldestFirst.Add(key, sprite);
            _bytes += Bytes(sprite);

            // Evicted sprites are not disposed, because a view may still show them.
            while (_bytes > limitBytes && _oldestFirst.Count > 1)
                Remove(_oldestFirst.GetAt(0).Key);
        }

        public void Remove(string key)
        {
            if (_oldestFirst.Remove(key, out var sprite))
                _bytes -= Bytes(sprite);
        }
    }
}
