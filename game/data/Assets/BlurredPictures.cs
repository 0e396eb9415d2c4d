using System.Runtime.InteropServices;
using Kestrune.Pixels;

namespace Kestrune.Manager;

/// <summary>Blurs a photo by scaling it down until details are gone but the character can still be guessed.</summary>
internal static class BlurredPictures
{
    private const int Side = 32;
    private const float Sigma = 2;
    private const int EnlargedWidth = 128;

    private static readonly SKImageInfo Format = new(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>A cubic B-spline. Linear filtering would show the pixels as a pattern of crosses.</summary>
    private static readonly SKSamplingOptions Spline = new(new SKCubicResampler(1, 0));

    public static Sprite Create(Sprite sprite)
    {
        var pixels = Shrink(sprite);
        new GaussianBlurRGBA32Job(pixels, Side, Side, Sigma).Execute();
        var picture = SKImage.FromPixelCopy(Format, MemoryMarshal.AsBytes(pixels.AsSpan()));
        return new(picture) { Enlarged = Enlarge(picture, sprite.Size) };
    }

    private static RGBA32[] Shrink(Sprite sprite)
    {
        using var bitmap = new SKBitmap(Format);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawImage(sprite.Picture, sprite.Area, SKRect.Create(Side, Side), SpriteDrawing.Smooth);
        return MemoryMarshal.Cast<byte, RGBA32>(bitmap.GetPixelSpan()).ToArray();
    }

    /// <summary>In the photo's proportions, so that the blur lies exactly over the photo when it is scratched away.</summary>
    private static Sprite Enlarge(SKImage picture, Vector2 photoSize)
    {
        var height = Math.Max(1, (int)MathF.Round(EnlargedWidth * photoSize.Y / photoSize.X));
        using var surface = SKSurface.Create(new SKImageInfo(EnlargedWidth, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawImage(picture, SKRect.Create(EnlargedWidth, height), Spline);
        return new(surface.Snapshot());
    }
}
