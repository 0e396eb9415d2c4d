namespace Kestrune.Data;

/// <summary>Keeps waits from standing still after the computer's clock was far ahead and has been corrected.</summary>
public static class Waits
{
    /// <summary>
    /// When a wait is over. An end that is much further away than the wait is long was set while the clock was ahead: the wait then lasts its full
    /// length from now. The stored end counts again once it is near enough, so setting the clock back and forward again ends no wait early.
    /// </summary>
    /// <param name="corrected">Saved with the wait: the ticks of the corrected end, by those of the stored one.</param>
    /// <param name="end">As it was stored when the wait began.</param>
    /// <param name="length">The longest time that such a wait takes.</param>
    /// <param name="now">In the time zone of <paramref name="end"/>.</param>
    public static DateTime EndOf(this Dictionary<long, long> corrected, DateTime end, TimeSpan length, DateTime now)
    {
        var left = end - now;
        if (left <= length)
            return end;

        var latest = now + length;
        if (corrected.TryGetValue(end.Ticks, out var ticks) && ticks <= latest.Ticks)
            return new(ticks, end.Kind);

        // The clock was ahead by less than the wait's own length. A player can do the same by setting it back, and must not gain by that.
        if (left <= 2 * length)
            return end;

        foreach (var past in corrected.Keys.Where(stored => stored < now.Ticks).ToArray())
            corrected.Remove(past);
        corrected[end.Ticks] = latest.Ticks;
        return latest;
    }
}
