using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data.Settings;

/// <summary>Offers that are paid with in-game currency.</summary>
public sealed class SpecialOffersAsset
{
    public List<SpecialOfferHardCurrency> OfferHardCurrency { get; set; } = [];
}

public sealed class SpecialOfferHardCurrency
{
    /// <summary>The key that names the offer.</summary>
    public PurchaseProductType PProductType { get; set; }

    public CurrencyPrice Price { get; set; } = new();

    [JsonPropertyName("Rewards")]
    [JsonConverter(typeof(JsonTextConverter))]
    public string RewardJson { get; set; } = "";

    /// <summary>A new list on every call: the caller may change the rewards.</summary>
    [JsonIgnore]
    public List<CurrencyPrice> Rewards => string.IsNullOrEmpty(RewardJson)
        ? []
        : JsonSerializer.Deserialize(RewardJson, DataJson.Default.ListCurrencyPrice) ?? [];
}
