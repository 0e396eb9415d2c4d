using Kestrune.Views;

namespace Kestrune.Signals;

public sealed record ShowShopPopupSignal
{
    /// <summary>The tab to open.</summary>
    public Currency Currency { get; set; }

    public ShopCallTypes ShopCallType { get; set; } = ShopCallTypes.NotEnoughCurrency;
    public PhotoGiftsType PhotoGiftsType { get; set; } = PhotoGiftsType.All;
    public ShopPlacements Placement { get; set; }
}

public sealed record ShowNoAdsPopupSignal;

public sealed record ShowRewardPopupSignal
{
    public RewardType RewardType { get; set; }
    public List<CurrencyPrice> CurrencyPrices { get; set; } = [];
}

public sealed record ShowMultipleRewardsPopupSignal
{
    public List<CurrencyPrice> RewardsList { get; set; } = [];
    public ProfileData? ProfileData { get; set; }

    /// <summary>Grants the rewards, at once. Null: they are granted as a purchase.</summary>
    public Action? Grant { get; set; }

    /// <summary>Called when the player collects.</summary>
    public Action? Action { get; set; }
}

public sealed record ShowLevelUpRewardsPopupSignal;

public sealed record ShowDailyPopupSignal
{
    /// <summary>The main screen, whose buttons are hidden during the popup.</summary>
    public MainScreenView? MainScreenView { get; set; }
}

public sealed record ShowDailyTryAgainPopupSignal;

public sealed record DailyPopupResetSignal
{
    public bool Reset { get; set; }
}

public sealed record ShowNotEnoughTicketsSignal
{
    public ProfileData? ProfileData { get; set; }

    /// <summary>What the missing tickets cost in coins.</summary>
    public int PriceCoins { get; set; }

    /// <summary>Run once the tickets have been bought.</summary>
    public Action? PurchaseAction { get; set; }
}

public sealed record EventsUnLockSignal;

public sealed record EventsFinishSignal;

public sealed record EventsUpdateStatusSignal;
