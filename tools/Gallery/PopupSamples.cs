using Kestrune.Data;
using Kestrune.Data.Enums;
using Kestrune.Data.Settings;
using Kestrune.Manager;
using Kestrune.Signals;
using Kestrune.Views.Popups;

namespace Kestrune.Gallery;

/// <summary>Popups that are empty until their controller fills them: each is asked for as the game would, by a player who knows Amelie.</summary>
internal static class PopupSamples
{
    public static Dictionary<string, Action> All { get; } = new()
    {
        [nameof(FullScreenImageViewPopup)] = () => Fire(new ShowFullScreenImagePopupSignal { PhotoData = new("amelie_dress", "free"), ImageMode = FullScreenImageMode.View }),
        [nameof(LootBoxRewardsViewPopup)] = () => Fire(new ShowLootBoxRewardPopupSignal { Rewards = [new(PhotoGiftsType.GiftFlow, 2)], LootboxType = LootboxType.Lootbox1 }),
        [nameof(MatchViewPopup)] = () => Fire(new ShowMatchPopupSignal { ProfileData = Amelie }),
        [nameof(MultipleRewardsViewPopup)] = () => Fire(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 50)], ProfileData = Amelie }),
        [nameof(NotEnoughTicketsViewPopup)] = () => Fire(new ShowNotEnoughTicketsSignal { ProfileData = Amelie, PriceCoins = 125 }),
        [nameof(PhotoGiftsBoxInfoViewPopup)] = () => Fire(new ShowLootBoxInfoSignal { PhotoGifts = RunningGame.Get<ShopItemsPhotoGiftsAsset>().ShopPhotoGiftsItems[0] }),
        [nameof(RemoveChatViewPopup)] = () => Fire(new ShowRemoveChatPopupSignal { ProfileData = Amelie }),
        [nameof(RewardsViewPopup)] = () => Fire(new ShowRewardPopupSignal { RewardType = RewardType.NewPlayer, CurrencyPrices = [new(Currency.Coins, 80), new(Currency.Gifts, 20)] }),
        [nameof(SelectAvatarViewPopup)] = () => Fire(new ShowSelectAvatarPopupSignal()),
        [nameof(SelectLanguageViewPopup)] = () => Fire(new ShowSelectLanguagePopupSignal()),
        [nameof(ShopViewPopup)] = () => Fire(new ShowShopPopupSignal { Currency = Currency.Coins, ShopCallType = ShopCallTypes.ShowShop }),
        [nameof(ShowPauseChatViewPopup)] = () => Fire(new ShowPauseChatPopupSignal { ProfileData = Amelie }),
        [nameof(UserOfflineViewPopup)] = () => RunningGame.Get<PopupManager>().OpenWindow<UserOfflineViewPopup>()!.SetName("Amelie"),
        [nameof(UserOfflineWithOptionsViewPopup)] = () => Fire(new ShowUserOfflinePopupSignal { ProfileName = "Amelie" }),
    };

    private static ProfileData Amelie => RunningGame.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;

    /// <summary>An empty page, over which the popup opens as soon as there is a player.</summary>
    public static Node Show(Action open)
    {
        var (page, frames, progress) = (new Container(), RunningGame.Get<IFrames>(), RunningGame.Get<ProgressManager>());
        frames.Run(async () =>
        {
            if (!await frames.Until(() => progress.Initialized, page.Lifetime.Token))
                return;

            progress.SetPlayerName("Robin");
            progress.SetGender(Genders.Male, option: 0);
            await progress.PrepareBookProgressForGame(Amelie);
            open();
        });
        return page;
    }

    private static void Fire<TSignal>(TSignal signal) => RunningGame.Get<SignalBus>().Fire(signal);
}
