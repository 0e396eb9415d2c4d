using Kestrune.Compiler;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>At a chapter's end, offers the first unbought evening photo for gifts. A photo bought here is shown here from then on.</summary>
public sealed class ChatChapterPhotoController(
    ChatAction chatAction,
    ProgressManager progressManager,
    ResourcesManager resourcesManager,
    Translations translations,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BasePhotoController(chatAction, progressManager, resourcesManager, signalBus, chatView, frames)
{
    /// <summary>The placement that reports its purchases as made in the chat.</summary>
    private const string ChatPlacement = "s";

    private readonly ProgressManager _progressManager = progressManager;
    private readonly int _chapterIndex = chatAction.ChapterIndex;
    private readonly string _placement = ((ChapterPhoto)chatAction).Placement;

    /// <summary>The photo's line, which is read once: a later chapter's end offers a photo that was not bought without it.</summary>
    protected override string? Caption => PhotoData is { } photo && IsSentInThisChapter(photo)
        ? translations.GetIn(_progressManager.CurrentBookLanguage, CharacterCard.EveningKey(Profile.BundleId, photo.PhotoId))
        : null;

    protected override Sprite? Avatar => null;

    private CurrencyPrice GiftPrice => new(Currency.Gifts, _progressManager.GetHotPhotoPrice(Profile));

    protected override Photo? FindPhoto() => _progressManager.GetCurrentBookProgress()?.GetLockedHotPhoto(_chapterIndex, _placement);

    protected override void ShowOffers(ChatPhotoView view, Photo photo) => ShowPurchaseButton(view, photo, GiftPrice, VipUnlockImage);

    private bool IsSentInThisChapter(Photo photo) => _progressManager.CurrentBook?.GetChapter(_chapterIndex).ActionsList
        .SelectMany(static action => action.GetAllActions()).OfType<Photo>().Any(sent => sent.PhotoId == photo.PhotoId) == true;

    private void VipUnlockImage()
    {
        var price = GiftPrice;
        if (PhotoData is not { IsPurchased: false } photo || !CheckBalance(price, ShopPlacements.chat_sympathy_photo_purchase))
            return;

        var source = _placement == ChatPlacement ? PhotoUnlockSourceType.Chat : PhotoUnlockSourceType.chapter_end;
        Buy(photo, price, () => _progressManager.PurchaseHotPhoto(Profile, photo, source, _chapterIndex, _placement));
    }
}
