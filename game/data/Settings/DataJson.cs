using System.Text.Json;
using System.Text.Json.Serialization;
using Kestrune.AuthoredAssets;

namespace Kestrune.Data.Settings;

/// <summary>
/// Reads the balance tables. The code is generated at build time, so that the first read costs no more than the next. A table that is missing here is
/// read as well, only more slowly.
/// </summary>
[JsonSourceGenerationOptions(
    PropertyNameCaseInsensitive = true,
    UseStringEnumConverter = true,
    IncludeFields = true,
    ReadCommentHandling = JsonCommentHandling.Skip,
    AllowTrailingCommas = true,
    WriteIndented = true)]
[JsonSerializable(typeof(CardSwipeParams))]
[JsonSerializable(typeof(ShopItemsAsset))]
[JsonSerializable(typeof(ShopItemsPhotoGiftsAsset))]
[JsonSerializable(typeof(SpecialOffersAsset))]
[JsonSerializable(typeof(GameLanguages))]
[JsonSerializable(typeof(LinksData))]
[JsonSerializable(typeof(SupportSettings))]
[JsonSerializable(typeof(OutOfProfilesBalanceData))]
[JsonSerializable(typeof(RemoteConfigDefaultDataAsset))]
[JsonSerializable(typeof(ProfilesAsset))]
[JsonSerializable(typeof(ShopAdsBalanceData))]
[JsonSerializable(typeof(ChatParams))]
[JsonSerializable(typeof(TutorialParams))]
[JsonSerializable(typeof(ChatActionScriptList))]
[JsonSerializable(typeof(VipParams))]
[JsonSerializable(typeof(PurchaseProductData))]
[JsonSerializable(typeof(TutorialDecks))]
[JsonSerializable(typeof(LevelUpRewardsList))]
[JsonSerializable(typeof(ExpBalanceData))]
[JsonSerializable(typeof(LeagueData))]
[JsonSerializable(typeof(LoveGameData))]
[JsonSerializable(typeof(TrophyList))]
[JsonSerializable(typeof(TicketsBalanceData))]
[JsonSerializable(typeof(RewardsParams))]
[JsonSerializable(typeof(PriceBalanceData))]
[JsonSerializable(typeof(WheelRewardsData))]
[JsonSerializable(typeof(PhotoGiftBalanceData))]
[JsonSerializable(typeof(TotemBalanceData))]
[JsonSerializable(typeof(DailyRewardsData))]
[JsonSerializable(typeof(HolidayEventsData))]
[JsonSerializable(typeof(MultipleDatesAsset))]
[JsonSerializable(typeof(ProfileDateAtlasesDataAsset))]
[JsonSerializable(typeof(DownloadSettings))]
[JsonSerializable(typeof(DailyRewardsList))]
[JsonSerializable(typeof(List<CurrencyPrice>))]
[JsonSerializable(typeof(Dictionary<string, CurrencyPrice>))]
[JsonSerializable(typeof(Dictionary<string, int>))]
[JsonSerializable(typeof(Dictionary<string, string>))]
[JsonSerializable(typeof(List<string>))]
internal sealed partial class DataJson : JsonSerializerContext;
