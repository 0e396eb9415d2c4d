/*
 * Checks the content tables of a started game against each other, against the enums that key them
 * and against the picture files. The tests mostly follow one path: start a game, fetch tables by
 * type with Get, then compare sets of keys, names or places. Each test starts its own game and
 * disposes of it, so they share no state. One test reads a table without a game, from a folder
 * that it fills itself.
 */
using System.Text.Json;
using Kestrune.AuthoredAssets;

namespace Kestrune.Tests;

public sealed class ContentTablesTests
{
    [Fact]
    public void Every_table_has_content()
    {
        using var game = GameDriver.Start();

        Assert.NotEmpty(game.Get<ShopItemsAsset>().ShopItems);
        // Single adds a condition of its own: exactly one offer may have this product type.
        Assert.NotEmpty(game.Get<SpecialOffersAsset>().OfferHardCurrency.Single(static offer => offer.PProductType == PurchaseProductType.LoveAdventurePack).Rewards);
        Assert.True(game.Get<GameLanguages>().HasLanguage("German"));
        Assert.NotEmpty(game.Get<LinksData>().PolicyLink);
        Assert.True(game.Get<OutOfProfilesBalanceData>().ProfilesFirstRefreshTime > 0);
        Assert.True(game.Get<ShopAdsBalanceData>().NewPlayerCoinsAmount > 0);
        Assert.True(game.Get<ChatParams>().ChatTypingSpeed > 0);
        Assert.NotEmpty(game.Get<TutorialParams>().NewPlayerRewards);
        Assert.NotEmpty(game.Get<ChatActionScriptList>().VipChapterStartActionList.ChatActions);
        Assert.True(game.Get<VipParams>().ResetArTimerGiftsPrice > 0);
        Assert.NotEmpty(game.Get<PurchaseProductData>().Products);
        Assert.NotEmpty(game.Get<LeagueData>().Leagues);
        // BotsLeague is held as text, so the opening bracket is what shows that it contains a JSON
        // array.
        Assert.StartsWith("[", game.Get<LeagueData>().BotsLeague);
        Assert.NotEmpty(game.Get<TrophyList>().Trophies);
        Assert.True(game.Get<TicketsBalanceData>().MatchRewardMain > 0);
        Assert.True(game.Get<RewardsParams>().EndChapterSympathyReward > 0);
        Assert.True(game.Get<PriceBalanceData>().NormalPhotoBasePrice > 0);
        // Sectors with a count of zero are left out, so exactly ten must give something.
        Assert.Equal(10, game.Get<WheelRewardsData>().Rewards.Count(static sector => sector.Count > 0));
        Assert.NotEmpty(game.Get<PhotoGiftBalanceData>().MatchReward);
        Assert.All(game.Get<DailyRewardsData>().WeeksRewardsData, static week => Assert.Equal(7, week.WeekRewardsList.Count));
        Assert.NotEmpty(game.Get<HolidayEventsData>().Price);
        Assert.All(game.Get<MultipleDatesAsset>().DatesData.DatesData, static date => Assert.Equal(2, date.PersonsBundleId.Count));
        // GetValues returns the members in ascending order, so comparing with the sorted keys
        // fails both for a member without an entry and for a key that is no member.
        Assert.Equal(Enum.GetValues<FirebaseRemoteConfigEnums>(), game.Get<RemoteConfigDefaultDataAsset>().RemoteConfigData.Keys.Order());
        Assert.Equal(Enum.GetValues<ExperienceSource>(), game.Get<ExpBalanceData>().ExpBalanceDictionary.Keys.Order());
    }

    /// <summary>
    /// NewTable is known only to this test, which shows that a class and a JSON file of the same
    /// name in a subfolder are enough. The JSON also holds a comment, a trailing comma, an
    /// uppercase property name and enum names as text, and the reader must accept them all.
    /// </summary>
    [Fact]
    public void A_table_needs_only_its_class()
    {
        var content = TestContent.NewFolder();
        Directory.CreateDirectory(Path.Combine(content, "balance"));
        File.WriteAllText(Path.Combine(content, "balance", "NewTable.json"), """{ /* pays well */ "price": { "Coins": 5 }, "SOURCE": "Wheel", }""");

        var table = new ContentTables(new() { DataFolder = "", CloudFolder = "", ContentFolder = content }).Read<NewTable>();

        Assert.Equal((5, ExperienceSource.Wheel), (table.Price[Currency.Coins], table.Source));
        Assert.Contains(typeof(TotemBalanceData), ContentTables.Types);
    }

