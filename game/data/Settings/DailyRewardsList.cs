using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>The cards of the daily card window: a day is a list of cards to pick from.</summary>
public sealed class DailyRewardsList
{
    [JsonPropertyName("daily_rewards_free")]
    public List<List<CurrencyPrice>> DailyRewardsFree { get; set; } = [];

    [JsonPropertyName("daily_rewards_second")]
    public List<List<CurrencyPrice>> DailyRewardsSecond { get; set; } = [];

    [JsonPropertyName("daily_rewards_first_day")]
    public List<List<CurrencyPrice>> DailyRewardsFirstDay { get; set; } = [];
}
