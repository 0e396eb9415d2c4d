/*
 * Tests the tools that bring outside data into the game's tables: a CSV sheet of characters, JSON
 * edits of balance tables, strict currency conversion and downloads saved to disk. The tests work
 * mainly in a temporary folder that is created for each test and deleted by Dispose, so a check
 * for an empty folder proves that nothing was written. Downloads run through the real
 * DownloadManager, with the nested Server answering in place of the network.
 */
using System.Net;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Tests;

public sealed class ImportTests : IDisposable
{
    /// <summary>
    /// The rows in the test below are positional, so a column moved here must be moved there as
    /// well.
    /// </summary>
    private const string Titles = "profile_name,profile_pic,chat_pic,zodiac_sign,profile_description_small,profile_description_big,languages,"
        + "book_bundle_id,gender,ar_date,profile_type,gifts,giftsEvent,gifts_type,is_new,triple_date,rarity\n";

    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-import-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Characters_are_read_from_a_sheet()
    {
        // Covers quoted commas, doubled quotes, a line break inside a field, mixed line endings
        // and a blank last line, which must not count as a character.
        File.WriteAllText(Path.Combine(_folder, "Profiles.csv"), Titles
            + "name_a,pic_a,chat_a,Leo,\"Short, and \"\"quoted\"\"\",\"Two\nlines\",en;fr;,book_a,fa,true,paid,true,,GiftCar,x,  ,3\r\n"
            + "name_b,pic_b,chat_b,Leo,,,,,m,,,,,,   ,yes,three\r\n\r\n");

        var profiles = ProfilesDownloadManager.GetSheet(_folder).ProfilesList;

        Assert.Equal(2, profiles.Count);
        Assert.Equal("Short, and \"quoted\"", profiles[0].ProfileDescriptionSmall);
        Assert.Equal("Two\nlines", profiles[0].ProfileDescriptionBig);
        // The semicolon at the end yields an empty last entry, just as an empty field yields one
        // empty entry.
        Assert.Equal(["en", "fr", ""], profiles[0].Languages);
        // In a flag column x and yes both count as set and blanks as not set.
        Assert.Equal((3, true, false, true), (profiles[0].Rarity, profiles[0].IsNew, profiles[0].HasBarDate, profiles[0].IsPaid));
        // A rarity that is no number, here "three", becomes 0 instead of an error.
        Assert.Equal((0, false, true, false), (profiles[1].Rarity, profiles[1].IsNew, profiles[1].HasBarDate, profiles[1].IsPaid));
        Assert.Equal([""], profiles[1].Languages);
    }

    [Fact]
    public void The_error_names_a_missing_sheet_or_column()
    {
        // The folder is still empty, so the message must name the sheet. Once a sheet with one
        // column exists, it must name the missing column.
        Assert.Contains("Profiles", Assert.Throws<InvalidDataException>(() => ProfilesDownloadManager.GetSheet(_folder)).Message);

        File.WriteAllText(Path.Combine(_folder, "Profiles.csv"), "profile_name\nname_a\n");
        Assert.Contains("profile_pic", Assert.Throws<InvalidDataException>(() => ProfilesDownloadManager.GetSheet(_folder)).Message);
    }

