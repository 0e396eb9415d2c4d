namespace Kestrune.Data;

/// <summary>
/// Local times as 64-bit numbers: the ticks of the moment in UTC, marked as local. As <see cref="DateTime.ToBinary"/>,
/// but in the zone of the game's clock. 0 is the unset time.
/// </summary>
public static class BinaryTimes
{
    private const long TicksMask = 0x3FFF_FFFF_FFFF_FFFF;
    private const long UtcMark = 0x4000_0000_0000_0000;
    private const long LocalMark = long.MinValue;

    public static long Write(DateTime local, TimeZoneInfo zone)
    {
        if (local == DateTime.MinValue)
            return 0;

        // Subtracting the offset also works for the hour that daylight saving time skips.
        return (local.Ticks - zone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified)).Ticks) | LocalMark;
    }

    public static DateTime Read(long binary, TimeZoneInfo zone)
    {
        var ticks = binary & TicksMask;
        if (ticks == 0 || ticks > DateTime.MaxValue.Ticks)
            return DateTime.MinValue;

        if ((binary & (LocalMark | UtcMark)) == 0)
            return new DateTime(ticks);

        return new DateTime(ticks, DateTimeKind.Utc).ToLocal(zone);
    }
}