    [Fact]
    public void Tables_have_an_entry_for_every_league_trophy_and_box()
    {
        using var game = GameDriver.Start();
        var league = game.Get<LeagueData>();
        foreach (var type in Enum.GetValues<LeagueType>().Except([LeagueType.None]))
        {
            Assert.Contains(league.Leagues, item => item.LeagueType == type);
            Assert.Contains(league.BotsSettings, bots => bots.LeagueType == type);
            Assert.Contains(league.OvertakePlayerSettings, bots => bots.LeagueType == type);
            var places = league.Rewards.Single(rewards => rewards.LeagueType == type).RewardItems;
            // Each place from 1 to the league's player count must be covered by exactly one
            // reward. With three players, rewards for places 1 and 2 to 3 pass, while 1 to 2 and 2
            // to 3 fail because place 2 matches twice.
            Assert.All(Enumerable.Range(1, league.CountPlayerLeague), place => Assert.Single(places, reward => reward.Place.Contains(place)));
        }

        var loveGame = game.Get<LoveGameData>();
        // Sequences are compared, so a person's stages must match the shared rewards in order as
        // well as in number.
        Assert.All(loveGame.Persons, person =>
            Assert.Equal(person.StageBalances.Select(static stage => stage.Stage), loveGame.Rewards.Select(static reward => reward.Stage)));

        var trophies = game.Get<TrophyList>().Trophies;
        Assert.Equal(Enum.GetNames<Trophy>().Order(), trophies.Select(static trophy => trophy.Id).Order());
        // Both reward lists need as many entries as the trophy has stages.
        Assert.All(trophies, static trophy => Assert.Equal((trophy.Stages.Count, trophy.Stages.Count), (trophy.Rewards.Count, trophy.AdsRewards.Count)));

        var boxes = game.Get<ShopItemsPhotoGiftsAsset>();
        // Comparing the sorted lists demands one box per type: a missing or a repeated type fails.
        Assert.Equal(Enum.GetValues<LootboxType>(), boxes.ShopPhotoGiftsItems.Select(static box => box.LootboxType).Order());
        Assert.Equal(Enum.GetValues<LootboxType>(), boxes.StagePhotoGifts.Select(static odds => odds.LootboxType).Order());
        // The price is text, so one that is not a whole number makes Parse throw and fails the
        // test too.
        Assert.All(boxes.ShopPhotoGiftsItems, static box => Assert.True(int.Parse(box.Price) > 0));
    }

    [Fact]
    public void Prices_are_in_the_currency_that_they_are_named_after_and_rise_with_their_number()
    {
        using var game = GameDriver.Start();
        var table = game.Get<RemoteConfigDefaultDataAsset>().RemoteConfigData[FirebaseRemoteConfigEnums.currency_price_list_2023];
        var prices = JsonSerializer.Deserialize(table, DataJson.Default.DictionaryStringCurrencyPrice)!;

        // A series is the price name without its last digit: coins1 and coins2 both belong to
        // coins. Names that do not end in a digit are skipped. Just one character is cut, so
        // coins10 would land in a series named coins1.
        foreach (var series in prices.Where(static price => char.IsDigit(price.Key[^1])).GroupBy(static price => price.Key[..^1]))
        {
            // Other series must be named photo_ followed by a PhotoGiftsType member, or Enum.Parse
            // throws. The 0 is a filler, as the amount is not compared.
            CurrencyPrice named = series.Key switch
            {
                "coins" => new(Currency.Coins, 0),
                "gift" => new(Currency.Gifts, 0),
                var kind => new(Currency.PhotoGifts, 0, Enum.Parse<PhotoGiftsType>(kind["photo_".Length..])),
            };
            // The key stands on both sides so that a failure message names the price concerned.
            Assert.All(series, price => Assert.Equal((price.Key, named.CurrentCurrency, named.GiftsPhotoType), (price.Key, price.Value.CurrentCurrency, price.Value.GiftsPhotoType)));
            // Sorting by amount must give the same order as sorting by name. The one-digit ending
            // makes text order equal number order.
            Assert.Equal(series.OrderBy(static price => price.Value.Price).Select(static price => price.Key), series.Select(static price => price.Key).Order());
            // Equal amounts need their own check, because the stable sort above leaves ties in
            // table order, where they could pass.
            Assert.Distinct(series.Select(static price => price.Value.Price));
        }
    }

