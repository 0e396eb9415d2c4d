namespace Kestrune.Pixels;

/// <summary>A fast blur in place, made of three box blurs whose widths approximate a Gaussian with the standard deviation sigma.</summary>
public abstract class GaussianBlurJob<TPixel>(TPixel[] results, int w, int h, float sigma) : IJob where TPixel : struct, IPixel<TPixel>
{
    private readonly TPixel[] _copy = [.. results];
    private readonly float[] _boxes = new float[3];

    /// <summary>Fills the buffer with odd box widths, the narrower ones first.</summary>
    public static void BoxesForGauss(float sigma, Span<float> boxes)
    {
        var n = boxes.Length;
        var lower = MathF.Floor(MathF.Sqrt((12 * sigma * sigma / n) + 1));
        if (lower % 2 == 0)
            lower--;

        var lowerCount = MathF.Round(((12 * sigma * sigma) - (n * lower * lower) - (4 * n * lower) - (3 * n)) / ((-4 * lower) - 4));
        for (var i = 0; i < n; i++)
            boxes[i] = i < lowerCount ? lower : lower + 2;
    }

    /// <summary>
    /// Each round reads the horizontal result of the round before, so the picture gets all three horizontal passes but only the last
    /// vertical one. That is the look of the locked photos: do not copy between the rounds.
    /// </summary>
    public void Execute()
    {
        BoxesForGauss(sigma, _boxes);
        BoxBlur(_copy, results, RadiusOf(_boxes[0]));
        BoxBlur(results, _copy, RadiusOf(_boxes[1]));
        BoxBlur(_copy, results, RadiusOf(_boxes[2]));
    }

    private static int RadiusOf(float box) => (int)((box - 1) / 2);

    /// <summary>Blurs the pixels in place and leaves the result of the horizontal pass in the other buffer.</summary>
    private void BoxBlur(TPixel[] horizontal, TPixel[] pixels, int radius)
    {
        BoxBlurHorizontal(pixels, horizontal, radius);
        BoxBlurTotal(horizontal, pixels, radius);
    }

    private void BoxBlurHorizontal(TPixel[] source, TPixel[] target, int radius) => BoxPasses.Horizontal(source, target, w, h, radius);

    private void BoxBlurTotal(TPixel[] source, TPixel[] target, int radius) => BoxPasses.Vertical(source, target, w, h, radius);
}

public sealed class GaussianBlurRGB24Job(RGB24[] results, int w, int h, float sigma) : GaussianBlurJob<RGB24>(results, w, h, sigma);

public sealed class GaussianBlurRGBA32Job(RGBA32[] results, int w, int h, float sigma) : GaussianBlurJob<RGBA32>(results, w, h, sigma);
