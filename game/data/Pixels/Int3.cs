namespace Kestrune.Pixels;

/// <summary>Three channels as integers, for sums that do not fit into a byte.</summary>
public readonly record struct Int3(int X, int Y, int Z);
