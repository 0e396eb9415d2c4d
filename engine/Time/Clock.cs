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

    /// <summary>The scaled seconds of the frame that runs now.</summary>
    public float FrameSeconds { get; private set; }

    public void Advance(TimeSpan real)
    {
        var scaled = Suspended ? TimeSpan.Zero : real * TimeScale;
        RealTime += real;
        GameTime += scaled;
        FrameSeconds = (float)scaled.TotalSeconds;
    }
}
