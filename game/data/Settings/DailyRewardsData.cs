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

    /// <summary>For authors: replaces each reward by a copy of the one at the same week, day and position of the other table.</summary>
    /// <param name="other">Has at least the weeks, days and rewards of this table.</param>
    public void CopyData(DailyRewardsData other)
    {
        foreach (var (week, weekData) in WeeksRewardsData.Index())
        {
            foreach (var (day, dayData) in weekData.WeekRewardsList.Index())
            {
                var source = other.WeeksRewardsData[week].WeekRewardsList[day].DayRewardsList;
                dayData.DayRewardsList =
                [
                    .. source[..dayData.DayRewardsList.Count].Select(static reward => new CurrencyPrice(reward.CurrentCurrency, reward.Price, reward.GiftsPhotoType)),
                ];
            }
        }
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
