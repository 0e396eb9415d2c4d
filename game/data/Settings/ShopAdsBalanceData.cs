namespace Kestrune.Data.Settings;

/// <summary>The first balance, and the price of daily rewards once more.</summary>
public sealed class ShopAdsBalanceData
{
    public int NewPlayerCoinsAmount { get; set; }

    public int NewPlayerGiftsAmount { get; set; }

    public int ResetDailyCoinsPrice { get; set; }
}
