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

    /// <summary>Takes over the rewards of another calendar, day by day. The two share nothing afterwards.</summary>
    public void CopyData(DailyRewardsData other)
    {
        foreach (var (week, otherWeek) in WeeksRewardsData.Zip(other.WeeksRewardsData))
        {
            foreach (var (day, otherDay) in week.WeekRewardsList.Zip(otherWeek.WeekRewardsList))
                day.DayRewardsList = [.. day.DayRewardsList.Zip(otherDay.DayRewardsList, static (_, reward) => Copy(reward))];
        }
    }

    private static CurrencyPrice Copy(CurrencyPrice reward) => new(reward.CurrentCurrency, reward.Price, reward.GiftsPhotoType);
}

public sealed class DailyRewardsWeekData
{
    public List<DailyRewardsDayData> WeekRewardsList { get; set; } = [];
}

public sealed class DailyRewardsDayData
{
    public List<CurrencyPrice> DayRewardsList { get; set; } = [];
}
