namespace Kestrune.Pixels;

/// <summary>A pixel of 16 bits: from the top, 5 of red, 6 of green and 5 of blue.</summary>
public readonly record struct RGB565(ushort Value)
{
    /// <summary>Keeps the low 5, 6 and 5 bits of the channels; it does not scale them.</summary>
    public RGB565(byte r, byte g, byte b)
        : this((ushort)(((r & 0x1F) << 11) | ((g & 0x3F) << 5) | (b & 0x1F)))
    {
    }

    public byte R => (byte)(Value >> 11);

    public byte G => (byte)((Value >> 5) & 0x3F);

    public byte B => (byte)(Value & 0x1F);

    /// <summary>2 to the power of the index if that bit is set, else 0.</summary>
    public static int BIT(int index, byte b) => b & (1 << index);

    /// <inheritdoc cref="BIT(int, byte)"/>
    public int BIT(int index) => Value & (1 << index);
}
