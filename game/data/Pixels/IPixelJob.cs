namespace Kestrune.Pixels;

/// <summary>A filter with one step for each pixel. A step writes only its own pixel, so steps may run in any order or in parallel.</summary>
public interface IPixelJob
{
    void Execute(int index);
}
