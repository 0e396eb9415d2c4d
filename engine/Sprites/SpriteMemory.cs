namespace Kestrune.Engine;

/// <summary>An LRU sprite cache with a byte limit. Evicted sprites are still found through weak references while they are in use.</summary>
internal sealed class SpriteMemory(long limitBytes)
{
    private readonly Dictionary<string, WeakReference<Sprite>> _all = [];
    private readonly LinkedList<(string Key, Sprite Sprite)> _recent = new();
    private readonly Dictionary<string, LinkedListNode<(string Key, Sprite Sprite)>> _places = [];
    private long _bytes;

    public Sprite? Find(string key)
    {
        if (!_all.TryGetValue(key, out var reference) || !reference.TryGetTarget(out var sprite))
            return null;

        Keep(key, sprite);
        return sprite;
    }

    public void Keep(string key, Sprite sprite)
    {
        if (_places.Remove(key, out var place))
            Forget(place);

        _all[key] = new(sprite);
        _places[key] = _recent.AddFirst((key, sprite));
        _bytes += Bytes(sprite);

        // Evicted sprites are not disposed, because a view may still show them.
        while (_bytes > limitBytes && _recent.Count > 1)
        {
            var last = _recent.Last!;
            _places.Remove(last.Value.Key);
            Forget(last);
        }
    }

    /// <summary>Drops the strong reference; views that show the sprite keep it alive.</summary>
    public void Release(string key)
    {
        if (_places.Remove(key, out var place))
            Forget(place);
    }

    private static long Bytes(Sprite sprite) => (long)sprite.Picture.Width * sprite.Picture.Height * 4;

    private void Forget(LinkedListNode<(string Key, Sprite Sprite)> place)
    {
        _recent.Remove(place);
        _bytes -= Bytes(place.Value.Sprite);
    }
}
