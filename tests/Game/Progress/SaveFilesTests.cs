/*
 * Exercises saves on real files: what is written must come back, and damage, lost files, failed
 * writes and foreign names must not cost the player's progress. Most tests start a ProgressGame,
 * change the data, flush, tamper with the folder and then read from disk or start again. Tests
 * with several starts make the environment themselves and pass it in, because a ProgressGame
 * deletes the folder on Dispose if it made it itself. Writes may still be pending after a save
 * call, so a flush has to come before a test looks at the files.
 */
using System.Text;

namespace Kestrune.Tests.Progress;

public sealed class SaveFilesTests
{
    private const string Record = ProgressManager.PlayerProgressFilename;

    /// <summary>Ways to corrupt a save file. Each takes the bytes of a valid one.</summary>
    private static readonly Dictionary<string, Func<byte[], byte[]>> Accidents = new()
    {
        ["random bytes"] = static save => [.. save.Select(static (_, place) => (byte)(place * 31))],
        ["emptied"] = static _ => [],
        ["cut in the middle"] = static save => save[..(save.Length / 2)],
        ["cut between two blocks"] = static save => save[..^8],
        ["one bit turned"] = static save => [.. save[..200], (byte)(save[200] ^ 1), .. save[201..]],
        ["something else, in plain text"] = static _ => Encoding.UTF8.GetBytes("""{"Coins":1000000}"""),
    };

    /// <summary>
    /// The theory passes the names alone, and the test looks up the matching function, so a new
    /// entry in the dictionary becomes a test case by itself.
    /// </summary>
    public static TheoryData<string> AccidentNames => [.. Accidents.Keys];

    [Fact]
    public void A_record_comes_back_from_its_file_field_by_field()
    {
        using var game = new ProgressGame();
        var player = FullRecord.Create<PlayerProgressData>();
        var book = FullRecord.Create<BookProgressData>();
        // One photo of each of three classes, as the class has to survive the round trip along
        // with the fields.
        book.UnlockedPhotos = new()
        {
            ["plain"] = new Photo("plain", "free"),
            ["evening"] = new ChatExtraPhoto("evening", "gift_5", "2") { IsPurchased = true, PurchaseCurrency = Currency.Tickets },
            ["gift"] = new GiftsPhoto { PhotoId = "gift", PhotoGiftsType = PhotoGiftsType.GiftCar },
        };
        List<PlayerLeague> roster = [new("7", "Zoë", Genders.Female, "girl", 120, 4, new(2026, 5, 12, 8, 0, 0, DateTimeKind.Utc), LeagueType.Gold)];

        StorageManager.Flush();
        StorageManager.SerializeCrypt(player, Record);
        StorageManager.SerializeCrypt(book, "book_amelie");
        StorageManager.SerializeCrypt(roster, ProgressManager.LeagueBotsFilename);

        FullRecord.AssertEqual(player, game.ReadFromDisk<PlayerProgressData>(Record));
        FullRecord.AssertEqual(book, game.ReadFromDisk<BookProgressData>("book_amelie"));
        FullRecord.AssertEqual(roster, game.ReadFromDisk<List<PlayerLeague>>(ProgressManager.LeagueBotsFilename));
        // ReadFromDisk has flushed the writes by now, so a temporary file found here would be a
        // leftover.
        Assert.Empty(Directory.GetFiles(game.Environment.DataFolder, "*.tmp"));
    }

    [Fact]
    public void A_save_from_the_first_version_opens_and_is_written_with_the_same_bytes()
    {
        const string secret = "Wm4TxM7hHf0HeW2lFr0YxP8iJl7HaU2jBf8MrYo7ZfStSaKaJtLbJtPzTwFgRk8Uk8Gh6\n6030699742JGJPPM\n";
        var save = Convert.FromHexString("792A0B1CBB4AE29DC9BC87B9AD392FF5E11D649967BB3B97650B092D661339FA31F4CA19641C4EFEF05A230C752DEAEC");
        var environment = TestContent.Environment();
        // The key has to be in the folder before the game starts, or the save beside it could not
        // be deciphered with it.
        File.WriteAllText(Path.Combine(environment.DataFolder, SaveCipher.FileNames[0]), secret);
        File.WriteAllBytes(Path.Combine(environment.DataFolder, Record), save);

        using var game = new ProgressGame(environment);

        Assert.Equal(340, game.Player.Coins);
        // Comparing whole files works because the same key and content give the same bytes. A
        // change to the sealing or to the cipher fails here even if the game can still read its
        // own new saves.
        Assert.Equal(save, game.Get<SaveFolder>().Cipher.Encipher(SaveFormat.Seal(typeof(PlayerProgressData), """{"Coins":340}"""u8)));
    }

