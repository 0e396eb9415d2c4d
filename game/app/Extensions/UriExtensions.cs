using System.Text.RegularExpressions;

namespace Kestrune.Extensions;

public static partial class UriExtensions
{
    /// <summary>The query parameters, not URL-decoded. Throws on a duplicate name and skips parameters without a value.</summary>
    public static IReadOnlyDictionary<string, string> ParseQueryString(this Uri uri) =>
        Parameter().Matches(uri.PathAndQuery).ToDictionary(static match => match.Groups[1].Value, static match => match.Groups[2].Value);

    [GeneratedRegex(@"[?&](\w[\w.]*)=([^?&]+)")]
    private static partial Regex Parameter();
}
