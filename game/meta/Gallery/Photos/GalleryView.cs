/*
 * Shows one selected photo large, with its offer below and a grid of thumbnails under that, and
 * turns taps into events for its subscribers. A selection made by Init or by a thumbnail tap goes
 * through SelectImage, which stores SelectedPhoto, marks the thumbnail and draws the offer;
 * SelectPhotoEvent follows. UpdatePhoto derives the marks, prices and buttons from the photo,
 * while the unlock handlers only report SelectedPhoto and the experience records. SetEventCount
 * reads SelectedPhoto, so call it after the selection.
 */
namespace Kestrune.Views;

/// <summary>The gallery panel: the selected photo, the ways to unlock it, and the grid of thumbnails.</summary>
public sealed class GalleryView : PhotoPanelView
{
    private const float OfferHeight = 76;
    private const float GridHeight = 204;

    private readonly Box _extraImageEffect;
    private readonly Label _teaserText;
    private readonly Box _teaser;
    private readonly GoldButton _coinsButton;
    private readonly VioletButton _giftsButton;
    private readonly TicketsButton _ticketsButton;
    private readonly Label _hintText;
    private bool _showTicketsButtonState;

    public event Action<Photo>? SelectPhotoEvent;

    public event Action<Photo, XpView>? UnlockImageTapEvent;

    /// <summary>The arguments include the experience of the tickets button, and that of the unlock button in case coins pay instead.</summary>
    public event Action<Photo, XpView, XpView>? UnlockImageWithTicketsTapEvent;

    public event Action<Photo>? ImageTapEvent;

    public GalleryView()
    {
        Width = Height = Length.Fill;
        Children =
        [
            new Container
            {
                Width = Length.Fill, Height = Length.Fill, Margin = new(Sizes.PageMargin, 0),
                Children =
                [
                    LargePhoto,
                    _extraImageEffect = new Box
                    {
                        Width = Length.Fill, Height = Length.Fill, Corners = Sizes.CardCorner, Color = SKColors.Transparent, Border = new(Colors.Violet, 3), Active = false,
                    },
                    _teaser = new Box
                    {
                        Anchor = Anchor.Center, Margin = 16, Color = Colors.Night.WithAlpha(0x99), Corners = Corners.Round, Active = false,
                        Children = [_teaserText = new Label { Style = TextStyle.Small.In(SKColors.White), Margin = new(14, 7), MaxLines = 1 }],
                    },
                    XpViewEvent = new EventPointsView { Anchor = Anchor.BottomRight, Margin = 12 },
                ],
            },
            new Row
            {
                Width = Length.Fill, Height = OfferHeight, Margin = new(Sizes.PageMargin, 8, Sizes.PageMargin, 0), Spacing = 10, Align = Align.Center,
                Children =
                [
                    _coinsButton = new GoldButton { Text = Localization.Get("loc_gallery_unlock"), Width = Length.Fill, ExperienceAbove = true, Active = false },
                    _giftsButton = new VioletButton { Text = Localization.Get("loc_gallery_unlock"), Width = Length.Fill, ExperienceAbove = true, Active = false },
                    _ticketsButton = new TicketsButton(ButtonSize.Large) { Width = 132, Active = false },
                    _hintText = new Label { Style = TextStyle.Body.In(Colors.InkSoft), TextAlign = TextAlign.Center, Width = Length.Fill, MaxLines = 2 },
                ],
            },
            GalleryGridAdapter = new GalleryGridAdapter { Width = Length.Fill, Height = GridHeight },
        ];
        LargePhoto.ClickEvent += OnImageTapEvent;
        _coinsButton.ClickEvent += OnUnlockImageTapEvent;
        _giftsButton.ClickEvent += OnUnlockImageTapEvent;
        _ticketsButton.ClickEvent += OnUnlockImageWithTicketsTapEvent;
        // A named handler rather than a lambda, so that HideGallery can remove it; nothing here
        // adds it again.
        GalleryGridAdapter.ThumbnailTapEvent += GalleryGridAdapterOnThumbnailTapEvent;
    }

