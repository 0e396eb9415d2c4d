using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Opens the shop above whatever the player is doing, which waits below. It gives coins and gifts for nothing and sells boxes.
/// </summary>
public sealed class ShopPopupController : PopupController<ShowShopPopupSignal, ShopViewPopup>
{
    private readonly ProgressManager _progressManager;
    private readonly ShopItemsAsset _shopItemsAsset;
    private readonly ShopAds _shopAds;
    private readonly ShopBoxes _shopBoxes;
    private readonly IAdsController _adsController;
    private readonly CheckNetworkReachability _checkNetworkReachability;
    private readonly MemoryPool<ShopItemCardView> _itemCards;
    private readonly MemoryPool<ShopPhotoGiftCardView> _boxCards;

    private ShopViewPopup? _viewPopup;
    private Currency _currentCurrency;
    private List<ShopItemCardView> _items = [];
    private List<ShopPhotoGiftCardView> _boxes = [];

    public ShopPopupController(
        SignalBus signalBus,
        PopupManager popupManager,
        ProgressManager progressManager,
        ShopItemsAsset shopItemsAsset,
        ShopAds shopAds,
        ShopBoxes shopBoxes,
        IAdsController adsController,
        CheckNetworkReachability checkNetworkReachability)
        : base(signalBus, popupManager)
    {
        _progressManager = progressManager;
        _shopItemsAsset = shopItemsAsset;
        _shopAds = shopAds;
        _shopBoxes = shopBoxes;
        _adsController = adsController;
        _checkNetworkReachability = checkNetworkReachability;
        _itemCards = new(card =>
        {
            card.BuyButtonTapEvent += OnBuyButtonTapEvent;
            card.ShowInfoPopupEvent += OnShowInfoPopupEvent;
            card.PauseEndEvent += _ => UpdateAdsItemViews();
        });
        _boxCards = new(card =>
        {
            card.BuyButtonTapEvent += OnBuyLootBoxButtonTapEvent;
            card.ShowInfoPopupEvent += box => SignalBus.Fire(new ShowLootBoxInfoSignal { PhotoGifts = box });
        });
    }

    public override void Initialize()
    {
        base.Initialize();
        _itemCards.Prepare();
        _boxCards.Prepare();
    }

    protected override void OnSignal(ShowShopPopupSignal signal)
    {
        if (signal.ShopCallType != ShopCallTypes.ShowShop)
            _progressManager.DisableAdsGracePeriod();
        base.OnSignal(signal);
    }

    protected override void Prepare(ShopViewPopup view, ShowShopPopupSignal signal)
    {
        _viewPopup = view;
        view.BackButtonTapEvent += ViewPopupOnBackButtonTapEvent;
        view.CurrencyButtonTapEvent += InitCurrency;
        view.OfferWallTapEvent += ViewPopupOnOfferWallTapEvent;
        view.RequestCloseEvent += Unsubscribe;
        view.OnExit += view.ReleaseCards;
        Subscribe();

        view.InitView(_progressManager.CoinsCount, _progressManager.GiftsCount);
        InitCurrency(signal.Currency == Currency.Gifts ? Currency.Gifts : Currency.Coins);
        if (FindWanted(signal) is { } wanted)
            view.PointAt(wanted);
        AnalyticsManager.OpenShop(signal.Currency.ToString(), signal.Placement.ToString());
    }

    private void Subscribe()
    {
        _progressManager.CurrencyValueChangedEvent += ProgressManagerOnCurrencyValueChangedEvent;
        _progressManager.ShopAlertUpdateEvent += UpdateAdsItemViews;
        _adsController.RewardAdsLoaded += UpdateAdsItemViews;
        _checkNetworkReachability.NetworkReachabilityChanged += OnNetworkReachabilityChanged;
    }

    private void Unsubscribe()
    {
        _progressManager.CurrencyValueChangedEvent -= ProgressManagerOnCurrencyValueChangedEvent;
        _progressManager.ShopAlertUpdateEvent -= UpdateAdsItemViews;
        _adsController.RewardAdsLoaded -= UpdateAdsItemViews;
        _checkNetworkReachability.NetworkReachabilityChanged -= OnNetworkReachabilityChanged;
        _viewPopup = null;
    }

    /// <summary>Whoever is short of photo gifts or event points is shown the box that holds them.</summary>
    private ShopPhotoGiftCardView? FindWanted(ShowShopPopupSignal signal) => signal.Currency switch
    {
        Currency.PhotoGifts => _boxes.Find(card => (card.ShopPhotoGiftInfo.PhotoGiftsType & signal.PhotoGiftsType) != 0),
        Currency.EventPoints => _boxes.Find(static card => card.ShopPhotoGiftInfo.LootboxType == LootboxType.Ev_Lootbox2),
        _ => null,
    };

    private void InitCurrency(Currency currency)
    {
        _currentCurrency = currency;
        _viewPopup!.SetCurrency(currency);
        FillShelf();
        AnalyticsManager.SelectShopTab(currency.ToString());
    }

