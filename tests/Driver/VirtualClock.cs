/*
 * Holds one moment that Advance shifts and GetUtcNow converts to UTC, with a local zone fixed at
 * the starting offset, so no daylight saving change ever occurs.
 */
namespace Kestrune.Testing;

/// <summary>A wall clock that only moves when a test says so.</summary>
internal sealed class VirtualClock : TimeProvider
{
    private DateTimeOffset _now;

    public VirtualClock(DateTimeOffset now)
    {
        _now = now;
        LocalTimeZone = now.Offset == TimeSpan.Zero
            ? TimeZoneInfo.Utc
            : TimeZoneInfo.CreateCustomTimeZone($"UTC{now:zzz}", now.Offset, null, null);
    }

    public override TimeZoneInfo LocalTimeZone { get; }

    public override DateTimeOffset GetUtcNow() => _now.ToUniversalTime();

    public void Advance(TimeSpan time) => _now += time;
}
