namespace Kestrune.Manager;

/// <summary>
/// Names of books and pictures come from content and from downloaded saves: only plain ones become files,
/// and none may replace a reserved file.
/// </summary>
public static class SaveName
{
    private const int LongestName = 100;

    private static readonly Dictionary<string, Type?> Reserved = new(StringComparer.OrdinalIgnoreCase)
    {
        [ProgressManager.PlayerProgressFilename] = typeof(PlayerProgressData),
        [ProgressManager.LeagueBotsFilename] = typeof(List<PlayerLeague>),
        // The chosen language, which has to be known before any save is read.
        ["language"] = null,
    };

    public static bool IsSafe(string? name) =>
        !string.IsNullOrEmpty(name) && name.Length <= LongestName && name.All(static c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    /// <summary>Whether something of this type may be kept under the name.</summary>
    public static bool IsFor(string? name, Type type) =>
        IsSafe(name) && (!Reserved.TryGetValue(name!, out var owner) || owner == type);
}
