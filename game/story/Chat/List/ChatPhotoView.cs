namespace Kestrune.Views;

/// <summary>A photo in the chat: blurred with its purchase buttons, or open.</summary>
public sealed class ChatPhotoView : Button
{
    private const float LockedWidth = 222;
    private const float PriceWidth = 90;
    private const float TicketsWidth = 104;
    private const float LockedHeight = 158;

    /// <summary>The shape of the photos: an open one is shown whole, since the joke may be at its foot.</summary>
    private const float OpenWidth = 168;
    private const float OpenHeight = 252;
    private static readonly Corners PhotoCorners = new(Sizes.CardCorner, Sizes.CardCorner, Sizes.CardCorner, Sizes.BubbleTailCorner);

    /// <summary>Darkens light photos enough for white text.</summary>
    private static readonly SKColor Veil = Colors.Night.WithAlpha(0x28);

    private static readonly ParticleStyle Embers = ParticleStyle.Hearts with
    {
        Colors = [Colors.Evening, new(0xFF, 0xC2, 0x8A)],
        Burst = 4,
        Rate = 5,
        Seconds = null,
        Size = new(8, 16),
        Speed = new(6, 14),
        Fall = 0,
    };

    private readonly Box _eveningFrame;
    private readonly Particles _eveningEffect;
    private readonly Icon _missing;
    private readonly Container _offer;
    private readonly Box _veil;
    private readonly Label _title;
    private readonly Icon _scratchHint;
    private readonly Label _photoHotness;
    private readonly PhotoOfferView _currencyOffer = new() { Width = PriceWidth };
    private readonly PhotoOfferView _ticketsOffer = new() { Width = TicketsWidth };

    public ChatPhotoView()
    {
        PressedScale = 0.98f;
        Children =
        [
            new Box { Width = Length.Fill, Height = Length.Fill, Color = Colors.Empty, Corners = PhotoCorners, Shadow = Shadows.Card },
            _missing = new Icon(Icons.Gallery) { Color = Colors.InkOff, Width = 44, Height = 44, Anchor = Anchor.Center },
            Thumbnail = new Image { Width = Length.Fill, Height = Length.Fill, Fit = Fit.Cover, Focus = new(0.5f, 0.3f), Corners = PhotoCorners },
            _offer = new Container
            {
                Width = Length.Fill, Height = Length.Fill,
                Children =
                [
                    _veil = new Box { Width = Length.Fill, Height = Length.Fill, Corners = PhotoCorners },
                    _eveningFrame = new Box { Width = Length.Fill, Height = Length.Fill, Corners = PhotoCorners, Color = Colors.Evening.WithAlpha(0x24), Border = new(Colors.Evening, 2) },
                    _eveningEffect = new Particles(Embers) { Width = Length.Fill, Height = Length.Fill, Margin = new(12, 24, 12, 12) },
                    new Column
                    {
                        Anchor = Anchor.Top, Align = Align.Center, Margin = new(10, 14, 10, 0), Spacing = 4,
                        Children =
                        [
                            new Icon(Icons.Lock) { Color = SKColors.White, Width = 28, Height = 28 },
                            _title = new Label { Style = TextStyle.Small.In(SKColors.White) with { Weight = 800 }, TextAlign = TextAlign.Center, MaxLines = 2 },
                        ],
                    },
                    new Row { Anchor = Anchor.Bottom, Align = Align.End, Margin = new(10, 0, 10, 14), Spacing = 8, Children = [_currencyOffer, _ticketsOffer] },
                ],
            },
            _scratchHint = new Icon(Icons.Tap) { Color = SKColors.White, Width = 44, Height = 44, Anchor = Anchor.Center },
            _photoHotness = new Label { Style = TextStyle.Body, Anchor = Anchor.TopRight, Margin = new(0, 8, 8, 0) },
        ];
        Picture = null;
    }

