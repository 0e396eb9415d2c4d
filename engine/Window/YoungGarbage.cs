namespace Kestrune.Engine;

/// <summary>Collects young garbage while nothing moves. A collection takes some milliseconds, which would be seen in an animation.</summary>
internal sealed class YoungGarbage
{
    private const long WorthwhileBytes = 1_000_000;

    private long _collectedUpTo;

    public void Collect()
    {
        if (GC.GetTotalAllocatedBytes() - _collectedUpTo < WorthwhileBytes)
            return;

        GC.Collect(0);
        _collectedUpTo = GC.GetTotalAllocatedBytes();
    }
}
