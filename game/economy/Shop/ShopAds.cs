namespace Kestrune.Manager;

/// <summary>
/// The rules of the shop's ad cards: one free claim a day for each currency, then rewarded videos up to a daily cap. The delay
/// after a video is shared by both currencies.
/// </summary>
public sealed class ShopAds(
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability,
    IClock clock)
{
    public bool IsOnline => checkNetworkReachability.IsNetworkAvailable;

    /// <summary>The time until the daily reset renews the free claims and the videos.</summary>
    public TimeSpan UntilNextDay => progressManager.NextDayDate - clock.Local();

    public bool IsFreeClaimOpen(Currency currency) => currency switch
    {
        Currency.Coins => progressManager.IsBankAdsFreeCoinsAvailable,
        Currency.Gifts => progressManager.IsBankAdsFreeGiftsAvailable,
        _ => false,
    };

    public bool IsAdsAvailable(Currency currency) =>
        !IsDayOver(currency)
        && IsOnline
        && progressManager.IsBankAdsAvailable
        && adsController.IsRewardVideoAvailable;

    public bool IsDayOver(Currency currency) => Used(currency) >= Most(currency);

    /// <summary>There will be another video today after the next one.</summary>
    public bool IsAnotherLeft(Currency currency) => Used(currency) < Most(currency) - 1;

    public void ClaimFree(ShopItem item)
    {
        progressManager.CollectFreeAdsButton(item.Currency);
        progressManager.AddCurrency(item.Currency, item.Count, ResourceTargetPlacement.bank_free);
    }

    /// <summary>Shows a video and grants its reward. The callback is not called if the video is closed early.</summary>
    public void Watch(ShopItem item, Action<ShowResult> answer)
    {
        if (!progressManager.IsBankAdsAvailable)
        {
            answer(ShowResult.Failed);
            return;
        }

        adsController.ShowRewardedVideo(result =>
        {
            if (result == ShowResult.Finished)
            {
                progressManager.AddCurrency(item.Currency, item.Count, ResourceTargetPlacement.bank_adv);
                progressManager.ShopAdsUsed(item.Currency);
                progressManager.LastBankAdsCollectedDateTime = clock.Utc();
                AnalyticsManager.ShowBankAdsEvent();
            }

            answer(result);
        }, item.Currency == Currency.Coins ? "ad_reward_bank_coins" : "ad_reward_bank_gifts",
            new AdRequestData { Advtype = AdvType.reward, Placement = AdPlacement.bank_adv });
    }

    private int Used(Currency currency) => currency == Currency.Coins ? progressManager.ShopAdsUsedCoinsCount : progressManager.ShopAdsUsedGiftsCount;

    private int Most(Currency currency) => currency switch
    {
        Currency.Coins => gameDataManager.MaxShopDailyAdsCoinsCount,
        Currency.Gifts => gameDataManager.MaxShopDailyAdsGiftsCount,
        _ => 0,
    };
}
