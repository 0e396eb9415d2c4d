/*
 * Shows the reward popups by firing signals that carry made-up prizes. The amounts are only put
 * into the signals; these actions add nothing to the player's balances themselves, so an entry
 * needs no preparation and can be changed on its own.
 */
using Kestrune.Data.Enums;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

internal sealed class RewardSamples : PopupSamples
{
    public override Dictionary<string, Action> All { get; } = new()
    {
        [nameof(LootBoxRewardsViewPopup)] = () => Fire(new ShowLootBoxRewardPopupSignal { Rewards = [new(PhotoGiftsType.GiftFlow, 2)], LootboxType = LootboxType.Lootbox1 }),
        [nameof(MultipleRewardsViewPopup)] = () => Fire(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 50)], ProfileData = Amelie }),
        [nameof(NotEnoughTicketsViewPopup)] = () => Fire(new ShowNotEnoughTicketsSignal { ProfileData = Amelie, PriceCoins = 125 }),
        [nameof(RewardsViewPopup)] = () => Fire(new ShowRewardPopupSignal { RewardType = RewardType.NewPlayer, CurrencyPrices = [new(Currency.Coins, 80), new(Currency.Gifts, 20)] }),
    };
}
