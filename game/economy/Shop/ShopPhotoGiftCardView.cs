/*
 * Shows one box with its name, the icons of its contents and a button that matches its currency.
 * Init can be called again with another box, since it sets everything that depends on the box. A
 * buy tap passes on the card itself, which gives the handler both the box and CenterCard, while an
 * info tap passes on just the box.
 */
namespace Kestrune.Views;

/// <summary>A box of photo gifts, or of points while a holiday event runs.</summary>
public sealed class ShopPhotoGiftCardView : ShopCard
{
    private const int MostKindsShown = 2;

    private readonly Label _nameBox;
    private readonly Label _typeGifts;
    private readonly GoldButton _coinsButton;
    private readonly VioletButton _giftsButton;

    public ShopPhotoGiftCardView()
    {
        (PurchaseImage.Width, PurchaseImage.Height, PurchaseImage.Margin) = (88, 88, new(0, 8, 0, 0));
        PurchaseCardNode.Add(_nameBox = new Label { Style = TextStyle.Small with { Weight = 800 }, TextAlign = TextAlign.Center, MaxLines = 1, Anchor = Anchor.Top, Margin = new(8, 95, 8, 0) });
        PurchaseCardNode.Add(_typeGifts = new Label { Style = TextStyle.Number, Anchor = Anchor.Top, Margin = new(8, 116, 8, 0), MaxLines = 1 });
        PurchaseCardNode.Add(_coinsButton = AtBottom(new GoldButton()));
        PurchaseCardNode.Add(_giftsButton = AtBottom(new VioletButton()));
        _coinsButton.ClickEvent += OnBuyButtonTapEvent;
        _giftsButton.ClickEvent += OnBuyButtonTapEvent;
    }

    public event Action<ShopPhotoGiftCardView>? BuyButtonTapEvent;

    public event Action<ShopPhotoGifts>? ShowInfoPopupEvent;

    /// <summary>
    /// Starts as an empty box, so that it is not null before Init.
    /// </summary>
    public ShopPhotoGifts ShopPhotoGiftInfo { get; private set; } = new();

    public void Init(ShopPhotoGifts box)
    {
        ShopPhotoGiftInfo = box;
        // Brings back a card that was switched off before it was filled again.
        Active = true;
        PurchaseImage.SpriteId = box.PurchaseSprite;
        _nameBox.Text = Localization.Get(box.NameBox);

        // There is room for two icons only.
        var kinds = box.PhotoGiftsType.SingleKinds();
        // An event box shows the points icon whatever its kinds are. Otherwise two kinds give two
        // icons, and three give an empty text instead of a partial list.
        _typeGifts.Text = box.LootboxType.IsEventBox() ? RichText.Sprite(nameof(Currency.EventPoints))
            : kinds.Count > MostKindsShown ? ""
            : string.Join("  ", kinds.Select(static kind => RichText.Sprite(kind.ToString())));

        // Any currency other than coins uses the gifts button. Both buttons receive the price and
        // name, but one of them is active.
        _coinsButton.Active = box.Currency == Currency.Coins;
        _giftsButton.Active = !_coinsButton.Active;
        _coinsButton.Price = _giftsButton.Price = $"{RichText.Sprite(box.Currency.ToString())} {box.Price}";
        _coinsButton.Name = _giftsButton.Name = $"Buy {box.LootboxType}";
    }

    protected override void OnShowInfoPopupEvent() => ShowInfoPopupEvent?.Invoke(ShopPhotoGiftInfo);

    private void OnBuyButtonTapEvent() => BuyButtonTapEvent?.Invoke(this);
}
