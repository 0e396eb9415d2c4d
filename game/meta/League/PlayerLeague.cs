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

    public void IncrementScore(int increaseValue)
    {
        if (AddToScore(increaseValue))
            IncrementValue += increaseValue;
    }

    /// <summary>The last gain of a day: the next day counts from zero.</summary>
    public void IncrementScoreDay(int increaseValue)
    {
        if (AddToScore(increaseValue))
            IncrementValue = 0;
    }

    public void SetScore(int scoreValue)
    {
        if (CurrentScore != int.MaxValue)
            CurrentScore = scoreValue;
    }

    public void SetLastUpdate(DateTime time) => LastUpdateScore = time;

    public void SetLeague(LeagueType league) => CurrentLeague = league;

    public void UpdatePlayer(string name, Genders gender, string icon, int currentScore, LeagueType currentLeague) =>
        (Name, Gender, Icon, CurrentScore, CurrentLeague) = (name, gender, icon, currentScore, currentLeague);

    /// <summary>Removes the bot from its tier, so that any table can use it.</summary>
    public void ResetLeague(Random random) => StartOver(LeagueType.None, random);

    public void UpgradeLeague(Random random) => StartOver((LeagueType)Math.Min((int)CurrentLeague + 1, (int)LeagueType.Diamond), random);

    /// <summary>The random seconds shuffle the rows that have no points yet.</summary>
    private void StartOver(LeagueType league, Random random) =>
        (CurrentScore, IncrementValue, LastUpdateScore, CurrentLeague) = (0, 0, DateTime.MinValue.AddSeconds(random.Next(60)), league);

    /// <summary>Saturates. False if the score was at its maximum already.</summary>
    private bool AddToScore(int points)
    {
        if (CurrentScore == int.MaxValue)
            return false;

        CurrentScore = (int)Math.Min((long)CurrentScore + points, int.MaxValue);
        return true;
    }
}
