/*
 * Fills the reward popup for a finished chapter one setter at a time, with fixed values and no
 * controller.
 */
using Kestrune.Data.Enums;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>The end of a chapter. Take its picture after 3 seconds.</summary>
public sealed class SympathyPage : GalleryPage
{
    public override string Name => nameof(SympathyRewardViewPopup);

    public override Node Build()
    {
        var view = new SympathyRewardViewPopup();
        view.SetTitle("Amelie");
        view.SetTitleText(3, isChapterEnd: true);
        view.InitProfileSprite("chat_amelie");
        // The last two entries share currency and amount and differ only in their gift type, which
        // the plain currencies leave out.
        view.InitRewards([new(Currency.Coins, 50), new(Currency.Gifts, 2), new(Currency.PhotoGifts, 1, PhotoGiftsType.GiftFlow), new(Currency.PhotoGifts, 1, PhotoGiftsType.GiftSweets)]);
        view.ShowX2CollectButton(true);
        return view;
    }
}
