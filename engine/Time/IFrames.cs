namespace Kestrune.Engine;

/// <summary>
/// Waits tied to the frame loop. They end with true, or with false when stopped on the way:
/// no exception reaches anybody because a screen has closed.
/// </summary>
public interface IFrames
{
    Task<bool> Delay(double seconds, CancellationToken stop = default);

    /// <summary>The same in real time: it also ends while the game's time stands still.</summary>
    Task<bool> RealDelay(double seconds, CancellationToken stop = default);

    /// <summary>
    /// Tested once a frame from the next frame on, in the order of asking. Whoever waited goes on before
    /// the next condition is tested, so of two that wait for "no popup is open" only one opens its popup.
    /// </summary>
    Task<bool> Until(Func<bool> condition, CancellationToken stop = default);

    /// <summary>The next frame's update.</summary>
    Task<bool> Next(CancellationToken stop = default);

    /// <summary>The end of this frame: layout is done, sizes are valid.</summary>
    Task<bool> End(CancellationToken stop = default);

    /// <summary>Starts work that nobody awaits: its error is logged and the game goes on.</summary>
    void Run(Func<Task> work);

    /// <summary>The one door for other threads: runs in the next frame, in order.</summary>
    void Post(Action work);
}