    public GalleryGridAdapter GalleryGridAdapter { get; }

    /// <summary>
    /// Null until the first selection. The tap handlers and ExperienceOn use it without a check, so
    /// a photo has to be selected before they run.
    /// </summary>
    public Photo? SelectedPhoto { get; private set; }

    /// <summary>The holiday points that the offered photo earns, however it is paid for.</summary>
    private EventPointsView XpViewEvent { get; }

    /// <summary>The experience that the unlock button promises. A new record each time, because a grant fills it in.</summary>
    private XpView XpView => ExperienceOn(_giftsButton.Active ? _giftsButton : _coinsButton);

    /// <summary>The experience that the tickets button promises. A new record each time.</summary>
    private XpView XpView2 => ExperienceOn(_ticketsButton);

    /// <summary>Selects the first of the photos.</summary>
    public void Init(IEnumerable<Photo> photos)
    {
        // An empty sequence leaves the selection as it was and raises no event.
        if (photos.FirstOrDefault() is not { } first)
            return;

        SelectImage(first);
        OnSelectPhotoEvent(first);
    }

    /// <summary>
    /// Raises no event itself. Init and the thumbnail handler raise SelectPhotoEvent after this
    /// call, so their subscribers already find the new photo in SelectedPhoto.
    /// </summary>
    public void SelectImage(Photo photo)
    {
        SelectedPhoto = photo;
        GalleryGridAdapter.SetSelected(photo);
        UpdatePhoto(photo);
    }

    /// <summary>Redraws the photo's thumbnail and its offer.</summary>
    public void UpdateCurrentPhotoData(Photo photo)
    {
        // The lookup gives null when the grid has no thumbnail for this id; then only the large
        // photo and the offer are redrawn. SelectedPhoto stays as it is, and the buttons report
        // that one rather than the photo drawn here.
        GalleryGridAdapter.GetThumbnail(photo.PhotoId)?.Init(photo);
        UpdatePhoto(photo);
    }

    public void UpdateThumbnail(Photo photo, ResourcesManager resourcesManager) => GalleryGridAdapter.GetThumbnail(photo.PhotoId)?.LoadSprite(resourcesManager);

    /// <summary>Draws the photo's marks and its offer.</summary>
    public void UpdatePhoto(Photo photo)
    {
        // Ownership is tested first, so a photo that is both owned and offered is drawn as owned.
        if (photo.IsOwned)
            LargePhoto.ShowOwned(photo.ShowsBlurred);
        else if (photo.IsOffered)
            LargePhoto.ShowOffered();
        else
            LargePhoto.ShowLocked(photo.IsExtraPhoto);

        // Null unless the photo is offered, and the comparisons with null below are false, so the
        // outline and all three pay buttons switch off together without checks of their own.
        var price = photo.IsOffered ? photo.CurrencyPrice : null;
        _extraImageEffect.Active = photo.IsExtraPhoto && price?.Price > 0;
        _teaser.Active = photo.IsOffered;
        // If PeppersOf gives an empty text, the joining space would lead the line; TrimStart
        // removes it.
        _teaserText.Text = $"{GalleryThumbnailView.PeppersOf(photo)} {Localization.Get("loc_gallery_hint_offer")}".TrimStart();
        _coinsButton.Active = price?.CurrentCurrency == Currency.Coins;
        _giftsButton.Active = price?.CurrentCurrency == Currency.Gifts;
        // Reads the coins button's new state, so it must come after that is set. With the flag on,
        // a coin price shows coins and tickets, and a gift price shows gifts alone.
        _ticketsButton.Active = _coinsButton.Active && _showTicketsButtonState;
        _coinsButton.Price = _giftsButton.Price = price is null ? "" : $"{RichText.Sprite(price.SpriteName)} {price.Price}";
        _coinsButton.Experience = _giftsButton.Experience = _ticketsButton.Experience = ExperienceChip.TextOf(photo.Experience);
        // The hint and the pay buttons never share the row: the hint needs a photo that is not
        // offered, the buttons need a price, which only an offered one gets.
        _hintText.Active = !photo.IsOffered;
        _hintText.Text = Localization.Get(!photo.IsUnlocked ? "loc_gallery_hint_locked" : photo.ShowsBlurred ? "loc_gallery_hint_scratch" : "loc_gallery_hint_owned");
    }