    [Fact]
    public void Characters_are_spread_over_the_audiences_and_have_unique_ids()
    {
        using var game = GameDriver.Start();
        var (profiles, decks) = (game.Get<ProfilesAsset>().Profiles.ProfilesList, game.Get<TutorialDecks>());
        // Dropping the suffix lets book_x and book_x_lgbt count as the same character when
        // audiences are compared.
        var audiences = profiles.ToLookup(static profile => profile.Gender, static profile => profile.BundleId.Replace("_lgbt", ""));

        Assert.Equal(["f", "fa", "m", "ma"], audiences.Select(static audience => audience.Key).Order());
        // These compare sequences, so the characters must also be listed in the same order for
        // both audiences.
        Assert.Equal(audiences["f"], audiences["ma"]);
        Assert.Equal(audiences["m"], audiences["fa"]);
        Assert.Equal(profiles.Count, profiles.DistinctBy(static profile => profile.ProfileName).Count());
        Assert.Equal(profiles.Count, profiles.DistinctBy(static profile => profile.BundleId).Count());
        // Ids keep their suffix here: a deck must name the exact bundle id of a profile.
        var unknown = decks.MalePopularityUidList.Concat(decks.FemalePopularityUidList)
            .Concat(decks.MaleDecks.Concat(decks.FemaleDecks).SelectMany(static deck => deck.DeckWithAffinity).Select(static slot => slot.BookId!))
            .Except(profiles.Select(static profile => profile.BundleId));
        Assert.False(unknown.Any(), $"TutorialDecks.json names books that do not exist: {string.Join(", ", unknown)}");
    }

    [Theory]
    [InlineData("m")]
    [InlineData("f")]
    public void The_exclusive_characters_are_dealt_last(string playerGender)
    {
        using var game = GameDriver.Start();
        var popular = game.Get<TutorialDecks>().GetPopularityUidList(playerGender).ConvertAll(static book => book.Replace("_lgbt", ""));
        // Keep this array sorted, since the last assertion compares it with a sorted list.
        string[] exclusive = ["book_emily", "book_green", "book_kathryn", "book_samon", "book_sarah"];

        // Starts at the first exclusive character and keeps whatever is not exclusive. For a,
        // book_emily, b the result is b, which should have come earlier.
        var behind = popular.SkipWhile(book => !exclusive.Contains(book)).Except(exclusive);
        Assert.False(behind.Any(), $"TutorialDecks.json lists these behind the exclusive characters, who come last: {string.Join(", ", behind)}");
        // Sorting the tail leaves the order among the exclusive characters free.
        Assert.Equal(exclusive, popular.TakeLast(exclusive.Length).Order());
    }

    [Fact]
    public void Every_picture_named_in_a_table_exists()
    {
        using var game = GameDriver.Start();
        var index = game.Get<PictureIndex>();
        var boxes = game.Get<ShopItemsPhotoGiftsAsset>().ShopPhotoGiftsItems;
        // Addresses written out here are not read from a table; the lines below add those that the
        // tables name.
        var named = new List<string>
        {
            "DailyCoinsReward", "DailyGiftsReward", "DailyExpReward", "hasAds", "noAds", "boyBig", "girlBig", "promo_video", "lovegame_background",
        };
        named.AddRange(JsonSerializer.Deserialize<List<string>>(game.Get<TutorialParams>().InterestsListJson)!);
        // A sprite inside an atlas is addressed as atlas[sprite]. Each date atlas needs a body and
        // a neutral sprite.
        named.AddRange(game.Get<ProfileDateAtlasesDataAsset>().ProfileDateAtlases.SelectMany(static person => person.DateAtlases)
            .SelectMany(static name => new[] { $"{name}_atlas[{name}_body]", $"{name}_atlas[{name}_neutral]" }));
        named.AddRange(game.Get<ShopItemsAsset>().ShopItems.Select(static item => item.PurchaseSprite));
        named.AddRange(boxes.SelectMany(static box => new[] { box.PurchaseSprite, box.RewardImage }));
        named.AddRange(game.Get<LeagueData>().Leagues.SelectMany(static league => new[] { league.Banner, league.Icon, league.IconWithBunner, league.NotificationIcon }));
        named.AddRange(game.Get<LoveGameData>().Persons.SelectMany(static person => person.StageBalances).SelectMany(static stage => new[] { stage.Sprite, stage.SpriteReward }));
        named.AddRange(game.Get<TrophyList>().Trophies.SelectMany(static trophy => new[] { $"TrophiesAtlas[{trophy.SpriteId}]", $"TrophiesAtlas[{trophy.SpriteId}Un]" }));
        named.AddRange(game.Get<ProfilesAsset>().Profiles.ProfilesList.SelectMany(static profile => new[]
        {
            profile.ProfilePic, profile.ProfilePic + "_mini", profile.ProfilePic + "_vip", profile.ChatPic, profile.ZodiacSign,
        }));

        // Index keys are looked up in lowercase, so the tables may use any casing.
        Assert.Empty(named.Where(address => !index.Files.ContainsKey(address.ToLowerInvariant())).Distinct().ToList());
        // The opposite direction: an index entry must point to a file on disk, whether or not a
        // table names it.
        Assert.Empty(index.Files.Values.Where(file => !File.Exists(Path.Combine(index.Folder, file))).ToList());
    }

    /// <summary>
    /// The class name selects NewTable.json, so the two must be renamed together.
    /// </summary>
    private sealed class NewTable
    {
        public Dictionary<Currency, int> Price { get; set; } = [];

        public ExperienceSource Source { get; set; }
    }
}
