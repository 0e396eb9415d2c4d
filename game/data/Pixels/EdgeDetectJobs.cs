namespace Kestrune.Pixels;

/// <summary>
/// Turns each pixel into a gray that says how much brighter or darker it is than the next pixel or the one below.
/// The next pixel of a row's last one is the first of the following row, and differences above 255 wrap around.
/// </summary>
public readonly struct EdgeDetectRGB24Job(RGB24[] results, int width) : IPixelJob
{
    private readonly RGB24[] _copy = [.. results];

    public int Last => _copy.Length - 1;

    public int Width => width;

    public void Execute(int index) =>
        results[index] = EdgeOf(_copy[index], _copy[Math.Min(index + 1, Last)], _copy[Math.Min(index + Width, Last)]);

    internal static RGB24 EdgeOf(RGB24 pixel, RGB24 right, RGB24 below)
    {
        var edge = (byte)Math.Max(Math.Abs(Sum(pixel) - Sum(right)), Math.Abs(Sum(pixel) - Sum(below)));
        return new(edge, edge, edge);

        static int Sum(RGB24 pixel) => pixel.R + pixel.G + pixel.B;
    }
}

/// <summary>As <see cref="EdgeDetectRGB24Job"/>. Alpha stays as it is.</summary>
public readonly struct EdgeDetectRGBA32Job(RGBA32[] results, int width) : IPixelJob
{
    private readonly RGBA32[] _copy = [.. results];

    public int Last => _copy.Length - 1;

    public int Width => width;

    public void Execute(int index) => results[index] = _copy[index].WithColor(
        EdgeDetectRGB24Job.EdgeOf(_copy[index].Color, _copy[Math.Min(index + 1, Last)].Color, _copy[Math.Min(index + Width, Last)].Color));
}
