using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>One price or one reward, as used by balance tables, saves and the remote config.</summary>
public sealed class CurrencyPrice
{
    [JsonPropertyName("Currency")]
    public Currency CurrentCurrency { get; set; } = Currency.Coins;

    /// <summary>Which gift, when the currency is a photo gift.</summary>
    public PhotoGiftsType GiftsPhotoType { get; set; } = PhotoGiftsType.GiftFlow;

    /// <summary>Whose tickets, when the currency is tickets.</summary>
    public TicketsData? TicketData { get; set; }

    /// <summary>The icon, for views that keep it beside the amount. Filled at run time.</summary>
    [JsonIgnore]
    public Sprite? CurrencySprite { get; set; }

    public int Price { get; set; }

    [JsonIgnore]
    public Currency CurrencyTypeProperty => CurrentCurrency;

    /// <summary>The look of a button that asks this price.</summary>
    [JsonIgnore]
    public InputButtonState State => Price == 0 ? InputButtonState.Free
        : CurrentCurrency == Currency.Coins ? InputButtonState.PaidCoins
        : InputButtonState.PaidGifts;

    public CurrencyPrice()
    {
    }

    public CurrencyPrice(string currencyName, int price)
        : this(Enum.Parse<Currency>(currencyName), price)
    {
    }

    public CurrencyPrice(Currency currency, int price)
    {
        CurrentCurrency = currency;
        Price = price;
    }

    public CurrencyPrice(Currency currency, int price, TicketsData? tickets)
        : this(currency, price)
    {
        TicketData = tickets;
    }

    public CurrencyPrice(Currency currency, int price, PhotoGiftsType giftsPhotoType)
        : this(currency, price)
    {
        GiftsPhotoType = giftsPhotoType;
    }

    /// <summary>The icon of a daily reward; null for a currency that has none.</summary>
    public static async Task<Sprite?> GetCurrencySprite(Currency currency, AssetBundleManager assetBundleManager) => currency switch
    {
        Currency.Coins => await assetBundleManager.GetSpriteHelper("DailyCoinsReward"),
        Currency.Gifts => await assetBundleManager.GetSpriteHelper("DailyGiftsReward"),
        Currency.Exp => await assetBundleManager.GetSpriteHelper("DailyExpReward"),
        _ => null,
    };

    public async Task UpdateCurrencySprite(AssetBundleManager assetBundleManager) =>
        CurrencySprite = await GetCurrencySprite(CurrentCurrency, assetBundleManager);
}
