/*
 * Plays out how the story of a player moves between devices through an account in the cloud, and
 * checks that neither side is overwritten without the player's choice. One Player holds the cloud
 * for a test and starts games by device name; the same name continues on the same local files. A
 * typical test uploads from "old", signs in on "new", answers the question which save to keep, and
 * advances the game until the work is done. Coins serve as the mark that tells which save is in
 * use, and LoadDataServer notices tell how a load ended.
 */
using System.Text.Json.Nodes;
using Kestrune.Controllers;

namespace Kestrune.Tests.Progress;

public sealed class CloudSyncTests : IDisposable
{
    /// <summary>
    /// Captions on the screen. Tap and Sees look for these texts, so they have to change together
    /// with the game's wording.
    /// </summary>
    private const string FromAccount = "The one in my account";
    private const string FromDevice = "The one on this device";
    private const string WhichSave = "We've met before";

    /// <summary>
    /// xUnit creates the class anew for each test, so no cloud or device folder carries over from
    /// one test to the next.
    /// </summary>
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public async Task Another_device_continues_the_story()
    {
        using (var old = _player.Start("old"))
        {
            var progress = old.Get<ProgressManager>();
            var amelie = old.Get<GameDataManager>().GetProfileData("loc_profile_name_amelie")!;
            progress.PlayerProgressData.Coins = 340;
            progress.PlayerProgressData.MatchedProfiles.Add(amelie.ProfileName);
            Assert.True(await progress.PrepareBookProgressForGame(amelie));
            progress.ChapterFinished(2);

            // The account is new and has no save yet, so there is nothing to choose between and
            // the local story goes up without a question.
            Player.SignIn(old, isNew: true);
            Assert.False(old.Sees(WhichSave));
        }

        using var game = _player.Start("new");
        // Has to come before the sign-in, or the notice of the load could be missed.
        var notices = ListenToLoads(game);
        // Leaves a gap of three days between the upload and the load, which would show up in the
        // session minutes if it were counted.
        game.Sleep(TimeSpan.FromDays(3));
        Player.SignIn(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);

        // The time between the two devices' sessions does not count as play time.
        Assert.InRange(PreferencesAnalytics.MinutesInSessionNow, 0, 1);
        Assert.Equal(2, PreferencesAnalytics.SessionNumber);

        var restored = game.Get<ProgressManager>();
        Assert.Equal(340, restored.PlayerProgressData.Coins);
        Assert.Equal(2, restored.GetBooksProgress["book_amelie"].UnlockedChapterIndex);
        Assert.Equal("Robin", restored.AccountName);
        Assert.Equal(restored.GetUserId(), game.Get<QuendraUsers>().UserId);
        // Exactly one notice, and it says that the data was replaced.
        Assert.Equal([true], notices);

        // The restart shows that the loaded save was also written to disk, and that the choice is
        // not asked for again.
        game.Restart();
        Player.GoToMenu(game);
        Assert.Equal(340, Player.CoinsOf(game));
        Assert.False(game.Sees(WhichSave));
    }

    [Fact]
    public async Task Books_that_are_only_on_the_disk_are_uploaded_too()
    {
        const string barBook = "book_amelie_ines";
        using (var old = _player.Start("old"))
        {
            var progress = old.Get<ProgressManager>();
            var amelie = old.Get<GameDataManager>().GetProfileData("loc_profile_name_amelie")!;
            Assert.True(await progress.PrepareBookProgressForGame(amelie));
            progress.ChapterFinished(2);
            // The chat is gone from the list, but the progress of its book must be kept and
            // uploaded.
            progress.RemoveChat(amelie);
            Assert.True(await progress.PrepareBookProgressForGame(barBook));
            progress.SaveDateSelectedVariant("1", variant: 1, "a_paid_answer");
            old.Quit();
        }

        // A second session on the same device, in which neither book is opened. Their records have
        // to be taken from the disk for the upload.
        using (var old = _player.Start("old"))
        {
            // Only looked up: it has no file, and is not uploaded.
            old.Get<ProgressManager>().GetBooksProgressLevel(old.Get<GameDataManager>().GetProfileDataWithBundleId("book_yuna")!);
            Player.SignIn(old, isNew: true);
        }

        using var game = _player.Start("new");
        Player.SignIn(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);
        Assert.Equal(0, game.Get<ProgressManager>().GetActiveChatsCount());

        game.Restart();
        Player.GoToMenu(game);
        // Exactly the two played books are there. The third, book_yuna, was only looked up on the
        // other device and must not appear.
        Assert.Equal(["book_amelie", barBook], StorageManager.FindBooks().Order());
        Assert.Equal(2, StorageManager.DeserializeCrypt<BookProgressData>("book_amelie")!.UnlockedChapterIndex);
        Assert.Equal("a_paid_answer", StorageManager.DeserializeCrypt<BookProgressData>(barBook)!.CurrentDateSave.Uid);
    }

