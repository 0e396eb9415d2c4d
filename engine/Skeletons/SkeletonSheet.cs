namespace Kestrune.Engine;

/// <summary>
/// The picture that holds all parts of a figure, with copies at half and quarter size. Linear sampling from the nearest copy keeps fine lines
/// and is several times faster on the processor than sampling with mipmaps.
/// </summary>
public sealed class SkeletonSheet(SKImage picture)
{
    private readonly Prerendered?[] _copies = new Prerendered?[2];
    private SKImage? _full;

    /// <summary>The copy to draw a part from, as premultiplied BGRA pixels in memory, and the part's area on it. A larger one stands in for a copy that is not ready.</summary>
    /// <param name="toPixels">From the rest pose to the screen.</param>
    internal (SKImage Picture, SKRect Area) Find(PictureAttachment part, Matrix3x2 toPixels)
    {
        var zoom = new Vector2(toPixels.M21, toPixels.M22).Length() * part.Place.Height / part.Area.Height;
        var wanted = zoom >= 0.45f ? 0 : zoom >= 0.225f ? 1 : 2;
        var (image, level) = (_full ??= InMemory(picture), 0);
        while (level < wanted && (_copies[level] ??= Halve(image)).Image is { } smaller)
            (image, level) = (smaller, level + 1);
        return (image, Matrix3x2.CreateScale(1f / (1 << level)).Map(part.Area));
    }

    private static Prerendered Halve(SKImage image) => new(image.Width / 2, image.Height / 2,
        canvas => canvas.DrawImage(image, SKRect.Create(image.Width / 2, image.Height / 2), new SKSamplingOptions(SKFilterMode.Linear)));

    private static SKImage InMemory(SKImage image)
    {
        if (image is { IsLazyGenerated: false, ColorType: SKColorType.Bgra8888, AlphaType: SKAlphaType.Premul })
            return image;

        using var surface = SKSurface.Create(new SKImageInfo(image.Width, image.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        return surface.Snapshot();
    }
}
