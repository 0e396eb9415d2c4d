namespace Kestrune.Manager;

public sealed partial class GameDataManager
{
    private const int FastTypingSpeed = 5;

    private bool _speedTyping;

    /// <summary>Fragments that fill the wheel's reward box.</summary>
    public int WheelRewardsTarget => 10;

    public int WheelEnergyMax => 5;

    public int WheelEnergyRestoreTimeSeconds => 1800;

    public int ChatTypingSpeed => _speedTyping ? FastTypingSpeed : chatParams.ChatTypingSpeed;

    /// <summary>The price of a photo, an answer or a smile. An unknown id is free.</summary>
    public CurrencyPrice GetCurrencyPrice(string? contentId) =>
        _currencyPrices.GetValueOrDefault(contentId ?? "") ?? new CurrencyPrice();

    /// <summary>Minutes from a chapter's end to the next chapter.</summary>
    public int GetChapterDelayValue(string? delayId) => _chapterDelays.GetValueOrDefault(delayId ?? "");

    public void DebugCallback(DebugMenuActionSignal signal)
    {
        if (signal.DebugMenuAction == DebugMenuActions.SpeedTyping)
            _speedTyping = !_speedTyping;
    }

    public LevelUpRewardsData GetPlayerLevelData(int level) =>
        LevelRewards.LevelUpRewardsData.Find(data => data.Level == level) ?? new LevelUpRewardsData
        {
            Level = level,
            Experience = level * 10 + 115,
            Rewards = LevelRewards.LevelUpRewardsData.Find(data => data.Level == LevelUpRewardsData.CatchAllLevel)?.Rewards ?? new(),
        };

    public int GetXpCount(ExperienceSource source)
    {
        if (ExpBalanceData.ExpBalanceDictionary.TryGetValue(source, out var experience))
            return experience;

        Log.Warning($"No experience is set for {source}.");
        return 0;
    }

    /// <summary>The experience of a random source, used to simulate a league bot's gain.</summary>
    public int GetRandomXpCount()
    {
        var values = ExpBalanceData.ExpBalanceDictionary.Values;
        return values.Count == 0 ? 0 : values.ElementAt(random.Next(values.Count));
    }

    /// <summary>The cards of a day in the daily card window.</summary>
    /// <param name="day">Daily rewards taken so far.</param>
    /// <param name="first">The first card of today's window is still closed.</param>
    public List<CurrencyPrice> GetRewards(int day, bool first)
    {
        var days = (day, first) switch
        {
            (0, true) => _dailyRewardsList.DailyRewardsFirstDay,
            (_, true) => _dailyRewardsList.DailyRewardsFree,
            _ => _dailyRewardsList.DailyRewardsSecond,
        };

        if (days.Count > 0)
            return days[day % days.Count];

        Log.Warning("The daily cards hold no rewards.");
        return [];
    }
}
