namespace Kestrune.Engine;

/// <summary>Game time, real time and the wall clock. Tests substitute a virtual clock.</summary>
public interface IClock
{
    /// <summary>Scaled time that stops while the game is suspended. Delays and tweens use it.</summary>
    TimeSpan GameTime { get; }

    /// <summary>Time since start-up, unscaled and never paused.</summary>
    TimeSpan RealTime { get; }

    /// <summary>The wall clock with the player's time zone.</summary>
    DateTimeOffset Now { get; }

    TimeZoneInfo Zone { get; }

    float TimeScale { get; set; }
}

public static class ClockExtensions
{
    /// <summary>The local wall-clock time, for saved fields that use local time.</summary>
    public static DateTime Local(this IClock clock) => DateTime.SpecifyKind(clock.Now.DateTime, DateTimeKind.Local);

    public static DateTime Utc(this IClock clock) => clock.Now.UtcDateTime;
}
