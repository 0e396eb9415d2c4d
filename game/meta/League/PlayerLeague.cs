using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>One row of the league: a bot, or the player.</summary>
[method: JsonConstructor]
public sealed class PlayerLeague(
    string id,
    string name,
    Genders gender,
    string icon,
    int currentScore,
    int incrementValue,
    DateTime lastUpdateScore,
    LeagueType currentLeague)
{
    public string Id { get; private set; } = id;

    public string Name { get; private set; } = name;

    public Genders Gender { get; private set; } = gender;

    public string Icon { get; private set; } = icon;

    public int CurrentScore { get; private set; } = currentScore;

    /// <summary>Points gained since the row's last daily update.</summary>
    public int IncrementValue { get; private set; } = incrementValue;

    public DateTime LastUpdateScore { get; private set; } = lastUpdateScore;

    public LeagueType CurrentLeague { get; private set; } = currentLeague;

    public PlayerLeague(string id, string name, Genders gender, string icon, int currentScore, LeagueType currentLeague)
        : this(id, name, gender, icon, currentScore, 0, DateTime.MinValue, currentLeague)
    {
    }
}