    private void FillShelf()
    {
        var items = _shopItemsAsset.ShopItems.FindAll(item => item.Currency == _currentCurrency);
        _items = _itemCards.Take(items.Count);
        for (var i = 0; i < items.Count; i++)
        {
            _items[i].Init(items[i]);
            _items[i].SetShinyEffect(row: i / ShopViewPopup.Columns, column: i % ShopViewPopup.Columns);
            SetAds(_items[i], _shopAds.IsAdsAvailable(_currentCurrency));
        }

        var boxes = _shopBoxes.OnSale;
        _boxes = _boxCards.Take(boxes.Count);
        for (var i = 0; i < boxes.Count; i++)
            _boxes[i].Init(boxes[i]);

        _viewPopup!.ShowCards([.. _items, .. _boxes]);
    }

    private void SetAds(ShopItemCardView card, bool isAvailable, bool isAfterFreeClaim = false)
    {
        var currency = card.ShopItem.Currency;
        if (_shopAds.IsFreeClaimOpen(currency))
            card.ShowFreeClaim();
        else if (isAvailable)
            card.ShowVideo(isAfterFreeClaim);
        else if (!_checkNetworkReachability.IsNetworkAvailable)
            card.ShowNoVideo(Localization.Get("loc_shop_offline"), hasInfo: true);
        else if (_shopAds.PauseEnd(currency) is { } end)
            card.ShowPause(end);
        else
            card.ShowNoVideo(Localization.Get(_shopAds.IsDayOver(currency) ? "loc_shop_tomorrow" : "loc_shop_no_video"), hasInfo: !_shopAds.IsAnotherLeft(currency));
    }

    /// <summary>Today's gift stays until it is claimed, whatever the videos do.</summary>
    private void UpdateAdsItemViews() => _items.ForEach(card => SetAds(card, _shopAds.IsAdsAvailable(card.ShopItem.Currency)));

    private void OnNetworkReachabilityChanged(NetworkReachability reachability) => _items.ForEach(card =>
        SetAds(card, _checkNetworkReachability.IsNetworkAvailable && _shopAds.IsAnotherLeft(card.ShopItem.Currency) && _progressManager.IsBankAdsAvailable));

    private void OnBuyButtonTapEvent(ShopItemCardView card)
    {
        var item = card.ShopItem;
        if (_shopAds.ClaimFree(item))
        {
            ShowClaim(card, isFree: true);
            return;
        }

        SetAds(card, _shopAds.IsAnotherLeft(item.Currency) && _checkNetworkReachability.IsNetworkAvailable);
        _shopAds.Watch(item, result =>
        {
            if (result == ShowResult.Finished)
            {
                ShowClaim(card, isFree: false);
                return;
            }

            card.ShowNoVideo(Localization.Get("loc_shop_no_video"), hasInfo: false);
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });
        });
    }

    private void ShowClaim(ShopItemCardView card, bool isFree)
    {
        // The player has it already, also when the shop was closed during the video.
        if (_viewPopup is null)
            return;

        _viewPopup.PlayTween(card);
        _viewPopup.UpdateCurrencyWithAnimation(_progressManager.CoinsCount, _progressManager.GiftsCount, delay: Motion.Fly);
        SetAds(card, _shopAds.IsAdsAvailable(card.ShopItem.Currency), isFree);
    }

    private void OnShowInfoPopupEvent(ShopItemCardView card)
    {
        if (!_checkNetworkReachability.IsNetworkAvailable)
            SignalBus.ShowNoInternetPopup();
        else if (!_shopAds.IsAnotherLeft(card.ShopItem.Currency))
            SignalBus.Fire<ShowNoAdsPopupSignal>();
    }

    private void OnBuyLootBoxButtonTapEvent(ShopPhotoGiftCardView card)
    {
        var box = card.ShopPhotoGiftInfo;
        if (!_shopBoxes.OnSale.Contains(box))
        {
            // Its event has ended since the shop was opened.
            FillShelf();
            return;
        }

        if (!_shopBoxes.CanBuy(box))
        {
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoEnoughtPhotoGifts, Callback = _ => ShowWayTo(box.Currency) });
            return;
        }

        if (_shopBoxes.Buy(box) is { Count: > 0 } prize)
            SignalBus.Fire(new ShowLootBoxRewardPopupSignal { Rewards = prize, StartPosition = card.CenterCard, LootboxType = box.LootboxType });
    }

    /// <summary>To the tab where there is more of what was missing.</summary>
    private void ShowWayTo(Currency currency)
    {
        if (_viewPopup is null)
            return;

        if (_currentCurrency != currency)
            InitCurrency(currency);

        _viewPopup.PointAt(_items[_items.Count switch { >= 4 => 3, >= 2 => 1, _ => 0 }]);
    }

    private void ViewPopupOnOfferWallTapEvent()
    {
        if (_checkNetworkReachability.IsNetworkAvailable)
            _adsController.ShowOfferWall();
        else
            SignalBus.ShowNoInternetPopup();
    }

    private void ViewPopupOnBackButtonTapEvent()
    {
        if (_progressManager.LastOpenedProfile is { Length: > 0 } name && _progressManager.GetProfileCard(name) is { } profile)
            _progressManager.LoadOrCreateBookProgress(profile).LastChosenPhotoId = "";
        _viewPopup!.Close();
    }

    private void ProgressManagerOnCurrencyValueChangedEvent(Currency currency, int balance) =>
        _viewPopup!.UpdateCurrencyWithAnimation(_progressManager.CoinsCount, _progressManager.GiftsCount);
}
