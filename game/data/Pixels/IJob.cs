namespace Kestrune.Pixels;

/// <summary>A filter that handles a whole pixel buffer in one step. Build it, run it once and drop it.</summary>
public interface IJob
{
    void Execute();
}
