/*
 * Reduces booleans, long integers, times and lists to the strings and integers that
 * PreferenceStore holds. The store is looked up on each access, so the class keeps no state and
 * needs a running game. Each pair of getter and setter shares one encoding; changing only one side
 * makes existing values unreadable.
 */
namespace Kestrune.Manager;

/// <summary>Typed access to the running game's preferences.</summary>
public static class PreferencesWrapper
{
    private const string ListSeparator = "\n";
    private const string LowBits = "_lowBits";
    private const string HighBits = "_highBits";

    private static PreferenceStore Store => RunningGame.Get<PreferenceStore>();

    public static bool Exists(string key) => Store.Exists(key);

    public static string GetString(string key, string defaultValue = "") => Store.Get(key, defaultValue);

    public static void SetString(string key, string value) => Store.Set(key, value);

    /// <summary>
    /// Only the text "1" is true. A value stored as an integer has the wrong type, so the default
    /// applies.
    /// </summary>
    public static bool GetBool(string key, bool defaultValue = false) => GetString(key, ToText(defaultValue)) == "1";

    public static void SetBool(string key, bool value) => SetString(key, ToText(value));

    public static int GetInt(string key, int defaultValue = 0) => Store.Get(key, defaultValue);

    public static void SetInt(string key, int value) => Store.Set(key, value);

    public static int GetInt32(string key, int defaultValue = 0) => GetInt(key, defaultValue);

    public static void SetInt32(string key, int value) => SetInt(key, value);

    public static float GetFloat(string key) => Store.Get(key, 0f);

    public static void SetFloat(string key, float value) => Store.Set(key, value);

    /// <summary>Stored as two 32-bit integers.</summary>
    public static long GetInt64(string key, long defaultValue = 0)
    {
        var (low, high) = SplitLong(defaultValue);
        // The cast to uint stops a negative low half from filling the high bits. 4294967295 is
        // stored as low -1 and high 0; without the cast it would be read as -1.
        return ((long)GetInt(key + HighBits, high) << 32) | (uint)GetInt(key + LowBits, low);
    }

    public static void SetInt64(string key, long value)
    {
        var (low, high) = SplitLong(value);
        // Both halves have to be written, because the getter fills a missing one from its default.
        SetInt(key + LowBits, low);
        SetInt(key + HighBits, high);
    }

    /// <summary>
    /// The binary form carries the time's kind along with its ticks, so UTC times come back as UTC.
    /// </summary>
    public static DateTime GetDateTime(string key, DateTime defaultValue) =>
        DateTime.FromBinary(GetInt64(key, defaultValue.ToBinary()));

    public static void SetDateTime(string key, DateTime value) => SetInt64(key, value.ToBinary());

    /// <summary>
    /// The low half keeps the lower 32 bits and the high half the sign: 4294967296 gives (0, 1).
    /// </summary>
    public static (int Low, int High) SplitLong(long value) => ((int)value, (int)(value >> 32));

    /// <summary>Empty items are not kept.</summary>
    public static List<string> GetStringList(string key) =>
        [.. GetString(key).Split(ListSeparator, StringSplitOptions.RemoveEmptyEntries)];

    public static void SetStringList(string key, IEnumerable<string>? items)
    {
        // Null leaves the stored list alone, while an empty list replaces it. An item containing a
        // line break is read back as several.
        if (items is not null)
            SetString(key, string.Concat(items.Select(item => item + ListSeparator)));
    }

    /// <summary>
    /// One character per item: "101" is true, false, true.
    /// </summary>
    public static List<bool> GetBoolList(string key) => [.. GetString(key).Select(character => character != '0')];

    public static void SetBoolList(string key, IEnumerable<bool> items) => SetString(key, string.Concat(items.Select(ToText)));

    /// <summary>Deletes every preference.</summary>
    public static void Clear() => Store.Clear();

    private static string ToText(bool value) => value ? "1" : "0";
}