    [Fact]
    public void Tables_are_rebuilt_in_place_and_invalid_input_changes_nothing()
    {
        var tools = new SettingsDataTools(_folder);
        Store("LevelUpRewardsList", """{ "LevelUpRewardsData": [] }""");
        tools.LoadLevels("""[{ "Level": 1, "Rewards": {} }, { "Level": 41, "Rewards": { "Energy": 3 } }, { "Level": -1, "Rewards": {} }]""");
        // The failed load comes between the good one and the update, so the three levels found
        // afterwards show that it replaced nothing.
        Assert.Throws<JsonException>(() => tools.LoadLevels("""[{ "Level": "one" }]"""));
        tools.UpdateLevelsRewards();
        var levels = Load<LevelUpRewardsList>().LevelUpRewardsData;
        // Experience rises by 10 with the position in the list, not with the level number: 150,
        // 160, 170. Coins and presents are filled in by the update, while the Energy of 3 survives
        // from the input.
        Assert.Equal(
            [(1, 150, 5, 10, 0), (41, 160, 15, 25, 3), (-1, 170, 15, 25, 0)],
            levels.Select(static level => (level.Level, level.Experience, level.Rewards.Coins, level.Rewards.Presents, level.Rewards.Energy)));
        tools.SwapRewards();
        tools.RemovePresents();
        // The swap turns 5 coins and 10 presents into 10 and 5, then the presents are set to 0.
        // Likewise 15 and 25 become 25 and 0.
        Assert.Equal([(10, 0), (25, 0), (25, 0)], Load<LevelUpRewardsList>().LevelUpRewardsData.Select(static level => (level.Rewards.Coins, level.Rewards.Presents)));

        Store("TrophyList", """{ "Trophies": [] }""");
        tools.LoadTrophies("""[{ "id": "a", "rewards": [{ "Currency": "Energy", "Price": 3 }, { "Currency": "Coins", "Price": 4 }], "ads_rewards": [] }]""");
        tools.UpdateTrophyRewards(new Random(1));
        var rewards = Load<TrophyList>().Trophies[0].Rewards;
        // The Energy reward is replaced at random by 30 coins or 15 gifts. Either is accepted, so
        // the test does not depend on the sequence of the seed.
        Assert.Contains((rewards[0].CurrentCurrency, rewards[0].Price), new[] { (Currency.Coins, 30), (Currency.Gifts, 15) });
        Assert.Equal((Currency.Coins, 4), (rewards[1].CurrentCurrency, rewards[1].Price));
        tools.ChangeGiftsRewards();
        Assert.DoesNotContain(Load<TrophyList>().Trophies[0].Rewards, static reward => reward.CurrentCurrency == Currency.Gifts);

        Store("TutorialDecks", """{ "MaleDecks": [{ "Deck": ["Zoe", "AmelieLgbt"] }], "FemaleDecks": [], "FemalePopularityUidList": ["book_mateo"] }""");
        tools.ConvertDecks();
        // Deck names become bundle ids: AmelieLgbt turns into book_amelie_lgbt. The female list is
        // kept because there are no female decks to convert.
        Assert.Equal(["book_zoe", "book_amelie_lgbt"], Load<TutorialDecks>().MalePopularityUidList);
        Assert.Equal(["book_mateo"], Load<TutorialDecks>().FemalePopularityUidList);

        void Store(string table, string json) => File.WriteAllText(Path.Combine(_folder, table + ".json"), json);

        // The type name doubles as the file name, matching what Store writes.
        T Load<T>() => JsonSerializer.Deserialize<T>(
            File.ReadAllText(Path.Combine(_folder, typeof(T).Name + ".json")),
            new JsonSerializerOptions { Converters = { new JsonStringEnumConverter() } })!;
    }

    /// <summary>
    /// The target day has room for one reward and the source day offers two, so only the first is
    /// taken over.
    /// </summary>
    [Fact]
    public void Copied_daily_rewards_keep_the_shape_of_the_target_table()
    {
        var source = new CurrencyPrice(Currency.PhotoGifts, 3, PhotoGiftsType.GiftCar);
        var table = OneDayOf(new CurrencyPrice(Currency.Coins, 1));

        table.CopyData(OneDayOf(source, new(Currency.Gifts, 9)));
        // Changed after copying: the copy must keep 3, which shows that the target holds its own
        // object.
        source.Price = 4;

        var copy = Assert.Single(table.GetWeekRewards(0).WeekRewardsList[0].DayRewardsList);
        Assert.Equal((Currency.PhotoGifts, 3, PhotoGiftsType.GiftCar), (copy.CurrentCurrency, copy.Price, copy.GiftsPhotoType));

        static DailyRewardsData OneDayOf(params List<CurrencyPrice> rewards) =>
            new() { WeeksRewardsData = [new() { WeekRewardsList = [new() { DayRewardsList = rewards }] }] };
    }

    [Fact]
    public void The_strict_settings_accept_only_three_currencies()
    {
        const string json = """["Coins","Gifts","Exp",null]""";
        var currencies = JsonSerializer.Deserialize<Currency?[]>(json, Converter.Settings);

        Assert.Equal([Currency.Coins, Currency.Gifts, Currency.Exp, null], currencies);
        Assert.Equal(json, JsonSerializer.Serialize(currencies, Converter.Settings));
        // Energy is a valid member of the enum, yet these settings refuse it both when reading and
        // when writing.
        Assert.Throws<JsonException>(static () => JsonSerializer.Deserialize<Currency>("\"Energy\"", Converter.Settings));
        Assert.Throws<JsonException>(static () => JsonSerializer.Serialize(Currency.Energy, Converter.Settings));
    }

