namespace Kestrune.Engine;

/// <summary>
/// The picture that holds all parts of a figure, with copies at half and quarter size. Linear sampling from the nearest copy keeps fine lines
/// and is several times faster on the processor than sampling with mipmaps.
/// </summary>
public sealed class SkeletonSheet(SKImage picture)
{
    private readonly SKImage?[] _levels = new SKImage?[3];

    /// <summary>The copy to draw a part from, as premultiplied BGRA pixels in memory, and the part's area on it.</summary>
    /// <param name="toPixels">From the rest pose to the screen.</param>
    internal (SKImage Picture, SKRect Area) Find(PictureAttachment part, Matrix3x2 toPixels)
    {
        var zoom = new Vector2(toPixels.M21, toPixels.M22).Length() * part.Place.Height / part.Area.Height;
        var level = zoom >= 0.45f ? 0 : zoom >= 0.225f ? 1 : 2;
        return (Level(level), Matrix3x2.CreateScale(1f / (1 << level)).Map(part.Area));
    }

    private SKImage Level(int level) => _levels[level] ??=
        level > 0 ? Copy(Level(level - 1), shrink: 2)
        : picture is { IsLazyGenerated: false, ColorType: SKColorType.Bgra8888, AlphaType: SKAlphaType.Premul } ? picture
        : Copy(picture, shrink: 1);

    private static SKImage Copy(SKImage image, int shrink)
    {
        var info = new SKImageInfo(image.Width / shrink, image.Height / shrink, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawImage(image, info.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        return surface.Snapshot();
    }
}
