using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Kestrune.Engine;

/// <summary>Splits pixel work into horizontal bands and runs them on all cores.</summary>
/// <remarks>It has threads of its own: those of the thread pool spin between frames, and may be busy decoding.</remarks>
internal static class Bands
{
    /// <summary>Below this, waking a thread costs more than it saves.</summary>
    public const int LeastPixels = 30_000;

    /// <summary>Keeps a band's offscreen layers small enough for the allocator to reuse their memory.</summary>
    private const int MostPixels = 160_000;

    /// <summary>Bands differ in cost, so there are more of them than threads.</summary>
    private const int BandsPerThread = 2;

    private static readonly int Helpers = Math.Min(Environment.ProcessorCount - 1, 6);
    private static readonly ConcurrentQueue<Job> Jobs = new();

    // Not SemaphoreSlim: it spins, which loses the core on a busy machine.
    private static readonly Semaphore Waiting = new(0, int.MaxValue);

    static Bands()
    {
        for (var i = 0; i < Helpers; i++)
            new Thread(Help) { Name = "Band", IsBackground = true }.UnsafeStart();
    }

    /// <summary>Calls <paramref name="work"/> for bands that together make up the area, and returns when all are done.</summary>
    public static void Run(SKRectI area, Action<SKRectI> work)
    {
        var pixels = area.Width * area.Height;
        var count = Math.Min(area.Height, Math.Clamp((Helpers + 1) * BandsPerThread, pixels / MostPixels, pixels / LeastPixels));
        if (count < 2)
        {
            work(area);
            return;
        }

        var job = new Job(area, count, work);
        var helpers = Math.Min(Helpers, count - 1);
        for (var i = 0; i < helpers; i++)
            Jobs.Enqueue(job);
        if (helpers > 0)
            Waiting.Release(helpers);
        job.Work();
        job.Wait();
    }

    private static void Help()
    {
        while (true)
        {
            Waiting.WaitOne();
            if (Jobs.TryDequeue(out var job))
                job.Work();
        }
    }

    private sealed class Job(SKRectI area, int count, Action<SKRectI> work)
    {
        private readonly ManualResetEventSlim _done = new(false, spinCount: 0);
        private Action<SKRectI>? _work = work;
        private ExceptionDispatchInfo? _failure;
        private int _taken;
        private int _finished;

        public void Work()
        {
            for (int band; (band = Interlocked.Increment(ref _taken) - 1) < count;)
            {
                try
                {
                    _work!(new(area.Left, area.Top + (area.Height * band / count), area.Right, area.Top + (area.Height * (band + 1) / count)));
                }
                catch (Exception error)
                {
                    _failure = ExceptionDispatchInfo.Capture(error);
                }

                if (Interlocked.Increment(ref _finished) == count)
                    _done.Set();
            }
        }

        public void Wait()
        {
            _done.Wait();

            // A sleeping helper may still reference this job, which must not keep the caller's pictures alive.
            _work = null;
            _failure?.Throw();
        }
    }
}
