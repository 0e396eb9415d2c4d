namespace Kestrune.Pixels;

/// <summary>A pixel of four bytes, in this order in memory. Conversions and arithmetic keep the low 8 bits of each channel.</summary>
public readonly record struct RGBA32(byte R, byte G, byte B, byte A) : IPixel<RGBA32>
{
    public Vector4 Channels => new(R, G, B, A);

    /// <summary>The pixel without its alpha.</summary>
    public RGB24 Color => new(R, G, B);

    public static explicit operator Int4(RGBA32 pixel) => new(pixel.R, pixel.G, pixel.B, pixel.A);

    public static explicit operator RGBA32(Int4 channels) => new((byte)channels.X, (byte)channels.Y, (byte)channels.Z, (byte)channels.W);

    public static RGBA32 operator +(RGBA32 a, RGBA32 b) => (RGBA32)new Int4(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);

    public static RGBA32 operator -(RGBA32 a, RGBA32 b) => (RGBA32)new Int4(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);

    public static RGBA32 Round(Vector4 channels)
    {
        var rounded = Vector4.Round(channels, MidpointRounding.ToEven);
        return (RGBA32)new Int4((int)rounded.X, (int)rounded.Y, (int)rounded.Z, (int)rounded.W);
    }

    /// <summary>This pixel's alpha with another colour.</summary>
    public RGBA32 WithColor(RGB24 color) => new(color.R, color.G, color.B, A);
}
