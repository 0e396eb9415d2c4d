namespace Kestrune.Pixels;

/// <summary>Box blurs along rows or columns. A running sum makes their cost independent of the radius.</summary>
internal static class BoxPasses
{
    public static void Horizontal<TPixel>(TPixel[] source, TPixel[] target, int w, int h, int radius) where TPixel : struct, IPixel<TPixel>
    {
        for (var y = 0; y < h; y++)
            BlurLine(source, target, start: y * w, step: 1, length: w, radius);
    }

    public static void Vertical<TPixel>(TPixel[] source, TPixel[] target, int w, int h, int radius) where TPixel : struct, IPixel<TPixel>
    {
        for (var x = 0; x < w; x++)
            BlurLine(source, target, start: x, step: w, length: h, radius);
    }

    /// <summary>The first and last pixel are repeated beyond the ends. The radius is limited so that the box fits into the line.</summary>
    private static void BlurLine<TPixel>(TPixel[] source, TPixel[] target, int start, int step, int length, int radius)
        where TPixel : struct, IPixel<TPixel>
    {
        if (length == 0)
            return;

        radius = Math.Clamp(radius, 0, (length - 1) / 2);
        var scale = 1f / ((2 * radius) + 1);
        var sum = Vector4.Zero;
        for (var i = -radius - 1; i < radius; i++)
            sum += At(i);

        for (var i = 0; i < length; i++)
        {
            sum += At(i + radius) - At(i - radius - 1);
            target[start + (i * step)] = TPixel.Round(sum * scale);
        }

        Vector4 At(int i) => source[start + (Math.Clamp(i, 0, length - 1) * step)].Channels;
    }
}
