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
    GameSceneManager gameSceneManager,
    ChatOpener chatOpener,
    CurrencyHeaderManager currencyHeader,
    IFrames frames) : PopupController<ShowProfileGalleryPopupSignal, GalleryPopupView>(signalBus, popupManager)
{
    private GalleryPopupView _popupView = null!;
    private ProfileData _profileData = new();
    private List<Photo> _photos = [];

    private GalleryView GalleryView => _popupView.GalleryView;

    protected override void Prepare(GalleryPopupView view, ShowProfileGalleryPopupSignal signal)
    {
        _profileData = signal.ProfileData ?? throw new ArgumentException("A gallery needs a character.", nameof(signal));
        _popupView = view;
        _photos = galleryPhotos.Gather(_profileData);

        view.SetProfile(Localization.Get(_profileData.ProfileName), _profileData.BundleId);
        view.ShowChatsButton(progressManager.IsMatched(_profileData));
        Subscribe();
        UpdateTickets();
        GalleryView.Init(_photos, resourcesManager);
    }

    private void Subscribe()
    {
        _popupView.BackButtonTapEvent += _popupView.Close;
        _popupView.StartChatButtonTapEvent += () => frames.Run(PopupViewOnStartChatButtonTapEvent);
        _popupView.RequestCloseEvent += Unsubscribe;
        GalleryView.SelectPhotoEvent += GalleryViewOnSelectPhotoEvent;
        GalleryView.UnlockImageTapEvent += GalleryViewOnUnlockImageTapEvent;
        GalleryView.UnlockImageWithTicketsTapEvent += GalleryViewOnUnlockImageWithTicketsTapEvent;
        GalleryView.ImageTapEvent += photo => ShowFullScreen(photo, FullScreenImageMode.View);
        progressManager.RemoveBlurPhotoEvent += OnPhotoChanged;
        progressManager.PurchasePhotoEvent += OnPhotoChanged;
        progressManager.OnCurrencyEarnedEvent += OnCurrencyMoved;
        progressManager.OnCurrencySpendEvent += OnCurrencyMoved;
    }

    private void Unsubscribe()
    {
        progressManager.RemoveBlurPhotoEvent -= OnPhotoChanged;
        progressManager.PurchasePhotoEvent -= OnPhotoChanged;
        progressManager.OnCurrencyEarnedEvent -= OnCurrencyMoved;
        progressManager.OnCurrencySpendEvent -= OnCurrencyMoved;
        GalleryView.HideGallery();
        resourcesManager.ReleasePhotos(_photos);
    }

    private void OnPhotoChanged(Photo photo) => UpdateGallery();

    private void OnCurrencyMoved(ResourceMovementData movement) => UpdateGallery();

    private void UpdateGallery()
    {
        galleryPhotos.UpdatePrices(_profileData, _photos);
        UpdateTickets();
        GalleryView.GalleryGridAdapter.UpdateVisible();
        if (GalleryView.SelectedPhoto is { } photo)
            GalleryViewOnSelectPhotoEvent(photo);
    }

    private void UpdateTickets()
    {
        var bookId = _profileData.BundleId;
        var count = progressManager.GetTicketsCount(bookId);
        _popupView.TicketView.Count = count;
        GalleryView.ShowTicketsButton(galleryPhotos.TakesTickets(_profileData));
        GalleryView.SetTicketsCount(count, progressManager.GetPhotoTicketsPrice(bookId), bookId);
    }

    private void GalleryViewOnSelectPhotoEvent(Photo photo)
    {
        GalleryView.SetEventCount(galleryPhotos.FindEventPoints(photo));
        GalleryView.UpdatePhoto(photo);
        GalleryView.MainImage.ShowLarge(photo, resourcesManager);
    }

    private void GalleryViewOnUnlockImageTapEvent(Photo photo)
    {
        if (photo is not { IsOffered: true, CurrencyPrice: { } price } || _popupView.Closing)
            return;

        if (galleryPhotos.IsTooEarly(_profileData, photo))
            SignalBus.Fire(new ShowSympathyRequiredPopupSignal { ContentType = ContentUnlockType.PhotoUnlock });
        else if (!progressManager.CanSpendCurrency(price))
            SignalBus.Fire(new ShowShopPopupSignal { Currency = price.CurrentCurrency, Placement = ShopPlacements.gallery_photo_purchase });
        else
            Unlock(photo, () => galleryPhotos.Buy(_profileData, photo, price));
    }

    private void GalleryViewOnUnlockImageWithTicketsTapEvent(Photo photo)
    {
        if (!photo.IsOffered)
            return;

        var price = progressManager.GetPhotoTicketsPrice(_profileData.BundleId);
        if (progressManager.GetTicketsCount(_profileData.BundleId) >= price)
        {
            Unlock(photo, () => galleryPhotos.BuyWithTickets(_profileData, photo, price));
            return;
        }

        SignalBus.Fire(new ShowNotEnoughTicketsSignal
        {
            ProfileData = _profileData, PriceCoins = photo.CurrencyPrice?.Price ?? 0, PurchaseAction = () => GalleryViewOnUnlockImageTapEvent(photo),
        });
    }

    private void Unlock(Photo photo, Action buy)
    {
        // Not awaited: payment and purchase must fall into one frame, or a second tap would pay again.
        if (galleryPhotos.FindEventPoints(photo) is { } points)
        {
            var span = progressManager.SpanOfEventPoints(points);
            frames.Run(() => GalleryView.CollectEventPointReward(span, currencyHeader));
        }

        buy();
        ShowFullScreen(photo, FullScreenImageMode.Scratch);
    }

    private void ShowFullScreen(Photo photo, FullScreenImageMode mode) => SignalBus.Fire(new ShowFullScreenImagePopupSignal
    {
        ProfileData = _profileData, TargetImage = GalleryView.MainImage.Image, PhotoData = photo, ImageMode = mode,
    });

    private async Task PopupViewOnStartChatButtonTapEvent()
    {
        var view = _popupView;

        // Over the character's own chat there is nothing to load, and preparing the book again would reset the running story.
        if (gameSceneManager.GetCurrentScene() != GameScenes.Chat)
        {
            view.Interactable = false;
            if (!await chatOpener.LoadBook(() => progressManager.PrepareBookProgressForGame(_profileData)) || view.Closing)
            {
                view.Interactable = !view.Closing;
                return;
            }

            await gameSceneManager.LoadScene(GameScenes.Chat);
        }

        // The profile card that led here would otherwise cover the chat.
        PopupManager.Close(PopupManager.Windows.OfType<ExtendedMatchViewPopup>().FirstOrDefault());
        PopupManager.Close(view);
    }
}
