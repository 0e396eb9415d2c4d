/*
 * Runs one character's gallery popup from the opening signal to its closing. Prepare gathers the
 * photos, subscribes and sets the prices; the grid receives the photos once the opening has
 * finished. Taps reach the handlers through view events and lead to a purchase in GalleryPhotos,
 * to a signal for another popup, or to the full-screen viewer. ProgressManager events bring
 * changes back and redraw the selected photo or the ticket price. The handlers share the profile
 * and the photo list, so Prepare must come before them.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Shows a character's photos and sells those that the story has reached.</summary>
public sealed class GalleryPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GalleryPhotos galleryPhotos,
    ResourcesManager resourcesManager,
    AssetBundleManager assetBundleManager,
    GameSceneManager gameSceneManager,
    ChatOpener chatOpener,
    CurrencyHeaderManager currencyHeader,
    IFrames frames) : BaseGalleryPopupController<ShowProfileGalleryPopupSignal, GalleryPopupView>(signalBus, popupManager, resourcesManager, assetBundleManager)
{
    private ProfileData _profileData = new();
    /// <summary>
    /// The same photo objects are in the grid, so price and state changes made here show there
    /// without passing the list again.
    /// </summary>
    private List<Photo> _photos = [];

    /// <summary>
    /// Set while the popup is prepared; it decides whether the chat button is shown.
    /// </summary>
    public bool IsMatched { get; private set; }

    protected override PhotoPanelView Panel => GalleryView;

    private GalleryView GalleryView => View.GalleryView;

    protected override void Prepare(GalleryPopupView view, ShowProfileGalleryPopupSignal signal)
    {
        _profileData = signal.ProfileData ?? throw new ArgumentException("A gallery needs a character.", nameof(signal));
        // The grid throws when it makes a cell without a sprite source, so this comes before any
        // photos.
        GalleryView.GalleryGridAdapter.InitResourceManager(ResourcesManager);
        InitPhotos();
        Subscribe();
        view.SetProfile(Localization.Get(_profileData.ProfileName), _profileData.BundleId);
        view.ShowChatsButton(IsMatched);
        UpdateTicketsPrice();
    }

    protected override void Subscribe()
    {
        base.Subscribe();
        View.BackButtonTapEvent += GalleryViewOnBackButtonTapEvent;
        // The handler is asynchronous and therefore runs through frames, unlike the other taps.
        View.StartChatButtonTapEvent += () => frames.Run(PopupViewOnStartChatButtonTapEvent);
        View.PopupStartFinishedEvent += PopupViewOnPopupStartFinishedEvent;
        View.RequestCloseEvent += GalleryViewOnRequestCloseEvent;
        GalleryView.SelectPhotoEvent += GalleryViewOnSelectPhotoEvent;
        GalleryView.UnlockImageTapEvent += GalleryViewOnUnlockImageTapEvent;
        GalleryView.UnlockImageWithTicketsTapEvent += GalleryViewOnUnlockImageWithTicketsTapEvent;
        GalleryView.ImageTapEvent += GalleryViewOnImageTapEvent;
        progressManager.RemoveBlurPhotoEvent += ProgressManagerOnRemoveBlurPhotoEvent;
        progressManager.PurchasePhotoEvent += ProgressManagerOnPurchasePhotoEvent;
        progressManager.OnCurrencyEarnedEvent += ProgressManagerOnOnCurrencyEarnedEvent;
        // Earning and spending share one handler, since either can change what the selected photo
        // shows.
        progressManager.OnCurrencySpendEvent += ProgressManagerOnOnCurrencyEarnedEvent;
    }

    /// <summary>
    /// ProgressManager is injected and not owned by the popup, so its events must be released here,
    /// or a closed gallery would keep reacting to them. Each handler added to it in Subscribe needs
    /// its counterpart here.
    /// </summary>
    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        progressManager.RemoveBlurPhotoEvent -= ProgressManagerOnRemoveBlurPhotoEvent;
        progressManager.PurchasePhotoEvent -= ProgressManagerOnPurchasePhotoEvent;
        progressManager.OnCurrencyEarnedEvent -= ProgressManagerOnOnCurrencyEarnedEvent;
        progressManager.OnCurrencySpendEvent -= ProgressManagerOnOnCurrencyEarnedEvent;
    }

    /// <summary>
    /// Prices go to the grid before InitModels fills it, so the first cells already know their
    /// currency.
    /// </summary>
    private void InitPhotos()
    {
        IsMatched = progressManager.IsMatched(_profileData);
        _photos = galleryPhotos.Gather(_profileData);
        UpdatePhotoGalleryThumbnails();
    }

    private void UpdatePhotoGalleryThumbnails() =>
        GalleryView.GalleryGridAdapter.SetThumbnailsCurrencyPrice(galleryPhotos.HotPrice(_profileData), galleryPhotos.NormalPrice(_profileData));

    private void PopupViewOnPopupStartFinishedEvent()
    {
        // The grid needs its photos before InitGallery makes the first selection, or there would
        // be no thumbnails to mark.
        GalleryView.GalleryGridAdapter.InitModels(_photos);
        InitGallery();
    }

    /// <summary>The grid keeps the authored order, but the first selection goes by <see cref="Photo.Order"/>.</summary>
    private void InitGallery() => GalleryView.Init(_photos.OrderBy(static photo => photo.Order));

    private void GalleryViewOnBackButtonTapEvent()
    {
        GalleryView.HideGallery();
        View.Close();
    }

    private void GalleryViewOnRequestCloseEvent()
    {
        // Unsubscribing comes first, so that no progress event redraws a photo while its pictures
        // are being released.
        Unsubscribe();
        ResourcesManager.ReleasePhotos(_photos);
    }

    /// <summary>
    /// The event's photo is ignored; the redraw goes to the selected one.
    /// </summary>
    private void ProgressManagerOnRemoveBlurPhotoEvent(Photo photo) => UpdateGallery();

    private void ProgressManagerOnPurchasePhotoEvent(Photo photo) => UpdateTicketsPrice();

    private void ProgressManagerOnOnCurrencyEarnedEvent(ResourceMovementData movement) => UpdateGallery();

    /// <summary>
    /// Does nothing while no photo is selected.
    /// </summary>
    private void UpdateGallery()
    {
        if (GalleryView.SelectedPhoto is { } photo)
            GalleryUpdatePhoto(photo);
    }

    /// <summary>Redraws a photo whose state or price may have changed.</summary>
    private void GalleryUpdatePhoto(Photo photo)
    {
        // Prices are worked out before the thumbnails and the panel are redrawn, because both read
        // them.
        galleryPhotos.UpdatePrices(_profileData, _photos);
        UpdatePhotoGalleryThumbnails();
        // Reuses the selection handler to reload the large picture, the thumbnail, the tickets and
        // the event points.
        GalleryViewOnSelectPhotoEvent(photo);
        GalleryView.UpdateCurrentPhotoData(photo);
    }

    /// <summary>
    /// Tickets are counted per book, so count and price are both asked for with the profile's
    /// BundleId. The button disappears once the book's limit of ticket purchases is reached.
    /// </summary>
    private void UpdateTicketsPrice()
    {
        var bookId = _profileData.BundleId;
        var count = progressManager.GetTicketsCount(bookId);
        View.TicketView.Count = count;
        GalleryView.ShowTicketsButton(galleryPhotos.TakesTickets(_profileData));
        GalleryView.SetTicketsCount(count, progressManager.GetPhotoTicketsPrice(bookId), bookId);
    }

    /// <summary>
    /// Serves both a new selection and a redraw of the current photo, so it has to stay harmless
    /// when repeated for the same one.
    /// </summary>
    private void GalleryViewOnSelectPhotoEvent(Photo photo)
    {
        UpdateTicketsPrice();
        LoadMainImage(photo);
        GalleryView.UpdateThumbnail(photo, ResourcesManager);
        GalleryView.SetEventCount(galleryPhotos.FindEventPoints(photo));
    }

    private void GalleryViewOnImageTapEvent(Photo photo) => ShowFullScreen(photo, FullScreenImageMode.View);

    private void GalleryViewOnUnlockImageTapEvent(Photo photo, XpView experience)
    {
        // A photo that is paid for is no longer offered, so a repeated tap ends here. The matched
        // price is the one both checked and paid below.
        if (photo is not { IsOffered: true, CurrencyPrice: { } price } || OpenView is null)
            return;

        // The chapter lock is tested before the balance, so a player is not sent to the shop for a
        // photo that money cannot open yet.
        if (galleryPhotos.IsTooEarly(_profileData, photo))
            SignalBus.Fire(new ShowSympathyRequiredPopupSignal { ContentType = ContentUnlockType.PhotoUnlock });
        else if (!progressManager.CanSpendCurrency(price))
            SignalBus.Fire(new ShowShopPopupSignal { Currency = price.CurrentCurrency, Placement = ShopPlacements.gallery_photo_purchase });
        else
            Unlock(photo, () => galleryPhotos.Buy(_profileData, photo, price, experience));
    }

    /// <summary>
    /// Carries two experience values because the player may still switch to the normal purchase,
    /// which grants the other one.
    /// </summary>
    private void GalleryViewOnUnlockImageWithTicketsTapEvent(Photo photo, XpView ticketsExperience, XpView coinsExperience)
    {
        if (!photo.IsOffered)
            return;

        var price = progressManager.GetPhotoTicketsPrice(_profileData.BundleId);
        // An exact match is enough: at a price of 3, 3 tickets buy the photo and 2 lead to the
        // signal below.
        if (progressManager.GetTicketsCount(_profileData.BundleId) >= price)
        {
            Unlock(photo, () => galleryPhotos.BuyWithTickets(_profileData, photo, price, ticketsExperience));
            return;
        }

        // The action goes through the normal tap handler, so offer, chapter and balance are
        // checked again when the player accepts.
        SignalBus.Fire(new ShowNotEnoughTicketsSignal
        {
            ProfileData = _profileData, PriceCoins = photo.CurrencyPrice?.Price ?? 0, PurchaseAction = () => GalleryViewOnUnlockImageTapEvent(photo, coinsExperience),
        });
    }

    private void Unlock(Photo photo, Action buy)
    {
        // Not awaited: payment and purchase must fall into one frame, or a second tap would pay again.
        if (galleryPhotos.FindEventPoints(photo) is { } points)
        {
            // Taken before buy runs, because buy adds these points to the player's total.
            var span = progressManager.SpanOfEventPoints(points);
            frames.Run(() => GalleryView.CollectEventPointReward(span, currencyHeader));
        }

        buy();
        // Redraws before the viewer opens, since the viewer is given the panel's MainImage as its
        // target.
        GalleryUpdatePhoto(photo);
        ShowFullScreen(photo, FullScreenImageMode.Scratch);
    }

    private void ShowFullScreen(Photo photo, FullScreenImageMode mode) => SignalBus.Fire(new ShowFullScreenImagePopupSignal
    {
        ProfileData = _profileData, TargetImage = GalleryView.MainImage, PhotoData = photo, ImageMode = mode,
    });

    private async Task PopupViewOnStartChatButtonTapEvent()
    {
        // Held across the awaits, so that the later steps act on the popup whose button was
        // tapped.
        var view = View;

        // Over the character's own chat there is nothing to load, and preparing the book again would reset the running story.
        if (gameSceneManager.GetCurrentScene() != GameScenes.Chat)
        {
            // Blocks further taps while the book loads.
            view.Interactable = false;
            // The popup can start closing during the load, so success alone is not enough to go on
            // to the chat.
            if (!await chatOpener.LoadBook(() => progressManager.PrepareBookProgressForGame(_profileData)) || view.Closing)
            {
                // After a failed load the popup can be used again, unless it is already closing.
                view.Interactable = !view.Closing;
                return;
            }

            await gameSceneManager.LoadScene(GameScenes.Chat);
        }

        // The profile card that led here would otherwise cover the chat.
        PopupManager.Close(PopupManager.Windows.OfType<ExtendedMatchViewPopup>().FirstOrDefault());
        view.Close();
    }
}
