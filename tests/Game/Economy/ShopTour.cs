/*
 * Walks a TourGuide through the shop's popups and the states of an item card. The signals passed
 * to See come first. Then the shop popup is fired, and the card found in it is changed and looked
 * at in several states until ClosePopups ends the walk.
 */
using Kestrune.Tests.Galleries;
using Kestrune.Views;

namespace Kestrune.Tests.Economy;

public sealed class ShopTour : FeatureTour
{
    protected override string[] Texts => ["shop.json", "loc_box_", "loc_lootbox_info"];

    protected override void Walk(TourGuide guide)
    {
        foreach (var box in guide.Game.Get<ShopItemsPhotoGiftsAsset>().ShopPhotoGiftsItems)
            guide.See(new ShowLootBoxInfoSignal { PhotoGifts = box });
        guide.See(new ShowNotEnoughTicketsSignal { ProfileData = guide.Amelie, PriceCoins = 125 });
        var reader = new Collector(guide.Game, chapter: 0);
        // The same signal as above is seen again, now with the unlocked index equal to the number
        // of chapters.
        reader.Record.UnlockedChapterIndex = reader.Record.Book!.Chapters.Count;
        guide.See(new ShowNotEnoughTicketsSignal { ProfileData = guide.Amelie, PriceCoins = 125 });
        guide.See(new ShowNoAdsPopupSignal());

        guide.Fire(new ShowShopPopupSignal { Currency = Currency.Coins });
        guide.Look(after: 2);
        var card = guide.Game.Find<ShopItemCardView>();
        var progress = guide.Game.Get<ProgressManager>();
        card.ShopItem.SalePercent = 25;
        progress.CollectFreeAdsButton(Currency.Coins);
        card.UpdateViewAds(isAvailable: true);
        guide.Look();
        card.OutOfAds();
        guide.Look();

        // Adverts are used up before the online and offline looks, so both show a finished day.
        while (!guide.Game.Get<ShopAds>().IsDayOver(Currency.Coins))
            progress.ShopAdsUsed(Currency.Coins);

        foreach (var isOnline in new[] { false, true })
        {
            guide.Game.Online = isOnline;
            guide.Look(after: 2);
        }

        card.InitExtendedViewCard();
        guide.Look();

        guide.ClosePopups(after: 1);
    }
}
