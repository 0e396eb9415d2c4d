namespace Kestrune.Engine;

/// <summary>Runs all frame-based waits. The stage calls its steps in order: posted work, waits, (tweens and layout), end-of-frame waits.</summary>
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

    /// <summary>Raised in every frame, after the waits for its end. Unlike those, it does not keep an idle game awake.</summary>
    public event Action? FrameEndedEvent;

    public MainThread Thread => _mainThread;

    /// <summary>The synchronisation context that brings continuations back to the game thread.</summary>
    public SynchronizationContext Context => _mainThread;

    public bool HasPostedWork => _mainThread.HasWork;

    /// <summary>Real seconds until the next timed wait is due. Conditions are not counted: they are polled in frames that run anyway.</summary>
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
            // Cancellation is not an error.
        }
        catch (Exception error)
        {
            Log.Error("A background task failed", error);
        }
    }

    public void Post(Action work) => _mainThread.Post(static state => ((Action)state!)(), work);

    public void RunPostedWork() => _mainThread.RunPosted();

    public void RunWaits() => Test(_waits);

    public void RunFrameEnds()
    {
        Test(_frameEnds);
        FrameEndedEvent?.Invoke();
    }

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
        // Waits added during this loop are first tested in the next frame.
        var count = waits.Count;
        if (count == 0)
            return;

        for (var i = 0; i < count; i++)
            waits[i].Test(_clock);
        waits.RemoveAll(static wait => wait.Ended);
    }
}
