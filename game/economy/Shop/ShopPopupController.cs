/*
 * Runs the shop popup. Prepare connects the view's events, subscribes to balance, ad and network
 * changes, and fills the grid for the requested currency. Taps come back as view events; the
 * handlers ask ShopAds or ShopBoxes for the outcome and push the new state into the view. _signal
 * and _currentCurrency carry the request and the chosen tab between handlers. The balance, ad and
 * network handlers go through OpenView, which may be null.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>The shop: free coins and gifts, rewarded videos and loot boxes. It opens on top of other popups without closing them.</summary>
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
    /// <summary>
    /// The pools belong to the controller, so cards can be reused across tab changes and openings.
    /// The view only borrows them and hands them back on exit.
    /// </summary>
    private readonly MemoryPool<ShopItemCardView> _itemCards = new();
    private readonly MemoryPool<ShopPhotoGiftCardView> _boxCards = new();

    private ShowShopPopupSignal _signal = new();
    /// <summary>
    /// Holds Coins or Gifts once a shop has been prepared, because InitCurrency assigns it through
    /// TabOf.
    /// </summary>
    private Currency _currentCurrency;

    public override void Initialize()
    {
        base.Initialize();
        _itemCards.Prepare();
        _boxCards.Prepare();
    }

    protected override void OnSignal(ShowShopPopupSignal signal)
    {
        // Runs before the base class handles the signal, so whatever that handling reads from
        // progressManager already sees the grace period disabled. A plain ShowShop leaves the
        // period alone.
        if (signal.ShopCallType != ShopCallTypes.ShowShop)
            progressManager.DisableAdsGracePeriod();
        base.OnSignal(signal);
    }

    protected override void Prepare(ShopViewPopup view, ShowShopPopupSignal signal)
    {
        _signal = signal;
        view.BackButtonTapEvent += ViewPopupOnBackButtonTapEvent;
        view.CurrencyButtonTapEvent += InitCurrency;
        view.BuyButtonTapEvent += ViewPopupOnBuyButtonTapEvent;
        view.ShowInfoPopupEvent += ViewPopupOnShowInfoPopupEvent;
        view.ExtendShopButtonTapEvent += view.ShowExtendedView;
        view.BuyLootBoxButtonTapEvent += ViewPopupOnBuyLootBoxButtonTapEvent;
        view.ShowInfoLootBoxPopupEvent += box => SignalBus.Fire(new ShowLootBoxInfoSignal { PhotoGifts = box });
        view.OfferWallTapEvent += ViewPopupOnOfferWallTapEvent;
        // Handlers run in the order they were added: the service subscriptions are dropped first,
        // then the offer wall button is hidden.
        view.RequestCloseEvent += Unsubscribe;
        view.RequestCloseEvent += view.HideOfferwall;
        view.OnExit += view.ReleaseCards;
        Subscribe();

        view.InitView(progressManager.CoinsCount, progressManager.GiftsCount);
        InitCurrency(signal.Currency);
        // Reports the requested currency, not the tab. A PhotoGifts request therefore logs
        // SelectShopTab with Coins, from InitCurrency above, and then OpenShop with PhotoGifts.
        AnalyticsManager.OpenShop(signal.Currency.ToString(), signal.Placement.ToString());
    }

    private void Subscribe()
    {
        progressManager.CurrencyValueChangedEvent += ProgressManagerOnCurrencyValueChangedEvent;
        progressManager.ShopAlertUpdateEvent += UpdateAdsItemView;
        adsController.RewardAdsLoaded += UpdateAdsItemView;
        checkNetworkReachability.NetworkReachabilityChanged += OnNetworkReachabilityChanged;
    }

    /// <summary>
    /// Must mirror Subscribe. The services are held by the controller and outlast a single opening,
    /// so a handler left attached would run twice per event after the next one.
    /// </summary>
    private void Unsubscribe()
    {
        progressManager.CurrencyValueChangedEvent -= ProgressManagerOnCurrencyValueChangedEvent;
        progressManager.ShopAlertUpdateEvent -= UpdateAdsItemView;
        adsController.RewardAdsLoaded -= UpdateAdsItemView;
        checkNetworkReachability.NetworkReachabilityChanged -= OnNetworkReachabilityChanged;
    }

    /// <summary>
    /// Also serves tab taps. PhotoGifts has no tab, so _currentCurrency becomes Coins and coin
    /// items are listed, while the raw currency goes to SetCurrency, which needs it to point at a
    /// box.
    /// </summary>
    private void InitCurrency(Currency currency)
    {
        _currentCurrency = ShopViewPopup.TabOf(currency);
        View.SetCurrency(currency, _signal.PhotoGiftsType);
        View.InitShopItems(
            _itemCards, shopItemsAsset.ShopItems.FindAll(item => item.Currency == _currentCurrency), shopAds, shopAds.IsAdsAvailable(_currentCurrency));
        // Boxes are not filtered by tab. Refilling them here also drops those that have left the
        // sale since the last fill.
        View.InitShopItemsPhotoGifts(_boxCards, shopBoxes.OnSale);
        AnalyticsManager.SelectShopTab(_currentCurrency.ToString());
    }

    private void UpdateAdsItemView() => OpenView?.UpdateAdsItemView(shopAds.IsAdsAvailable(_currentCurrency), isAfterFreeClaim: false);

    private void OnNetworkReachabilityChanged(NetworkReachability reachability) =>
        OpenView?.UpdateAdsItemView(shopAds.IsOnline && shopAds.IsAnotherLeft(_currentCurrency) && progressManager.IsBankAdsAvailable, isAfterFreeClaim: false);

    private void ViewPopupOnBuyButtonTapEvent(ShopItemCardView card)
    {
        var item = card.ShopItem;
        if (item.ItemKind != ShopItemKind.Ads)
            return;

        // An open free claim takes precedence over a video. It is granted at once, so its
        // animation can follow directly; a video reports through the callback later.
        if (shopAds.IsFreeClaimOpen(item.Currency))
        {
            shopAds.ClaimFree(item);
            ShowClaim(card, isFree: true);
        }
        else
        {
            shopAds.Watch(item, result => OnAdsShow(card, result));
        }
    }

    private void OnAdsShow(ShopItemCardView card, ShowResult result)
    {
        // Only a finished video counts as a claim. Every other result puts the card in its
        // out-of-ads state and shows the NoAds message.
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
        // The shop may have been closed during the video. The claim has been granted all the same.
        if (OpenView is null)
            return;

        View.PlayTween(card);
        // If the grant has already started a count through the balance event, this call stops it
        // and starts a delayed one, so the number waits for the flying icon.
        View.UpdateCurrencyWithAnimation(progressManager.CoinsCount, progressManager.GiftsCount, delay: Motion.Fly);
        View.UpdateAdsItemView(shopAds.IsAdsAvailable(_currentCurrency), isFree);
    }

    private void ViewPopupOnShowInfoPopupEvent(ShopItemCardView card)
    {
        // Being offline is reported before a lack of ads. When the player is online and an ad is
        // left, nothing is shown.
        if (!shopAds.IsOnline)
            SignalBus.ShowNoInternetPopup();
        else if (!shopAds.IsAnotherLeft(card.ShopItem.Currency))
            SignalBus.Fire<ShowNoAdsPopupSignal>();
    }

    private void ViewPopupOnBuyLootBoxButtonTapEvent(ShopPhotoGiftCardView card)
    {
        var box = card.ShopPhotoGiftInfo;
        // Comes before the price check, so that an ended box is neither sold nor reported as too
        // expensive.
        if (!shopBoxes.OnSale.Contains(box))
        {
            // Its event has ended since the shop was opened.
            View.InitShopItemsPhotoGifts(_boxCards, shopBoxes.OnSale);
            return;
        }

        if (!shopBoxes.CanBuy(box))
        {
            SignalBus.Fire(new ShowMessagePopupSignal
            {
                InfoMessageType = InfoMessageType.NoEnoughtPhotoGifts,
                Callback = box.Currency == Currency.Gifts ? NotEnoughCloseGift : NotEnoughCloseCoins,
            });
            return;
        }

        // A null or empty prize opens no reward popup.
        if (shopBoxes.Buy(box) is { Count: > 0 } prize)
            SignalBus.Fire(new ShowLootBoxRewardPopupSignal { Rewards = prize, StartPosition = card.CenterCard, ImageReward = box.RewardImage, LootboxType = box.LootboxType });
    }

    private void NotEnoughCloseGift(bool isConfirmed) => PointAtTab(Currency.Gifts, isConfirmed);

    private void NotEnoughCloseCoins(bool isConfirmed) => PointAtTab(Currency.Coins, isConfirmed);

    /// <summary>After the "not enough" message, shows the tab of the missing currency.</summary>
    private void PointAtTab(Currency currency, bool isConfirmed)
    {
        // The answer can arrive after the shop has closed, and a refusal must leave the tab as it
        // is.
        if (!isConfirmed || OpenView is null)
            return;

        if (_currentCurrency != currency)
            InitCurrency(currency);
        View.ScrollStart();
    }

    private void ViewPopupOnOfferWallTapEvent()
    {
        if (shopAds.IsOnline)
            adsController.ShowOfferWall();
        else
            SignalBus.ShowNoInternetPopup();
    }

    private void ViewPopupOnBackButtonTapEvent()
    {
        // Changes the progress only when a profile name is stored and its card is found. Otherwise
        // the tap just closes the shop.
        if (progressManager.LastOpenedProfile is { Length: > 0 } name && progressManager.GetProfileCard(name) is { } profile)
            progressManager.LoadOrCreateBookProgress(profile).LastChosenPhotoId = "";
        View.Close();
    }

    /// <summary>
    /// Both labels count to the manager's current totals, whichever currency has changed.
    /// </summary>
    private void ProgressManagerOnCurrencyValueChangedEvent(Currency currency, int balance) =>
        OpenView?.UpdateCurrencyWithAnimation(progressManager.CoinsCount, progressManager.GiftsCount);
}