    [Fact]
    public async Task The_download_after_a_load_waits_for_its_turn()
    {
        using (var old = _player.Start("old"))
        {
            var mateo = old.Get<GameDataManager>().GetProfileDataWithBundleId("book_mateo")!;
            old.Get<ProgressManager>().PlayerProgressData.MatchedProfiles.Add(mateo.ProfileName);
            Assert.True(await old.Get<ProgressManager>().PrepareBookProgressForGame(mateo));
            Player.SignIn(old, isNew: true);
        }

        using var game = _player.Start("new");
        Player.SignIn(game);
        // Locks the input at the moment the load is announced, before the download popup can open.
        // The popup has to wait for the lock and not get lost: it is absent after two seconds and
        // there half a second after the release.
        game.Get<SignalBus>().Subscribe<LoadDataServer>(() => game.Get<PopupManager>().LockEventSystem(true));
        game.Tap(FromAccount);
        game.Advance(seconds: 2);
        Assert.Empty(game.Popups);

        game.Get<PopupManager>().LockEventSystem(false);
        game.Advance(seconds: 0.5);
        Assert.Equal(["AssetsDownloadViewPopup"], game.Popups);
    }

    [Fact]
    public async Task Without_asking_only_a_save_with_more_play_time_is_loaded()
    {
        using (var old = _player.StartWithAccount("old", coins: 340))
        {
            // Two minutes of play make the cloud's save the longer one. Opening the settings then
            // uploads it with 341 coins.
            old.Advance(seconds: 120);
            Player.CoinsOf(old) = 341;
            old.Get<SignalBus>().Fire<OpenSettingsTab>();
            old.Advance(seconds: 1);
        }

        using var game = _player.Start("new");
        Player.SignIn(game);
        // Closes the question without an answer, so the syncs below have to decide by play time
        // alone.
        game.Back();
        Player.CoinsOf(game) = 7;

        await Sync();
        Assert.Equal(341, Player.CoinsOf(game));

        // Four more minutes of play put this device ahead, so the next sync must leave its 8 coins
        // in place.
        Player.CoinsOf(game) = 8;
        game.Advance(seconds: 240);
        await Sync();
        Assert.Equal(8, Player.CoinsOf(game));

        // Starts the load, lets the game run so that it can finish, and only then hands the task
        // back. Awaiting it before the advance would leave nobody to move the game on.
        Task Sync()
        {
            var sync = game.Get<FirebaseRealtimeDatabaseController>().WaitLoadAllData();
            game.Advance(seconds: 3);
            return sync;
        }
    }

    [Fact]
    public void The_player_can_keep_the_local_story_and_the_other_device_asks_later()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using (var game = _player.Start("new"))
        {
            Player.CoinsOf(game) = 7;
            var notices = ListenToLoads(game);
            Player.SignIn(game);
            game.Tap(FromDevice);
            game.Advance(seconds: 2);

            Assert.Equal(7, Player.CoinsOf(game));
            // The notice still comes when the local save is kept, with false because nothing was
            // replaced.
            Assert.Equal([false], notices);
        }

