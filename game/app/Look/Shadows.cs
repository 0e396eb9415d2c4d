namespace Kestrune;

/// <summary>The standard shadows, tinted plum rather than black.</summary>
public static class Shadows
{
    public static readonly Shadow Card = new(new(0x5A, 0x14, 0x3C, 0x1A), 8, 2);
    public static readonly Shadow Floating = new(new(0x5A, 0x14, 0x3C, 0x29), 20, 6);
    public static readonly Shadow Popup = new(new(0x2A, 0x0E, 0x2C, 0x5C), 48, 18);

    /// <summary>The knob of a switch, a small chip on a picture.</summary>
    public static readonly Shadow Small = new(new(0x5A, 0x14, 0x3C, 0x33), 6, 2);
}
