namespace Kestrune.Manager;

/// <summary>Tells whether the player is at this computer. Somebody who leaves the game open may go on playing at another one.</summary>
public sealed class PlayerPresence(Input input, ApplicationPauseManager pauses, IClock clock) : IInitializable, ILateDisposable
{
    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan Absence = TimeSpan.FromMinutes(1);

    private bool _isMinimised;
    private TimeSpan _turnedToGame = clock.RealTime;
    private TimeSpan _wokenUp;

    /// <summary>When the player last touched the game or turned to its window, in real time.</summary>
    public TimeSpan LastSign => Latest(input.LastInput, _turnedToGame);

    /// <summary>Somebody has just touched the game, turned to it or opened the computer. From then until <see cref="IsAway"/> they may be reading.</summary>
    public bool IsHere => !_isMinimised && Rest < Glance;

    public bool IsAway => _isMinimised || Rest >= Absence;

    /// <summary>Whoever opens a laptop gives no other sign. But a computer can also wake up by itself, so this is no <see cref="LastSign"/>.</summary>
    private TimeSpan Rest => clock.RealTime - Latest(LastSign, _wokenUp);

    public void Initialize()
    {
        pauses.ApplicationPauseEvent += ApplicationPauseEvent;
        pauses.ApplicationFocusEvent += ApplicationFocusEvent;
    }

    public void LateDispose()
    {
        pauses.ApplicationPauseEvent -= ApplicationPauseEvent;
        pauses.ApplicationFocusEvent -= ApplicationFocusEvent;
    }

    private static TimeSpan Latest(TimeSpan one, TimeSpan other) => one > other ? one : other;

    private void ApplicationPauseEvent(bool isPause)
    {
        if (isPause)
        {
            _isMinimised = pauses.IsPaused;
        }
        else if (_isMinimised)
        {
            _isMinimised = false;
            _turnedToGame = clock.RealTime;
        }
        else if (pauses.PauseTime < clock.Now)
        {
            // Otherwise only the clock was set back.
            _wokenUp = clock.RealTime;
        }
    }

    private void ApplicationFocusEvent(bool hasFocus)
    {
        if (hasFocus)
            _turnedToGame = clock.RealTime;
    }
}
