using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Opens the shop above whatever the player is doing, which waits below. It gives coins and gifts for nothing and sells boxes.
/// </summary>
public sealed class ShopPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    ShopItemsAsset shopItemsAsset,
    ShopAds shopAds,
    ShopBoxes shopBoxes,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability) : PopupController<ShowShopPopupSignal, ShopViewPopup>(signalBus, popupManager)
{
    private readonly MemoryPool<ShopItemCardView> _itemCards = new();
    private readonly MemoryPool<ShopPhotoGiftCardView> _boxCards = new();

    private ShopViewPopup? _viewPopup;
    private ShowShopPopupSignal _signal = new();
    private Currency _currentCurrency;

    private bool IsOnline => checkNetworkReachability.IsNetworkAvailable;

    public override void Initialize()
    {
        base.Initialize();
        _itemCards.Prepare();
        _boxCards.Prepare();
    }

    protected override void OnSignal(ShowShopPopupSignal signal)
    {
        if (signal.ShopCallType != ShopCallTypes.ShowShop)
            progressManager.DisableAdsGracePeriod();
        base.OnSignal(signal);
    }

    protected override void Prepare(ShopViewPopup view, ShowShopPopupSignal signal)
    {
        (_viewPopup, _signal) = (view, signal);
        view.BackButtonTapEvent += ViewPopupOnBackButtonTapEvent;
        view.CurrencyButtonTapEvent += InitCurrency;
        view.BuyButtonTapEvent += ViewPopupOnBuyButtonTapEvent;
        view.ShowInfoPopupEvent += ViewPopupOnShowInfoPopupEvent;
        view.PauseEndEvent += UpdateAdsItemView;
        view.BuyLootBoxButtonTapEvent += ViewPopupOnBuyLootBoxButtonTapEvent;
        view.ShowInfoLootBoxPopupEvent += box => SignalBus.Fire(new ShowLootBoxInfoSignal { PhotoGifts = box });
        view.OfferWallTapEvent += ViewPopupOnOfferWallTapEvent;
        view.RequestCloseEvent += Unsubscribe;
        view.RequestCloseEvent += view.HideOfferwall;
        view.OnExit += view.ReleaseCards;
        Subscribe();

        view.InitView(progressManager.CoinsCount, progressManager.GiftsCount);
        InitCurrency(signal.Currency);
        AnalyticsManager.OpenShop(signal.Currency.ToString(), signal.Placement.ToString());
    }

    private void Subscribe()
    {
        progressManager.CurrencyValueChangedEvent += ProgressManagerOnCurrencyValueChangedEvent;
        progressManager.ShopAlertUpdateEvent += UpdateAdsItemView;
        adsController.RewardAdsLoaded += UpdateAdsItemView;
        checkNetworkReachability.NetworkReachabilityChanged += OnNetworkReachabilityChanged;
    }

    private void Unsubscribe()
    {
        progressManager.CurrencyValueChangedEvent -= ProgressManagerOnCurrencyValueChangedEvent;
        progressManager.ShopAlertUpdateEvent -= UpdateAdsItemView;
        adsController.RewardAdsLoaded -= UpdateAdsItemView;
        checkNetworkReachability.NetworkReachabilityChanged -= OnNetworkReachabilityChanged;
        _viewPopup = null;
    }

    private void InitCurrency(Currency currency)
    {
        _currentCurrency = ShopViewPopup.TabOf(currency);
        _viewPopup!.SetCurrency(currency, _signal.PhotoGiftsType);
        _viewPopup.InitShopItems(_itemCards, shopItemsAsset.ShopItems.FindAll(item => item.Currency == _currentCurrency));
        _viewPopup.InitShopItemsPhotoGifts(_boxCards, shopBoxes.OnSale);
        UpdateAdsItemView();
        AnalyticsManager.SelectShopTab(_currentCurrency.ToString());
    }

    private void UpdateAdsItemView() => UpdateAdsItemView(shopAds.IsAdsAvailable(_currentCurrency));

    private void UpdateAdsItemView(bool isAvailable, bool isAfterFreeClaim = false)
    {
        foreach (var card in _viewPopup?.ShopItems ?? [])
            SetAds(card, isAvailable, isAfterFreeClaim);
    }

    /// <summary>Today's gift stays until it is claimed, whatever the videos do.</summary>
    private void SetAds(ShopItemCardView card, bool isAvailable, bool isAfterFreeClaim)
    {
        var currency = card.ShopItem.Currency;
        if (shopAds.IsFreeClaimOpen(currency))
            card.ShowFreeClaim();
        else if (isAvailable)
            card.ShowVideo(isAfterFreeClaim);
        else if (!IsOnline)
            card.ShowNoVideo(Localization.Get("loc_shop_offline"), hasInfo: true);
        else if (shopAds.PauseEnd(currency) is { } end)
            card.ShowPause(end);
        else
            card.ShowNoVideo(Localization.Get(shopAds.IsDayOver(currency) ? "loc_shop_tomorrow" : "loc_shop_no_video"), hasInfo: !shopAds.IsAnotherLeft(currency));
    }

    private void OnNetworkReachabilityChanged(NetworkReachability reachability) =>
        UpdateAdsItemView(IsOnline && shopAds.IsAnotherLeft(_currentCurrency) && progressManager.IsBankAdsAvailable);

    private void ViewPopupOnBuyButtonTapEvent(ShopItemCardView card)
    {
        var item = card.ShopItem;
        if (shopAds.ClaimFree(item))
        {
            ShowClaim(card, isFree: true);
            return;
        }

        UpdateAdsItemView(IsOnline && shopAds.IsAnotherLeft(item.Currency));
        shopAds.Watch(item, result => OnAdsShow(card, result));
    }

    private void OnAdsShow(ShopItemCardView card, ShowResult result)
    {
        if (result == ShowResult.Finished)
        {
            ShowClaim(card, isFree: false);
            return;
        }

        card.OutOfAds();
        SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });
    }

    private void ShowClaim(ShopItemCardView card, bool isFree)
    {
        // The player has it already, also when the shop was closed during the video.
        if (_viewPopup is null)
            return;

        _viewPopup.PlayTween(card);
        _viewPopup.UpdateCurrencyWithAnimation(progressManager.CoinsCount, progressManager.GiftsCount, delay: Motion.Fly);
        UpdateAdsItemView(shopAds.IsAdsAvailable(_currentCurrency), isFree);
    }

    private void ViewPopupOnShowInfoPopupEvent(ShopItemCardView card)
    {
        if (!IsOnline)
            SignalBus.ShowNoInternetPopup();
        else if (!shopAds.IsAnotherLeft(card.ShopItem.Currency))
            SignalBus.Fire<ShowNoAdsPopupSignal>();
    }

    private void ViewPopupOnBuyLootBoxButtonTapEvent(ShopPhotoGiftCardView card)
    {
        var box = card.ShopPhotoGiftInfo;
        if (!shopBoxes.OnSale.Contains(box))
        {
            // Its event has ended since the shop was opened.
            _viewPopup!.InitShopItemsPhotoGifts(_boxCards, shopBoxes.OnSale);
            return;
        }

        if (!shopBoxes.CanBuy(box))
        {
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoEnoughtPhotoGifts, Callback = _ => ShowWayTo(box.Currency) });
            return;
        }

        if (shopBoxes.Buy(box) is { Count: > 0 } prize)
            SignalBus.Fire(new ShowLootBoxRewardPopupSignal { Rewards = prize, StartPosition = card.CenterCard, ImageReward = box.RewardImage, LootboxType = box.LootboxType });
    }

    /// <summary>To the tab where there is more of what was missing.</summary>
    private void ShowWayTo(Currency currency)
    {
        if (_viewPopup is null)
            return;

        if (_currentCurrency != currency)
            InitCurrency(currency);
        _viewPopup.ScrollStart();
    }

    private void ViewPopupOnOfferWallTapEvent()
    {
        if (IsOnline)
            adsController.ShowOfferWall();
        else
            SignalBus.ShowNoInternetPopup();
    }

    private void ViewPopupOnBackButtonTapEvent()
    {
        if (progressManager.LastOpenedProfile is { Length: > 0 } name && progressManager.GetProfileCard(name) is { } profile)
            progressManager.LoadOrCreateBookProgress(profile).LastChosenPhotoId = "";
        _viewPopup!.Close();
    }

    private void ProgressManagerOnCurrencyValueChangedEvent(Currency currency, int balance) =>
        _viewPopup!.UpdateCurrencyWithAnimation(progressManager.CoinsCount, progressManager.GiftsCount);
}
