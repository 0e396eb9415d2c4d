namespace Kestrune.Data.Settings;

/// <summary>What each day of each week pays. After the last week the first begins again.</summary>
public sealed class DailyRewardsData
{
    public List<DailyRewardsWeekData> WeeksRewardsData { get; set; } = [];

    public DailyRewardsWeekData GetWeekRewards(int week)
    {
        if (WeeksRewardsData.Count == 0)
        {
            Log.Warning("There are no daily rewards.");
            return new DailyRewardsWeekData();
        }

        return WeeksRewardsData[week % WeeksRewardsData.Count];
    }
}

public sealed class DailyRewardsWeekData
{
    public const int Days = 7;

    public List<DailyRewardsDayData> WeekRewardsList { get; set; } = [];
}

public sealed class DailyRewardsDayData
{
    public List<CurrencyPrice> DayRewardsList { get; set; } = [];
}
