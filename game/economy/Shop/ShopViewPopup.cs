/*
 * Draws the shop and turns taps into events, leaving purchases to its subscribers. The constructor
 * builds the fixed layout; SetCurrency, InitShopItems and InitShopItemsPhotoGifts then choose the
 * tab and fill _currencyGrid with cards taken from the caller's pools. _shopItems and
 * _shopPhotoGiftsItems track the cards now in the grid, and each fill releases the previous ones
 * before taking new ones. Pointing at a card is deferred, which lets SetCurrency run before the
 * cards are in place.
 */
namespace Kestrune.Views.Popups;

/// <summary>The shop: balances, a tab for coins and one for gifts, and a grid with the item cards first, then the loot boxes.</summary>
public sealed class ShopViewPopup : AnimatedPopupView
{
    /// <summary>
    /// Sets the grid's layout and also the row and column of each card's shine, so the two stay in
    /// step.
    /// </summary>
    private const int Columns = 2;
    /// <summary>
    /// Seconds. The target card is looked up only after this wait, which gives the caller time to
    /// fill the grid after SetCurrency.
    /// </summary>
    private const double PointingDelay = 0.15;
    private const double PointingSeconds = 0.5;

    /// <summary>
    /// The order is the segment order. The labels, the selected index and the index reported by a
    /// tap all rely on it: 0 is Coins and 1 is Gifts.
    /// </summary>
    private static readonly Currency[] Tabs = [Currency.Coins, Currency.Gifts];

    /// <summary>Fades scrolled cards into the page's colour below the tabs.</summary>
    private static readonly Gradient ShelfEdge = Gradient.Down(new(0xFF, 0xF5, 0xF2), new(0xFF, 0xF5, 0xF2, 0));

    private readonly BalancePill _coins;
    private readonly BalancePill _gifts;
    private readonly Segments _tabs;
    private readonly ScrollView _scrollRect;
    private readonly Grid _currencyGrid;
    /// <summary>
    /// Holds the flying claim icons. It covers the whole popup, so it takes no taps and leaves the
    /// controls under it usable.
    /// </summary>
    private readonly Container _flights;
    private readonly WhiteButton _offerwallNode;
    private List<ShopItemCardView> _shopItems = [];
    private List<ShopPhotoGiftCardView> _shopPhotoGiftsItems = [];
    /// <summary>
    /// Null while the current items include no ad item, in which case ad updates do nothing.
    /// </summary>
    private ShopItemCardView? _adsView;
    private Currency _tab;
    private bool _hidesAds;
    /// <summary>
    /// The running counts are kept so that a newer one can stop them; two counts on one label would
    /// overwrite each other's text.
    /// </summary>
    private Tween? _coinsCount;
    private Tween? _giftsCount;

    public event Action? BackButtonTapEvent;

    public event Action<Currency>? CurrencyButtonTapEvent;

    public event Action? OfferWallTapEvent;

    public event Action<ShopItemCardView>? BuyButtonTapEvent;

    public event Action<ShopItemCardView>? ShowInfoPopupEvent;

    public event Action? ExtendShopButtonTapEvent;

    public event Action<ShopPhotoGiftCardView>? BuyLootBoxButtonTapEvent;

    public event Action<ShopPhotoGifts>? ShowInfoLootBoxPopupEvent;

