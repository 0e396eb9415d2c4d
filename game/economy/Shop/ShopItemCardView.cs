/*
 * Draws ordinary shop items and ad cards with the same nodes; a stored ShopAds is what makes a
 * card an ad card. Each state goes through Show, which resets the buttons, texts, ribbon and info
 * button, and callers then adjust the result, so their changes must come after it. A second face
 * with the "show more" button can take the place of the item. Taps leave as events, and the card
 * itself grants and spends nothing.
 */
namespace Kestrune.Views;

/// <summary>The card of one shop item. An ad item offers today's free gift first, then rewarded videos while there are any.</summary>
public sealed class ShopItemCardView : ShopCard
{
    private readonly Box _ribbon;
    private readonly Label _ribbonText;
    private readonly Label _purchaseCountText;
    private readonly Label _adsTextNode;
    private readonly TimerView _timerText;
    private readonly RoseButton _collectButton;
    private readonly WhiteButton _purchaseButton;
    private readonly WhiteButton _showMoreButton;
    /// <summary>
    /// Null for an ordinary item, which makes UpdateViewAds return without drawing.
    /// </summary>
    private ShopAds? _shopAds;

    public event Action<ShopItemCardView>? BuyButtonTapEvent;

    public event Action<ShopItemCardView>? ShowInfoPopupEvent;

    public event Action? ShowMoreOffersTapEvent;

    public ShopItemCardView()
    {
        var caption = TextStyle.Small.In(Colors.InkSoft);
        _showMoreButton = AtBottom(new WhiteButton());
        PurchaseImage.Width = PurchaseImage.Height = 84;
        // The picture and info button made by ShopCard are spread in first, so that they stay in
        // the newly assigned list.
        PurchaseCardNode.Children =
        [
            .. PurchaseCardNode.Children,
            _purchaseCountText = new Label { Style = TextStyle.Title, Anchor = Anchor.Top, Margin = new(0, 110, 0, 0), MaxLines = 1 },
            _adsTextNode = new Label { Style = caption, TextAlign = TextAlign.Center, Anchor = Anchor.Top, Margin = new(8, 112, 8, 0), MaxLines = 1 },
            _timerText = new TimerView { Style = caption, Anchor = Anchor.Top, Margin = new(8, 112, 8, 0), MaxLines = 1, Active = false },
            _ribbon = new Box
            {
                Color = Colors.Rose, Corners = new(0, 11, 11, 0), Height = 22, Margin = new(0, 14, 0, 0),
                Children = [_ribbonText = new Label { Style = TextStyle.Tiny.In(SKColors.White), Anchor = Anchor.Center, Margin = new(10, 0, 12, 0), MaxLines = 1 }],
            },
            _collectButton = AtBottom(new RoseButton()),
            _purchaseButton = AtBottom(new WhiteButton { Name = "Watch" }),
        ];
        Add(ShowMoreCardNode = new Container
        {
            Width = Length.Fill, Height = Length.Fill, Active = false,
            Children = [new Picture { SpriteId = "GiftsReward", Width = 96, Height = 96, Anchor = Anchor.Top, Margin = new(0, 28, 0, 0) }, _showMoreButton],
        });

        _collectButton.ClickEvent += OnBuyButtonTapEvent;
        _purchaseButton.ClickEvent += OnBuyButtonTapEvent;
        _showMoreButton.ClickEvent += OnShowMoreOffersTapEvent;
        // When the countdown ends, the card is drawn again without a video. If the reset has
        // opened a free claim by then, the gift appears.
        _timerText.StopTimer += () => SetAds(isAvailable: false, isAfterFreeClaim: false);
    }

    public ShopItem ShopItem { get; private set; } = new();

    public bool IsHidden => ShopItem.IsHidden;

    /// <summary>The flight of a claim starts here.</summary>
    public Node PurchaseTypeImage => PurchaseImage;

    /// <summary>
    /// Read by RestartShine, so the collect button's state must be set before the shine restarts.
    /// </summary>
    protected override bool ShinesRepeatedly => _collectButton.Active;

    private Container ShowMoreCardNode { get; }

    /// <summary>
    /// Clears the ad rules as well, so that a card used earlier as an ad card becomes an ordinary
    /// one.
    /// </summary>
    public void Init(ShopItem item)
    {
        (ShopItem, _shopAds) = (item, null);
        SetHidden(item.IsHidden);
        ShowPurchaseFace();
        _collectButton.Text = Localization.Get("loc_shop_get_free");
        _purchaseButton.Text = $"{RichText.Sprite(item.Currency.ToString())} {item.Price}";
        _purchaseCountText.Text = $"+{item.Count}";
        Show(_purchaseButton, item.PurchaseSprite, caption: "");
        // Show hides the count for the purchase button, so it is switched on again afterwards.
        _purchaseCountText.Active = true;
    }

    /// <summary>Fills the card as the ad card of its tab.</summary>
    public void Init(ShopItem item, ShopAds shopAds, bool isAvailable)
    {
        // The plain Init sets the ad rules to null, so they are stored after it.
        Init(item);
        _shopAds = shopAds;
        SetAds(isAvailable, isAfterFreeClaim: false);
    }

