namespace Kestrune.Views.Popups;

/// <summary>The shop: balances, a tab for coins and one for gifts, and the shelf with what there is for nothing first, then the boxes.</summary>
public sealed class ShopViewPopup : AnimatedPopupView
{
    public const int Columns = 2;

    private const double PointingDelay = 0.15;
    private const double PointingSeconds = 0.5;

    private static readonly Currency[] Tabs = [Currency.Coins, Currency.Gifts];

    /// <summary>The colour of the page at that height: cards fade out below the tabs.</summary>
    private static readonly Gradient ShelfEdge = Gradient.Down(new(0xFF, 0xF5, 0xF2), new(0xFF, 0xF5, 0xF2, 0));

    private readonly BalancePill _coins;
    private readonly BalancePill _gifts;
    private readonly Segments _tabs;
    private readonly ScrollView _scrollRect;
    private readonly Grid _currencyGrid;
    private readonly Container _flights;
    private Currency _tab;
    private bool _hidesAds;
    private Tween? _coinsCount;
    private Tween? _giftsCount;

    public event Action? BackButtonTapEvent;

    public event Action<Currency>? CurrencyButtonTapEvent;

    public event Action? OfferWallTapEvent;

    public ShopViewPopup()
    {
        AnimationType = PopupShowAnimation.Bottom;
        hidePreviosWindow = false;

        TopBar topBar;
        WhiteButton offerWallButton;
        Children =
        [
            new PageBackground(),
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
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
                            new Container
                            {
                                Width = Length.Fill, Height = Length.Fill,
                                Children =
                                [
                                    _scrollRect = new ScrollView
                                    {
                                        Width = Length.Fill, Height = Length.Fill, Padding = new(Sizes.PageMargin, 16, Sizes.PageMargin, 96),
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
                    offerWallButton = new WhiteButton
                    {
                        Text = $"{RichText.Sprite("Ads")} {Localization.Get("loc_shop_offerwall")}", Width = Length.Fill, Anchor = Anchor.Bottom, Margin = new(24, 0, 24, 20),
                    },
                ],
            },
            _flights = new Container { Width = Length.Fill, Height = Length.Fill, TakesTaps = false },
        ];

        topBar.BackEvent += () => BackButtonTapEvent?.Invoke();
        offerWallButton.ClickEvent += () => OfferWallTapEvent?.Invoke();
        _coins.ClickEvent += () => CurrencyButtonTapEvent?.Invoke(Currency.Coins);
        _gifts.ClickEvent += () => CurrencyButtonTapEvent?.Invoke(Currency.Gifts);
        _tabs.SelectEvent += tab =>
        {
            if (Tabs[tab] != _tab)
                CurrencyButtonTapEvent?.Invoke(Tabs[tab]);
        };
    }

    public void InitView(int coins, int gifts) => (_coins.Amount, _gifts.Amount) = ($"{coins}", $"{gifts}");

    /// <param name="delay">Until what was claimed arrives.</param>
    public void UpdateCurrencyWithAnimation(int coins, int gifts, double delay = 0)
    {
        _coinsCount?.Stop();
        _giftsCount?.Stop();
        _coinsCount = _coins.AmountLabel.CountTo(coins, Motion.Count).Delay(delay);
        _giftsCount = _gifts.AmountLabel.CountTo(gifts, Motion.Count).Delay(delay);
    }

    /// <summary>The balance of the other tab leads there.</summary>
    public void SetCurrency(Currency tab)
    {
        _tab = tab;
        _tabs.Selected = Array.IndexOf(Tabs, tab);
        _coins.HasPlus = _coins.Interactable = tab != Currency.Coins;
        _gifts.HasPlus = _gifts.Interactable = tab != Currency.Gifts;
    }

    /// <summary>Lays these on the shelf, and nothing else.</summary>
    public void ShowCards(IReadOnlyList<ShopCard> cards)
    {
        foreach (var old in _currencyGrid.Children.Except(cards).ToArray())
            _currencyGrid.Remove(old);
        for (var i = 0; i < cards.Count; i++)
            _currencyGrid.Add(cards[i], i);
        HideAds();
    }

    /// <summary>Takes what is paid with videos off the shelf.</summary>
    public void SetHideAds(bool isHidden)
    {
        _hidesAds = isHidden;
        HideAds();
    }

    /// <summary>Takes the boxes off the shelf until it is filled again.</summary>
    public void HidePhotoGift()
    {
        foreach (var card in _currencyGrid.Children.OfType<ShopPhotoGiftCardView>())
            card.Active = false;
    }

    public void ReleaseCards() => ShowCards([]);

    /// <summary>Shows the player the way to a card.</summary>
    public void PointAt(ShopCard card) => Point(() => _scrollRect.ScrollToObjectSmoothly(card, PointingSeconds).Then(() => card.PlayAnimation()));

    /// <summary>What was claimed flies from its card to the balance.</summary>
    public Tween PlayTween(ShopItemCardView card)
    {
        var balance = card.ShopItem.Currency == Currency.Coins ? _coins : _gifts;
        return new FromToVFX { From = card.PurchaseTypeImage, To = balance.Target, Parent = _flights, UseTargetObject = true }.PlayTween();
    }

    private static string NameOf(Currency tab) => Localization.Get(tab == Currency.Coins ? "loc_shop_coins" : "loc_shop_gifts");

    private void HideAds()
    {
        foreach (var card in _currencyGrid.Children.OfType<ShopItemCardView>())
            card.SetHidden(_hidesAds || card.ShopItem.IsHidden);
    }

    private void Point(Func<Tween> scroll) => Stage!.Frames.Run(async () =>
    {
        _scrollRect.Locked = true;
        if (await Stage.Frames.Delay(PointingDelay, Lifetime.Token))
            await scroll();
        _scrollRect.Locked = false;
    });
}
