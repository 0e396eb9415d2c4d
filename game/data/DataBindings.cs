using System.Text.Json.Serialization.Metadata;
using Autofac;
using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>The project-scope bindings of the game data.</summary>
internal static class DataBindings
{
    /// <summary>Binds the settings records: balance tables, profiles, languages, links. Each is loaded lazily.</summary>
    public static void Settings(Bindings bindings)
    {
        bindings.Add<ContentTables>(static container => new(container.Resolve<GameEnvironment>()));

        Table(bindings, DataJson.Default.CardSwipeParams);
        Table(bindings, DataJson.Default.ShopItemsAsset);
        Table(bindings, DataJson.Default.ShopItemsPhotoGiftsAsset);
        Table(bindings, DataJson.Default.SpecialOffersAsset);
        Table(bindings, DataJson.Default.GameLanguages);
        Table(bindings, DataJson.Default.LinksData);
        Table(bindings, DataJson.Default.SupportSettings);
        Table(bindings, DataJson.Default.OutOfProfilesBalanceData);
        Table(bindings, DataJson.Default.RemoteConfigDefaultDataAsset);
        bindings.Add<ProfilesAsset>(static container =>
        {
            var asset = container.Resolve<ContentTables>().Read(DataJson.Default.ProfilesAsset);
            asset.CharactersWithBooks = container.Resolve<AssetBundleManager>().GetCharacters();
            return asset;
        });
        Table(bindings, DataJson.Default.ShopAdsBalanceData);
        Table(bindings, DataJson.Default.ChatParams);
        Table(bindings, DataJson.Default.TutorialParams);
        Table(bindings, DataJson.Default.ChatActionScriptList);
        Table(bindings, DataJson.Default.VipParams);
        Table(bindings, DataJson.Default.PurchaseProductData);
        bindings.Add<AppsflyerDataSo>();
        Table(bindings, DataJson.Default.TutorialDecks);
        Table(bindings, DataJson.Default.LevelUpRewardsList);
        Table(bindings, DataJson.Default.ExpBalanceData);
        bindings.Add<LeagueData>(static container => container.Resolve<ContentTables>().ReadLeague());
        Table(bindings, DataJson.Default.LoveGameData);
        Table(bindings, DataJson.Default.TrophyList);
        Table(bindings, DataJson.Default.TicketsBalanceData);
        Table(bindings, DataJson.Default.RewardsParams);
        Table(bindings, DataJson.Default.PriceBalanceData);
        Table(bindings, DataJson.Default.WheelRewardsData);
        Table(bindings, DataJson.Default.PhotoGiftBalanceData);
        Table(bindings, DataJson.Default.TotemBalanceData);
        Table(bindings, DataJson.Default.DailyRewardsData);
        Table(bindings, DataJson.Default.HolidayEventsData);
        Table(bindings, DataJson.Default.MultipleDatesAsset);
        Table(bindings, DataJson.Default.ProfileDateAtlasesDataAsset);
    }

    public static void Project(Bindings bindings)
    {
        bindings.Add<PictureIndex>();
        bindings.Add<ContentServer>();
        bindings.Add<AssetBundleManager>();
        bindings.Add<ResourcesManager>();
        bindings.Add<FirebaseManager>();
        bindings.Add<GameDataManager>();
        bindings.Add<AssetsDownloadPopupController>();
        bindings.Add<RemoteConfigServer>();
    }

    private static void Table<T>(Bindings bindings, JsonTypeInfo<T> type) where T : class, new() =>
        bindings.Add<T>(container => container.Resolve<ContentTables>().Read(type));
}
