/*
 * Inverts buffers in place, one element a step, by flipping bits, which turns a channel into its
 * maximum minus its value; a second run restores the data.
 */
namespace Kestrune.Pixels;

public readonly struct InvertByteJob(byte[] data) : IPixelJob
{
    /// <summary>
    /// The complement is an int, so the cast cuts it back to 8 bits: 200 gives -201, stored as 55.
    /// </summary>
    public void Execute(int index) => data[index] = (byte)~data[index];
}

public readonly struct InvertR16Job(ushort[] data) : IPixelJob
{
    public void Execute(int index) => data[index] = (ushort)~data[index];
}

public readonly struct InvertRGB24Job(RGB24[] data) : IPixelJob
{
    public static byte Invert(byte value) => (byte)~value;

    public void Execute(int index) => data[index] = new(Invert(data[index].R), Invert(data[index].G), Invert(data[index].B));
}

/// <summary>Alpha stays as it is.</summary>
public readonly struct InvertRGBA32Job(RGBA32[] data) : IPixelJob
{
    public static byte Invert(byte value) => (byte)~value;

    public void Execute(int index) => data[index] = new(Invert(data[index].R), Invert(data[index].G), Invert(data[index].B), data[index].A);
}

/// <summary>Each channel is inverted within its own width.</summary>
public readonly struct InvertRGB565Job(RGB565[] data) : IPixelJob
{
    public static byte Invert(byte value) => (byte)~value;

    /// <summary>
    /// Invert flips 8 bits, and the constructor keeps the low 5 or 6. Red 10 becomes 245, whose low
    /// 5 bits are 21, that is 31 - 10.
    /// </summary>
    public void Execute(int index) => data[index] = new(Invert(data[index].R), Invert(data[index].G), Invert(data[index].B));
}
