namespace Kestrune.Engine;

/// <summary>The clock of a running game: the frame loop moves it, the wall clock comes from outside.</summary>
public sealed class Clock(TimeProvider wallClock) : IClock
{
    public TimeSpan GameTime { get; private set; }

    public TimeSpan RealTime { get; private set; }

    public DateTimeOffset Now => wallClock.GetLocalNow();

    public TimeZoneInfo Zone => wallClock.LocalTimeZone;

    public float TimeScale { get; set; } = 1;

    public bool Suspended { get; set; }

    /// <summary>How many seconds the game sees in a real one.</summary>
    public float Speed => Suspended ? 0 : TimeScale;

    /// <summary>The scaled seconds of the frame that runs now.</summary>
    public float FrameSeconds { get; private set; }

    /// <param name="real">What has passed since the last frame.</param>
    /// <param name="longest">No motion jumps further than this when the frame came late.</param>
    public void Advance(TimeSpan real, TimeSpan? longest = null)
    {
        var scaled = (longest < real ? longest.Value : real) * Speed;
        RealTime += real;
        GameTime += scaled;
        FrameSeconds = (float)scaled.TotalSeconds;
    }
}
