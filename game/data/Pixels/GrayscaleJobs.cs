namespace Kestrune.Pixels;

public readonly struct GrayscaleRGB24Job(RGB24[] data) : IPixelJob
{
    public void Execute(int index) => data[index] = GrayOf(data[index]);

    internal static RGB24 GrayOf(RGB24 pixel)
    {
        // Truncated, so the precision and the order of the sum decide whether white stays 255.
        var gray = (byte)((pixel.R * 0.3f) + (pixel.G * 0.59f) + (pixel.B * 0.11f));
        return new(gray, gray, gray);
    }
}

/// <summary>Alpha stays as it is.</summary>
public readonly struct GrayscaleRGBA32Job(RGBA32[] data) : IPixelJob
{
    public void Execute(int index) => data[index] = data[index].WithColor(GrayscaleRGB24Job.GrayOf(data[index].Color));
}
