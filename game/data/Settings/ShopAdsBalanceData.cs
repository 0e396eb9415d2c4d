namespace Kestrune.Data.Settings;

/// <summary>The starting balances, and the price of a second daily card deal.</summary>
public sealed class ShopAdsBalanceData
{
    public int NewPlayerCoinsAmount { get; set; }

    public int NewPlayerGiftsAmount { get; set; }

    public int ResetDailyCoinsPrice { get; set; }
}
