using System.Diagnostics;

namespace Kestrune.Engine;

/// <summary>
/// Returns the memory of pictures that are no longer used to the system. Pixels live in native memory, which the garbage collector does not count,
/// so it would leave hundreds of megabytes of them uncollected. All work is done off the game thread, and none while the window shows nothing new.
/// </summary>
internal sealed class MemoryTrimmer
{
    private const long GrowthBytes = 8_000_000;

    /// <summary>For mipmaps and lazily decoded pictures. It must hold those of one screen, or they are made again in every frame.</summary>
    private const long SkiaCacheBytes = 9_000_000;

    private static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(0.25);

    /// <summary>Leaving a screen frees pictures without any growth, so a collection also runs this often.</summary>
    private static readonly TimeSpan LongestInterval = TimeSpan.FromSeconds(10);

    private long _checkedAt = Stopwatch.GetTimestamp();
    private long _trimmedAt = Stopwatch.GetTimestamp();
    private long _trimmedBytes = long.MaxValue;
    private Task _check = Task.CompletedTask;

    public MemoryTrimmer()
    {
        SKGraphics.SetResourceCacheTotalByteLimit(SkiaCacheBytes);
        NativeHeap.KeepOnlySmallBlocks();
    }

    /// <summary>Call after each presented frame.</summary>
    public void Update()
    {
        if (!_check.IsCompleted || Stopwatch.GetElapsedTime(_checkedAt) < CheckInterval)
            return;

        _checkedAt = Stopwatch.GetTimestamp();
        _check = Task.Run(Check);
    }

    private void Check()
    {
        var bytes = Environment.WorkingSet;
        _trimmedBytes = Math.Min(_trimmedBytes, bytes);
        if (bytes - _trimmedBytes < GrowthBytes && Stopwatch.GetElapsedTime(_trimmedAt) < LongestInterval)
            return;

        CollectInBackground();
        GC.WaitForPendingFinalizers();
        NativeHeap.Trim();
        (_trimmedBytes, _trimmedAt) = (Environment.WorkingSet, Stopwatch.GetTimestamp());
    }

    /// <summary>A background collection stops the game for about a millisecond; a blocking one would drop frames.</summary>
    private static void CollectInBackground()
    {
        var before = GC.GetGCMemoryInfo(GCKind.Background).Index;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

        // There is no way to await it, and the runtime may have made it a blocking one.
        for (var polls = 0; polls < 50 && GC.GetGCMemoryInfo(GCKind.Background).Index == before; polls++)
            Thread.Sleep(10);
    }
}
