using System.Text.RegularExpressions;

namespace Kestrune.Extensions;

public static partial class UriExtensions
{
    /// <summary>The parameters of a link as they are written. A name that comes twice is an error; one without a value is passed over.</summary>
    public static IReadOnlyDictionary<string, string> ParseQueryString(this Uri uri) =>
        Parameter().Matches(uri.PathAndQuery).ToDictionary(static match => match.Groups[1].Value, static match => match.Groups[2].Value);

    [GeneratedRegex(@"[?&](\w[\w.]*)=([^?&]+)")]
    private static partial Regex Parameter();
}
