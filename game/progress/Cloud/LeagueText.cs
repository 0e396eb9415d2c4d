using System.Text.Json;

namespace Kestrune.Manager;

/// <summary>The league's roster as the cloud keeps it: indented JSON.</summary>
internal static class LeagueText
{
    private static readonly JsonSerializerOptions Options = new()
    {
        WriteIndented = true,
        PropertyNameCaseInsensitive = true,
    };

    public static string Write(List<PlayerLeague> roster) => JsonSerializer.Serialize(roster, Options);

    /// <summary>Null if the text holds no roster.</summary>
    public static List<PlayerLeague>? Read(string json) => JsonSerializer.Deserialize<List<PlayerLeague>>(json, Options);
}
