using System.Security.Cryptography;
using System.Text;

namespace Kestrune.Extensions;

/// <summary>Small helpers for enums, dates, hashes and colours.</summary>
public static class ToolsExtensions
{
    /// <summary>The next higher member, clamped at the highest.</summary>
    public static T Next<T>(this T src) where T : struct, Enum
    {
        var members = Members<T>();
        return members[Math.Min(Array.IndexOf(members, src) + 1, members.Length - 1)];
    }

    /// <summary>The next lower member, clamped at the lowest.</summary>
    public static T Prev<T>(this T src) where T : struct, Enum
    {
        var members = Members<T>();
        return members[Math.Max(Array.IndexOf(members, src) - 1, 0)];
    }

    /// <summary>The members contained in a flag set, including combined ones.</summary>
    public static List<T> GetEnumValues<T>(this T src) where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(member => src.HasFlag(member))];

    /// <summary>Midnight of the most recent such weekday, which may be today.</summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek)
    {
        var days = (dt.DayOfWeek - startOfWeek + 7) % 7;
        return dt.AddDays(-days).Date;
    }

    /// <summary>Inclusive at both ends. An end before the start wraps past midnight; equal times mean the whole day.</summary>
    public static bool IsBetweenTime(this DateTime time, TimeSpan startTime, TimeSpan endTime)
    {
        var now = time.TimeOfDay;
        if (startTime == endTime)
            return true;

        return startTime < endTime
            ? now >= startTime && now <= endTime
            : now >= startTime || now <= endTime;
    }

    /// <summary>True during quiet hours (20:00 to 09:59), when no notification is shown.</summary>
    public static bool Silence(this DateTime dateTime) => dateTime.Hour is < 10 or > 19;

    public static double ConvertToUnixTimestamp(this DateTime date) => Math.Floor((date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);

    public static T ToEnum<T>(this string value) where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);

    /// <summary>The MD5 of the UTF-8 text. Not for secrets.</summary>
    public static string GetHashString(this string inputString) => Convert.ToHexString(GetHash(inputString));

    public static void SendEmail(this IDevice device, string email, string subject, string body) =>
        device.OpenLink($"mailto:{email}?subject={MyEscapeURL(subject)}&body={MyEscapeURL(body)}");

    /// <summary>Invalid text gives transparent black.</summary>
    public static SKColor FromHex(string hexValue) => SKColor.TryParse(hexValue, out var color) ? color : SKColor.Empty;

    /// <summary>A random opaque colour.</summary>
    public static SKColor Random(this Random random) => new((byte)random.Next(256), (byte)random.Next(256), (byte)random.Next(256));

    public static int RandomSign(this Random random) => random.Next(2) == 1 ? 1 : -1;

    private static byte[] GetHash(string inputString) => MD5.HashData(Encoding.UTF8.GetBytes(inputString));

    /// <summary>Spaces become "%20": mail programs show a "+" literally.</summary>
    private static string MyEscapeURL(string url) => Uri.EscapeDataString(url);

    private static T[] Members<T>() where T : struct, Enum => [.. Enum.GetValues<T>().OrderBy(static member => Convert.ToInt32(member))];
}
