using Kestrune.AuthoredAssets;

namespace Kestrune.Tests;

public sealed class ContentTablesTests
{
    [Fact]
    public void Every_table_is_read_and_says_something()
    {
        var complaints = new List<string>();
        Log.Listen((_, text, error) => complaints.Add($"{text} {error?.Message}"));
        using var game = GameScope.Create(static bindings =>
        {
            bindings.Add(TestContent.Environment());
            ProjectSettingsInstaller.InstallBindings(bindings);
        });

        Assert.NotEmpty(game.Get<ShopItemsAsset>().ShopItems);
        Assert.NotEmpty(game.Get<SpecialOffersAsset>().OfferHardCurrency.Single(offer => offer.PProductType == PurchaseProductType.LoveAdventurePack).Rewards);
        Assert.True(game.Get<GameLanguages>().HasLanguage("German"));
        Assert.StartsWith("https://", game.Get<LinksData>().PolicyLink);
        Assert.True(game.Get<OutOfProfilesBalanceData>().ProfilesFirstRefreshTime > 0);
        Assert.True(game.Get<ShopAdsBalanceData>().NewPlayerCoinsAmount > 0);
        Assert.True(game.Get<ChatParams>().ChatTypingSpeed > 0);
        Assert.NotEmpty(game.Get<TutorialParams>().NewPlayerRewards);
        Assert.NotEmpty(game.Get<ChatActionScriptList>().VipChapterStartActionList.ChatActions);
        Assert.True(game.Get<VipParams>().ResetArTimerGiftsPrice > 0);
        Assert.NotEmpty(game.Get<PurchaseProductData>().Products);
        Assert.NotEmpty(game.Get<LeagueData>().Leagues);
        Assert.NotEmpty(game.Get<TrophyList>().Trophies);
        Assert.True(game.Get<TicketsBalanceData>().MatchRewardMain > 0);
        Assert.True(game.Get<RewardsParams>().EndChapterSympathyReward > 0);
        Assert.True(game.Get<PriceBalanceData>().NormalPhotoBasePrice > 0);
        Assert.Equal(10, game.Get<WheelRewardsData>().Rewards.Count(static sector => sector.Count > 0));
        Assert.NotEmpty(game.Get<PhotoGiftBalanceData>().MatchReward);
        Assert.NotEmpty(game.Get<TotemBalanceData>().TotemRewards);
        Assert.All(game.Get<DailyRewardsData>().WeeksRewardsData, static week => Assert.Equal(7, week.WeekRewardsList.Count));
        Assert.NotEmpty(game.Get<HolidayEventsData>().Price);
        Assert.All(game.Get<MultipleDatesAsset>().DatesData.DatesData, static date => Assert.Equal(2, date.PersonsBundleId.Count));
        Assert.Empty(complaints);
    }
}
