using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A photo that can be bought in the chat. It is drawn from the player's record, so a purchase in the gallery shows here too.</summary>
public abstract class BasePhotoController(
    ChatAction chatAction,
    ProgressManager progressManager,
    ResourcesManager resourcesManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatActionController(chatAction)
{
    /// <summary>Incremented with each drawing, to discard the picture of an earlier one that loads late.</summary>
    private int _drawing;

    public override bool HidePreviousAvatar => true;

    public override bool ChatAvatarControllerSupport => true;

    /// <summary>The photo in the player's record; null when there is nothing to offer.</summary>
    protected Photo? PhotoData { get; private set; }

    protected ProfileData Profile =>
        progressManager.CurrentProfile ?? throw new InvalidOperationException("A photo is shown, but no book is open.");

    /// <summary>Shown in a bubble above the offer until the photo is bought.</summary>
    protected virtual string? Caption => null;

    protected virtual Sprite? Avatar => progressManager.GetCurrentBookAvatarSprite();

    protected virtual bool HasEveningEffect => PhotoData is { IsExtraPhoto: true };

    /// <summary>True if the price is 0: the photo is shown open.</summary>
    protected virtual bool IsFree => false;

    protected abstract Photo? FindPhoto();

    /// <summary>Adds the purchase buttons to a locked photo.</summary>
    protected abstract void ShowOffers(ChatPhotoView view, Photo photo);

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        Unsubscribe();
        progressManager.PurchasePhotoEvent += ProgressManagerOnPurchasePhotoEvent;
        progressManager.RemoveBlurPhotoEvent += ProgressManagerOnRemoveBlurPhotoEvent;
        progressManager.OnCurrencyEarnedEvent += OnCurrencyEarned;
        PhotoData = FindPhoto();
        Draw();
        UpdateSupportItems();
    }

    public override void Deactivate()
    {
        Unsubscribe();
        base.Deactivate();
    }

    public override void LateDispose() => Unsubscribe();

    /// <summary>Opens the shop if the player cannot pay.</summary>
    protected bool CheckBalance(CurrencyPrice price, ShopPlacements placement)
    {
        if (progressManager.CanSpendCurrency(price))
            return true;

        signalBus.Fire(new ShowShopPopupSignal { Placement = placement, Currency = price.CurrentCurrency });
        return false;
    }

    /// <summary>Grants the experience, spends, records the purchase and opens the viewer. The caller has checked the balance.</summary>
    protected void Buy(Photo photo, CurrencyPrice price, Action purchase)
    {
        // Tickets are held per character, so their spend names the book.
        var isTicket = price.CurrentCurrency == Currency.Tickets;
        GiveExperience(photo, isTicket);
        progressManager.SpendCurrency(price.CurrentCurrency, price.Price, ResourceTargetPlacement.open_photo, isTicket ? Profile.BundleId : "",
            progressManager.StoryParameters(isTicket ? Profile.BundleId : progressManager.GetCurrentChapterIndex(), "chat", photo.PhotoId));
        photo.CurrencyPrice = price;
        purchase();
        PhotoTap();
    }

    /// <summary>The button for coins or gifts, with what it earns.</summary>
    protected void ShowPurchaseButton(ChatPhotoView view, Photo photo, CurrencyPrice price, Action buy)
    {
        view.ShowPurchaseButton(price, HasEveningEffect, buy);
        view.XpViewPhoto.ExperienceSource = SourceOf(photo, isTicket: false);
        progressManager.InitXpView(view.XpViewPhoto);
        SetEventCount(progressManager.FindEventPoints(view.XpViewPhoto.ExperienceSource));
    }

    protected void ShowTicketsButton(ChatPhotoView view, Photo photo, int held, int price, Action buy)
    {
        view.ShowTicketsButton(Profile.BundleId, held, price, buy);
        view.XpViewPhoto2.ExperienceSource = SourceOf(photo, isTicket: true);
        progressManager.InitXpView(view.XpViewPhoto2);
        SetEventCountTiket(progressManager.FindEventPoints(view.XpViewPhoto2.ExperienceSource));
    }

    private static ExperienceSource SourceOf(Photo photo, bool isTicket) => photo.IsExtraPhoto && !isTicket ? ExperienceSource.PhotoHot : ExperienceSource.Photo;

    private void SetEventCount(int? points) => ChatMessageView?.Photo.XpViewPhotoEvent.Show(points);

    private void SetEventCountTiket(int? points) => ChatMessageView?.Photo.XpViewPhotoEvent2.Show(points);

    private void ShowPeppers(Photo photo) => ChatMessageView?.Photo.PhotoHotness = GalleryThumbnailView.PeppersOf(photo);

    /// <summary>Not taken from the item's badges: the tickets popup can buy the photo after the item was recycled.</summary>
    private void GiveExperience(Photo photo, bool isTicket)
    {
        var source = SourceOf(photo, isTicket);
        progressManager.AddExperience(source, delayed: false);
        if (progressManager.FindEventPoints(source) is not { } points)
            return;

        var balance = progressManager.SpanOfEventPoints(points);
        CollectEventPointReward(balance, isTicket);
        progressManager.AddCurrency(balance.Currency, points, ResourceTargetPlacement.open_photo, "",
            progressManager.StoryParameters("", "gallery", photo.PhotoId));
    }

    private void CollectEventPointReward(CurrencySpanData span, bool isTicket)
    {
        if (ChatMessageView?.Photo is { } view)
            frames.Run(() => chatView.CollectEventPointReward(span, isTicket ? view.XpViewPhotoEvent2 : view.XpViewPhotoEvent, view.RewardOverlayVFXEvent));
    }

    private void PhotoTap()
    {
        if (PhotoData is not { } photo)
            return;

        signalBus.Fire(new ShowFullScreenImagePopupSignal
        {
            TargetImage = ChatMessageView?.Photo.Thumbnail,
            PhotoData = photo,
            ProfileData = Profile,
            ImageMode = FullScreenImageMode.View,
        });
    }

    private void Unsubscribe()
    {
        progressManager.PurchasePhotoEvent -= ProgressManagerOnPurchasePhotoEvent;
        progressManager.RemoveBlurPhotoEvent -= ProgressManagerOnRemoveBlurPhotoEvent;
        progressManager.OnCurrencyEarnedEvent -= OnCurrencyEarned;
    }

    /// <summary>Updates the number of tickets on the offer.</summary>
    private void OnCurrencyEarned(ResourceMovementData movement)
    {
        if (movement.ResourceId.StartsWith(nameof(Currency.Tickets), StringComparison.Ordinal) && PhotoData is { IsPurchased: false })
            Draw();
    }

    private void ProgressManagerOnPurchasePhotoEvent(Photo photo)
    {
        if (PhotoData is null || ChatMessageView is not { } item || (PhotoData.IsPurchased && photo.PhotoId != PhotoData.PhotoId))
            return;

        // Another photo's purchase matters too: it raises this one's price.
        if (photo.PhotoId == PhotoData.PhotoId)
            PhotoData = photo;
        Draw();
        HasPendingVisualSizeChange = true;
        chatView.ChatAdapter.RefreshItemsSize(item);
    }

    private void ProgressManagerOnRemoveBlurPhotoEvent(Photo photo)
    {
        if (photo.PhotoId != PhotoData?.PhotoId)
            return;

        PhotoData = photo;
        Draw();
    }

    private bool IsOpen(Photo photo) => photo.IsPurchased || IsFree;

    private void Draw()
    {
        if (PhotoData is not { } photo || ChatMessageView is not { } item)
            return;

        item.ShowPhoto(Avatar, ShowAvatar);
        item.ShowCaption(IsOpen(photo) ? null : Caption);
        if (IsOpen(photo))
        {
            item.Photo.ShowOpen(PhotoTap, photo.IsBlurred);
        }
        else
        {
            item.Photo.ShowOffer(HasEveningEffect);
            ShowOffers(item.Photo, photo);
            ShowPeppers(photo);
        }

        frames.Run(() => LoadPicture(photo, ++_drawing));
    }

    private async Task LoadPicture(Photo photo, int drawing)
    {
        var isBlurred = photo.IsBlurred || !IsOpen(photo);
        var picture = await (isBlurred ? resourcesManager.GetBlurredSprite(photo.PhotoIdMini) : resourcesManager.GetSprite(photo.PhotoId));
        var shown = picture ?? (isBlurred ? null : await resourcesManager.GetSprite(photo.PhotoIdMini));
        if (drawing != _drawing || ChatMessageView is not { } item)
            return;

        item.Photo.Picture = shown;
        if (picture is null && await resourcesManager.WaitForNetwork(item.Lifetime.Token) && drawing == _drawing)
            await LoadPicture(photo, drawing);
    }
}