        Assert.Equal(7, _player.CoinsInTheCloud());
        using var old = _player.Start("old");
        // The first device still has its 340 coins, while the cloud now holds 7. It has to ask,
        // and must not upload its own save before there is an answer.
        Assert.True(old.Sees(WhichSave));
        Player.UseEveryReasonToUpload(old);
        Assert.Equal(7, _player.CoinsInTheCloud());
    }

    [Fact]
    public void A_player_who_was_away_is_asked_again_which_save_to_keep()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        Player.SignIn(game);
        Assert.True(game.Sees(WhichSave));

        game.Pause();
        // The question is still open when the player comes back after 31 minutes. One tap has to
        // settle it, with no second copy of the popup left behind.
        game.Sleep(TimeSpan.FromMinutes(31));
        game.Resume();
        game.Tap(FromAccount);
        game.Advance(seconds: 2);

        Assert.Equal(340, Player.CoinsOf(game));
        Assert.DoesNotContain("ShowIsNeedLoadDataViewPopup", game.Popups);
    }

    /// <summary>The end of a room date closes all popups.</summary>
    [Fact]
    public void A_question_that_another_screen_closes_comes_again()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        Player.SignIn(game);
        // Takes the question away without an answer. The tap below can only work if it has opened
        // again within a second.
        game.Get<PopupManager>().CloseAll();
        game.Advance(seconds: 1);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);

        Assert.Equal(340, Player.CoinsOf(game));
    }

    [Fact]
    public void Nothing_is_uploaded_while_the_player_chooses_a_save()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        Player.SignIn(game);
        Assert.True(game.Sees(WhichSave));

        // An upload at this point would destroy the 340 coins before the player has chosen. The
        // kill also rules out that leaving the game abruptly writes them over.
        Player.UseEveryReasonToUpload(game);
        game.Kill();
        Assert.Equal(340, _player.CoinsInTheCloud());

        // The next start asks again. So does the one after it, because the question is then closed without an answer.
        game.Restart();
        Player.GoToMenu(game);
        Assert.True(game.Sees(WhichSave));
        var notices = ListenToLoads(game);
        // Closing the question counts as a load without an update. For the rest of this session it
        // is not asked again, and nothing is uploaded either; the next start asks once more.
        game.Back();
        game.Advance(seconds: 1);
        Assert.Equal([false], notices);
        Player.UseEveryReasonToUpload(game);
        Assert.False(game.Sees(WhichSave));
        Assert.Equal(340, _player.CoinsInTheCloud());

        game.Restart();
        Player.GoToMenu(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);
        Assert.Equal(340, Player.CoinsOf(game));
    }

    [Fact]
    public void The_waiting_overlay_is_hidden_during_the_question_and_returns_for_a_slow_answer()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        Player.SignIn(game);
        Assert.False(IsWaiting());

        // From here on the database does not answer. Keeping the device's save needs an upload, so
        // the overlay returns within a second, and it must be gone after another minute although
        // no answer came.
        game.Get<CloudSettings>().Database = CloudMode.Silent;
        game.Tap(FromDevice);
        game.Advance(seconds: 1);
        Assert.True(IsWaiting());
        game.Advance(seconds: 60);
        Assert.False(IsWaiting());

        // Single also fails if the curtain has no WaitingView or more than one, so a renamed
        // overlay cannot pass as a hidden one.
        bool IsWaiting() => game.Get<Stage>().Curtain.Children.Single(static cover => cover.Name == "WaitingView").Active;
    }

    [Theory]
    [InlineData(CloudMode.Fails, CloudMode.Works)]
    [InlineData(CloudMode.Silent, CloudMode.Works)]
    [InlineData(CloudMode.Works, CloudMode.Fails)]
    public void A_cloud_that_cannot_be_read_is_not_overwritten(CloudMode database, CloudMode backEnd)
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        var notices = ListenToLoads(game);
        var cloud = game.Get<CloudSettings>();
        (cloud.Database, cloud.BackEnd) = (database, backEnd);
        Player.SignIn(game);
        // Long enough for the silent case, in which the game has to give up waiting by itself.
        game.Advance(seconds: 60);
        Assert.Equal([false], notices);

        // Once the cloud works again, the player is asked.
        (cloud.Database, cloud.BackEnd) = (CloudMode.Works, CloudMode.Works);
        Player.UseEveryReasonToUpload(game);
        // The upload attempts lead to the question and not to an upload, because the game still
        // has not learnt what the cloud holds. The 340 coins must be there when the question
        // appears.
        game.WaitUntil(() => game.Sees(WhichSave));
        Assert.Equal(340, _player.CoinsInTheCloud());
    }

    [Theory]
    [InlineData("[]")]
    [InlineData("{\"m_playerProgressData\":{\"Coins\":")]
    [InlineData("{\"m_playerProgressData\":{\"Coins\":1,\"PendingProfiles\":[null],\"PlayerName\":7}}")]
    public void A_save_that_cannot_be_read_replaces_nothing(string text)
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        game.ExpectError("The cloud's save cannot be read");
        Player.CoinsOf(game) = 7;
        // Replaces the good save of the account before the sign-in. In the last case the coins are
        // readable and only a later member is wrong, so a load that applied one part after another
        // would show 1 coin instead of 7.
        File.WriteAllText(_player.CloudSaves.First(), text);
        Player.SignIn(game);
        var notices = ListenToLoads(game);

        game.Tap(FromAccount);
        game.Advance(seconds: 2);

        Assert.Equal([false], notices);
        Assert.Equal(7, Player.CoinsOf(game));
        // The manager must be usable again after the failed load, and not stay in the state of
        // loading.
        Assert.True(game.Get<ProgressManager>().IsProgressLoaded);
    }

    [Fact]
    public async Task A_number_that_no_field_can_hold_does_not_keep_later_progress_from_being_saved()
    {
        using (var old = _player.Start("old"))
        {
            var progress = old.Get<ProgressManager>();
            var amelie = progress.GetProfileCard("loc_profile_name_amelie")!;
            progress.AddMatchProfile(amelie);
            await progress.PrepareBookProgressForGame(amelie);
            progress.ChapterFinished(2);
            Player.SignIn(old, isNew: true);
        }

        // There is one account, so Single also checks that its saves are kept in one file.
        var path = Directory.GetFiles(Path.Combine(_player.CloudFolder, "database")).Single();
        var save = JsonNode.Parse(File.ReadAllText(path))!;
        var book = save["m_booksProgressDictionary"]!["book_amelie"]!;
        foreach (var (record, field) in new[]
        {
            (save["m_playerProgressData"]!, "ProgressLoveGame"), (save["m_savePrefs"]!, "MinutesGameNow"), (save["m_savePrefs"]!, "MinutesInGame"),
            (book, "SympathyProgress"), (book, "ChapterWaitMinutes"),
        })
        {
            // Without this check a renamed field would go unnoticed: the assignment would just add
            // a member that the game does not know, and the test would prove nothing.
            Assert.NotNull(record[field]);
            // Valid JSON, but far beyond an int and also beyond a float, which ends at about
            // 3.4e38. If it became infinity in the record, writing that record as JSON later could
            // fail.
            record[field] = JsonNode.Parse("1e99");
        }

        File.WriteAllText(path, save.ToJsonString());

        using var game = _player.Start("new");
        Player.SignIn(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);
        // A change after the load. The kill gives no chance for an orderly end, so the 345 coins
        // must already have been saved during normal play.
        Player.CoinsOf(game) = 345;
        game.Tap("Messages");
        game.Advance(seconds: 2);
        game.Kill();
        game.Restart();
        Player.GoToMenu(game);

        Assert.Equal(345, Player.CoinsOf(game));
        Player.UseEveryReasonToUpload(game);
        Assert.Equal(345, _player.CoinsInTheCloud());
    }

    [Fact]
    public async Task A_failed_load_is_rolled_back()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        game.ExpectError("This save breaks a feature");
        var progress = game.Get<ProgressManager>();
        await progress.PrepareBookProgressForGame(game.Get<GameDataManager>().GetProfileData("loc_profile_name_amelie")!);
        progress.PlayerProgressData.Coins = 7;
        // A book that is not in the list of open records, so the rollback has to bring back its
        // file too.
        progress.SaveBookProgress(new() { BookId = "book_of_a_removed_chat" }, "book_of_a_removed_chat");
        // Throws only once the new save is in place, because the coins are then 340. When the old
        // save with 7 coins is put back, the same handler lets it through.
        progress.ProgressLoadedEvent += () =>
        {
            if (progress.PlayerProgressData.Coins == 340)
                throw new InvalidOperationException("This save breaks a feature.");
        };

        Player.SignIn(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);

        Assert.Equal(7, progress.PlayerProgressData.Coins);
        // The rollback restores the loaded books as they were: the book of the removed chat is
        // back on disk, but not in the dictionary.
        Assert.Equal(["book_amelie"], progress.GetBooksProgress.Keys);
        Assert.NotNull(StorageManager.DeserializeCrypt<BookProgressData>("book_of_a_removed_chat"));
        Assert.True(progress.IsProgressLoaded);
        Assert.Equal(340, _player.CoinsInTheCloud());
    }

    [Fact]
    public void A_damaged_local_save_is_offered_the_one_from_the_cloud()
    {
        using (var before = _player.StartWithAccount("old", coins: 340))
            before.Quit();
        // The device folder is damaged only after the game has quit, so that no later save repairs
        // the file.
        Player.Ruin(Path.Combine(_player.FolderOf("old"), ProgressManager.PlayerProgressFilename));

        using var game = _player.Start("old");
        game.ExpectError("'player_progress' cannot be read");
        Assert.NotEqual(340, Player.CoinsOf(game));
        // The game has started with fresh progress. If that were uploaded here, the tap below
        // would no longer bring back 340 coins.
        Player.UseEveryReasonToUpload(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);

        Assert.Equal(340, Player.CoinsOf(game));
    }

    [Fact]
    public void The_progress_is_uploaded_at_most_once_a_minute()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        Player.CoinsOf(game) = 2;
        // 30 seconds after the upload a pause is too early for the next one. With 31 more, 61
        // seconds have passed and the pause uploads 2 coins.
        game.Sleep(TimeSpan.FromSeconds(30));
        game.Pause();
        game.Resume();
        Assert.Equal(1, _player.CoinsInTheCloud());

        game.Sleep(TimeSpan.FromSeconds(31));
        game.Pause();
        game.Resume();
        Assert.Equal(2, _player.CoinsInTheCloud());

        Player.CoinsOf(game) = 3;
        // Opening the settings uploads at once, without waiting for the minute.
        game.Get<SignalBus>().Fire<OpenSettingsTab>();
        Assert.Equal(3, _player.CoinsInTheCloud());

        // The player corrects a clock that was a day ahead.
        Player.CoinsOf(game) = 4;
        // The last upload now seems to lie in the future. A negative distance must not hold back
        // uploads until the clock has caught up.
        game.Sleep(TimeSpan.FromDays(-1));
        game.Pause();
        Assert.Equal(4, _player.CoinsInTheCloud());
    }

    /// <summary>Also if the player leaves the game open. The tap makes it look at the cloud, although it is too early for the next upload.</summary>
    [Fact]
    public void What_was_played_reaches_the_account_within_a_minute()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        Player.CoinsOf(game) = 2;
        game.Advance(seconds: 11);
        // After 11 seconds the tap makes the game look at the cloud but upload nothing. The upload
        // must then come by itself once the minute is over, at 61 seconds, without another tap or
        // pause.
        game.TapAt(5, 400);
        Assert.Equal(1, _player.CoinsInTheCloud());

        game.Advance(seconds: 50);
        Assert.Equal(2, _player.CoinsInTheCloud());
    }

    [Fact]
    public void Signing_out_keeps_the_local_story_and_the_one_in_the_cloud()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        Player.CoinsOf(game) = 2;
        // Signing out first uploads the latest progress, so the second coin reaches the cloud.
        // Later changes stay on the device, and because the two then differ, the next sign-in
        // asks.
        game.Get<AuthenticationController>().LogoutUser();
        game.Advance(seconds: 1);
        Assert.Equal((2, 2), (Player.CoinsOf(game), _player.CoinsInTheCloud()));

        Player.CoinsOf(game) = 3;
        Player.UseEveryReasonToUpload(game);
        Assert.Equal(2, _player.CoinsInTheCloud());

        Player.SignIn(game);
        Assert.True(game.Sees(WhichSave));
    }

    [Fact]
    public async Task Signing_in_again_asks_nothing_while_both_saves_hold_the_same_story()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        var progress = game.Get<ProgressManager>();
        var amelie = progress.GetProfileCard("loc_profile_name_amelie")!;
        progress.AddMatchProfile(amelie);
        Assert.True(await progress.PrepareBookProgressForGame(amelie));
        progress.ChapterFinished(1);
        // The wait of four hours runs out during the five hours of sleep. Whether the chat is
        // active depends on the clock, so the two documents differ in that although nothing was
        // played. The comparison must not take it for another story.
        progress.SetNextChapterUnlockDate(game.Get<IClock>().Local().AddHours(4));
        game.Get<AuthenticationController>().LogoutUser();
        game.Advance(seconds: 1);

        // Meanwhile the wait for the next chapter runs out, which the cloud's document states too.
        game.Sleep(TimeSpan.FromHours(5));
        Player.SignIn(game);
        Assert.False(game.Sees(WhichSave));

        // Without a question, uploads have to go on as before.
        Player.CoinsOf(game) = 2;
        Player.UseEveryReasonToUpload(game);
        Assert.Equal(2, _player.CoinsInTheCloud());
    }

    /// <summary>
    /// Choosing a save puts it on both sides and completes the sign-out. Dismissing the question
    /// changes neither save, and the player stays signed in.
    /// </summary>
    [Theory]
    [InlineData(FromAccount, 340, 340, false)]
    [InlineData(FromDevice, 7, 7, false)]
    [InlineData(null, 7, 340, true)]
    public void Signing_out_after_another_device_has_written_asks_which_save_goes_on(string? answer, int here, int inTheCloud, bool staysSignedIn)
    {
        using var game = _player.StartWithAccount("old", coins: 7);
        OverwriteFromAnotherDevice(coins: 340);

        // The question was dismissed once: the sign-out still has to ask.
        Player.UseEveryReasonToUpload(game);
        Assert.True(game.Sees(WhichSave));
        game.Back();
        game.Tap("Profile tab");
        game.Tap("Settings");
        game.Tap("Sign out");
        game.Advance(seconds: 1);
        // The first tap opens a request to confirm, and this one answers it.
        game.Tap("Sign out");
        game.Advance(seconds: 2);
        Assert.True(game.Sees(WhichSave));
        if (answer is null)
            game.Back();
        else
            game.Tap(answer);
        game.Advance(seconds: 3);

        Assert.Equal((here, inTheCloud, staysSignedIn), (Player.CoinsOf(game), _player.CoinsInTheCloud(), game.Get<AuthenticationController>().IsLogin));
        // After the sign-out neither the question nor the warning about a missing copy may be left
        // on the screen.
        Assert.False(game.Sees(WhichSave) || game.Sees("Only on this device"));
    }

    [Fact]
    public void Signing_out_says_so_when_the_copy_could_not_be_made()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        // The copy to the cloud fails, but this must not keep the player signed in. The message
        // tells them where the progress is.
        game.Get<CloudSettings>().Database = CloudMode.Fails;

        game.Get<AuthenticationController>().LogoutUser();
        game.Advance(seconds: 1);

        Assert.True(game.Sees("Only on this device"));
        Assert.False(game.Get<AuthenticationController>().IsLogin);
    }

    /// <summary>Whoever reads slowly taps once in a while, and the game looks at the cloud each time.</summary>
    [Fact]
    public void A_long_evening_with_a_cloud_that_hangs_does_not_hold_up_the_sign_out()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        game.Get<CloudSettings>().Database = CloudMode.Silent;
        // 50 taps, 11 seconds apart, make more than nine minutes with a cloud that gives no
        // answer. The looks they start must not pile up into a queue that the sign-out would have
        // to wait for.
        for (var taps = 0; taps < 50; taps++)
        {
            game.Advance(seconds: 11);
            game.TapAt(5, 400);
        }

        game.Get<AuthenticationController>().LogoutUser();
        game.WaitUntil(() => !game.Get<AuthenticationController>().IsLogin);
    }

    [Fact]
    public void A_file_that_another_program_holds_does_not_leave_the_waiting_overlay_on_the_screen()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        game.ExpectError("The cloud");
        var notices = ListenToLoads(game);
        var path = Path.Combine(_player.FolderOf("new"), LocalCloudBackEnd.FileName);

        // The game creates its folder in the background.
        Directory.CreateDirectory(_player.FolderOf("new"));
        // Gives the game a file to open, which the next lines hold without sharing while the
        // sign-in runs. The failure must end in a notice with false, as the notice is also what
        // frees the waiting screen.
        File.WriteAllText(path, "an earlier installation");
        using (File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None))
            Player.SignIn(game);

        Assert.Equal([false], notices);
        Assert.Equal(340, _player.CoinsInTheCloud());
    }

    [Fact]
    public async Task A_loaded_save_keeps_no_book_of_the_replaced_one()
    {
        _player.StartWithAccount("old", coins: 340).Dispose();
        using var game = _player.Start("new");
        var amelie = game.Get<GameDataManager>().GetProfileData("loc_profile_name_amelie")!;
        Assert.True(await game.Get<ProgressManager>().PrepareBookProgressForGame(amelie));
        // Progress that the account's save does not have, so any chapter above 0 after the load
        // would come from the replaced story.
        game.Get<ProgressManager>().ChapterFinished(2);
        game.Get<ProgressManager>().SaveAndClose();

        Player.SignIn(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 2);
        Assert.Equal(0, game.Get<ProgressManager>().LoadOrCreateBookProgress(amelie).UnlockedChapterIndex);

        // The first check could pass with a cleaned memory alone. After a restart the record is
        // read from disk, so an old file that was left there would show.
        game.Restart();
        Player.GoToMenu(game);
        Assert.Equal(0, game.Get<ProgressManager>().LoadOrCreateBookProgress(amelie).UnlockedChapterIndex);
    }

    [Fact]
    public void Other_users_of_the_machine_cannot_read_the_cloud()
    {
        _player.StartWithAccount("old", coins: 1).Dispose();

        // Without files the loop below would check nothing and still pass.
        Assert.NotEmpty(_player.CloudSaves);
        foreach (var file in Directory.GetFiles(_player.CloudFolder, "*", SearchOption.AllDirectories))
        {
            if (OperatingSystem.IsWindows())
                Assert.Skip("Windows has no file modes.");
            else
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    /// <summary>
    /// Leaves the cloud with a save that the device under test does not know. The account must
    /// already have a save, because the tap needs the question that its sign-in brings up.
    /// </summary>
    private void OverwriteFromAnotherDevice(int coins)
    {
        using var other = _player.Start("other");
        Player.CoinsOf(other) = coins;
        Player.SignIn(other);
        other.Tap(FromDevice);
        other.Advance(seconds: 2);
    }

    /// <summary>
    /// The list keeps growing after it is returned, so a test can compare it at any later point. It
    /// holds only notices sent after this call, which is why it is made before the step to be
    /// watched.
    /// </summary>
    private static List<bool> ListenToLoads(GameDriver game)
    {
        var notices = new List<bool>();
        game.Get<SignalBus>().Subscribe<LoadDataServer>(notice => notices.Add(notice.IsUpdate));
        return notices;
    }
}
