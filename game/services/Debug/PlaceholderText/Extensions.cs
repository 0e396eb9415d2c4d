/*
 * Provides string helpers that follow ordinal or invariant rules, so results do not depend on the
 * machine's language.
 */
namespace PlaceholderText;

public static class Extensions
{
    /// <summary>
    /// Goes through the text once: removing ".." from "a..." leaves "a.".
    /// </summary>
    public static string Remove(this string text, string pattern) => text.Replace(pattern, "", StringComparison.Ordinal);

    /// <summary>Keeps empty pieces.</summary>
    public static string[] Split(string text, string separator) => text.Split(separator);

    public static string UppercaseFirst(this string? text) => string.IsNullOrEmpty(text) ? "" : char.ToUpperInvariant(text[0]) + text[1..];
}