    /// <summary>The full-screen viewer opens from this image.</summary>
    public Image Thumbnail { get; }

    /// <summary>Buys the photo for coins or gifts; null while there is no offer.</summary>
    public GameButton? PurchasePhotoButton
    {
        get => _currencyOffer.Button;
        private set => _currencyOffer.Button = value;
    }

    /// <summary>Null while tickets are not accepted.</summary>
    public GameButton? PurchaseWithTicketsPhotoButton
    {
        get => _ticketsOffer.Button;
        private set => _ticketsOffer.Button = value;
    }

    public XpView XpViewPhoto => _currencyOffer.XpView;

    public XpView XpViewPhoto2 => _ticketsOffer.XpView;

    public EventPointsView XpViewPhotoEvent => _currencyOffer.EventView;

    public EventPointsView XpViewPhotoEvent2 => _ticketsOffer.EventView;

    /// <summary>Flies a purchase's holiday points to the header.</summary>
    public FromToVFX RewardOverlayVFXEvent { get; } = new();

    /// <summary>The peppers, as rich text.</summary>
    public string PhotoHotness
    {
        set => _photoHotness.Text = value;
    }

    /// <summary>Null shows a placeholder: the picture is still loading or could not be downloaded.</summary>
    public Sprite? Picture
    {
        get => Thumbnail.Sprite;
        set
        {
            Thumbnail.Sprite = value;
            _missing.Active = value is null && !_scratchHint.Active;
            _veil.Color = value is null ? Colors.InkSoft : Veil;
        }
    }

    /// <summary>The locked look, without purchase buttons yet.</summary>
    /// <param name="hasEveningEffect">A glowing frame and drifting hearts mark an evening photo.</param>
    public void ShowOffer(bool hasEveningEffect)
    {
        _eveningFrame.Active = hasEveningEffect;
        if (hasEveningEffect)
            _eveningEffect.Play();
        else
            _eveningEffect.Clear();

        (Width, Height) = (LockedWidth, LockedHeight);
        _scratchHint.Active = false;
        Enabled = false;
        _offer.Active = true;
        _title.Text = Localization.Get("loc_chat_photo_for_you");
        PurchasePhotoButton = PurchaseWithTicketsPhotoButton = null;
    }

    public void ShowPurchaseButton(CurrencyPrice price, bool isEvening, Action buy)
    {
        var isCoins = price.CurrentCurrency == Currency.Coins;
        PurchasePhotoButton = isEvening ? new EveningButton() : isCoins ? new GoldButton() : new VioletButton();
        PurchasePhotoButton.Name = isCoins ? "Buy the photo" : "Buy the evening photo";
        PurchasePhotoButton.ButtonSize = ButtonSize.Small;
        PurchasePhotoButton.Text = "";
        PurchasePhotoButton.Price = ChatVariantResources.PriceText(price);
        PurchasePhotoButton.ClickEvent += buy;
    }

    public void ShowTicketsButton(string bookId, int held, int price, Action buy)
    {
        var button = new TicketsButton(ButtonSize.Small);
        button.Show(bookId, held, price);
        button.ClickEvent += buy;
        PurchaseWithTicketsPhotoButton = button;
    }

    /// <param name="tap">Opens the photo; null if it cannot be opened.</param>
    /// <param name="isBlurred">The photo is bought but not yet scratched free.</param>
    public void ShowOpen(Action? tap, bool isBlurred = false)
    {
        _scratchHint.Active = isBlurred;
        (Width, Height) = (OpenWidth, OpenHeight);
        _offer.Active = false;
        _eveningEffect.Clear();
        _photoHotness.Text = "";
        PurchasePhotoButton = PurchaseWithTicketsPhotoButton = null;
        Enabled = tap is not null;
        ReplaceListeners(tap);
    }

    // A disabled photo is not dimmed.
    protected override void OnEnabledChanged(bool enabled)
    {
    }
}
