namespace Kestrune.Engine;

/// <summary>
/// Runs everything that waits for frames. The host calls the steps of a frame in order:
/// posted work, waits, (tweens and layout), waits for the frame's end.
/// </summary>
public sealed class FrameLoop : IFrames
{
    private readonly Clock _clock;
    private readonly MainThread _mainThread = new();
    private readonly List<Wait> _waits = [];
    private readonly List<Wait> _frameEnds = [];

    public FrameLoop(Clock clock)
    {
        _clock = clock;
    }

    public MainThread Thread => _mainThread;

    /// <summary>Awaited work continues on the thread whose context this is.</summary>
    public SynchronizationContext Context => _mainThread;

    /// <summary>Conditions and delays that are still pending.</summary>
    public int WaitCount => _waits.Count;

    public bool HasPostedWork => _mainThread.HasWork;

    public Task<bool> Delay(double seconds, CancellationToken stop = default)
    {
        if (seconds <= 0)
            return Next(stop);

        var end = _clock.GameTime + TimeSpan.FromSeconds(seconds);
        return Add(_waits, () => _clock.GameTime >= end, stop);
    }

    public Task<bool> RealDelay(double seconds, CancellationToken stop = default)
    {
        var end = _clock.RealTime + TimeSpan.FromSeconds(seconds);
        return Add(_waits, () => _clock.RealTime >= end, stop);
    }

    public Task<bool> Until(Func<bool> condition, CancellationToken stop = default) => Add(_waits, condition, stop);

    public Task<bool> Next(CancellationToken stop = default) => Add(_waits, static () => true, stop);

    public Task<bool> End(CancellationToken stop = default) => Add(_frameEnds, static () => true, stop);

    public async void Run(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (OperationCanceledException)
        {
            // Stopped work is no error.
        }
        catch (Exception error)
        {
            Log.Error("Work that nobody awaits failed", error);
        }
    }

    public void Post(Action work) => _mainThread.Post(static state => ((Action)state!)(), work);

    public void RunPostedWork() => _mainThread.RunPosted();

    public void RunWaits() => Test(_waits);

    public void RunFrameEnds() => Test(_frameEnds);

    private static Task<bool> Add(List<Wait> waits, Func<bool> condition, CancellationToken stop)
    {
        if (stop.IsCancellationRequested)
            return Task.FromResult(false);

        var wait = new Wait(condition);
        if (stop.CanBeCanceled)
            wait.Stop = stop.Register(static state => ((Wait)state!).Finish(false), wait);
        waits.Add(wait);
        return wait.Task;
    }

    private static void Test(List<Wait> waits)
    {
        // What is asked for while this runs is tested from the next frame on.
        var count = waits.Count;
        for (var i = 0; i < count; i++)
            waits[i].Test();
        waits.RemoveAll(static wait => wait.Ended);
    }

    private sealed class Wait(Func<bool> condition)
    {
        // Continuations run inline, before the next condition is tested.
        private readonly TaskCompletionSource<bool> _source = new();

        public CancellationTokenRegistration Stop { get; set; }

        public Task<bool> Task => _source.Task;

        public bool Ended => _source.Task.IsCompleted;

        public void Test()
        {
            if (Ended)
                return;

            try
            {
                if (!condition())
                    return;
            }
            catch (Exception error)
            {
                Log.Error("A condition that somebody waits for failed", error);
                Finish(false);
                return;
            }

            Finish(true);
        }

        public void Finish(bool reached)
        {
            if (_source.TrySetResult(reached))
                Stop.Unregister();
        }
    }
}
