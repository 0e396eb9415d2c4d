namespace Kestrune.Manager;

/// <summary>
/// What the shop gives for nothing: one gift a day for each currency, then so many videos. After a video there is
/// a pause, the same one for all currencies.
/// </summary>
public sealed class ShopAds(
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability,
    IClock clock)
{
    public bool IsFreeClaimOpen(Currency currency) => currency switch
    {
        Currency.Coins => progressManager.IsBankAdsFreeCoinsAvailable,
        Currency.Gifts => progressManager.IsBankAdsFreeGiftsAvailable,
        _ => false,
    };

    public bool IsAdsAvailable(Currency currency) =>
        !IsDayOver(currency)
        && checkNetworkReachability.IsNetworkAvailable
        && progressManager.IsBankAdsAvailable
        && adsController.IsRewardVideoAvailable;

    public bool IsDayOver(Currency currency) => Used(currency) >= Most(currency);

    /// <summary>There will be another video today after the next one.</summary>
    public bool IsAnotherLeft(Currency currency) => Used(currency) < Most(currency) - 1;

    /// <summary>The end of the pause, in UTC; none when it is over or when the day has no more videos in any case.</summary>
    public DateTime? PauseEnd(Currency currency) =>
        progressManager.IsBankAdsAvailable || IsDayOver(currency) ? null
        : progressManager.LastBankAdsCollectedDateTime.AddSeconds(gameDataManager.RewardsDelay + 1);

    /// <summary>Pays today's gift when it is still there.</summary>
    public bool ClaimFree(ShopItem item)
    {
        var isOpen = IsFreeClaimOpen(item.Currency);
        progressManager.CollectFreeAdsButton(item.Currency);
        if (isOpen)
            progressManager.AddCurrency(item.Currency, item.Count, ResourceTargetPlacement.bank_free);
        return isOpen;
    }

    /// <summary>Shows a video and pays for it. Whoever closes it early gets no answer.</summary>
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
