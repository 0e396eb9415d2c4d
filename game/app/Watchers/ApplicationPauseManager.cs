namespace Kestrune.Manager;

/// <summary>Tells the game that it goes to the background, comes back or ends. Saving hangs on it.</summary>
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

    /// <summary>Never reported without a pause before it.</summary>
    public void Resume()
    {
        if (!_paused || _quitting)
            return;

        _paused = false;
        OnApplicationPauseEvent(false);
    }

    /// <summary>Everybody first does what a pause asks for.</summary>
    public void Quit()
    {
        if (_quitting)
            return;

        _quitting = true;
        OnApplicationPauseEvent(true);
        ApplicationQuit.InvokeEach();
        SaveEvent.InvokeEach();
    }

    // One part that fails must not keep the others from saving.
    private void OnApplicationPauseEvent(bool paused) => ApplicationPauseEvent.InvokeEach(paused);
}
