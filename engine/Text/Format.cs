/*
 * Copies the pattern character by character and, at each opening brace, tries to put an argument
 * in place of the placeholder, formatted for the invariant culture. A failed try appends nothing,
 * so the brace stays as text.
 */
using System.Globalization;
using System.Text;

namespace Kestrune.Engine;

/// <summary>
/// A lenient string.Format for authored texts. Unknown placeholders and stray braces are left as they are, so that a typo in a translation cannot
/// crash the game.
/// </summary>
public static class Format
{
    public static string Text(string? pattern, params object?[] arguments)
    {
        if (string.IsNullOrEmpty(pattern) || !pattern.Contains('{'))
            return pattern ?? "";

        var text = new StringBuilder(pattern.Length + 16);
        for (var i = 0; i < pattern.Length; i++)
        {
            // On success i moves to the closing brace and the loop steps past it. "{{0}}" with 5
            // gives "{5}": the first brace fails on "{0", the second is filled.
            if (pattern[i] == '{' && TryFill(pattern, i, arguments, text, out var end))
                i = end;
            else
                text.Append(pattern[i]);
        }

        return text.ToString();
    }

    private static bool TryFill(string pattern, int open, ReadOnlySpan<object?> arguments, StringBuilder text, out int end)
    {
        end = pattern.IndexOf('}', open);
        if (end < 0)
            return false;

        var inside = pattern.AsSpan(open + 1, end - open - 1);
        var colon = inside.IndexOf(':');
        var number = colon < 0 ? inside : inside[..colon];
        // NumberStyles.None refuses signs and spaces, so the index cannot be negative.
        if (!int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var index) || index >= arguments.Length)
            return false;

        var argument = arguments[index];
        try
        {
            text.Append(argument is IFormattable value
                ? value.ToString(colon < 0 ? null : inside[(colon + 1)..].ToString(), CultureInfo.InvariantCulture)
                : argument?.ToString());
        }
        catch (FormatException)
        {
            // ToString threw before Append ran, so the value goes in just once, without its
            // format.
            text.Append(argument);
        }

        return true;
    }
}
