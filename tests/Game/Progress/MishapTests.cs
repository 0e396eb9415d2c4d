/*
 * Starts the game on damaged files or with obstacles in the way of its writes, and checks what the
 * player keeps and is told. Most tests prepare the device "old" in a first run, damage or block
 * files in its folder, and start it again. Blocking works through the temporary file: a folder at
 * that path makes the write fail until the folder is deleted. Tests with an account also check
 * that a damaged or outdated device does not replace the better save in the cloud.
 */
using System.Text;

namespace Kestrune.Tests.Progress;

/// <summary>Runs the whole game on a disk whose writes fail.</summary>
public sealed class MishapTests : IDisposable
{
    private const string Record = ProgressManager.PlayerProgressFilename;

    /// <summary>
    /// The test framework creates a new instance for each case, so each has its own folders, which
    /// Dispose deletes.
    /// </summary>
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData("preferences.json", "null")]
    [InlineData("preferences.json", """{"gdpr_accepted":"1","gdpr_accepted":"0"}""")]
    [InlineData("preferences.json", "{\"gdpr_accepted\":\"\u00FF\"}")]
    [InlineData("account.json", "{}")]
    [InlineData("account.json", "{\"AccountId\":")]
    [InlineData("installation", "../..")]
    [InlineData("language", "\0\0\0")]
    [InlineData(ProgressManager.LeagueBotsFilename, "")]
    public void Damage_to_another_file_costs_no_coins(string file, string content)
    {
        using (var before = _player.StartWithAccount("old", coins: 340))
            before.Quit();
        File.WriteAllText(PathOf(file), content, Encoding.Latin1);

        using var game = _player.Start("old");
        game.ExpectError("cannot be read");

        Assert.Equal(340, Player.CoinsOf(game));
    }

    [Fact]
    public void A_player_whose_save_is_lost_gets_the_starting_coins_again()
    {
        int startCoins;
        using (var before = _player.Start("old"))
        {
            startCoins = Player.CoinsOf(before);
            before.Quit();
        }

        Player.Ruin(PathOf(Record));

        using var game = _player.Start("old");
        game.ExpectError("'player_progress' cannot be read");

        // The check for more than zero keeps the test from passing when both runs start with
        // nothing.
        Assert.Equal((true, startCoins), (startCoins > 0, Player.CoinsOf(game)));
    }

    /// <summary>
    /// "full" lets the temporary file be opened but has no room for its content, "refuses" does not
    /// let it be opened, and "refuses once" is cleared after the first failure, so the player
    /// should hear nothing of it.
    /// </summary>
    [Theory]
    [InlineData("full", "No room for our story")]
    [InlineData("refuses", "Our story isn't saved yet")]
    [InlineData("refuses once", null)]
    public void The_player_is_told_of_a_disk_that_stays_closed_and_everything_is_written_once_it_opens(string disk, string? notice)
    {
        Assert.SkipUnless(disk != "full" || File.Exists("/dev/full"), "This system has no disk that is always full.");
        using var game = _player.Start("old");
        game.ExpectError("could not be written");
        var progress = game.Get<ProgressManager>();
        var amelie = progress.GetProfileCard("loc_profile_name_amelie")!;
        progress.AddMatchProfile(amelie);
        game.Advance(seconds: 1);

        // The match's own write has to be over before its temporary file can be blocked.
        StorageManager.Flush();
        var obstacle = disk == "full" ? File.CreateSymbolicLink(PathOf("book_amelie.tmp"), "/dev/full") : Block("book_amelie");
        // The purchase changes Amelie's book, which gives the writer a reason to write the blocked
        // file.
        progress.PurchasePhoto(amelie, new Photo("amelie_dress", "free"), PhotoUnlockSourceType.Gallery, Currency.Coins);
        game.Advance(seconds: 0.1);
        // Waits for the first attempt, so that in the "refuses once" case the obstacle is removed
        // after a failure and not before it.
        game.Get<FileWriter>().Flush();
        if (notice is null)
            obstacle.Delete();

        // The writer works in real time: let it fail again before the next look at it.
        game.Advance(seconds: 6);
        game.Get<FileWriter>().Flush();
        game.Advance(seconds: 6);
        // Without an expected notice the test looks for the button "Got it", so that no other
        // notice goes unseen either.
        Assert.Equal(notice is not null, game.Sees(notice ?? "Got it"));
        if (disk == "refuses" && !OperatingSystem.IsWindows())
            Assert.Contains(game.Texts, text => text.Contains(_player.FolderOf("old")));
        if (notice is not null)
        {
            game.Tap("Got it");
            game.Advance(seconds: 20);
            obstacle.Delete();
        }

        // The disk stayed closed for 20 seconds after the notice was dismissed, and the notice
        // must not have come back.
        Assert.Empty(game.Popups);
        game.Restart();
        Player.GoToMenu(game);

        Assert.True(game.Get<ProgressManager>().GetBooksProgress["book_amelie"].UnlockedPhotos["amelie_dress"].IsPurchased);
    }

    [Fact]
    public void The_player_is_told_of_a_record_that_cannot_be_saved_and_everything_is_written_once_it_can()
    {
        using var game = _player.Start("old");
        game.ExpectError("could not be saved");
        var photos = game.Get<ProgressManager>().LoadOrCreateBookProgress(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!).UnlockedPhotos;
        // One photo that cannot be saved holds up the record, although the disk itself works.
        photos["unknown"] = new PhotoOfNoKnownKind();
        // CoinsOf returns a reference, so this assignment changes the player's record directly.
        Player.CoinsOf(game) = 345;
        game.Advance(seconds: 6);
        game.Tap("Got it");
        game.Advance(seconds: 20);
        Assert.Empty(game.Popups);

        photos.Remove("unknown");
        game.Advance(seconds: 0.1);
        // The game is ended with Kill and not with Quit, so the coins must have been written
        // during the short advance before it.
        game.Kill();
        game.Restart();
        Player.GoToMenu(game);

        Assert.Equal(345, Player.CoinsOf(game));
    }

    [Fact]
    public void The_game_starts_with_its_save_when_nothing_can_be_written()
    {
        using (var before = _player.StartWithAccount("old", coins: 340))
            before.Quit();

        // Files that a start would rewrite.
        foreach (var file in new[] { "saves.spare.key", "preferences.json", "language" })
        {
            // The files are removed first, so that the start finds them missing and has to write
            // them.
            File.Delete(PathOf(file));
            Block(file);
        }

        // A folder in the place of the file itself hinders reading it as well as replacing it.
        Directory.CreateDirectory(PathOf("language"));

        using var game = _player.Start("old");
        game.ExpectError("could not be written");

        Assert.Equal(340, Player.CoinsOf(game));
    }

    [Fact]
    public void A_cloud_save_that_could_not_be_written_here_is_not_overwritten_by_the_old_progress()
    {
        // The account begins with the 7 coins of "old". Then "new" signs in and keeps its own 340,
        // so the cloud holds 340 while "old" still has 7 on its disk.
        using (var old = _player.StartWithAccount("old", coins: 7))
            old.Quit();
        using (var other = _player.Start("new"))
        {
            Player.CoinsOf(other) = 340;
            Player.SignIn(other);
            other.Tap("The one on this device");
            other.Advance(seconds: 2);
        }

        using var game = _player.Start("old");
        game.ExpectError("could not be written");
        // Writes from the start have to be over, so that the obstacle meets only the save taken
        // from the account.
        StorageManager.Flush();
        var obstacle = Block(Record);
        game.Tap("The one in my account");
        game.Advance(seconds: 2);
        game.Kill();
        obstacle.Delete();

        game.Restart();
        Player.GoToMenu(game);
        // The disk still holds the 7 coins here, and none of these occasions may upload them over
        // the 340.
        Player.UseEveryReasonToUpload(game);

        Assert.Equal(340, _player.CoinsInTheCloud());
        Assert.True(game.Sees("We've met before"));
    }

    [Fact]
    public async Task A_story_that_was_lost_while_offline_does_not_overwrite_the_one_in_the_cloud()
    {
        using (var before = _player.Start("old"))
        {
            var progress = before.Get<ProgressManager>();
            var amelie = progress.GetProfileCard("loc_profile_name_amelie")!;
            progress.AddMatchProfile(amelie);
            await progress.PrepareBookProgressForGame(amelie);
            progress.ChapterFinished(2);
            Player.SignIn(before, isNew: true);
            before.Quit();
        }

        Player.Ruin(PathOf("book_amelie"));
        // The driver is started directly because the game has to be offline, where the cloud
        // cannot replace the lost book.
        using var game = GameDriver.Start(new() { DataFolder = _player.FolderOf("old"), CloudFolder = _player.CloudFolder, Online = false });
        game.ExpectError("'book_amelie' cannot be read");
        Player.GoToMenu(game);
        game.Kill();
        // After this second start the damage lies one run back, and the game must still not take
        // its empty book for newer progress.
        game.Restart();
        Player.GoToMenu(game);

        game.Online = true;
        Player.UseEveryReasonToUpload(game);
        game.Tap("The one in my account");
        game.Advance(seconds: 2);

        Assert.Equal(2, game.Get<ProgressManager>().GetBooksProgress["book_amelie"].UnlockedChapterIndex);
    }

    private string PathOf(string file) => Path.Combine(_player.FolderOf("old"), file);

    /// <summary>Makes writes to this file fail, by creating a folder at its temporary path.</summary>
    private DirectoryInfo Block(string file) => Directory.CreateDirectory(PathOf(file) + AtomicFile.TemporarySuffix);

    /// <summary>
    /// A kind of photo that the save format does not know, so a record that contains it cannot be
    /// saved.
    /// </summary>
    private sealed class PhotoOfNoKnownKind : Photo;
}
