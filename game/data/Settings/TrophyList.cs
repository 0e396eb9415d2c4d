using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

public sealed class TrophyList
{
    private const int CoinsForGift = 10;

    public List<TrophyData> Trophies { get; set; } = [];

    /// <summary>For authors: trophies pay coins where they paid gifts.</summary>
    public void ChangeGiftsRewards()
    {
        foreach (var reward in RewardsIn(Currency.Gifts))
            (reward.CurrentCurrency, reward.Price) = (Currency.Coins, reward.Price * CoinsForGift);
    }

    public IEnumerable<CurrencyPrice> RewardsIn(Currency currency) =>
        Trophies.SelectMany(static trophy => trophy.Rewards.Concat(trophy.AdsRewards)).Where(reward => reward.CurrentCurrency == currency);
}

/// <summary>A trophy with its stages. Each stage has a target and a reward.</summary>
public sealed class TrophyData
{
    [JsonPropertyName("order")]
    public int Order { get; set; }

    [JsonPropertyName("id")]
    public string Id { get; set; } = "";

    [JsonPropertyName("sprite_id")]
    public string SpriteId { get; set; } = "";

    [JsonPropertyName("localization_id")]
    public string LocalizationId { get; set; } = "";

    /// <summary>Progress carries over from stage to stage instead of being reset.</summary>
    [JsonPropertyName("global_stages")]
    public bool GlobalStages { get; set; }

    [JsonPropertyName("stages")]
    public List<int> Stages { get; set; } = [];

    [JsonPropertyName("rewards")]
    public List<CurrencyPrice> Rewards { get; set; } = [];

    /// <summary>The extra rewards for watching a video.</summary>
    [JsonPropertyName("ads_rewards")]
    public List<CurrencyPrice> AdsRewards { get; set; } = [];

    [JsonPropertyName("enabled")]
    public bool Enabled { get; set; }
}
