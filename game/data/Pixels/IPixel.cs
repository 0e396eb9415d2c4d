namespace Kestrune.Pixels;

/// <summary>A pixel layout whose channels the blurs can add up.</summary>
public interface IPixel<TSelf> where TSelf : struct, IPixel<TSelf>
{
    /// <summary>R, G, B and A, from 0 to 255. A layout without alpha leaves the fourth at 0.</summary>
    Vector4 Channels { get; }

    /// <summary>Rounds each channel to the nearest integer, halves to the even neighbour.</summary>
    static abstract TSelf Round(Vector4 channels);
}
