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
        guide.See(new ShowNoAdsPopupSignal());

        guide.Fire(new ShowShopPopupSignal { Currency = Currency.Coins });
        guide.Look(after: 2);
        var card = guide.Game.Find<ShopItemCardView>();
        card.ShopItem.SalePercent = 25;
        card.ShowVideo(isNew: false);
        guide.Look();
        foreach (var reason in new[] { "loc_shop_no_video", "loc_shop_tomorrow", "loc_shop_offline" })
        {
            card.ShowNoVideo(guide.Text(reason), hasInfo: true);
            guide.Look();
        }

        guide.ClosePopups(after: 1);
    }
}