    [Theory]
    [MemberData(nameof(AccidentNames))]
    public void A_damaged_save_is_kept_aside_and_its_spare_copy_takes_its_place(string accident)
    {
        var environment = TestContent.Environment();
        using (var before = new ProgressGame(environment))
        {
            before.Player.Coins = 500;
            // Pausing saves the 500 coins, and Dispose then flushes them, so both the save and its
            // spare are on disk before the damage is done.
            before.Pause();
        }

        var path = Path.Combine(environment.DataFolder, Record);
        var damaged = Accidents[accident](File.ReadAllBytes(path));
        File.WriteAllBytes(path, damaged);

        using var game = new ProgressGame(environment);
        game.Pause();

        Assert.Equal(500, game.Player.Coins);
        // The copy set aside must hold the damaged bytes exactly as they were found, while the
        // save itself is replaced by the spare's content.
        Assert.Equal(damaged, File.ReadAllBytes(path + ".bad"));
        Assert.Equal(File.ReadAllBytes(path + SaveFiles.SpareSuffix), File.ReadAllBytes(path));
    }

    [Theory]
    [InlineData("saves.key")]
    [InlineData("saves.spare.key")]
    public void A_damaged_key_costs_no_save(string file)
    {
        var environment = TestContent.Environment();
        // The coins count the starts: 0 is read and 1 saved, then 1 is read and 2 saved, then 2 is
        // read. The second and third start each meet a damaged key file, so the key must also have
        // been restored in between for the other copy not to be the last one.
        for (var start = 0; start < 3; start++)
        {
            using var game = new ProgressGame(environment);
            Assert.Equal(start, game.Player.Coins);
            game.Player.Coins++;
            game.Pause();
            // Finishes the writes before the key is damaged, as the game is disposed only after
            // that, at the end of the loop's body.
            StorageManager.Flush();
            File.WriteAllText(game.PathOf(file), "damaged");
        }
    }

    [Theory]
    [InlineData("*")]
    [InlineData("*.key")]
    [InlineData("book_amelie*")]
    public void Files_that_vanish_while_the_game_runs_are_written_anew(string pattern)
    {
        var environment = TestContent.Environment();
        using (var game = new ProgressGame(environment))
        {
            game.Open("amelie").LastRewardUid = "end";
            game.Player.Coins = 500;
            game.Pause();
        }

        // This run never opens the book.
        using (var game = new ProgressGame(environment))
        {
            // Saves first, so that the files deleted next are ones this run regards as already
            // written. Nothing in the progress changes afterwards.
            game.Pause();
            foreach (var file in Directory.GetFiles(environment.DataFolder, pattern))
                File.Delete(file);
            // This overload deletes empty folders only, which the loop above has made sure of for
            // this pattern.
            if (pattern == "*")
                Directory.Delete(environment.DataFolder);
            // The one change after the deletion is to a preference. The record and the book must
            // be written anew without a change of their own.
            PreferencesManager.AppLaunchCount++;
            game.RunFrame();
        }

        using var later = new ProgressGame(environment);
        Assert.Equal((500, "end"), (later.Player.Coins, later.Open("amelie").LastRewardUid));
        // Restored files must not be reported to the player as damage at the next start.
        Assert.Equal(SaveDamage.None, later.Get<SaveFiles>().UntoldDamage);
    }

