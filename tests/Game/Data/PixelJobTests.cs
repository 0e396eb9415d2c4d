/*
 * Runs the pixel jobs on tiny pictures with known results, then checks the blurred photo as it is
 * drawn on a screen. The jobs change the arrays they are given, so a test builds its input, runs
 * the job and compares the same array. Where a job exists for both RGBA32 and RGB24, both versions
 * run on their own array and must agree.
 */
using Kestrune.Pixels;
using SkiaSharp;

namespace Kestrune.Tests.Data;

public sealed class PixelJobTests
{
    /// <summary>Each number is one pixel with that value in all its channels. The expected values were worked out by hand.</summary>
    [Theory]
    [InlineData("invert", 3, new[] { 0, 100, 255 }, new[] { 255, 155, 0 })]
    [InlineData("grayscale", 3, new[] { 1, 128, 255 }, new[] { 1, 128, 255 })]
    [InlineData("edges", 2, new[] { 0, 100, 10, 10 }, new[] { 44, 14, 0, 0 })]
    [InlineData("edges", 2, new[] { 5, 5, 25, 5 }, new[] { 60, 60, 60, 0 })]
    [InlineData("gauss 2", 7, new[] { 0, 0, 0, 255, 0, 0, 0 }, new[] { 17, 34, 45, 51, 45, 34, 17 })]
    [InlineData("gauss 2", 1, new[] { 0, 0, 0, 255, 0, 0, 0 }, new[] { 0, 51, 51, 51, 51, 51, 0 })]
    [InlineData("gauss 50", 3, new[] { 77, 77, 77, 77, 77, 77 }, new[] { 77, 77, 77, 77, 77, 77 })]
    [InlineData("box 1", 3, new[] { 0, 0, 0, 0, 90, 0, 0, 0, 0 }, new[] { 10, 10, 10, 10, 10, 10, 10, 10, 10 })]
    [InlineData("box 9", 3, new[] { 0, 90, 255 }, new[] { 30, 115, 200 })]
    [InlineData("motion 2 1 0", 4, new[] { 0, 1, 2, 255 }, new[] { 0, 2, 128, 255 })]
    [InlineData("motion 2 0 -1", 2, new[] { 10, 20, 30, 60 }, new[] { 10, 20, 20, 40 })]
    [InlineData("motion 0 1 0", 2, new[] { 10, 20 }, new[] { 10, 20 })]
    public void Each_job_produces_the_expected_pixels(string job, int width, int[] before, int[] after)
    {
        // "motion 2 1 0" becomes the name "motion" and the numbers 2, 1 and 0. A job without
        // numbers gets an empty array.
        var (name, numbers) = (job.Split(' ')[0], job.Split(' ').Skip(1).Select(int.Parse).ToArray());
        var (count, height) = (before.Length, before.Length / width);
        var rgba = before.Select(static value => (RGBA32)new Int4(value, value, value, value)).ToArray();
        var rgb = rgba.Select(static pixel => pixel.Color).ToArray();

        // Motion averages each pixel with the next ones in the given direction. With "motion 2 1
        // 0", 0 1 2 255 has the means 0.5, 1.5, 128.5 and 255, and halves go to the even number:
        // 0, 2, 128, 255.
        object[] jobs = name switch
        {
            "invert" => [new InvertRGBA32Job(rgba), new InvertRGB24Job(rgb)],
            "grayscale" => [new GrayscaleRGBA32Job(rgba), new GrayscaleRGB24Job(rgb)],
            "edges" => [new EdgeDetectRGBA32Job(rgba, width), new EdgeDetectRGB24Job(rgb, width)],
            "gauss" => [new GaussianBlurRGBA32Job(rgba, width, height, numbers[0]), new GaussianBlurRGB24Job(rgb, width, height, numbers[0])],
            "box" => [new BoxBlurRGBA32Job(rgba, width, height, numbers[0])],
            _ => [new MotionBlurRGBA32Job(rgba, width, height, numbers[0], new(numbers[1], numbers[2]))],
        };
        // A job is run through the interface it has. Only IPixelJob has to be told the number of
        // pixels.
        foreach (var each in jobs)
        {
            (each as IJob)?.Execute();
            (each as IPixelJob)?.Run(count);
        }

        // Only the blurs change alpha.
        var alphas = jobs[0] is IJob ? after : before;
        // Inverting a pixel of four zeros must therefore give 255, 255, 255 with alpha still 0.
        Assert.Equal(after.Zip(alphas, static (value, alpha) => (RGBA32)new Int4(value, value, value, alpha)), rgba);
        if (jobs.Length > 1)
            Assert.Equal(rgba.Select(static pixel => pixel.Color), rgb);
    }

    [Fact]
    public void Gray_weights_and_channel_widths_are_kept()
    {
        RGB24[] colors = [new(255, 0, 0), new(0, 255, 0), new(0, 0, 255)];
        new GrayscaleRGB24Job(colors).Run(colors.Length);
        // These are 30, 59 and 11 percent of 255 with the fraction dropped.
        Assert.Equal([76, 150, 28], colors.Select(static pixel => (int)pixel.G));

        RGB565[] packed = [new(0xFFFF), new(r: 1, g: 2, b: 3)];
        new InvertRGB565Job(packed).Run(packed.Length);
        // Red and blue have 5 bits and green has 6, so 1, 2, 3 becomes 31 - 1, 63 - 2 and 31 - 3.
        Assert.Equal([new(0), new((30 << 11) | (61 << 5) | 28)], packed);

        ushort[] deep = [256];
        new InvertR16Job(deep).Run(deep.Length);
        // All 16 bits are inverted: 65535 - 256.
        Assert.Equal(65279, deep[0]);
        // Sums and differences wrap around at 256 and don't stop at the limits: 300 becomes 44, -1
        // becomes 255 and 256 becomes 0.
        Assert.Equal(new RGBA32(44, 2, 255, 0), new RGBA32(200, 1, 0, 255) + new RGBA32(100, 1, 0, 1) - new RGBA32(0, 0, 1, 0));
    }

    [Fact]
    public void A_blurred_photo_has_32_by_32_pixels_and_is_drawn_smoothly_where_the_photo_lies()
    {
        // Twice as high as wide, with a red top quarter. Covering a square from the top, half of what is seen is red.
        using var photo = SKSurface.Create(new SKImageInfo(200, 400));
        photo.Canvas.Clear(SKColors.Blue);
        photo.Canvas.ClipRect(new(0, 0, 200, 100));
        photo.Canvas.Clear(SKColors.Red);

        // The result is square but must be drawn in the photo's own proportions. Stretched as a
        // square, its red would end at a quarter of the screen and not at half.
        var blurred = ResourcesManager.GaussianBlur(new(photo.Snapshot()));
        using var screen = new SKBitmap(600, 600);
        using var canvas = new SKCanvas(screen);
        blurred.DrawCovering(canvas, SKRect.Create(600, 600), focus: new(0.5f, 0));

        var reds = Enumerable.Range(0, 600).Select(y => (int)screen.GetPixel(300, y).Red).ToArray();
        Assert.Equal(new(32, 32), blurred.Size);
        Assert.InRange(reds[0], 250, 255);
        Assert.InRange(reds[300], 118, 138);
        // Going down, red never increases and drops by at most 3 per pixel. Visible blocks from
        // the 32 rows would make larger jumps.
        Assert.All(reds.Zip(reds.Skip(1)), static pair => Assert.InRange(pair.First - pair.Second, 0, 3));
    }
}