    public ShopViewPopup()
    {
        AnimationType = PopupShowAnimation.Bottom;
        hidePreviosWindow = false;

        TopBar topBar;
        Children =
        [
            new PageBackground(),
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        // The scroll view inside ends with 96 of bottom padding, which lets the
                        // last cards scroll clear of the offer wall button lying over the bottom
                        // edge.
                        Width = Length.Fill, Height = Length.Fill,
                        Children =
                        [
                            topBar = new TopBar
                            {
                                Title = Localization.Get("loc_header_shop"),
                                More = [_coins = new BalancePill { Name = "Coins balance", Currency = "Coins" }, _gifts = new BalancePill { Name = "Gifts balance", Currency = "Gifts" }],
                            },
                            _tabs = new Segments
                            {
                                Margin = new(Sizes.PageMargin, 8, Sizes.PageMargin, 0),
                                Texts = [.. Tabs.Select(static tab => $"{RichText.Sprite(tab.ToString())} {NameOf(tab)}")],
                            },
                            new Label
                            {
                                Text = Localization.Get("loc_shop_boxes"), Style = TextStyle.Small.In(Colors.InkSoft), TextAlign = TextAlign.Center,
                                Width = Length.Fill, Margin = new(Sizes.PageMargin, 8, Sizes.PageMargin, 0),
                            },
                            new Container
                            {
                                Width = Length.Fill, Height = Length.Fill,
                                Children =
                                [
                                    _scrollRect = new ScrollView
                                    {
                                        Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 12, Sizes.PageMargin, 96),
                                        Children = [_currencyGrid = new Grid { Width = Length.Fill, Columns = Columns, Spacing = 12 }],
                                    },
                                    new Box { Width = Length.Fill, Height = 16, Gradient = ShelfEdge, TakesTaps = false },
                                ],
                            },
                        ],
                    },
                ],
            },
            new Container
            {
                Width = Length.Fill, Anchor = Anchor.Bottom,
                Children =
                [
                    new PageFade(),
                    _offerwallNode = new WhiteButton
                    {
                        Text = $"{RichText.Sprite("Ads")} {Localization.Get("loc_shop_offerwall")}", Width = Length.Fill, Anchor = Anchor.Bottom, Margin = new(24, 0, 24, 20),
                    },
                ],
            },
            _flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];

        topBar.BackEvent += OnBackButtonTapEvent;
        _offerwallNode.ClickEvent += OnOfferWallTapEvent;
        _coins.ClickEvent += () => OnCurrencyButtonTapEvent(Currency.Coins);
        _gifts.ClickEvent += () => OnCurrencyButtonTapEvent(Currency.Gifts);
        // The segments report an index, which Tabs turns back into a currency.
        _tabs.SelectEvent += tab => OnCurrencyButtonTapEvent(Tabs[tab]);
    }

    /// <summary>Currencies without a tab of their own open the coins tab.</summary>
    public static Currency TabOf(Currency currency) => currency == Currency.Gifts ? Currency.Gifts : Currency.Coins;

    public void InitView(int coins, int gifts) => (_coins.Amount, _gifts.Amount) = ($"{coins}", $"{gifts}");

    /// <param name="delay">Seconds until the flying claim arrives.</param>
    public void UpdateCurrencyWithAnimation(int coins, int gifts, double delay = 0)
    {
        // Both old counts are stopped even if one balance is unchanged, so after two quick calls
        // the labels end on the newer values.
        _coinsCount?.Stop();
        _giftsCount?.Stop();
        _coinsCount = _coins.AmountLabel.CountTo(coins, Motion.Count).Delay(delay);
        _giftsCount = _gifts.AmountLabel.CountTo(gifts, Motion.Count).Delay(delay);
    }

    /// <summary>Selects the tab and scrolls to the top, or for photo gifts and event points to the box that holds them.</summary>
    public void SetCurrency(Currency currency, PhotoGiftsType missingGifts)
    {
        // Assigned before the segment is selected. Should that selection raise SelectEvent,
        // OnCurrencyButtonTapEvent finds the same tab and drops it, so no second fill starts.
        _tab = TabOf(currency);
        _tabs.Selected = Array.IndexOf(Tabs, _tab);

        // The other currency's balance is a button to its tab.
        _coins.HasPlus = _coins.Interactable = _tab != Currency.Coins;
        _gifts.HasPlus = _gifts.Interactable = _tab != Currency.Gifts;

        // The gift types are compared as bit flags, and one shared bit is enough: missing 0b110
        // matches a box holding 0b010. If no box matches, as with a missing value of zero, the
        // lookup yields null and nothing is pointed at.
        if (currency == Currency.PhotoGifts)
            PointAt(() => _shopPhotoGiftsItems.Find(card => (card.ShopPhotoGiftInfo.PhotoGiftsType & missingGifts) != 0));
        else if (currency == Currency.EventPoints)
            PointAt(() => _shopPhotoGiftsItems.Find(static card => card.ShopPhotoGiftInfo.LootboxType == LootboxType.Ev_Lootbox2));
        else
            _ = _scrollRect.ScrollTo(offset: 0, PointingSeconds);
    }

    /// <summary>Replaces the item cards. Subscribe to the view first: its current handlers are attached to the cards.</summary>
    public void InitShopItems(MemoryPool<ShopItemCardView> pool, IReadOnlyList<ShopItem> items, ShopAds shopAds, bool isAdAvailable)
    {
        // Has to run while _shopItems still lists the old cards; after the next line they could no
        // longer be found to detach their handlers or leave the grid.
        ReleaseItemCards();
        _shopItems = pool.Take(items.Count);
        foreach (var (place, card) in _shopItems.Index())
        {
            card.BuyButtonTapEvent += BuyButtonTapEvent;
            card.ShowInfoPopupEvent += ShowInfoPopupEvent;
            // Goes through a method, so the view's subscribers are looked up at the tap. The two
            // events above are attached as the delegates they hold now.
            card.ShowMoreOffersTapEvent += OnExtendShopButtonTapEvent;
            // Inserted by index, because box cards from the previous fill may still be in the
            // grid. Five items take places 0 to 4 and push the boxes behind them.
            _currencyGrid.Add(card, place);
            if (items[place].ItemKind == ShopItemKind.Ads)
                (_adsView = card).Init(items[place], shopAds, isAdAvailable);
            else
                card.Init(items[place]);
        }

        // The new cards come from a pool, so their face, hidden state and shine are set afresh
        // here.
        ShowExtendedView();
    }

    /// <summary>Replaces the box cards, which follow the item cards.</summary>
    public void InitShopItemsPhotoGifts(MemoryPool<ShopPhotoGiftCardView> pool, IReadOnlyList<ShopPhotoGifts> boxes)
    {
        ReleaseBoxCards();
        _shopPhotoGiftsItems = pool.Take(boxes.Count);
        foreach (var (card, box) in _shopPhotoGiftsItems.Zip(boxes))
        {
            card.BuyButtonTapEvent += BuyLootBoxButtonTapEvent;
            card.ShowInfoPopupEvent += ShowInfoLootBoxPopupEvent;
            card.Init(box);
            // Added without an index, so the boxes land behind the items already in the grid.
            _currencyGrid.Add(card);
        }
    }

    public void UpdateAdsItemView(bool isAvailable, bool isAfterFreeClaim) => _adsView?.SetAds(isAvailable, isAfterFreeClaim);

    /// <summary>Shows every item that is not hidden, and staggers the cards' shines.</summary>
    public void ShowExtendedView()
    {
        foreach (var (place, card) in _shopItems.Index())
        {
            card.ShowPurchaseFace();
            card.SetHidden(card.IsHidden || (_hidesAds && card == _adsView));
            // With two columns, place 3 gives row 1 and column 1, and place 4 gives row 2 and
            // column 0.
            card.SetShinyEffect(row: place / Columns, column: place % Columns);
        }
    }

    /// <summary>Hides the ad card, also on later fills.</summary>
    public void SetHideAds(bool isHidden)
    {
        _hidesAds = isHidden;
        // Applies the change to the cards already in the grid; later fills read _hidesAds by
        // themselves.
        ShowExtendedView();
    }

    public void HideOfferwall() => DisabledOfferwallButton();

    /// <summary>Hides the box cards until the next fill.</summary>
    public void HidePhotoGift() => _shopPhotoGiftsItems.ForEach(static card => card.Active = false);

    /// <summary>Detaches the pooled cards, so that they are not disposed with the view.</summary>
    public void ReleaseCards()
    {
        ReleaseItemCards();
        ReleaseBoxCards();
    }

    /// <summary>Points at the fourth or the second item card. With fewer than two it only scrolls to the top.</summary>
    public void ScrollStart()
    {
        // The lambda below counts again after the delay: three cards give index 1, five give index
        // 3. If the list has been emptied by then, the result is null and nothing is pointed at.
        if (_shopItems.Count < 2)
            _ = _scrollRect.ScrollTo(offset: 0, PointingSeconds).Delay(PointingDelay);
        else
            PointAt(() => _shopItems.ElementAtOrDefault(_shopItems.Count >= 4 ? 3 : 1));
    }

    /// <summary>Flies the claim's icon from its card to the balance.</summary>
    public Tween PlayTween(ShopItemCardView card)
    {
        // Any currency other than Coins flies to the gifts balance.
        var balance = card.ShopItem.Currency == Currency.Coins ? _coins : _gifts;
        return new FromToVFX { From = card.PurchaseTypeImage, To = balance.Target, Parent = _flights, UseTargetObject = true }.PlayTween();
    }

    private static string NameOf(Currency tab) => Localization.Get(tab == Currency.Coins ? "loc_shop_coins" : "loc_shop_gifts");

    private void OnBackButtonTapEvent() => BackButtonTapEvent?.Invoke();

    private void OnCurrencyButtonTapEvent(Currency currency)
    {
        // A tap on the current tab is dropped, which spares a refill, a scroll to the top and
        // another analytics entry.
        if (currency != _tab)
            CurrencyButtonTapEvent?.Invoke(currency);
    }

    private void OnExtendShopButtonTapEvent() => ExtendShopButtonTapEvent?.Invoke();

    private void DisabledOfferwallButton() => _offerwallNode.Active = false;

    private void OnOfferWallTapEvent() => OfferWallTapEvent?.Invoke();

    private void ReleaseItemCards()
    {
        foreach (var card in _shopItems)
        {
            // Removal works by matching delegates, so the view's subscribers must be the same as
            // when the cards were filled. Otherwise the card would go back with an old handler
            // attached.
            card.BuyButtonTapEvent -= BuyButtonTapEvent;
            card.ShowInfoPopupEvent -= ShowInfoPopupEvent;
            card.ShowMoreOffersTapEvent -= OnExtendShopButtonTapEvent;
            // The card only leaves the grid and is not disposed, because it belongs to the pool.
            _currencyGrid.Remove(card);
        }

        (_shopItems, _adsView) = ([], null);
    }

    private void ReleaseBoxCards()
    {
        foreach (var card in _shopPhotoGiftsItems)
        {
            card.BuyButtonTapEvent -= BuyLootBoxButtonTapEvent;
            card.ShowInfoPopupEvent -= ShowInfoLootBoxPopupEvent;
            _currencyGrid.Remove(card);
        }

        _shopPhotoGiftsItems = [];
    }

    /// <param name="find">Called after a short delay, when the cards have been filled.</param>
    private void PointAt(Func<ShopCard?> find) => Stage!.Frames.Run(async () =>
    {
        // Locks the list while it moves by itself. The condition below runs from left to right:
        // wait, find the card, scroll to it. When a step gives false or null, the later ones and
        // the card's animation are skipped, and the lock is still released.
        _scrollRect.Locked = true;
        if (await Stage.Frames.Delay(PointingDelay, Lifetime.Token) && find() is { } card && await _scrollRect.ScrollToObjectSmoothly(card, PointingSeconds))
            _ = card.PlayAnimation();
        _scrollRect.Locked = false;
    });
}