    /// <summary>
    /// Changes the card's visibility and not the item: IsHidden still reports the item's own flag.
    /// </summary>
    public void SetHidden(bool isHidden) => Active = !isHidden;

    /// <param name="isAvailable">A video can be watched now.</param>
    /// <param name="isAfterFreeClaim">The video has just replaced the free gift, and is highlighted once.</param>
    public void SetAds(bool isAvailable, bool isAfterFreeClaim)
    {
        UpdateViewAds(isAvailable);
        // Must follow UpdateViewAds, whose redraw stops a running shine.
        if (isAfterFreeClaim && isAvailable)
            Shine.Play();
    }

    /// <summary>Draws the ad card's state. An open free claim comes first, whether or not a video is available.</summary>
    public void UpdateViewAds(bool isAvailable)
    {
        if (_shopAds is not { } ads)
            return;

        // With a daily cap of 5 and no video ready while online, 3 used videos give the "no video"
        // caption without the info button, 4 give the same caption with it, and 5 give the
        // "tomorrow" caption with it.
        var currency = ShopItem.Currency;
        if (ads.IsFreeClaimOpen(currency))
            Show(_collectButton, currency == Currency.Coins ? "CoinsReward" : "GiftsReward", caption: "");
        else if (isAvailable)
            Show(_purchaseButton, "hasAds", Localization.Get("loc_shop_for_video"));
        else if (!ads.IsOnline)
            ShowNoVideo("loc_shop_offline", hasInfo: true);
        else
            ShowNoVideo(ads.IsDayOver(currency) ? "loc_shop_tomorrow" : "loc_shop_no_video", hasInfo: !ads.IsAnotherLeft(currency));
    }

    /// <summary>The requested video could not be shown.</summary>
    public void OutOfAds() => ShowNoVideo("loc_shop_no_video", hasInfo: false);

    /// <summary>Replaces the ad card's caption by a countdown to the daily reset, until the next refresh.</summary>
    public void ShowTimer()
    {
        // An ordinary item counts as zero time left and ends in SetAds, which leaves it unchanged.
        var untilNextDay = _shopAds?.UntilNextDay ?? TimeSpan.Zero;
        if (untilNextDay <= TimeSpan.Zero)
        {
            SetAds(isAvailable: false, isAfterFreeClaim: false);
            return;
        }

        // Caption, count and timer sit at nearly the same height, so the first two are cleared
        // before the timer appears.
        _adsTextNode.Text = "";
        _purchaseCountText.Active = false;
        _timerText.Active = true;
        _timerText.InitTimer(untilNextDay, DateFormatView.HouseClear);
    }

    /// <summary>Replaces the item by a "show more" button.</summary>
    public void InitExtendedViewCard()
    {
        _showMoreButton.Text = Localization.Get("loc_shop_show_more");
        (PurchaseCardNode.Active, ShowMoreCardNode.Active) = (false, true);
    }

    /// <summary>
    /// Undoes InitExtendedViewCard. Init calls it too, so a refilled card does not keep the "show
    /// more" face.
    /// </summary>
    public void ShowPurchaseFace() => (PurchaseCardNode.Active, ShowMoreCardNode.Active) = (true, false);

    protected override void OnShowInfoPopupEvent() => ShowInfoPopupEvent?.Invoke(this);

    /// <param name="hasInfo">The info button has a popup to show. Otherwise it is hidden.</param>
    private void ShowNoVideo(string captionKey, bool hasInfo)
    {
        // Show enables the button and hides the info button, so both are set after it.
        Show(_purchaseButton, "noAds", Localization.Get(captionKey));
        _purchaseButton.Enabled = false;
        HasInfo = hasInfo;
    }

    private void Show(GameButton button, string picture, string caption)
    {
        var isFree = button == _collectButton;
        Gradient = isFree ? Gradients.GoldCard : null;
        HasInfo = _timerText.Active = false;
        _collectButton.Active = _purchaseCountText.Active = isFree;
        _purchaseButton.Active = _purchaseButton.Enabled = !isFree;
        _adsTextNode.Text = caption;
        _ribbonText.Text = isFree ? Localization.Get("loc_shop_todays_gift") : Localization.Get("loc_offer_profit", ShopItem.SalePercent);
        // An ordinary item with a SalePercent of 0 gets no ribbon, while the free gift has one
        // whatever its percentage.
        _ribbon.Active = isFree || ShopItem.SalePercent > 0;
        PurchaseImage.SpriteId = picture;
        PurchaseImage.Margin = new(0, isFree ? 30 : 16, 0, 0);
        // Comes last because whether the shine repeats depends on the collect button set above.
        RestartShine();
    }

    private void OnBuyButtonTapEvent()
    {
        // Draws the state expected after this tap, before the handler runs, so that the handler's
        // own redraw wins. With 4 of 5 videos used, no other is left and the purchase button is
        // disabled at once. An open free claim keeps its face until it is collected.
        if (_shopAds is { } ads)
            UpdateViewAds(ads.IsOnline && ads.IsAnotherLeft(ShopItem.Currency));

        BuyButtonTapEvent?.Invoke(this);
    }

    private void OnShowMoreOffersTapEvent() => ShowMoreOffersTapEvent?.Invoke();
}
