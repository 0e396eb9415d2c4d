namespace Kestrune.Pixels;

/// <summary>A pixel of three bytes. Conversions and arithmetic keep the low 8 bits of each channel.</summary>
public readonly record struct RGB24(byte R, byte G, byte B) : IPixel<RGB24>
{
    public Vector4 Channels => new(R, G, B, 0);

    public static explicit operator Int3(RGB24 pixel) => new(pixel.R, pixel.G, pixel.B);

    public static explicit operator RGB24(Int3 channels) => new((byte)channels.X, (byte)channels.Y, (byte)channels.Z);

    public static RGB24 operator +(RGB24 a, RGB24 b) => (RGB24)new Int3(a.R + b.R, a.G + b.G, a.B + b.B);

    public static RGB24 operator -(RGB24 a, RGB24 b) => (RGB24)new Int3(a.R - b.R, a.G - b.G, a.B - b.B);

    public static RGB24 Round(Vector4 channels) => RGBA32.Round(channels).Color;
}