    public void SetTicketsCount(int count, int price, string bookId) => _ticketsButton.Show(bookId, count, price);

    /// <summary>Whether coin-priced photos also take tickets. Shown by the next <see cref="UpdatePhoto"/>.</summary>
    public void ShowTicketsButton(bool state) => _showTicketsButtonState = state;

    /// <summary>The event points that an unlock earns, or null.</summary>
    public void SetEventCount(int? points) => XpViewEvent.Show(SelectedPhoto is { IsOffered: true } ? points : null);

    /// <summary>Only shows the gain: the controller has granted it. The header goes on if the gallery closes meanwhile.</summary>
    public async Task CollectEventPointReward(CurrencySpanData span, CurrencyHeaderManager header)
    {
        // The header starts from the old balance, so that the count-up at the end has somewhere to
        // start. With BaseValue 120 and NewValue 135, the label is made from 15 and the header
        // runs from 120 to 135.
        header.SetCurrencyCount(span.Currency, span.BaseValue);
        var gain = new Label { Text = ExperienceChip.TextOf(0, span.NewValue - span.BaseValue), Style = TextStyle.Head.In(SKColors.White), Anchor = Anchor.Center, Alpha = 0 };
        LargePhoto.Add(gain);
        if (!await header.ShowCurrencyPanel(CurrencyPanelPositions.TotemWindow))
            return;

        // The gallery may have been closed during the wait. Then the flight is skipped, but the
        // count-up below still runs.
        if (!Disposed)
        {
            gain.Alpha = 1;
            // The flight is parented to the header, so the label it starts from can be disposed
            // before the flight is awaited.
            var flight = new FromToVFX { From = gain, To = header.TargetIcon, Parent = header.Flights }.PlayTweenText(isScale: false);
            gain.Dispose();
            await flight;
        }

        if (await header.SetCurrencyCountAnimation(span.NewValue))
            await header.HideCurrencyPanel();
    }

    /// <summary>Thumbnails no longer select.</summary>
    public void HideGallery() => GalleryGridAdapter.ThumbnailTapEvent -= GalleryGridAdapterOnThumbnailTapEvent;

    /// <summary>
    /// The amounts come from the photo and only the mark from the button, so records made for two
    /// buttons differ just in XpImage.
    /// </summary>
    private XpView ExperienceOn(GameButton button) =>
        new() { Experience = SelectedPhoto!.Experience, ExperienceSource = SelectedPhoto.ExperienceSource, XpImage = button.ExperienceMark };

    private void GalleryGridAdapterOnThumbnailTapEvent(Photo photo)
    {
        SelectImage(photo);
        OnSelectPhotoEvent(photo);
    }

    private void OnSelectPhotoEvent(Photo photo) => SelectPhotoEvent?.Invoke(photo);

    // These buttons take taps only after UpdatePhoto has drawn a selected photo.
    private void OnUnlockImageTapEvent() => UnlockImageTapEvent?.Invoke(SelectedPhoto!, XpView);

    /// <summary>
    /// The tickets button is active only together with the coins button, so the second record
    /// carries the coins button's mark.
    /// </summary>
    private void OnUnlockImageWithTicketsTapEvent() => UnlockImageWithTicketsTapEvent?.Invoke(SelectedPhoto!, XpView2, XpView);

    private void OnImageTapEvent() => ImageTapEvent?.Invoke(SelectedPhoto!);
}
