/*
 * Checks that changes which touch several files reach the disk together or not at all. Writes go
 * to a temporary file, and a journal decides whether an interrupted group of renames is completed
 * at the next start. The tests block single steps by putting a folder where a file should go, then
 * compare the state in memory with what a later start or a direct read finds. Describe condenses
 * that state into one string.
 */
namespace Kestrune.Tests.Progress;

/// <summary>A frame's changes are saved automatically and atomically at the end of that frame.</summary>
public sealed class AutoSaveTests
{
    private const string Record = ProgressManager.PlayerProgressFilename;
    private const string Book = "book_amelie";

    /// <summary>Each kind of change comes with a change of the coins, and touches the file that it names.</summary>
    private static readonly Dictionary<string, (string File, Action<ProgressGame> Make)> Changes = new()
    {
        ["a chapter's reward"] = (Book, static game => game.Progress.GetCurrentBookProgress()!.LastRewardUid = "end"),
        ["a paid answer"] = (Book, static game => game.Progress.SaveSelectedVariant([0, 4], 1, "choice")),
        ["a bought photo"] = (Book, static game => game.Progress.PurchasePhoto(
            game.Character("amelie"), new Photo("amelie_dress", "free"), PhotoUnlockSourceType.Gallery, Currency.Coins)),
        ["a book that is not open"] = ("book_yuna", static game => game.Progress.LoadOrCreateBookProgress(game.Character("yuna")).IsOpenGiftsGallery = true),
        ["the league's roster"] = (ProgressManager.LeagueBotsFilename, static game => game.Progress.GetPlayerLeague()!.RemoveAt(0)),
        ["a marker in the preferences"] = (PreferenceStore.FileName, static _ => PreferencesManager.WheelJackpotReward = false),
    };

    /// <summary>
    /// Six kinds of change combined with six kinds of refusal give 36 cases.
    /// </summary>
    public static MatrixTheoryData<string, string> Refusals =>
        new(Changes.Keys, ["none", "the record", "the other file", "the journal", "the record's rename", "the other file's rename"]);

    [Theory]
    [MemberData(nameof(Refusals))]
    public void A_failed_write_and_a_crash_leave_all_of_a_change_or_none(string change, string refused)
    {
        var environment = TestContent.Environment();
        var (file, make) = Changes[change];
        var isRename = refused.EndsWith("rename", StringComparison.Ordinal);
        // Both "the record" and "the record's rename" lead to the player's record; "none" falls
        // through to the other file but places no obstacle.
        var path = Path.Combine(environment.DataFolder, refused.Contains("record") ? Record : refused == "the journal" ? FileCommit.JournalName : file);
        // A folder at the temporary name stops the file from being written at all. A folder at the
        // final name lets the writing succeed and stops only the rename.
        var obstacle = isRename ? path : path + AtomicFile.TemporarySuffix;
        string before, after;

        // The obstacle stays, so there is nothing to wait for.
        using (var game = new ProgressGame(environment, content: static bindings => bindings.Add(new FileWriter { Patience = TimeSpan.Zero })))
        {
            game.Open("amelie");
            // The pause brings the disk up to date, so "before" describes what is stored and not
            // just what is in memory.
            game.Pause();
            before = Describe(game);
            if (isRename)
                File.Delete(path);
            if (refused != "none")
                Directory.CreateDirectory(obstacle);

            // The coins belong to the record and the other change to a second file, so one frame
            // has two files to keep in step.
            game.Player.Coins += 20;
            make(game);
            game.RunFrame();
            after = Describe(game);
        }

        if (refused != "none")
            Directory.Delete(obstacle);

        // Once the journal is written the change counts. The first start follows it, the second finds it completed.
        for (var start = 0; start < 2; start++)
        {
            using var later = new ProgressGame(environment);
            // A refused rename comes after the journal, so the new state counts; a refused write
            // comes before it is complete, so the old state remains.
            Assert.Equal(isRename || refused == "none" ? after : before, Describe(later));
            Assert.Equal(SaveDamage.None, later.Get<SaveFiles>().UntoldDamage);
            // Gives the recovered game something to write, so the second start also shows that
            // saving after a recovery loses nothing.
            PreferencesManager.AppLaunchCount++;
            later.Pause();
        }
    }

    [Theory]
    [InlineData(Record)]
    [InlineData(FileCommit.JournalName)]
    [InlineData(Translations.LanguageFile)]
    public void A_rename_that_fails_for_a_moment_is_repeated(string file)
    {
        // A patience of a minute, instead of none as above, lets the writer keep trying until the
        // obstacle is gone.
        using var game = new ProgressGame(content: static bindings => bindings.Add(new FileWriter { Patience = TimeSpan.FromMinutes(1) }));
        game.Pause();

        using (new MomentaryObstacle(game.PathOf(file)))
        {
            game.Player.Coins = 20;
            game.Get<Translations>().CurrentLanguage = "Spanish";
            game.RunFrame();
            game.Get<FileWriter>().Flush();
        }

        Assert.Equal((20, "Spanish"), (game.ReadFromDisk<PlayerProgressData>(Record)!.Coins, File.ReadAllText(game.PathOf(Translations.LanguageFile))));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_later_change_is_not_written_without_one_that_failed()
    {
        using var game = new ProgressGame();
        var book = game.Open("amelie");
        game.Pause();
        var obstacle = Directory.CreateDirectory(game.PathOf(Book + AtomicFile.TemporarySuffix));

        book.LastRewardUid = "end";
        game.Player.Coins = 20;
        StorageManager.Flush();
        game.Player.Coins = 25;
        // Still the old amount, neither 20 nor 25: the record must not get ahead of the book's
        // change, which could not be written.
        Assert.Equal(0, game.ReadFromDisk<PlayerProgressData>(Record)!.Coins);

        obstacle.Delete();
        // The book's change arrives together with the latest coins, 25; the 20 in between is never
        // needed on its own.
        Assert.Equal((25, "end"), (game.ReadFromDisk<PlayerProgressData>(Record)!.Coins, game.ReadFromDisk<BookProgressData>(Book)!.LastRewardUid));
    }

    [Fact]
    public void Nothing_is_written_while_nothing_changes()
    {
        using var game = new ProgressGame();
        game.Open("amelie");
        game.Pause();
        // With the journal blocked, a write that is attempted would get stuck and leave the writer
        // behind, which the last line would notice.
        Directory.CreateDirectory(game.PathOf(FileCommit.JournalName + AtomicFile.TemporarySuffix));

        game.Progress.LoadOrCreateBookProgress(game.Character("yuna"));
        game.Progress.SaveProfileProgress();
        game.RunFrame();
        StorageManager.Flush();

        Assert.False(game.Get<FileWriter>().IsBehind);
    }

    /// <summary>
    /// Holds the coins and one value for each entry of Changes. A new kind of change needs its
    /// value here too, or the comparison cannot see whether it was kept.
    /// </summary>
    private static string Describe(ProgressGame game)
    {
        var book = game.Progress.LoadOrCreateBookProgress(game.Character("amelie"));
        return string.Join(
            ", ",
            game.Player.Coins,
            book.LastRewardUid,
            book.SelectedVariants.Count,
            book.UnlockedPhotos.Count,
            game.Progress.IsOpenGiftsGallery(game.Character("yuna")),
            game.Progress.GetPlayerLeague()!.Count,
            PreferencesManager.WheelJackpotReward);
    }
}
