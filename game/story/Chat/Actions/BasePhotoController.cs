using Kestrune.Data.Settings;
using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A photo that can be bought in the chat. What the player's record knows of it counts, wherever it was bought.</summary>
public abstract class BasePhotoController(
    ChatAction chatAction,
    ProgressManager progressManager,
    ResourcesManager resourcesManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BaseChatActionController(chatAction)
{
    /// <summary>Counts the drawings: a picture that arrives too late changes nothing.</summary>
    private int _drawing;

    public override bool HidePreviousAvatar => true;

    public override bool ChatAvatarControllerSupport => true;

    /// <summary>The photo as the player's record keeps it; none when there is nothing to offer.</summary>
    protected Photo? PhotoData { get; private set; }

    protected ProfileData Profile =>
        progressManager.CurrentProfile ?? throw new InvalidOperationException("A photo is shown, but no book is open.");

    /// <summary>Stands in a bubble above the offer until the photo is bought.</summary>
    protected virtual string? Caption => null;

    protected virtual Sprite? Avatar => progressManager.GetCurrentBookAvatarSprite();

    protected virtual bool HasEveningEffect => PhotoData is { IsExtraPhoto: true };

    /// <summary>The balance asks nothing for it.</summary>
    protected virtual bool IsFree => false;

    protected abstract Photo? FindPhoto();

    /// <summary>The ways to pay for it.</summary>
    protected abstract IReadOnlyList<GameButton> Offers(Photo photo);

    public override void UpdateView(ChatMessageViewsHolder item)
    {
        base.UpdateView(item);
        Unsubscribe();
        progressManager.PurchasePhotoEvent += OnPhotoChanged;
        progressManager.RemoveBlurPhotoEvent += OnPhotoChanged;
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

    /// <summary>Paid for, it is the player's: both records are written at once, then it opens. The caller has asked whether the balance suffices.</summary>
    protected void Buy(Photo photo, CurrencyPrice price, ExperienceSource source, Action purchase)
    {
        // Tickets belong to a character, all else to the player.
        var isTicket = price.CurrentCurrency == Currency.Tickets;
        GiveExperience(photo, source, ChatMessageView?.Photo.FindGain(isTicket ? 1 : 0));
        progressManager.SpendCurrency(price.CurrentCurrency, price.Price, ResourceTargetPlacement.open_photo, isTicket ? Profile.BundleId : "",
            progressManager.StoryParameters(isTicket ? Profile.BundleId : progressManager.GetCurrentChapterIndex(), "chat", photo.PhotoId));
        photo.CurrencyPrice = price;
        purchase();
        PhotoTap();
    }

    protected static ExperienceSource SourceOf(Photo photo) => photo.IsExtraPhoto ? ExperienceSource.PhotoHot : ExperienceSource.Photo;

    /// <summary>What it earns to buy it, for the button that does.</summary>
    protected string GainOf(ExperienceSource source) => ExperienceChip.TextOf(progressManager.GetXpCount(source), progressManager.FindEventPoints(source));

    /// <summary>Experience, and points while a holiday event pays them.</summary>
    private void GiveExperience(Photo photo, ExperienceSource source, Node? mark)
    {
        progressManager.AddExperience(source, delayed: false);
        if (progressManager.FindEventPoints(source) is not { } points)
            return;

        var balance = progressManager.SpanOfEventPoints(points);
        frames.Run(() => chatView.CollectEventPointReward(balance, mark));
        progressManager.AddCurrency(balance.Currency, points, ResourceTargetPlacement.open_photo, "",
            progressManager.StoryParameters("", "gallery", photo.PhotoId));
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
        progressManager.PurchasePhotoEvent -= OnPhotoChanged;
        progressManager.RemoveBlurPhotoEvent -= OnPhotoChanged;
        progressManager.OnCurrencyEarnedEvent -= OnCurrencyEarned;
    }

    /// <summary>The offer says how many tickets there are.</summary>
    private void OnCurrencyEarned(ResourceMovementData movement)
    {
        if (movement.ResourceId.StartsWith(nameof(Currency.Tickets), StringComparison.Ordinal) && PhotoData is { IsPurchased: false })
            Draw();
    }

    private void OnPhotoChanged(Photo photo)
    {
        if (PhotoData is null || ChatMessageView is null)
            return;

        if (photo.PhotoId == PhotoData.PhotoId)
            PhotoData = photo;
        else if (PhotoData.IsPurchased)
            return;

        // Also when another one was bought: the next one is dearer, or this place offers another.
        PhotoData = FindPhoto();
        Draw();
        chatView.ChatAdapter.RefreshItemsSize(this);
    }

    private bool IsOpen(Photo photo) => photo.IsPurchased || IsFree;

    private void Draw()
    {
        if (PhotoData is not { } photo || ChatMessageView is not { } item)
            return;

        item.ShowPhoto(Avatar, ShowAvatar);
        item.ShowCaption(IsOpen(photo) ? null : Caption);
        if (IsOpen(photo))
            item.Photo.ShowOpen(PhotoTap, photo.IsBlurred);
        else
            item.Photo.ShowOffer(Localization.Get("loc_chat_photo_for_you"), GalleryThumbnailView.PeppersOf(photo), Offers(photo), HasEveningEffect);
        frames.Run(() => LoadPicture(photo, ++_drawing));
    }

    private async Task LoadPicture(Photo photo, int drawing)
    {
        var picture = photo.IsBlurred || !IsOpen(photo)
            ? await resourcesManager.GetBlurredSprite(photo.PhotoIdMini)
            : await resourcesManager.GetSprite(photo.PhotoId) ?? await resourcesManager.GetSprite(photo.PhotoIdMini);
        if (drawing == _drawing && ChatMessageView is not null)
            ChatMessageView.Photo.Picture = picture;
    }
}
