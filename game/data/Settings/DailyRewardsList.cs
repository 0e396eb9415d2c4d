using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>The cards of the daily card window: a day is a list of cards to pick from.</summary>
public sealed class DailyRewardsList : IJsonOnDeserialized
{
    [JsonPropertyName("daily_rewards_free")]
    public List<List<CurrencyPrice>> DailyRewardsFree { get; set; } = [];

    [JsonPropertyName("daily_rewards_second")]
    public List<List<CurrencyPrice>> DailyRewardsSecond { get; set; } = [];

    [JsonPropertyName("daily_rewards_first_day")]
    public List<List<CurrencyPrice>> DailyRewardsFirstDay { get; set; } = [];

    /// <summary>Rejects a published list with a null in it, so that the last valid one stays in use.</summary>
    void IJsonOnDeserialized.OnDeserialized()
    {
        List<List<CurrencyPrice>>?[] lists = [DailyRewardsFree, DailyRewardsSecond, DailyRewardsFirstDay];
        if (Array.Exists(lists, static days => days is null || days.Exists(static day => day is null || day.Contains(null!))))
            throw new JsonException("The daily cards hold a null.");
    }
}
