using System.Runtime.CompilerServices;

namespace Kestrune.Manager;

/// <summary>
/// Photos and portraits, clear or blurred. <see cref="SpriteLoadedEvent"/> is raised for every delivery.
/// The plain sprites are cached, up to a memory limit, by <see cref="Pictures"/>, which also merges concurrent loads.
/// </summary>
public sealed class ResourcesManager(AssetBundleManager assetBundleManager)
{
    /// <summary>Keyed weakly by the plain sprite, so that both are collected together. Concurrent requests share one task.</summary>
    private readonly ConditionalWeakTable<Sprite, Task<Sprite>> _blurSprites = [];
    private readonly HashSet<string> _loaded = [];

    /// <summary>The picture, its address in lower case, and whether it is the blurred one.</summary>
    public event Action<Sprite, string, bool>? SpriteLoadedEvent;

    /// <summary>The book that was opened last.</summary>
    public Book? Book { get; private set; }

    public string BookPath { get; private set; } = "";

    public void SetCurrentBook(Book book) => (Book, BookPath) = (book, book.BookName + "/");

    /// <inheritdoc cref="AssetBundleManager.WaitForNetwork"/>
    public Task<bool> WaitForNetwork(CancellationToken stop) => assetBundleManager.WaitForNetwork(stop);

    public async Task<Sprite?> GetSprite(string resourceId)
    {
        resourceId = resourceId.ToLowerInvariant();
        var sprite = await assetBundleManager.GetSprite(resourceId);
        if (sprite is null)
            return null;

        _loaded.Add(resourceId);
        OnSpriteLoadedEvent(sprite, resourceId, isBlurred: false);
        return sprite;
    }

    public async Task<Sprite?> GetBlurredSprite(string resourceId)
    {
        resourceId = resourceId.ToLowerInvariant();

        // The first load of the plain picture raises its own event.
        if (await (_loaded.Contains(resourceId) ? assetBundleManager.GetSprite(resourceId) : GetSprite(resourceId)) is not { } sprite)
            return null;

        var blurred = await _blurSprites.GetValue(sprite, Blur);
        OnSpriteLoadedEvent(blurred, resourceId, isBlurred: true);
        return blurred;
    }

    /// <summary>A new sprite of 32 x 32 pixels, whatever the size of the picture.</summary>
    public static Sprite GaussianBlur(Sprite sprite) => BlurredPictures.Create(sprite);

    /// <summary>Drops these photos and their thumbnails from the cache. Their memory is freed once no view shows them.</summary>
    public void ReleasePhotos(IEnumerable<Photo> photos)
    {
        foreach (var resourceId in photos.SelectMany(static photo => new[] { photo.PhotoId, photo.PhotoIdMini }))
            assetBundleManager.ReleaseSprite(resourceId.ToLowerInvariant());
    }

    /// <summary>Frees every cached picture that no view is showing.</summary>
    public void UnloadResources()
    {
        foreach (var resourceId in _loaded)
            assetBundleManager.ReleaseSprite(resourceId);
        _loaded.Clear();
    }

    /// <summary>On a worker. Headless runs, whose pictures are decoded on first draw, blur at once.</summary>
    private static Task<Sprite> Blur(Sprite sprite) =>
        sprite.Picture.IsLazyGenerated ? Task.FromResult(GaussianBlur(sprite)) : Task.Run(() => GaussianBlur(sprite));

    private void OnSpriteLoadedEvent(Sprite sprite, string address, bool isBlurred) => SpriteLoadedEvent?.Invoke(sprite, address, isBlurred);
}
