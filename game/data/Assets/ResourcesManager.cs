using SkiaSharp;

namespace Kestrune.Manager;

/// <summary>
/// Photos and portraits, clear or blurred, for views that show the same picture in many places: every delivery is
/// announced, so that whoever shows that address can renew it.
/// </summary>
public sealed class ResourcesManager(AssetBundleManager assetBundleManager)
{
    private const int BlurredWidth = 32;
    private const float BlurSigma = 2;

    private readonly Dictionary<string, Sprite> _blurSprites = [];

    /// <summary>The picture, its address in lower case, and whether it is the blurred one.</summary>
    public event Action<Sprite, string, bool>? SpriteLoadedEvent;

    public async Task<Sprite?> GetSprite(string resourceId)
    {
        resourceId = resourceId.ToLowerInvariant();
        var sprite = await assetBundleManager.GetSprite(resourceId);
        if (sprite is not null)
            SpriteLoadedEvent?.Invoke(sprite, resourceId, false);
        return sprite;
    }

    public async Task<Sprite?> GetBlurredSprite(string resourceId)
    {
        resourceId = resourceId.ToLowerInvariant();
        if (!_blurSprites.TryGetValue(resourceId, out var blurred))
        {
            if (await GetSprite(resourceId) is not { } sprite)
                return null;

            _blurSprites[resourceId] = blurred = GaussianBlur(sprite);
        }

        SpriteLoadedEvent?.Invoke(blurred, resourceId, true);
        return blurred;
    }

    /// <summary>So small that nothing can be made out, in the shape of the original so that it fits the same frame.</summary>
    public static Sprite GaussianBlur(Sprite sprite)
    {
        var height = Math.Max(1, (int)Math.Round(BlurredWidth * sprite.Size.Y / sprite.Size.X));
        using var small = SKSurface.Create(new SKImageInfo(BlurredWidth, height));
        small.Canvas.DrawImage(
            sprite.Picture, sprite.Area, new SKRect(0, 0, BlurredWidth, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

        using var soft = SKSurface.Create(new SKImageInfo(BlurredWidth, height));
        using var picture = small.Snapshot();
        using var blur = SKImageFilter.CreateBlur(BlurSigma, BlurSigma, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = blur };
        soft.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
        return new Sprite(soft.Snapshot());
    }
}
