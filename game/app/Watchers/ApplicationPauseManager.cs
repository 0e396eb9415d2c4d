namespace Kestrune.Manager;

/// <summary>Raises the application's pause, resume and quit events.</summary>
public sealed class ApplicationPauseManager(IClock clock) : ITickable
{
    /// <summary>Between two frames. Even an idle game runs several a second, so after a longer time the computer has been asleep.</summary>
    private static readonly TimeSpan LongestRest = TimeSpan.FromMinutes(1);

    private DateTimeOffset _lastFrame = clock.Now;
    private bool _quitting;

    /// <summary>True when the game goes to the background, false when it is back.</summary>
    public event Action<bool>? ApplicationPauseEvent;

    /// <summary>True when the player turns to the game's window, false when to another one. The game goes on meanwhile.</summary>
    public event Action<bool>? ApplicationFocusEvent;

    public event Action? ApplicationQuit;

    /// <summary>Raised after all handlers of a pause or quit, so that their changes are saved too. No further frame may run.</summary>
    public event Action? SaveEvent;

    /// <summary>The window is minimised. A computer that was asleep only reports its pause afterwards, when this is false.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>When the current pause began, or the last one.</summary>
    public DateTimeOffset PauseTime { get; private set; }

    public void Pause()
    {
        if (IsPaused || _quitting)
            return;

        IsPaused = true;
        PauseTime = clock.Now;
        OnApplicationPauseEvent(true);
        SaveEvent.InvokeEach();
    }

    /// <summary>Ignored unless the game is paused.</summary>
    public void Resume()
    {
        if (!IsPaused || _quitting)
            return;

        IsPaused = false;
        _lastFrame = clock.Now;
        OnApplicationPauseEvent(false);
    }

    public void ChangeFocus(bool hasFocus)
    {
        if (!_quitting)
            ApplicationFocusEvent.InvokeEach(hasFocus);
    }

    /// <summary>Raises pause first, then quit.</summary>
    public void Quit()
    {
        if (_quitting)
            return;

        _quitting = true;
        if (!IsPaused)
            PauseTime = clock.Now;
        OnApplicationPauseEvent(true);
        ApplicationQuit.InvokeEach();
        SaveEvent.InvokeEach();
    }

    /// <summary>A computer that falls asleep with the window open reports no pause. The jump of the clock tells of it afterwards.</summary>
    public void Tick()
    {
        var (last, now) = (_lastFrame, clock.Now);
        _lastFrame = now;
        if (IsPaused || _quitting || (now - last).Duration() <= LongestRest)
            return;

        // A clock that was set back is no absence, but timers have to be adjusted all the same.
        PauseTime = now > last ? last : now;
        OnApplicationPauseEvent(true);
        OnApplicationPauseEvent(false);
    }

    // An exception in one subscriber must not keep the others from saving.
    private void OnApplicationPauseEvent(bool paused) => ApplicationPauseEvent.InvokeEach(paused);
}
