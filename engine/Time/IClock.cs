namespace Kestrune.Engine;

/// <summary>The three times of the game. Tests put a clock here that they move themselves.</summary>
public interface IClock
{
    /// <summary>Scaled, and still while the game is suspended: delays and tweens follow it.</summary>
    TimeSpan GameTime { get; }

    /// <summary>Since the start of the program; no scale, no pause.</summary>
    TimeSpan RealTime { get; }

    /// <summary>The wall clock with the player's time zone.</summary>
    DateTimeOffset Now { get; }

    TimeZoneInfo Zone { get; }

    float TimeScale { get; set; }
}

public static class ClockExtensions
{
    /// <summary>The player's local wall clock, as saved in fields that are compared with local time.</summary>
    public static DateTime Local(this IClock clock) => DateTime.SpecifyKind(clock.Now.DateTime, DateTimeKind.Local);

    public static DateTime Utc(this IClock clock) => clock.Now.UtcDateTime;
}