    [Fact]
    public async Task A_downloaded_pack_replaces_the_previous_one()
    {
        var server = new Server { Answer = "a long first pack" };
        var manager = new DownloadManager(_folder, server);

        await manager.DownloadContentPack("https://content.example/packs/pack.zip");
        // Shorter than the first answer, so any bytes left over from the old file would show.
        server.Answer = "second";
        var path = await manager.DownloadContentPack("https://content.example/packs/pack.zip");

        Assert.Equal(Path.Combine(_folder, "Temp", "pack.zip"), path);
        Assert.Equal("second", File.ReadAllText(path!));
    }

    [Fact]
    public void SaveToDiskEditor_refuses_paths_outside_its_folder()
    {
        using var game = GameDriver.Start();

        var path = StorageManager.SaveToDiskEditor([1, 2], "table.csv", "Sheets");

        Assert.Equal(Path.Combine(game.Get<GameEnvironment>().DataFolder, "Sheets", "table.csv"), path);
        Assert.Equal([1, 2], File.ReadAllBytes(path));
        // The folder and the file name are each checked: either one could lead out of the data
        // folder.
        Assert.Throws<ArgumentException>(static () => StorageManager.SaveToDiskEditor([1], "table.csv", ".."));
        Assert.Throws<ArgumentException>(static () => StorageManager.SaveToDiskEditor([1], "../table.csv", "Sheets"));
    }

    /// <summary>
    /// Refused are schemes other than https, names in the URL that contain an encoded slash,
    /// backslash or colon, and given names that climb up or are absolute.
    /// </summary>
    [Theory]
    [InlineData("http://content.example/pack.zip", null)]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("https://content.example/..%2F..%2Fpack.zip", null)]
    [InlineData("https://content.example/..%5Cpack.zip", null)]
    [InlineData("https://content.example/C%3Apack.zip", null)]
    [InlineData("https://content.example/pack.zip", "../pack.zip")]
    [InlineData("https://content.example/pack.zip", "/tmp/pack.zip")]
    [InlineData("https://content.example/pack.zip", "..")]
    public async Task Unsafe_addresses_and_file_names_are_refused(string url, string? fileName)
    {
        var server = new Server { Answer = "evil" };

        await Assert.ThrowsAsync<ArgumentException>(() => new DownloadManager(_folder, server).DownloadContent(url, save: true, fileName));

        // The refusal comes before any request is sent, and no folder is created.
        Assert.Equal(0, server.Requests);
        Assert.Empty(Directory.EnumerateFileSystemEntries(_folder));
    }

    [Fact]
    public async Task Downloads_without_a_file_name_or_content_are_not_stored()
    {
        var server = new Server { Answer = "a,b" };
        var manager = new DownloadManager(_folder, server);
        // The last part of this address does not serve as a file name. A pack, which is returned
        // as a path, is then null, while plain content still arrives as its 3 bytes.
        Assert.Null(await manager.DownloadContentPack("https://content.example/export?format=csv"));
        Assert.Equal(3, (await manager.DownloadContent("https://content.example/export?format=csv", save: true))!.Length);

        // An empty JSON object counts as no content, so nothing is returned or stored.
        server.Answer = "{}";
        Assert.Null(await manager.DownloadContent("https://content.example/sheet.json", save: true));

        server.Status = HttpStatusCode.NotFound;
        await Assert.ThrowsAsync<HttpRequestException>(() => manager.DownloadContent("https://content.example/sheet.json", save: true));
        Assert.Empty(Directory.EnumerateFileSystemEntries(_folder));
    }

    /// <summary>
    /// Answers each request with the current Answer and Status, so a test can change them between
    /// downloads. Requests shows whether anything was sent at all.
    /// </summary>
    private sealed class Server : HttpMessageHandler
    {
        public string Answer { get; set; } = "";

        public HttpStatusCode Status { get; set; } = HttpStatusCode.OK;

        public int Requests { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            Requests++;
            return Task.FromResult(new HttpResponseMessage(Status) { Content = new StringContent(Answer) });
        }
    }
}
