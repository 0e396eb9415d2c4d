using Kestrune.Data;

namespace Kestrune.Manager;

/// <summary>
/// Names of books and pictures come from content and from downloaded saves: only plain ones become files,
/// and none takes the place of the player's record or the league.
/// </summary>
public static class SaveName
{
    private static readonly Dictionary<string, Type> Reserved = new(StringComparer.OrdinalIgnoreCase)
    {
        [ProgressManager.PlayerProgressFilename] = typeof(PlayerProgressData),
        [ProgressManager.LeagueBotsFilename] = typeof(List<PlayerLeague>),
    };

    public static bool IsSafe(string? name) =>
        !string.IsNullOrEmpty(name) && name.Length <= 100 && name.All(static c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    public static bool IsFor(string? name, Type type) =>
        IsSafe(name) && (!Reserved.TryGetValue(name!, out var owner) ? !Reserved.ContainsValue(type) : owner == type);
}
