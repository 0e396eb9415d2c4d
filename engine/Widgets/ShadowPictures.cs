using System.Collections.Concurrent;

namespace Kestrune.Engine;

/// <summary>
/// Blurring is by far the dearest drawing there is. So a shadow is blurred once for its corners, at the size of the window's pixels,
/// and stretched between them for boxes of every size.
/// </summary>
internal static class ShadowPictures
{
    private const int MostPictures = 400;

    private static readonly ConcurrentDictionary<Key, Picture> Pictures = new();

    public static void Draw(SKCanvas canvas, Shadow shadow, Vector2 size, Corners corners, float alpha)
    {
        var matrix = canvas.TotalMatrix;
        var pixelsPerUnit = MathF.Round(MathF.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY)) * 8) / 8;
        if (pixelsPerUnit <= 0)
            return;

        // While a popup grows its shadow need not be blurred for each size on the way.
        pixelsPerUnit = Math.Min(pixelsPerUnit, 4);
        var grown = size + new Vector2(shadow.Grow * 2);
        var fit = corners.Grow(shadow.Grow).Fit(grown);
        var picture = Find(new(shadow.Color, shadow.Blur, fit, Core(grown.X, fit, shadow.Blur), Core(grown.Y, fit, shadow.Blur), pixelsPerUnit));

        var reach = picture.Reach / pixelsPerUnit;
        var target = SKRect.Create(-reach - shadow.Grow, -reach - shadow.Grow + shadow.Down, grown.X + reach * 2, grown.Y + reach * 2);
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(alpha * 255)) };

        canvas.Save();
        canvas.Translate(target.Left, target.Top);
        canvas.Scale(1 / pixelsPerUnit);
        var middle = SKRectI.Create(picture.Image.Width / 2, picture.Image.Height / 2, 1, 1);
        canvas.DrawImageNinePatch(picture.Image, middle, SKRect.Create(target.Width * pixelsPerUnit, target.Height * pixelsPerUnit), SKFilterMode.Linear, paint);
        canvas.Restore();
    }

    /// <summary>The longest side whose middle the shadow's edges still reach; longer ones look the same in between.</summary>
    private static float Core(float side, Corners corners, float blur)
    {
        var corner = Math.Max(Math.Max(corners.TopLeft, corners.TopRight), Math.Max(corners.BottomLeft, corners.BottomRight));
        return Math.Min(side, MathF.Ceiling((corner + blur * 1.5f) * 2 + 2));
    }

    private static Picture Find(Key key)
    {
        if (Pictures.TryGetValue(key, out var known))
            return known;

        if (Pictures.Count >= MostPictures)
            Pictures.Clear();
        return Pictures.GetOrAdd(key, Create);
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

    private sealed record Picture(SKImage Image, int Reach);
}
