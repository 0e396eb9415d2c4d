using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>
/// A cache of blurred shadows. Blurring is the most expensive drawing operation, so each shadow is blurred once at the window's resolution and drawn
/// as a nine-patch for any box size.
/// </summary>
internal static class ShadowPictures
{
    private const long LimitBytes = 6_000_000;

    /// <summary>Pictures drawn this recently are kept beyond the limit, so that a screen with many shadows does not blur them again and again.</summary>
    private const int RecentMilliseconds = 3000;

    /// <summary>A shadow this soft gains nothing from a higher resolution, at which blurring it would take a whole frame.</summary>
    private const float WideBlur = 20;
    private const float WideBlurPixelsPerUnit = 1.44f;

    private static readonly ConcurrentDictionary<Key, Picture> Pictures = new();
    private static readonly SKLatticeRectType[] Hollow = [default, default, default, default, SKLatticeRectType.Transparent, default, default, default, default];
    private static readonly SKColor[] NoColors = new SKColor[9];

    /// <param name="usualPixelsPerUnit">The window's, if known: a box that is scaled then stretches that picture instead of blurring a new one.</param>
    /// <param name="isCovered">An opaque box is drawn over it, so that its middle can be left out.</param>
    public static void Draw(SKCanvas canvas, Shadow shadow, Vector2 size, Corners corners, float alpha, float? usualPixelsPerUnit = null, bool isCovered = false)
    {
        var matrix = canvas.TotalMatrix;
        var upright = matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0 } && matrix.ScaleX == matrix.ScaleY;

        var scale = upright ? matrix.ScaleX : MathF.Sqrt(Math.Abs((matrix.ScaleX * matrix.ScaleY) - (matrix.SkewX * matrix.SkewY)));
        var pixelsPerUnit = Math.Clamp(MathF.Round((usualPixelsPerUnit ?? scale) * 25) / 25, 0.2f, shadow.Blur >= WideBlur ? WideBlurPixelsPerUnit : 4);

        var grown = size + new Vector2(shadow.Grow * 2);
        var fit = corners.Grow(shadow.Grow).Fit(grown);
        var picture = Find(new(shadow.Color, shadow.Blur, fit, Core(grown.X, fit, shadow.Blur), Core(grown.Y, fit, shadow.Blur), pixelsPerUnit));
        var start = -picture.Reach / pixelsPerUnit - shadow.Grow;
        var area = new SKSize((grown.X * pixelsPerUnit) + (picture.Reach * 2), (grown.Y * pixelsPerUnit) + (picture.Reach * 2));

        canvas.Save();
        canvas.Translate(start, start + shadow.Down);
        if (upright && Math.Abs(scale - pixelsPerUnit) < 0.03f)
        {
            // Drawing on whole pixels is several times faster.
            matrix = canvas.TotalMatrix;
            canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(matrix.TransX), MathF.Round(matrix.TransY)));
            area = new(MathF.Round(area.Width * matrix.ScaleX / pixelsPerUnit), MathF.Round(area.Height * matrix.ScaleX / pixelsPerUnit));
        }
        else
        {
            canvas.Scale(1 / pixelsPerUnit);
        }

        using var paint = new SKPaint { Color = SKColors.White.Fade(alpha) };
        var (x, y) = (picture.Image.Width / 2, picture.Image.Height / 2);
        var patches = new SKLattice { XDivs = [x, x + 1], YDivs = [y, y + 1] };
        if (isCovered && shadow.Grow + Math.Abs(shadow.Down) + 1 < Math.Min(shadow.Blur * 1.5f, Math.Min(grown.X, grown.Y) / 2))
            (patches.RectTypes, patches.Colors) = (Hollow, NoColors);
        canvas.DrawImageLattice(picture.Image, patches, SKRect.Create(area), upright ? SKFilterMode.Nearest : SKFilterMode.Linear, paint);
        canvas.Restore();
    }

    /// <summary>The smallest side length with a uniform middle section. Longer boxes can stretch that section.</summary>
    private static float Core(float side, Corners corners, float blur)
    {
        var corner = Math.Max(Math.Max(corners.TopLeft, corners.TopRight), Math.Max(corners.BottomLeft, corners.BottomRight));
        return Math.Min(side, MathF.Ceiling((corner + blur * 1.5f) * 2 + 2));
    }

    private static Picture Find(Key key)
    {
        if (!Pictures.TryGetValue(key, out var picture))
        {
            EvictOldest();
            picture = Pictures.GetOrAdd(key, Create);
        }

        picture.LastDrawn = Environment.TickCount64;
        return picture;
    }

    /// <summary>Evicted pictures are left to the garbage collector, because a recording may still reference them.</summary>
    private static void EvictOldest()
    {
        var entries = Pictures.ToArray();
        var bytes = entries.Sum(static entry => entry.Value.Bytes);
        foreach (var (key, picture) in entries.OrderBy(static entry => entry.Value.LastDrawn))
        {
            if (bytes <= LimitBytes || Environment.TickCount64 - picture.LastDrawn < RecentMilliseconds)
                return;

            Pictures.TryRemove(key, out _);
            bytes -= picture.Bytes;
        }
    }

    private static Picture Create(Key key)
    {
        var reach = (int)MathF.Ceiling(key.Blur * 1.5f * key.PixelsPerUnit) + 1;
        var width = (int)MathF.Ceiling(key.Width * key.PixelsPerUnit);
        var height = (int)MathF.Ceiling(key.Height * key.PixelsPerUnit);
        using var surface = SKSurface.Create(new SKImageInfo(width + reach * 2, height + reach * 2, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Math.Max(0.1f, key.Blur / 2 * key.PixelsPerUnit));
        using var paint = new SKPaint { Color = key.Color, MaskFilter = blur, IsAntialias = true };
        using var outline = new Corners(
            key.Corners.TopLeft * key.PixelsPerUnit, key.Corners.TopRight * key.PixelsPerUnit,
            key.Corners.BottomRight * key.PixelsPerUnit, key.Corners.BottomLeft * key.PixelsPerUnit).Of(SKRect.Create(reach, reach, width, height));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawRoundRect(outline, paint);
        return new(surface.Snapshot(), reach);
    }

    private readonly record struct Key(SKColor Color, float Blur, Corners Corners, float Width, float Height, float PixelsPerUnit);

    private sealed record Picture(SKImage Image, int Reach)
    {
        public long Bytes { get; } = Image.Info.BytesSize64;

        public long LastDrawn { get; set; }
    }
}