    [Theory]
    [InlineData("by an earlier version")]
    [InlineData("by the start")]
    [InlineData("by the log")]
    [InlineData("by a save")]
    public void Nobody_else_can_open_the_data_folder(string made)
    {
        if (OperatingSystem.IsWindows())
        {
            Assert.Skip("Windows has no file modes.");
            return;
        }

        var environment = TestContent.Environment();
        // The mode is 755: others may list and enter the folder, so the start has to narrow an
        // existing one. In the other cases the folder is removed, and whichever code comes first
        // has to create it with the right mode.
        if (made == "by an earlier version")
            File.SetUnixFileMode(environment.DataFolder, (UnixFileMode)0b111_101_101);
        else
            Directory.Delete(environment.DataFolder);

        if (made == "by the log")
            new GameLog(environment).Write(LogLevel.Warning, "Something for the log file", error: null);
        else if (made == "by a save")
            AtomicFile.Write(Path.Combine(environment.DataFolder, Record), [1, 2, 3]);
        else
            SingleInstance.Claim(environment)!.Dispose();

        // Mode 700, with no rights for the group or for others.
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(environment.DataFolder));
    }

    [Fact]
    public void A_save_that_cannot_be_written_leaves_the_last_one()
    {
        using var game = new ProgressGame();
        game.Player.Coins = 1;
        game.Progress.SaveProfileProgress();
        StorageManager.Flush();

        // A folder at the temporary file's path makes the write fail.
        var obstacle = Directory.CreateDirectory(game.PathOf(Record) + ".tmp");
        game.Player.Coins = 2;
        game.Progress.SaveProfileProgress();
        // The read flushes first, so the write has already failed when the old value is checked.
        Assert.Equal(1, game.ReadFromDisk<PlayerProgressData>(Record)!.Coins);

        obstacle.Delete();
        // The coins are still 2, so this passes only if the failed write was not taken for a
        // finished one.
        game.Progress.SaveProfileProgress();
        Assert.Equal(2, game.ReadFromDisk<PlayerProgressData>(Record)!.Coins);
    }

    [Fact]
    public void A_save_of_another_installation_or_kind_is_rejected()
    {
        using var other = new ProgressGame();
        other.Pause();
        using var game = new ProgressGame();
        game.Pause();

        // The spare is replaced as well, since loading would otherwise fall back to the game's own
        // good copy.
        File.Copy(other.PathOf(Record), game.PathOf(Record + SaveFiles.SpareSuffix), overwrite: true);
        File.Copy(other.PathOf(Record), game.PathOf(Record), overwrite: true);
        Assert.Null(game.ReadFromDisk<PlayerProgressData>(Record));

        // This book comes from the same installation, so its key fits and only the kind of record
        // is wrong. The spare still belongs to the other game and cannot step in.
        StorageManager.SerializeCrypt(new BookProgressData { BookId = "book_amelie" }, "book_amelie");
        StorageManager.Flush();
        File.Copy(game.PathOf("book_amelie"), game.PathOf(Record), overwrite: true);
        Assert.Null(game.ReadFromDisk<PlayerProgressData>(Record));
    }

    [Fact]
    public void A_change_to_any_saved_value_is_detected()
    {
        foreach (var record in new object[] { FullRecord.Create<PlayerProgressData>(), FullRecord.Create<BookProgressData>() })
        {
            var detector = new ChangeDetector();
            // The first call sets the state that later calls compare with; its result does not
            // matter.
            detector.HasChanged(record);
            foreach (var path in FullRecord.ClearOneByOne(record, record.GetType().Name))
            {
                // A call also takes the present state as the new baseline, which is why the same
                // question gets the opposite answer on the next line.
                Assert.True(detector.HasChanged(record), $"A change of {path} would not be saved.");
                Assert.False(detector.HasChanged(record), $"After {path} the record would be serialized in every frame.");
            }
        }
    }

    [Fact]
    public void A_save_of_another_version_is_repaired()
    {
        // Holds values below their lowest limit, nulls where lists belong, a field that is unknown
        // here, and no entry for several others.
        var save = SaveFormat.Seal(typeof(PlayerProgressData), """
            {"PlayerLevel":0,"RewardsCollectedLevel":-1,"StageTotem":-3,"WheelFreeEnergyIndex":0,"ProgressLoveGame":0.5,
             "Tickets":null,"MatchedProfiles":null,"Coins":-7,"Rings":[{"Of":"a later version"}]}
            """u8);

        var player = SaveFormat.Read<PlayerProgressData>(save);

        // Level 0 and collected level -1 rise to 1, stage -3 to 0, and wheel index 0 to 1.
        Assert.Equal((1, 1, 0, 1), (player.PlayerLevel, player.RewardsCollectedLevel, player.StageTotem, player.WheelFreeEnergyIndex));
        // The save has progress in the love game but names no person, so reading fills one in.
        Assert.Equal("lovegame_viola", player.LoveGamePersonActive);
        Assert.Empty(player.Tickets);
        Assert.Empty(player.MatchedProfiles);
        Assert.Equal(-1, player.DeckRefreshCount);
        // Coins have no lower limit on reading: -7 stays -7.
        Assert.Equal(-7, player.Coins);
        // Unknown fields are carried along and written back, so a later version finds its data
        // again.
        Assert.Contains("""
            "Rings":[{"Of":"a later version"}]
            """, System.Text.Encoding.UTF8.GetString(SaveFormat.Write(player)));
    }

    /// <summary>
    /// Covers an empty name, paths that lead out of the folder, and names the game uses itself, one
    /// of them in different case.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("../outside")]
    [InlineData("/tmp/outside")]
    [InlineData("preferences.json")]
    [InlineData("saves.key")]
    [InlineData(Record)]
    [InlineData("PLAYER_progress")]
    [InlineData("botsleague")]
    public void A_book_or_a_picture_cannot_replace_a_reserved_file(string name)
    {
        using var game = new ProgressGame();
        game.Pause();
        var files = Snapshot(game);

        // Neither call may throw or write; a refused name is simply passed over.
        StorageManager.SerializeCrypt(new BookProgressData { BookId = name }, name);
        StorageManager.SaveFileData(name, [1, 2, 3]);
        StorageManager.Flush();

        Assert.Equal(files, Snapshot(game));
        // Reading is refused too, even for names whose file exists.
        Assert.Null(StorageManager.DeserializeCrypt<BookProgressData>(name));
        Assert.Null(StorageManager.ReadFileData(name));
    }

    [Fact]
    public void Removing_all_data_leaves_nothing_of_the_player()
    {
        using var game = new ProgressGame();
        // No chat has this book, so the removal has to go by the files it finds and not by the
        // known characters.
        StorageManager.SerializeCrypt(new BookProgressData { BookId = "book_of_a_removed_chat" }, "book_of_a_removed_chat");
        StorageManager.SaveFileData("my-picture", [1, 2, 3]);
        game.Progress.SaveProfileProgress();
        File.WriteAllText(game.PathOf("book_amelie.tmp"), "interrupted");
        File.WriteAllText(game.PathOf("book_amelie.bad"), "damaged");
        PreferencesManager.UserUid = "somebody";

        game.Progress.RemoveAllData();
        // A changed record, a frame and a pause would normally cause a save. After the removal
        // they must not bring the player's record back.
        game.Progress.AddCurrency(Currency.Coins, 5, ResourceTargetPlacement.daily_reward);
        game.RunFrame();
        game.Pause();
        StorageManager.Flush();

        // The keys and the emptied preferences may stay, as they hold nothing of the player.
        Assert.Equal(["preferences.json", "preferences.json.spare", "saves.key", "saves.spare.key"], Directory.GetFiles(game.Environment.DataFolder).Select(Path.GetFileName).Order());
        Assert.Equal("{}", File.ReadAllText(game.PathOf("preferences.json")));
    }

    /// <summary>
    /// Starts at the data folder's parent, so that a file written beside the folder shows up as
    /// well. Sorting keeps the comparison independent of the order in which the files are listed.
    /// </summary>
    private static List<string> Snapshot(ProgressGame game) =>
    [
        .. Directory.GetFiles(Path.GetDirectoryName(game.Environment.DataFolder)!, "*", SearchOption.AllDirectories)
            .Select(static path => $"{path} {Convert.ToHexString(File.ReadAllBytes(path))}")
            .Order(),
    ];
}
