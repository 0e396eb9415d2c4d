using System.Runtime.CompilerServices;

namespace Kestrune.Manager;

/// <summary>
/// Photos and portraits, clear or blurred, for views that show the same picture in many places: every delivery is
/// announced, so that whoever shows that address can renew it.
/// </summary>
public sealed class ResourcesManager(AssetBundleManager assetBundleManager)
{
    /// <summary>By their plain sprite, so that they leave the memory with it.</summary>
    private readonly ConditionalWeakTable<Sprite, Sprite> _blurSprites = [];
    private readonly HashSet<string> _loaded = [];

    /// <summary>The picture, its address in lower case, and whether it is the blurred one.</summary>
    public event Action<Sprite, string, bool>? SpriteLoadedEvent;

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

        // A picture that arrives for the first time is announced, whoever has asked for it.
        if (await (_loaded.Contains(resourceId) ? assetBundleManager.GetSprite(resourceId) : GetSprite(resourceId)) is not { } sprite)
            return null;

        var blurred = _blurSprites.GetValue(sprite, GaussianBlur);
        OnSpriteLoadedEvent(blurred, resourceId, isBlurred: true);
        return blurred;
    }

    /// <summary>A new sprite of 32 x 32 pixels, whatever the size of the picture.</summary>
    public static Sprite GaussianBlur(Sprite sprite) => BlurredPictures.Create(sprite);

    /// <summary>Gives back the memory of these photos and their thumbnails, once no view shows them.</summary>
    public void ReleasePhotos(IEnumerable<Photo> photos)
    {
        foreach (var resourceId in photos.SelectMany(static photo => new[] { photo.PhotoId, photo.PhotoIdMini }))
            assetBundleManager.ReleaseSprite(resourceId.ToLowerInvariant());
    }

    /// <summary>Gives back the memory of every picture that is not on the screen.</summary>
    public void UnloadResources()
    {
        foreach (var resourceId in _loaded)
            assetBundleManager.ReleaseSprite(resourceId);
        _loaded.Clear();
    }

    private void OnSpriteLoadedEvent(Sprite sprite, string address, bool isBlurred) => SpriteLoadedEvent?.Invoke(sprite, address, isBlurred);
}
