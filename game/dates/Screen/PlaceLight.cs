namespace Kestrune.Views;

/// <summary>How a place lights the people in front of it: a dark one dims them and lends them some of its colour.</summary>
internal static class PlaceLight
{
    /// <summary>Of brightness, from 0 to 1: above the first, people keep their colours; below the second, they are at their dimmest.</summary>
    private const float Bright = 0.5f;
    private const float Dark = 0.25f;

    private const float Dimming = 0.08f;
    private const float Colouring = 0.22f;

    /// <summary>Enough pixels for an average.</summary>
    private static readonly SKSizeI Sample = new(30, 45);

    /// <returns>A tint for the people; white without a picture.</returns>
    public static SKColor On(Sprite? place)
    {
        using var sample = new SKBitmap(Sample.Width, Sample.Height);
        using var pixels = sample.PeekPixels();
        if (place?.Picture.ScalePixels(pixels, new SKSamplingOptions(SKFilterMode.Nearest)) != true)
            return SKColors.White;

        var colour = sample.Pixels.Aggregate(Vector3.Zero, static (sum, pixel) => sum + new Vector3(pixel.Red, pixel.Green, pixel.Blue)) / (Sample.Width * Sample.Height * 255);
        var brightness = Vector3.Dot(colour, new(0.3f, 0.59f, 0.11f));
        var darkness = Math.Clamp((Bright - brightness) / (Bright - Dark), 0, 1);
        var hue = colour / Math.Max(Math.Max(colour.X, colour.Y), Math.Max(colour.Z, 0.01f));
        var tint = Vector3.Lerp(Vector3.One, hue, Colouring * darkness) * (1 - (Dimming * darkness)) * 255;
        return new((byte)tint.X, (byte)tint.Y, (byte)tint.Z);
    }
}
