namespace Kestrune.Pixels;

/// <summary>Four channels as integers, for sums that do not fit into a byte.</summary>
public readonly record struct Int4(int X, int Y, int Z, int W);
