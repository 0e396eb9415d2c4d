namespace Kestrune.Views;

/// <summary>
/// Coins or gifts for nothing: today's gift first, the only rose button of the shop, then videos while there are any.
/// Which of them it is, its controller says.
/// </summary>
public sealed class ShopItemCardView : ShopCard
{
    private const double FirstShine = 1.2;
    private const double ShineRowDelay = 0.6;
    private const double ShineColumnDelay = 1.5;

    private readonly Box _ribbon;
    private readonly Label _ribbonText;
    private readonly Label _purchaseCountText;
    private readonly Label _adsTextNode;
    private readonly Row _pause;
    private readonly TimerView _timerText;
    private readonly RoseButton _collectButton;
    private readonly WhiteButton _videoButton;
    private readonly Shine _shine;
    private Tween? _shineStart;
    private double _shineDelay;

    public ShopItemCardView()
    {
        PurchaseImage.Width = PurchaseImage.Height = 84;
        Add(_purchaseCountText = new Label { Style = TextStyle.Title, Anchor = Anchor.Top, Margin = new(0, 110, 0, 0), MaxLines = 1 });
        Add(_adsTextNode = new Label { Style = TextStyle.Small.In(Colors.InkSoft), TextAlign = TextAlign.Center, Anchor = Anchor.Top, Margin = new(8, 112, 8, 0), MaxLines = 1 });
        Add(_pause = new Row
        {
            Anchor = Anchor.Top, Margin = new(8, 112, 8, 0), Align = Align.Center, Spacing = 4,
            Children =
            [
                new Icon(Icons.Clock) { Color = Colors.InkSoft, Width = 16, Height = 16 },
                _timerText = new TimerView { Style = TextStyle.Small.In(Colors.InkSoft), MaxLines = 1 },
            ],
        });
        Add(_ribbon = new Box
        {
            Color = Colors.Rose, Corners = new(0, 11, 11, 0), Height = 22, Margin = new(0, 14, 0, 0),
            Children = [_ribbonText = new Label { Style = TextStyle.Tiny.In(SKColors.White), Anchor = Anchor.Center, Margin = new(10, 0, 12, 0), MaxLines = 1 }],
        });
        _collectButton = AddButton(new RoseButton());
        _videoButton = AddButton(new WhiteButton { Name = "Watch" });
        Add(_shine = new Shine { Corners = Sizes.CardCorner });

        _collectButton.ClickEvent += OnBuyButtonTapEvent;
        _videoButton.ClickEvent += OnBuyButtonTapEvent;
        _timerText.StopTimer += () => PauseEndEvent?.Invoke();
    }

    public event Action<ShopItemCardView>? BuyButtonTapEvent;

    public event Action<ShopItemCardView>? ShowInfoPopupEvent;

    /// <summary>The pause between two videos is over.</summary>
    public event Action? PauseEndEvent;

    public ShopItem ShopItem { get; private set; } = new();

    /// <summary>The flight of what is claimed starts here.</summary>
    public Node PurchaseTypeImage => PurchaseImage;

    public void Init(ShopItem item)
    {
        // A tap on what it showed before does not hold up one on this.
        Interactable |= item != ShopItem;
        ShopItem = item;
        SetHidden(item.IsHidden);
        _collectButton.Text = Localization.Get("loc_shop_get_free");
        _videoButton.Text = $"{RichText.Sprite(item.Currency.ToString())} {item.Price}";
        _purchaseCountText.Text = $"+{item.Count}";
    }

    public void SetHidden(bool isHidden) => Active = !isHidden;

    public void ShowFreeClaim()
    {
        Show(_collectButton, ShopItem.Currency == Currency.Coins ? "CoinsReward" : "GiftsReward");
        _shineStart = this.Sequence().Wait(_shineDelay).Do(() => _shine.PlayEvery(Motion.ShineEvery)).Play();
    }

    /// <param name="isNew">It takes the place of today's gift: a light runs over it.</param>
    public void ShowVideo(bool isNew)
    {
        Show(_videoButton, "hasAds");
        _adsTextNode.Text = Localization.Get("loc_shop_for_video");
        if (isNew)
            _shine.Play();
    }

    /// <param name="reason">Why there is none.</param>
    /// <param name="hasInfo">There is more to say than that.</param>
    public void ShowNoVideo(string reason, bool hasInfo)
    {
        Show(_videoButton, "noAds");
        _videoButton.Enabled = false;
        _adsTextNode.Text = reason;
        HasInfo = hasInfo;
    }

    /// <summary>The video that it offered was not there.</summary>
    public void OutOfAds() => ShowNoVideo(Localization.Get("loc_shop_no_video"), hasInfo: false);

    /// <param name="end">In UTC.</param>
    public void ShowPause(DateTime end)
    {
        ShowNoVideo("", hasInfo: false);
        _pause.Active = true;
        _timerText.InitTimer(end, DateFormatView.HouseClear);
    }

    /// <summary>The cards shine one after the other, by their place on the shelf.</summary>
    public void SetShinyEffect(int row, int column) => _shineDelay = FirstShine + (ShineRowDelay * row) + (ShineColumnDelay * column);

    protected override void OnShowInfoPopupEvent() => ShowInfoPopupEvent?.Invoke(this);

    private void Show(GameButton button, string picture)
    {
        var isFree = button == _collectButton;
        _shineStart?.Stop();
        _shine.Stop();
        Gradient = isFree ? Gradients.GoldCard : null;
        HasInfo = false;
        _collectButton.Active = _purchaseCountText.Active = isFree;
        _videoButton.Active = _videoButton.Enabled = !isFree;
        _pause.Active = false;
        _adsTextNode.Text = "";
        _ribbonText.Text = isFree ? Localization.Get("loc_shop_todays_gift") : Localization.Get("loc_offer_profit", ShopItem.SalePercent);
        _ribbon.Active = isFree || ShopItem.SalePercent > 0;
        PurchaseImage.SpriteId = picture;
        PurchaseImage.Margin = new(0, isFree ? 30 : 16, 0, 0);
    }

    /// <summary>A second tap waits until the first one has been paid.</summary>
    private void OnBuyButtonTapEvent()
    {
        Stage!.Frames.Run(async () =>
        {
            Interactable = false;
            await Stage.Frames.Delay(Motion.Fly, Lifetime.Token);
            Interactable = true;
        });
        BuyButtonTapEvent?.Invoke(this);
    }
}
