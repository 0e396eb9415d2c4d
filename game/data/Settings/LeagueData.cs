namespace Kestrune.Data.Settings;

/// <summary>The weekly league: its size and times, the growth of the bots, the rewards.</summary>
public sealed class LeagueData
{
    /// <summary>The player's level at which the league opens.</summary>
    public int OpenLeague { get; set; } = 3;

    public int CountPlayerLeague { get; set; } = 50;

    /// <summary>Hours.</summary>
    public int LongTime { get; set; } = 168;

    public DayOfWeek DayStart { get; set; } = DayOfWeek.Monday;

    /// <summary>The last place that moves up.</summary>
    public int PlaceLeagueUpdate { get; set; } = 15;

    /// <summary>The first place that moves down.</summary>
    public int PlaceLeagueDowngrade { get; set; } = 35;

    /// <summary>Hours before the end in which no new league begins.</summary>
    public int NoStartLeague { get; set; } = 24;

    /// <summary>The roster of opponents as JSON. It has a file of its own, which the table names.</summary>
    public string BotsLeague { get; set; } = "";

    public List<string> Push { get; set; } = [];

    public BotsStartSettings StartSettings { get; set; } = new();

    public List<MinMaxNumber> OvertakeTimes { get; set; } = [];

    public List<LeagueItem> Leagues { get; set; } = [];

    public List<BotsUpdateSettings> BotsSettings { get; set; } = [];

    public List<BotsOvertakePlayerSettings> OvertakePlayerSettings { get; set; } = [];

    public List<RewardLeague> Rewards { get; set; } = [];

    /// <summary>For authors: no place of any league pays gifts.</summary>
    public void RemovePresents()
    {
        foreach (var place in Rewards.SelectMany(static league => league.RewardItems))
            place.Reward.Presents = 0;
    }
}

/// <summary>The pictures of a league, by address.</summary>
public sealed class LeagueItem
{
    public LeagueType LeagueType { get; set; }

    public string Banner { get; set; } = "";

    public string Icon { get; set; } = "";

    public string IconWithBunner { get; set; } = "";

    public string NotificationIcon { get; set; } = "";
}

/// <summary>The bots when a league begins.</summary>
public sealed class BotsStartSettings
{
    public MinMaxNumber CountBotsSetValue { get; set; }

    public MinMaxNumber ValueIncrementScore { get; set; }
}

/// <summary>How the scores of the bots grow.</summary>
public sealed class BotsUpdateSettings
{
    public LeagueType LeagueType { get; set; }

    public MinMaxNumber ValueIncrementScore { get; set; }

    public int ValuePlayerMin { get; set; } = -1;

    public int PlacePlayerMin { get; set; } = -1;

    public MinMaxNumber ValueIncrementScoreAftereLevel { get; set; }
}

/// <summary>When a bot overtakes the player.</summary>
public sealed class BotsOvertakePlayerSettings
{
    public LeagueType LeagueType { get; set; }

    public List<int> PlaceOvertake { get; set; } = [];

    public MinMaxNumber OvertakeScore { get; set; }

    /// <summary>Hours.</summary>
    public int DelayReset { get; set; }
}

public sealed class RewardLeague
{
    public LeagueType LeagueType { get; set; }

    public List<PlaceRewardItem> RewardItems { get; set; } = [];
}

public sealed class PlaceRewardItem
{
    public MinMaxNumber Place { get; set; }

    public CurrencyReward Reward { get; set; } = new();
}
