/*
 * Small text helpers for display strings, plus a generic clamp and a vector helper. RemoveBrackets
 * copies its input character by character and asks FindPartner where each bracketed section ends.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Kestrune.Extensions;

public static partial class StringExtensions
{
    public static string FirstCharToUpper(this string input) => input.Length == 0 ? input : char.ToUpperInvariant(input[0]) + input[1..];

    /// <summary>Removes bracketed sections, including nested ones. An unmatched bracket is kept.</summary>
    public static string RemoveBrackets(this string input)
    {
        var text = new StringBuilder(input.Length);
        for (var i = 0; i < input.Length; i++)
        {
            // Jumps to the closing bracket, and the loop then steps past it: "a[b[c]]d" gives
            // "ad". In "[a[b]" the first bracket has no partner and is kept, while the inner
            // section still goes, leaving "[a".
            if (input[i] == '[' && FindPartner(input, i) is var end and > 0)
                i = end;
            else
                text.Append(input[i]);
        }

        return text.ToString();
    }

    /// <summary>Strips a leading variant id: "2b Hello" becomes "Hello".</summary>
    public static string RemoveVariantId(this string input) => VariantId().Replace(input, "");

    public static T Clamp<T>(this T value, T min, T max) where T : IComparable<T> =>
        value.CompareTo(min) < 0 ? min : value.CompareTo(max) > 0 ? max : value;

    /// <summary>A vector with this value in all components.</summary>
    public static Vector3 Single(this Vector3 vector3, float value) => new(value);

    /// <summary>
    /// Counts nesting from the bracket at open and returns the index where the depth is back to 0,
    /// or -1.
    /// </summary>
    private static int FindPartner(string text, int open)
    {
        var depth = 0;
        for (var i = open; i < text.Length; i++)
        {
            if (text[i] == '[')
                depth++;
            else if (text[i] == ']' && --depth == 0)
                return i;
        }

        return -1;
    }

    /// <summary>
    /// At least one word character must follow the digits or hyphens, and it may be a digit: "12
    /// Hello" becomes "Hello".
    /// </summary>
    [GeneratedRegex(@"^[\d-]+[\w]+\s*")]
    private static partial Regex VariantId();
}
