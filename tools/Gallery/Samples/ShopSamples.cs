/*
 * Shows the shop and the loot box details by signals. The details entry takes the first photo gift
 * from the shop's asset, so that list must not be empty.
 */
using Kestrune.Data.Enums;
using Kestrune.Data.Settings;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class ShopSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(PhotoGiftsBoxInfoViewPopup)] = () => Fire(new ShowLootBoxInfoSignal { PhotoGifts = Get<ShopItemsPhotoGiftsAsset>().ShopPhotoGiftsItems[0] }),
        [nameof(ShopViewPopup)] = () => Fire(new ShowShopPopupSignal { Currency = Currency.Coins, ShopCallType = ShopCallTypes.ShowShop }),
    };
}
