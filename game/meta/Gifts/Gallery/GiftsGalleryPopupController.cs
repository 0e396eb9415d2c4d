/*
 * Runs the gallery popup from opening to closing. Prepare stores the request, subscribes and
 * starts InitGallery, which loads the book if needed and fills the view. Selecting a photo
 * refreshes image, caption and price; buying one pays, marks it, plays the effects and then
 * refreshes the same parts. Progress is read from progressManager when needed, while _photos and
 * _selectedPhoto are held here, and _photos is read again after a server load. An await may
 * outlast the popup, so code after one checks for closing before it touches the view.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Sells a character's gift photos for photo gifts. The event variant also asks for event points, and only while the event runs.</summary>
public sealed partial class GiftsGalleryPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    ResourcesManager resourcesManager,
    AssetBundleManager assetBundleManager,
    GameSceneManager gameSceneManager,
    GiftsCountObject.Pool pool,
    IFrames frames,
    IClock clock) : BaseGalleryPopupController<ShowGiftsGalleryPopupSignal, GiftsGalleryViewPopup>(signalBus, popupManager, resourcesManager, assetBundleManager)
{
    private ShowGiftsGalleryPopupSignal _signal = new();
    private ProfileData _profileData = new();
    private List<GiftsPhoto> _photos = [];
    /// <summary>
    /// Null until the first selection; price updates are skipped until then.
    /// </summary>
    private GiftsPhoto? _selectedPhoto;

    protected override PhotoPanelView Panel => GalleryView;

    private GiftsGalleryView GalleryView => View.GalleryView;

    private bool IsEvent => !_signal.IsNormal;

    /// <summary>Looked up each time, because a cloud load replaces the record.</summary>
    private BookProgressData BookProgress => progressManager.LoadOrCreateBookProgress(_profileData);

    private bool IsOpenGiftsGallery
    {
        get => IsEvent ? BookProgress.IsOpenGiftsEventGallery : BookProgress.IsOpenGiftsGallery;
        // Like the getter, the ref conditional chooses between the normal and the event flag on
        // the current record.
        set => (IsEvent ? ref BookProgress.IsOpenGiftsEventGallery : ref BookProgress.IsOpenGiftsGallery) = value;
    }

    protected override void Prepare(GiftsGalleryViewPopup view, ShowGiftsGalleryPopupSignal signal)
    {
        // Throws before any field changes, so a bad request leaves the earlier state alone.
        _profileData = signal.ProfileData ?? throw new ArgumentException("A gallery needs a character.", nameof(signal));
        (_signal, _photos, _selectedPhoto) = (signal, [], null);
        view.SetPersonName(Localization.Get(_profileData.ProfileName));
        // Needs both the profile and the signal, since IsTotem depends on the character and on
        // IsEvent.
        GalleryView.SetButton(IsTotem);
        view.RequestCloseEvent += () => GalleryViewOnRequestCloseEvent(view);
        Subscribe();
        // The rest waits for the book, so the popup can appear, and be closed, before its photos
        // are there.
        frames.Run(InitGallery);
    }

    /// <summary>
    /// Handlers on progressManager and SignalBus need a matching removal in Unsubscribe, or a
    /// closed gallery would still react to them. Those on the view are not removed there.
    /// </summary>
    protected override void Subscribe()
    {
        base.Subscribe();
        View.BackButtonTapEvent += GalleryViewOnBackButtonTapEvent;
        View.StartChatButtonTapEvent += PopupViewOnStartChatButtonTapEvent;
        GalleryView.SelectPhotoEvent += GalleryViewOnSelectPhotoEvent;
        GalleryView.UnlockImageTapEvent += photo => frames.Run(() => GalleryViewOnUnlockImageTapEvent(photo));
        GalleryView.ImageTapEvent += GalleryViewOnImageTapEvent;
        GalleryView.VipButtonTapEvent += () => frames.Run(VipButtonTapEvent);
        GalleryView.TotemInfoTapEvent += GalleryViewOnTotemInfoTapEvent;
        GalleryView.DateWaitFinishedEvent += ShowBonus;
        progressManager.RemoveBlurPhotoEvent += ProgressManagerOnRemoveBlurPhotoEvent;
        progressManager.ShopAlertUpdateEvent += ProgressManagerOnShopAlertUpdateEvent;
        progressManager.CurrencyValueChangedEvent += CurrencyValueChangedEvent;
        SignalBus.Subscribe<LoadDataServer>(LoadData);
    }

    protected override void Unsubscribe()
    {
        base.Unsubscribe();
        progressManager.RemoveBlurPhotoEvent -= ProgressManagerOnRemoveBlurPhotoEvent;
        progressManager.ShopAlertUpdateEvent -= ProgressManagerOnShopAlertUpdateEvent;
        progressManager.CurrencyValueChangedEvent -= CurrencyValueChangedEvent;
        SignalBus.Unsubscribe<LoadDataServer>(LoadData);
    }

    /// <summary>The photos on the left side have an odd order; their gold frame fills towards the right.</summary>
    private static bool IsRight(Photo photo) => photo.Order % 2 == 1;

    private void GalleryViewOnBackButtonTapEvent() => View.Close();

    private void GalleryViewOnRequestCloseEvent(GiftsGalleryViewPopup view)
    {
        // Comes first, so that no progress or server event reaches the gallery while it is taken
        // down. The caller's callback comes last, after the counters and photos are released.
        Unsubscribe();
        view.GalleryView.HideGallery();
        view.ReleasePool(pool);
        ResourcesManager.ReleasePhotos(_photos);
        _signal.CloseCallback?.Invoke();
    }

    private async Task InitGallery()
    {
        // The captions are texts of the book. An open chat has loaded it already.
        var view = View;
        // Skipped if the character's book is already the current one.
        if (progressManager.CurrentBookId != _profileData.BundleId)
            await progressManager.PrepareBookProgressForGame(_profileData);
        // The player may have closed the popup during the load; going on would fill a view that
        // has been released.
        if (view.Closing)
            return;

        // Only now is the book's progress ready. The photos must be read before ShowBonus, whose
        // PhotosForBonus counts them.
        _photos = ReadPhotos();
        InitThumbnailsSprites(GalleryView.Init(_photos, IsTotem));
        ShowBonus();
        UpdateShopAlert();
        view.SetAvatarSprite(progressManager.GetCurrentBookAvatarSprite());
        view.SetProfileStatus(BookProgress.ChatStatus);

        // Read before the flag is set below. On a first opening only the first photo's counter
        // gets true in a normal gallery; in an event gallery only the event counter does.
        var isFirstOpening = !IsOpenGiftsGallery;
        foreach (var (index, photo) in _photos.Index())
            view.InitGiftsPlayerCount(pool, photo.PhotoGiftsType, isFirstOpening && index == 0 && !IsEvent);
        if (IsEvent)
            view.InitEventPlayerCount(progressManager.EventPointsCount, isFirstOpening);

        progressManager.OpenGiftsGallery(_profileData);
        // From here on, another opening of this gallery no longer counts as the first.
        IsOpenGiftsGallery = true;
    }

    /// <summary>
    /// Sorted by Order because the board puts photos into its slots by their index in the list.
    /// </summary>
    private List<GiftsPhoto> ReadPhotos() => [.. (IsEvent ? BookProgress.GetGiftsEventPhotos : BookProgress.GetGiftsPhotos).OrderBy(static photo => photo.Order)];

    private void InitThumbnailsSprites(IReadOnlyDictionary<string, GiftsGalleryThumbnailView> thumbnails)
    {
        foreach (var thumbnail in thumbnails.Values)
            thumbnail.LoadSprite(ResourcesManager);
    }

    private void GalleryViewOnSelectPhotoEvent(GiftsPhoto photo)
    {
        // Set first, so that a currency change from now on refreshes the price of this photo.
        _selectedPhoto = photo;
        LoadMainImage(photo);
        // A photo without a caption clears the text, or the last photo's caption would stay.
        GalleryView.SetMessageText(photo.Message is { } caption ? progressManager.GetBookText(caption.TranslationIndex) : "");
        GalleryView.SelectImage(photo);
        GalleryView.TotemInfoHide();
        ShowPrice(photo);
    }

    private void ShowPrice(GiftsPhoto photo)
    {
        var (kind, price) = (photo.PhotoGiftsType, PriceOf(photo).Price);
        // The owned amount is capped at the price: with a price of 5, a player who owns 12 sees 5
        // and one who owns 3 sees 3.
        GalleryView.SetPrice(photo.IsPurchased, kind, price, Math.Min(price, progressManager.GetPhotoGiftsCount(kind)));
        if (!IsEvent)
            return;

        // An ended event replaces the event price with a lock, after the normal price has been
        // set.
        if (!progressManager.IsActiveEvents)
        {
            GalleryView.SetPriceLockEvent();
            return;
        }

        var eventPrice = progressManager.GetEventPriceGiftPhoto(kind);
        GalleryView.SetPriceEvent(eventPrice, Math.Min(eventPrice, progressManager.EventPointsCount));
    }

    /// <summary>A copy with the photo's kind, because the price table's record is shared.</summary>
    private CurrencyPrice PriceOf(GiftsPhoto photo)
    {
        var listed = gameDataManager.GetCurrencyPrice(photo.Price);
        return new(listed.CurrentCurrency, listed.Price, photo.PhotoGiftsType);
    }

    private async Task GalleryViewOnUnlockImageTapEvent(GiftsPhoto photo)
    {
        // Ignores a tap on a photo that was bought already, so it cannot be paid for twice.
        if (photo.IsPurchased)
            return;

        GalleryView.TotemInfoHide();
        if (IsEvent && !progressManager.IsActiveEvents)
        {
            // The event has ended while the gallery was open.
            GalleryView.SetPriceLockEvent();
            return;
        }

        // Has to be read before the purchase, which can open the bonus. The lock fades only on a
        // change from closed to open; if the bonus was open before, it is left alone.
        var wasBonusOpen = IsBonusOpen;
        if (!TryPurchase(photo))
            return;

        // Shows the photo as bought before the effects start, since the purchase is already done.
        ShowPrice(photo);
        // False means that the gallery closed during the effects. The purchase stands; only the
        // refresh and the full-screen picture are dropped.
        if (!await PlayUnlock(photo, opensBonus: IsBonusOpen && !wasBonusOpen))
            return;

        // Selection loads the main image, and the full-screen popup takes that image as its
        // target, so ShowFullScreen must stay last.
        GalleryView.UpdateCurrentPhotoData(photo, IsRight(photo));
        GalleryViewOnSelectPhotoEvent(photo);
        ShowBonus();
        ShowFullScreen(photo, FullScreenImageMode.Scratch);
    }

    /// <summary>Plays the effects with all input locked. False if the gallery closed meanwhile.</summary>
    private async Task<bool> PlayUnlock(GiftsPhoto photo, bool opensBonus)
    {
        // Both are held in locals so that the steps after an await stay with the gallery in which
        // the effect began.
        var (view, gallery) = (View, GalleryView);
        PopupManager.LockEventSystem(true);
        try
        {
            // The parts run in turn: the lock starts to fade only when the photo's effect has
            // finished, and each false ends the chain. The last check catches a close that the
            // effects did not report.
            return await gallery.PlayUnlockPhotoEffect(photo)
                && (!opensBonus || await (IsTotem ? gallery.FadeLockTotemButton() : gallery.FadeLockButton()))
                && !view.Closing;
        }
        finally
        {
            // In a finally block, because an effect that stops early or throws would otherwise
            // leave all input locked.
            PopupManager.LockEventSystem(false);
        }
    }

    /// <summary>Pays and marks the photo as bought in one frame, or opens the shop for the missing currency.</summary>
    private bool TryPurchase(GiftsPhoto photo)
    {
        var (kind, price) = (photo.PhotoGiftsType, PriceOf(photo));
        // A normal gallery asks for no points, so this is true there.
        var canPayPoints = !IsEvent || progressManager.CanSpendEventPhotoGifts(kind);
        // Both currencies are checked before either is spent, so a photo is never half paid. If
        // both are missing, the shop opens for event points first.
        if (!canPayPoints || !progressManager.CanSpendPhotoGifts(kind, price.Price))
        {
            OpenShop(canPayPoints ? price.CurrentCurrency : Currency.EventPoints, kind, ShopPlacements.photo_gifts_purchase);
            return false;
        }

        Spend(Currency.PhotoGifts, price.Price);
        if (IsEvent)
            Spend(Currency.EventPoints, progressManager.GetEventPriceGiftPhoto(kind));
        // Stores the copy made by PriceOf, which carries this photo's kind, before the purchase is
        // recorded.
        photo.CurrencyPrice = price;
        progressManager.PurchaseGiftPhoto(_profileData, photo, IsEvent);
        return true;

        // Shared by both payments, so they report the same placement, kind and details.
        void Spend(Currency currency, int amount) => progressManager.SpendCurrency(currency, amount, ResourceTargetPlacement.open_photogifts_photo, kind.ToString(),
            [_profileData.BundleId, _profileData.Gender, _profileData.IsPaid ? 1 : 0, progressManager.GetCurrentChapterIndex(), "gallery", photo.PhotoId]);
    }

    /// <summary>
    /// Not tied to a photo, so it opens the shop for every kind of photo gift.
    /// </summary>
    private void PopupViewOnStartChatButtonTapEvent() => OpenShop(Currency.PhotoGifts, PhotoGiftsType.All, ShopPlacements.photo_gifts);

    private void OpenShop(Currency currency, PhotoGiftsType kind, ShopPlacements placement) =>
        SignalBus.Fire(new ShowShopPopupSignal { Currency = currency, ShopCallType = ShopCallTypes.ShowShop, PhotoGiftsType = kind, Placement = placement });

    private void GalleryViewOnImageTapEvent(GiftsPhoto photo)
    {
        GalleryView.TotemInfoHide();
        ShowFullScreen(photo, FullScreenImageMode.View);
    }

    /// <summary>
    /// Takes the gallery's main image as it is now, so the photo must be the selected one. A new
    /// purchase uses Scratch, a tap on the image uses View.
    /// </summary>
    private void ShowFullScreen(GiftsPhoto photo, FullScreenImageMode mode) => SignalBus.Fire(new ShowFullScreenImagePopupSignal
    {
        TargetImage = GalleryView.MainImage, PhotoData = photo, ImageMode = mode, ProfileData = _profileData, IsShowPhase = true,
    });

    private void CurrencyValueChangedEvent(Currency currency, int value)
    {
        // The currency and value are not used: any change reads the amounts anew. Before the first
        // selection there is no price to refresh.
        if (_selectedPhoto is not { } photo)
            return;

        ShowPrice(photo);
        View.UpdateEventPoint(progressManager.EventPointsCount);
    }

    private void ProgressManagerOnShopAlertUpdateEvent() => UpdateShopAlert();

    private void UpdateShopAlert()
    {
        // Counts the free offers, from 0 to 2. With both available, a player at level 2 sees 2,
        // while one at level 1 sees 0.
        var freeGifts = (progressManager.IsBankAdsFreeCoinsAvailable ? 1 : 0) + (progressManager.IsBankAdsFreeGiftsAvailable ? 1 : 0);
        View.SetPaidPhotoCounter(progressManager.PlayerLevel > 1 ? freeGifts : 0);
    }

    private void ProgressManagerOnRemoveBlurPhotoEvent(Photo photo)
    {
        // The event covers every sort of photo; only gift photos concern this gallery.
        if (photo is not GiftsPhoto gift)
            return;

        GalleryViewOnSelectPhotoEvent(gift);
        GalleryView.UpdateCurrentPhotoData(gift, IsRight(gift));
        // Reloads the thumbnail's picture after its data was updated. Nothing happens if none is
        // selected.
        GalleryView.SelectedThumbnail?.LoadSprite(ResourcesManager);
    }

    private void LoadData(LoadDataServer signal)
    {
        if (!signal.IsUpdate)
            return;

        // The load replaces the progress record, so the photos are read from the new one before
        // the thumbnails and the bonus are redrawn from them.
        _photos = ReadPhotos();
        InitThumbnailsSprites(GalleryView.UpdatePhoto(_photos));
        ShowBonus();
    }
}
