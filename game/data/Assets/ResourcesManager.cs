namespace Kestrune.Manager;

/// <summary>
/// Photos and portraits, clear or blurred, for views that show the same picture in many places: every delivery is
/// announced, so that whoever shows that address can renew it.
/// </summary>
public sealed class ResourcesManager(AssetBundleManager assetBundleManager)
{
    /// <summary>Of the picture's width: nothing can be made out any more, but who it is from can be guessed.</summary>
    private const float BlurStrength = 1 / 16f;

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
        SpriteLoadedEvent?.Invoke(sprite, resourceId, false);
        return sprite;
    }

    public async Task<Sprite?> GetBlurredSprite(string resourceId)
    {
        resourceId = resourceId.ToLowerInvariant();

        // A picture that arrives for the first time is announced, whoever has asked for it.
        if (await (_loaded.Contains(resourceId) ? assetBundleManager.GetSprite(resourceId) : GetSprite(resourceId)) is not { } sprite)
            return null;

        var blurred = GaussianBlur(sprite);
        SpriteLoadedEvent?.Invoke(blurred, resourceId, true);
        return blurred;
    }

    /// <summary>Made once for each picture, and kept as long as the picture is.</summary>
    public static Sprite GaussianBlur(Sprite sprite) => sprite.Blurred(sprite.Size.X * BlurStrength);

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
}
