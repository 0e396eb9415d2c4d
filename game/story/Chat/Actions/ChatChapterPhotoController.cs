using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>At a chapter's end: the first evening photo that was not bought yet, for gifts. Once bought here, it stays here.</summary>
public sealed class ChatChapterPhotoController(
    ChatAction chatAction,
    ProgressManager progressManager,
    ResourcesManager resourcesManager,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BasePhotoController(chatAction, progressManager, resourcesManager, signalBus, chatView, frames)
{
    /// <summary>The place that reports its purchases as made in the chat.</summary>
    private const string ChatPlacement = "s";

    private readonly ProgressManager _progressManager = progressManager;
    private readonly SignalBus _signalBus = signalBus;
    private readonly int _chapterIndex = chatAction.ChapterIndex;
    private readonly string _placement = ((ChapterPhoto)chatAction).Placement;

    protected override string Caption => Localization.Get("loc_sympathy_level_photo");

    protected override Sprite? Avatar => null;

    private CurrencyPrice GiftPrice => new(Currency.Gifts, _progressManager.GetHotPhotoPrice(Profile));

    protected override Photo? FindPhoto() => _progressManager.GetCurrentBookProgress()?.GetLockedHotPhoto(_chapterIndex, _placement);

    protected override IReadOnlyList<GameButton> Offers(Photo photo)
    {
        var gifts = new EveningButton { Name = "Buy the evening photo", ButtonSize = ButtonSize.Small, Text = "", Price = $"{RichText.Sprite(nameof(Currency.Gifts))} {GiftPrice.Price}", Experience = GainOf(SourceOf(photo)) };
        gifts.ClickEvent += VipUnlockImage;
        return [gifts];
    }

    private void VipUnlockImage()
    {
        if (PhotoData is not { IsPurchased: false } photo)
            return;

        var price = GiftPrice;
        if (!_progressManager.CanSpendCurrency(price))
        {
            _signalBus.Fire(new ShowShopPopupSignal { Placement = ShopPlacements.chat_sympathy_photo_purchase, Currency = Currency.Gifts });
            return;
        }

        var source = _placement == ChatPlacement ? PhotoUnlockSourceType.Chat : PhotoUnlockSourceType.chapter_end;
        Buy(photo, price, SourceOf(photo), () => _progressManager.PurchaseHotPhoto(Profile, photo, source, _chapterIndex, _placement));
    }
}
