/*
 * Represents a wait as a task that ends with true once its frame, due time or condition arrives,
 * and with false if the condition throws. Test checks it against the clock and settles it through
 * Finish, while SecondsLeft gives the time until it falls due.
 */
namespace Kestrune.Engine;

internal enum WaitKind
{
    Frame,
    GameTime,
    RealTime,
    Condition,
}

/// <summary>One pending wait of the frame loop.</summary>
internal sealed class Wait(WaitKind kind, Func<bool>? condition = null, TimeSpan due = default)
{
    // Continuations run inline, before the next wait is tested.
    private readonly TaskCompletionSource<bool> _source = new();

    public CancellationTokenRegistration Stop { get; set; }

    public Task<bool> Task => _source.Task;

    public bool Ended => _source.Task.IsCompleted;

    /// <summary>
    /// Game time is divided by the clock's speed: 3 game seconds at speed 2 are 1.5 seconds.
    /// Conditions, and game time at speed 0, have no known end and give infinity.
    /// </summary>
    public double SecondsLeft(Clock clock) => kind switch
    {
        _ when Ended => double.PositiveInfinity,
        WaitKind.Frame => 0,
        WaitKind.GameTime when clock.Speed > 0 => (due - clock.GameTime).TotalSeconds / clock.Speed,
        WaitKind.RealTime => (due - clock.RealTime).TotalSeconds,
        _ => double.PositiveInfinity,
    };

    public void Test(Clock clock)
    {
        if (Ended)
            return;

        try
        {
            if (IsReached(clock))
                Finish(true);
        }
        catch (Exception error)
        {
            Log.Error("A wait condition failed", error);
            Finish(false);
        }
    }

    public void Finish(bool reached)
    {
        // The first result wins; a later call changes nothing.
        if (_source.TrySetResult(reached))
            Stop.Unregister();
    }

    private bool IsReached(Clock clock) => kind switch
    {
        WaitKind.GameTime => clock.GameTime >= due,
        WaitKind.RealTime => clock.RealTime >= due,
        WaitKind.Condition => condition!(),
        _ => true,
    };
}
