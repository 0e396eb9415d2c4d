/*
 * Turns loosely typed dictionary entries into the types a caller asks for, and some values back
 * into text. Parse returns a value that already fits and hands others to Convert, whose table
 * lists the permitted pairs of source and target. The list and dictionary readers are more
 * lenient: a value of another shape counts as missing there, where Parse throws.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Runtime.Serialization;

namespace Kestrune.Extensions;

/// <summary>Reads typed values from untyped dictionaries, such as parsed JSON.</summary>
public static class ParseUtils
{
    /// <summary>
    /// Keeps "1.5" readable as one and a half on devices whose language writes a decimal comma.
    /// </summary>
    private static readonly CultureInfo Culture = CultureInfo.InvariantCulture;

    /// <summary>Reading attributes is slow.</summary>
    private static readonly ConcurrentDictionary<Enum, string?> MemberValues = new();

    /// <summary>Returns the default only if the key is missing. Throws if the value cannot be converted.</summary>
    public static T? Parse<T>(this IReadOnlyDictionary<string, object?> dic, string key, T? defaultValue = default)
    {
        if (!dic.TryGetValue(key, out var value))
            return defaultValue;

        if (value is T fitting)
            return fitting;

        // A stored null differs from a missing key: for a nullable T it gives null, not
        // defaultValue. For int, default(T) is 0, so the null falls through to the check below,
        // which throws with the key as parameter name.
        if (value is null && default(T) is null)
            return default;

        ArgumentNullException.ThrowIfNull(value, key);
        return (T)Convert(value, typeof(T));
    }

    /// <summary>Parses the member's name, case-sensitively.</summary>
    public static T ParseEnum<T>(this IReadOnlyDictionary<string, object?> dic, string key, T defaultValue) where T : struct, Enum =>
        dic.Parse(key, "") is { Length: > 0 } name ? Enum.Parse<T>(name) : defaultValue;

    /// <summary>Elements are converted for float and double. For other types, elements of the wrong type are skipped.</summary>
    public static List<T> ParseList<T>(this IReadOnlyDictionary<string, object?> dic, string key, List<T> defaultValue)
    {
        // Covariance lets arrays and lists of reference types through, but an int[] or a string
        // does not match and gives defaultValue.
        if (!dic.TryGetValue(key, out var value) || value is not IEnumerable<object?> elements)
            return defaultValue;

        var list = new List<T>();
        foreach (var element in elements)
        {
            // A null element never fits, so it is skipped for most types but throws for float and
            // double.
            if (element is T fitting)
                list.Add(fitting);
            else if (typeof(T) == typeof(double) || typeof(T) == typeof(float))
                list.Add((T)System.Convert.ChangeType(element ?? throw new ArgumentNullException(key), typeof(T), Culture));
        }

        return list;
    }

    /// <summary>
    /// Returns the stored list itself, so changes to it reach the dictionary; the empty list given
    /// otherwise is new and unconnected.
    /// </summary>
    public static List<object?> ParseList(this IReadOnlyDictionary<string, object?> dic, string key) =>
        dic.TryGetValue(key, out var value) && value is List<object?> list ? list : [];

    public static Dictionary<string, object?> ParseDictionary(this IReadOnlyDictionary<string, object?> dic, string key) =>
        dic.TryGetValue(key, out var value) && value is Dictionary<string, object?> nested ? nested : [];

    /// <summary>
    /// Boxes the numbers into an object array because ParseList&lt;int&gt; would not accept an
    /// int[]. Throws if the key already exists.
    /// </summary>
    public static void SerializeIntArray(this IDictionary<string, object?> dic, string key, IEnumerable<int> arrData) =>
        dic.Add(key, arrData.Cast<object?>().ToArray());

    /// <summary>The member's serialised name from its EnumMember attribute, or null.</summary>
    public static string? GetEnumMemberValue<T>(this T value) where T : struct, Enum =>
        MemberValues.GetOrAdd(value, static member => member.GetType().GetField(member.ToString())?.GetCustomAttribute<EnumMemberAttribute>()?.Value);

    /// <summary>The numeric value as text, as it appears in JSON.</summary>
    public static string StringValue(this ProfileType profileType) => ((int)profileType).ToString(Culture);

    /// <summary>
    /// Drops the alpha and pads each channel to two digits: 255, 0, 10 becomes "#FF000A".
    /// </summary>
    public static string ColorToHex(SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";

    /// <summary>Parses #RRGGBB, ignoring any alpha. Invalid text gives opaque black.</summary>
    public static SKColor HexToColor(string? hex) =>
        hex is { Length: >= 7 } && ReadHexPair(hex, 1) is { } red && ReadHexPair(hex, 3) is { } green && ReadHexPair(hex, 5) is { } blue
            ? new SKColor(red, green, blue)
            : SKColors.Black;

    /// <summary>
    /// The caller must ensure that two characters exist at start; HexToColor does so by requiring a
    /// length of 7.
    /// </summary>
    private static byte? ReadHexPair(string hex, int start) => byte.TryParse(hex.AsSpan(start, 2), NumberStyles.HexNumber, Culture, out var value) ? value : null;

    /// <summary>
    /// Each arm must produce exactly the target type, since Parse unboxes the result. Whole numbers
    /// wrap instead of throwing: the long 4294967295 becomes the int -1. Text for a uint is read as
    /// a double, so "12.9" gives 12. A pair without an arm, such as double to int, throws.
    /// </summary>
    private static object Convert(object value, Type type) => (value, Type.GetTypeCode(type)) switch
    {
        (string text, _) when type == typeof(SKColor) => HexToColor(text),
        (string text, TypeCode.Int32) => int.Parse(text, Culture),
        (string text, TypeCode.UInt32) => (uint)double.Parse(text, Culture),
        (string text, TypeCode.Single) => float.Parse(text, Culture),
        (string text, TypeCode.Double) => double.Parse(text, Culture),
        (long number, TypeCode.Int32) => unchecked((int)number),
        (long number, TypeCode.Single) => (float)number,
        (long number, TypeCode.Double) => (double)number,
        (int number, TypeCode.UInt32) => unchecked((uint)number),
        (int number, TypeCode.Single) => (float)number,
        (int number, TypeCode.Double) => (double)number,
        (uint number, TypeCode.Double) => (double)number,
        (double number, TypeCode.Single) => (float)number,
        _ => throw new InvalidCastException($"{value.GetType().Name} is not read as {type.Name}."),
    };
}
