namespace Kestrune.Engine;

/// <summary>Waits tied to the frame loop. They return true, or false when cancelled; cancellation never throws.</summary>
public interface IFrames
{
    Task<bool> Delay(double seconds, CancellationToken stop = default);

    /// <summary>A delay in real time, which also ends while game time is paused.</summary>
    Task<bool> RealDelay(double seconds, CancellationToken stop = default);

    /// <summary>
    /// Polls the condition once per frame, starting next frame, in call order. Each waiter resumes before the next condition is tested, so of two
    /// that wait for "no popup is open" only the first opens its popup.
    /// </summary>
    Task<bool> Until(Func<bool> condition, CancellationToken stop = default);

    /// <summary>The next frame's update.</summary>
    Task<bool> Next(CancellationToken stop = default);

    /// <summary>The end of this frame: layout is done, sizes are valid.</summary>
    Task<bool> End(CancellationToken stop = default);

    /// <summary>Fire and forget: starts the work and logs any exception.</summary>
    void Run(Func<Task> work);

    /// <summary>Thread-safe: queues work for the game thread's next frame.</summary>
    void Post(Action work);
}
