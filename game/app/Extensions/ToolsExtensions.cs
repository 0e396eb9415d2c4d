using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Kestrune.Extensions;

/// <summary>Steps through enumerations, asks the calendar, and a few other small tools.</summary>
public static class ToolsExtensions
{
    /// <summary>The next higher member; the highest stays where it is.</summary>
    public static T Next<T>(this T src) where T : struct, Enum
    {
        var members = Members<T>();
        return members[Math.Min(Array.IndexOf(members, src) + 1, members.Length - 1)];
    }

    /// <summary>The next lower member; the lowest stays where it is.</summary>
    public static T Prev<T>(this T src) where T : struct, Enum
    {
        var members = Members<T>();
        return members[Math.Max(Array.IndexOf(members, src) - 1, 0)];
    }

    /// <summary>The members whose bits are all in the flag set; a name for several bits counts too.</summary>
    public static List<T> GetEnumValues<T>(this T src) where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(member => src.HasFlag(member))];

    /// <summary>Midnight of the latest such weekday, today included.</summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek)
    {
        var days = (dt.DayOfWeek - startOfWeek + 7) % 7;
        return dt.AddDays(-days).Date;
    }

    /// <summary>Both ends count. A window that ends earlier than it starts goes over midnight; one without length is the whole day.</summary>
    public static bool IsBetweenTime(this DateTime time, TimeSpan startTime, TimeSpan endTime)
    {
        var now = time.TimeOfDay;
        if (startTime == endTime)
            return true;

        return startTime < endTime
            ? now >= startTime && now <= endTime
            : now >= startTime || now <= endTime;
    }

    /// <summary>Hours in which nobody wants to be disturbed.</summary>
    public static bool Silence(this DateTime dateTime) => dateTime.Hour is < 10 or > 19;

    public static double ConvertToUnixTimestamp(this DateTime date) => Math.Floor((date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);

    public static T ToEnum<T>(this string value) where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    /// <summary>A fingerprint to compare texts by. Not for secrets.</summary>
    public static string GetHashString(this string inputString) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(inputString)));

    public static void SendEmail(this IDevice device, string email, string subject, string body) =>
        device.OpenLink($"mailto:{email}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}");

    /// <summary>Transparent black when the text is no colour.</summary>
    public static SKColor FromHex(string hexValue) => SKColor.TryParse(hexValue, out var color) ? color : SKColor.Empty;

    public static SKColor NextColor(this Random random) => new((byte)random.Next(256), (byte)random.Next(256), (byte)random.Next(256));

    public static int RandomSign(this Random random) => random.Next(2) == 1 ? 1 : -1;

    private static T[] Members<T>() where T : struct, Enum => [.. Enum.GetValues<T>().OrderBy(static member => Convert.ToInt32(member))];
}
