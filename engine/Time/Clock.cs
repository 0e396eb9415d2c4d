namespace Kestrune.Engine;

/// <summary>The game's clock. The frame loop advances it; the wall clock is injected.</summary>
public sealed class Clock(TimeProvider wallClock) : IClock
{
    public TimeSpan GameTime { get; private set; }

    public TimeSpan RealTime { get; private set; }

    /// <summary>Real time without the excess of slow frames, during which the screen has not changed.</summary>
    internal TimeSpan SeenTime { get; private set; }

    public DateTimeOffset Now => wallClock.GetLocalNow();

    public TimeZoneInfo Zone => wallClock.LocalTimeZone;

    public float TimeScale { get; set; } = 1;

    public bool Suspended { get; set; }

    /// <summary>Game seconds per real second.</summary>
    public float Speed => Suspended ? 0 : TimeScale;

    /// <summary>The scaled duration of the current frame.</summary>
    public float FrameSeconds { get; private set; }

    /// <param name="real">The real time since the last frame.</param>
    /// <param name="longest">Caps the game time step, so that animations do not jump after a slow frame.</param>
    public void Advance(TimeSpan real, TimeSpan? longest = null)
    {
        var seen = longest < real ? longest.Value : real;
        var scaled = seen * Speed;
        RealTime += real;
        SeenTime += seen;
        GameTime += scaled;
        FrameSeconds = (float)scaled.TotalSeconds;
    }
}
