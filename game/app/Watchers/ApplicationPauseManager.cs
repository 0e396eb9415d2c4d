namespace Kestrune.Manager;

/// <summary>Raises the application's pause, resume and quit events.</summary>
public sealed class ApplicationPauseManager
{
    private bool _paused;
    private bool _quitting;

    /// <summary>True when the game goes to the background, false when it is back.</summary>
    public event Action<bool>? ApplicationPauseEvent;

    public event Action? ApplicationQuit;

    /// <summary>Raised after all handlers of a pause or quit, so that their changes are saved too. No further frame may run.</summary>
    public event Action? SaveEvent;

    public void Pause()
    {
        if (_paused || _quitting)
            return;

        _paused = true;
        OnApplicationPauseEvent(true);
        SaveEvent.InvokeEach();
    }

    /// <summary>Ignored unless the game is paused.</summary>
    public void Resume()
    {
        if (!_paused || _quitting)
            return;

        _paused = false;
        OnApplicationPauseEvent(false);
    }

    /// <summary>Raises pause first, then quit.</summary>
    public void Quit()
    {
        if (_quitting)
            return;

        _quitting = true;
        OnApplicationPauseEvent(true);
        ApplicationQuit.InvokeEach();
        SaveEvent.InvokeEach();
    }

    // An exception in one subscriber must not keep the others from saving.
    private void OnApplicationPauseEvent(bool paused) => ApplicationPauseEvent.InvokeEach(paused);
}
