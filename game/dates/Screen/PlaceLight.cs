using System.Runtime.InteropServices;

namespace Kestrune.Views;

/// <summary>How a place lights the people in front of it: a dark one dims them and lends them some of its colour.</summary>
internal static class PlaceLight
{
    /// <summary>Of brightness, from 0 to 1: above the first, people keep their colours; below the second, they are at their dimmest.</summary>
    private const float Bright = 0.5f;
    private const float Dark = 0.25f;

    private const float Dimming = 0.08f;
    private const float Colouring = 0.22f;

    /// <summary>Enough pixels for an average: every twentieth in both directions.</summary>
    private const int Step = 20;

    /// <returns>A tint for the people; white without a picture, or if it is not decoded.</returns>
    public static SKColor On(Sprite? place)
    {
        using var pixmap = place?.Picture.PeekPixels();
        if (place is null || pixmap is not { ColorType: SKColorType.Rgba8888 or SKColorType.Bgra8888 })
            return SKColors.White;

        var sum = Vector3.Zero;
        var count = 0;
        for (var y = place.Area.Top; y < place.Area.Bottom; y += Step)
        {
            var row = MemoryMarshal.Cast<byte, uint>(pixmap.GetPixelSpan()[(y * pixmap.RowBytes)..])[..pixmap.Width];
            for (var x = place.Area.Left; x < place.Area.Right; x += Step, count++)
                sum += new Vector3(row[x] & 0xFF, (row[x] >> 8) & 0xFF, (row[x] >> 16) & 0xFF);
        }

        var colour = sum / (count * 255f);
        if (pixmap.ColorType == SKColorType.Bgra8888)
            colour = new(colour.Z, colour.Y, colour.X);

        var brightness = Vector3.Dot(colour, new(0.3f, 0.59f, 0.11f));
        var darkness = Math.Clamp((Bright - brightness) / (Bright - Dark), 0, 1);
        var strongest = Math.Max(Math.Max(colour.X, colour.Y), Math.Max(colour.Z, 1 / 255f));
        var tint = (Vector3.One - ((Vector3.One - (colour / strongest)) * Colouring * darkness)) * (1 - (Dimming * darkness)) * 255;
        return new((byte)tint.X, (byte)tint.Y, (byte)tint.Z);
    }
}
