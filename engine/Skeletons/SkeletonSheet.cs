namespace Kestrune.Engine;

/// <summary>
/// The picture that holds all parts of a figure, with copies at half and quarter size. Linear sampling from the nearest copy keeps fine lines
/// and is several times faster on the processor than sampling with mipmaps.
/// </summary>
public sealed class SkeletonSheet(SKImage picture)
{
    private static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);

    private readonly SKImage?[] _levels = [picture, null, null];

    internal void Draw(SKCanvas canvas, PictureAttachment part, SKPaint paint)
    {
        var matrix = canvas.TotalMatrix;
        var zoom = new Vector2(matrix.SkewX, matrix.ScaleY).Length() * part.Place.Height / part.Area.Height;
        var level = zoom >= 0.45f ? 0 : zoom >= 0.225f ? 1 : 2;
        var shrink = 1f / (1 << level);
        canvas.DrawImage(Level(level), SKMatrix.CreateScale(shrink, shrink).MapRect(part.Area), part.Place, Linear, paint);
    }

    private SKImage Level(int level) => _levels[level] ??= Halve(Level(level - 1));

    private static SKImage Halve(SKImage image)
    {
        var info = new SKImageInfo(image.Width / 2, image.Height / 2, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawImage(image, info.Rect, Linear);
        return surface.Snapshot();
    }
}
