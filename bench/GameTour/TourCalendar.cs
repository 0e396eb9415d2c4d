using System.Diagnostics;

namespace Kestrune.Bench;

/// <summary>A wall clock that starts on the same ordinary day in every run, runs in real time, and can be put forward.</summary>
internal sealed class TourCalendar : TimeProvider
{
    private readonly long _started = Stopwatch.GetTimestamp();
    private DateTimeOffset _start = new(2026, 5, 12, 9, 0, 0, TimeSpan.Zero);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => _start + Stopwatch.GetElapsedTime(_started);

    public void Skip(TimeSpan time) => _start += time;
}
