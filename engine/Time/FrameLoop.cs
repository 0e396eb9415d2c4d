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

    public bool HasPostedWork => _mainThread.HasWork;

    /// <summary>
    /// Until the next wait can end, in real seconds. Conditions do not count: they are tested when something
    /// has happened, and with the few frames that run in any case.
    /// </summary>
    public double SecondsToWork
    {
        get
        {
            if (HasPostedWork || _frameEnds.Count > 0)
                return 0;

            var soonest = double.PositiveInfinity;
            foreach (var wait in _waits)
                soonest = Math.Min(soonest, wait.SecondsLeft(_clock));
            return Math.Max(0, soonest);
        }
    }

    public Task<bool> Delay(double seconds, CancellationToken stop = default) =>
        Add(_waits, new(WaitKind.GameTime, due: _clock.GameTime + ToTime(seconds)), stop);

    public Task<bool> RealDelay(double seconds, CancellationToken stop = default) =>
        Add(_waits, new(WaitKind.RealTime, due: _clock.RealTime + ToTime(seconds)), stop);

    public Task<bool> Until(Func<bool> condition, CancellationToken stop = default) =>
        Add(_waits, new(WaitKind.Condition, condition), stop);

    public Task<bool> Next(CancellationToken stop = default) => Add(_waits, new(WaitKind.Frame), stop);

    public Task<bool> End(CancellationToken stop = default) => Add(_frameEnds, new(WaitKind.Frame), stop);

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

    private static TimeSpan ToTime(double seconds) => TimeSpan.FromSeconds(Math.Max(0, seconds));

    private static Task<bool> Add(List<Wait> waits, Wait wait, CancellationToken stop)
    {
        if (stop.IsCancellationRequested)
            return Task.FromResult(false);

        if (stop.CanBeCanceled)
            wait.Stop = stop.UnsafeRegister(static state => ((Wait)state!).Finish(false), wait);
        waits.Add(wait);
        return wait.Task;
    }

    private void Test(List<Wait> waits)
    {
        // What is asked for while this runs is tested from the next frame on.
        var count = waits.Count;
        if (count == 0)
            return;

        for (var i = 0; i < count; i++)
            waits[i].Test(_clock);
        waits.RemoveAll(static wait => wait.Ended);
    }
}
