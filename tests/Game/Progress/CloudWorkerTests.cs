/*
 * Runs uploads, sign-ins and sign-outs on the cloud's worker while the game goes on, then compares
 * the game's state with what lies in the cloud folder. StartInBackground sets up the account first
 * and only then turns IsBlocking off, so the tested work is not waited for. Some tests put a
 * waiting job on the worker, which holds back what is queued behind it. The game learns of
 * finished work when posted work runs, so tests pump it with RunUntil or go step by step with
 * WaitForCloud.
 */
namespace Kestrune.Tests.Progress;

/// <summary>The cloud's work in the background, as in the real game. Other tests do it at once.</summary>
public sealed class CloudWorkerTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public async Task A_slow_cloud_does_not_hold_up_the_game_and_gets_the_uploads_in_order()
    {
        using var game = StartInBackground(coins: 1);
        using var answers = new ManualResetEventSlim();
        // Occupies the worker until the event is set, so both uploads queue up behind it. The
        // limit of a minute ends the wait even if Set is never reached.
        _ = game.Get<CloudWorker>().Run(() => answers.Wait(TimeSpan.FromMinutes(1)));

        Player.CoinsOf(game) = 2;
        var first = game.Get<CloudSync>().Upload(withLeague: true);
        game.Advance(seconds: 1);
        Player.CoinsOf(game) = 3;
        var second = game.Get<CloudSync>().Upload();
        game.Advance(seconds: 1);
        // Two seconds of frames have passed, yet the cloud still holds the 1 coin of the start:
        // the game ran on without the worker.
        Assert.False(first.IsCompleted || second.IsCompleted);
        Assert.Equal(1, _player.CoinsInTheCloud());

        answers.Set();
        RunUntil(game, () => second.IsCompleted);
        Assert.All(await Task.WhenAll(first, second), static copy => Assert.Equal(SaveRelation.Same, copy.Relation));
        // 3 is the balance at the second upload. If the older save were written last, 2 would be
        // left here.
        Assert.Equal(3, _player.CoinsInTheCloud());
    }

    [Fact]
    public async Task Signing_in_and_out_does_not_hold_up_the_game()
    {
        using var game = StartInBackground(coins: 1);
        using var answers = new ManualResetEventSlim();
        _ = game.Get<CloudWorker>().Run(() => answers.Wait(TimeSpan.FromMinutes(1)));
        var accounts = game.Get<IAccounts>();
        accounts.Logout();
        var wrong = accounts.Login("Robin", "a wrong password");
        var right = accounts.Login("Robin", Player.Password);
        // The sign-out already counts in the game although the worker is still held up, and
        // neither sign-in has gone through yet.
        Assert.False(accounts.IsLoggedIn);

        answers.Set();
        // Only the later sign-in is waited for. The earlier one must be done by then too, as
        // nothing runs posted work during the await below.
        RunUntil(game, () => right.IsCompleted);
        Assert.Equal([SignInProblem.WrongNameOrPassword, SignInProblem.None], await Task.WhenAll(wrong, right));
        Assert.True(accounts.IsLoggedIn);
    }

    [Fact]
    public async Task A_failed_write_is_logged_and_reported()
    {
        using var game = StartInBackground(coins: 1);
        game.ExpectError("The cloud has not taken a file");
        BlockCloudSave();

        Player.CoinsOf(game) = 2;
        var upload = game.Get<CloudSync>().Upload();
        RunUntil(game, () => upload.IsCompleted);

        // A failed write does not fault the task. It completes with a relation of Unknown, so the
        // await returns normally.
        Assert.Equal(SaveRelation.Unknown, (await upload).Relation);
        Assert.Contains(game.Errors, static error => error.Contains("The cloud has not taken a file"));
    }

    [Fact]
    public void Closing_the_game_finishes_the_upload()
    {
        _player.StartWithAccount("old", coins: 0).Dispose();
        var isOver = false;

        // An upload takes several steps. The game closes after the first, then after the second, and so on.
        for (var steps = 1; !isOver; steps++)
        {
            // With steps at 1 the game quits right after Upload; with 3, two rounds of cloud and
            // posted work come first. The loop ends once the upload was complete before the quit,
            // so the number of steps need not be known here.
            using var game = _player.Start("old");
            Assert.False(game.Sees("We've met before"));
            game.Get<CloudWorker>().IsBlocking = false;
            Player.CoinsOf(game) = 100 + steps;
            var upload = game.Get<CloudSync>().Upload();
            for (var step = 1; step < steps; step++)
            {
                WaitForCloud(game);
                game.Get<FrameLoop>().RunPostedWork();
            }

            isOver = upload.IsCompleted;
            // Changed after the upload began, so quitting has to send the newer balance: in the
            // first round 101 was there at the upload and 201 must arrive.
            Player.CoinsOf(game) = 200 + steps;
            game.Quit();
            Assert.Equal(200 + steps, _player.CoinsInTheCloud());
        }
    }

    [Fact]
    public void Closing_the_game_finishes_the_sign_out()
    {
        using var game = StartInBackground(coins: 1);
        // The condition is never true, so this just keeps the worker busy for 200 ms. The sign-out
        // is still waiting when the game quits, and Quit must see it through.
        _ = game.Get<CloudWorker>().Run(static () => SpinWait.SpinUntil(static () => false, millisecondsTimeout: 200));

        game.Get<IAccounts>().Logout();
        game.Quit();

        Assert.False(File.Exists(Path.Combine(_player.FolderOf("old"), QuendraAuthenticationGoogleSignIn.SessionFileName)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_save_that_arrived_without_an_answer_is_not_taken_for_another_devices(bool nextUploadFails)
    {
        using (var game = StartInBackground(coins: 1))
        {
            // The game is killed after the cloud has taken the save, before it learns of that.
            Player.CoinsOf(game) = 2;
            _ = game.Get<CloudSync>().Upload();
            WaitForCloud(game);
            // Ends right after the cloud's work and before the posted work, so the save is there
            // but its answer is not yet handled. The limit of 10 rounds makes an upload that never
            // arrives fail at the assertion instead of looping forever.
            for (var step = 0; step < 10 && _player.CoinsInTheCloud() == 1; step++)
            {
                game.Get<FrameLoop>().RunPostedWork();
                WaitForCloud(game);
            }

            StorageManager.Flush();
            Assert.Equal(2, _player.CoinsInTheCloud());
            game.Kill();
        }

        using var next = _player.Start("old");
        if (nextUploadFails)
        {
            next.ExpectError("The cloud has not taken a file");
            // Pausing and resuming after an hour gives the game reason to upload while the write
            // cannot succeed. The obstacle goes afterwards, so the save with 3 coins can get
            // through.
            var obstacle = BlockCloudSave();
            next.Sleep(TimeSpan.FromHours(1));
            next.Pause();
            next.Resume();
            obstacle.Delete();
        }

        Player.CoinsOf(next) = 3;
        Player.UseEveryReasonToUpload(next);
        Assert.False(next.Sees("We've met before"));
        Assert.Equal(3, _player.CoinsInTheCloud());
    }

    [Fact]
    public void A_kill_after_the_last_upload_does_not_make_it_another_devices()
    {
        using (var game = StartInBackground(coins: 1))
        {
            // What the disk holds between the upload and the end of the game.
            game.Get<ApplicationPauseManager>().ApplicationQuit += () =>
            {
                Directory.CreateDirectory(_player.FolderOf("killed"));
                foreach (var file in new DirectoryInfo(_player.FolderOf("old")).GetFiles())
                    file.CopyTo(Path.Combine(_player.FolderOf("killed"), file.Name));
            };
            Player.CoinsOf(game) = 2;
            game.Quit();
            Assert.Equal(2, _player.CoinsInTheCloud());
        }

        using var next = _player.Start("killed");
        Assert.False(next.Sees("We've met before"));
    }

    /// <summary>The menu waits for it a few seconds at most. Whatever is earned meanwhile is not replaced unasked.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_slow_cloud_brings_after_the_start_is_taken_over_in_the_menu(bool isPlayedMeanwhile)
    {
        _player.StartWithAccount("old", coins: 1).Dispose();
        // A second device takes over the account's save and leaves 340 coins in the cloud, while
        // the folder "old" still holds 1.
        using (var other = _player.Start("new"))
        {
            Player.SignIn(other);
            other.Tap("The one in my account");
            Player.CoinsOf(other) = 340;
            other.Quit();
        }

        using var game = GameDriver.Start(new() { DataFolder = _player.FolderOf("old"), CloudFolder = _player.CloudFolder });
        using var answers = new ManualResetEventSlim();
        game.Get<CloudWorker>().IsBlocking = false;
        _ = game.Get<CloudWorker>().Run(() => answers.Wait(TimeSpan.FromMinutes(1)));
        game.Advance(seconds: 8);
        Assert.Equal(("Menu", 1), (game.Scene, Player.CoinsOf(game)));
        if (isPlayedMeanwhile)
            Player.CoinsOf(game) = 2;

        answers.Set();
        // Fifty steps of 0.1 make five seconds of game time. The worker is emptied before each, so
        // an answer that leads to more cloud work is followed to its end.
        for (var step = 0; step < 50; step++)
        {
            WaitForCloud(game);
            game.Advance(seconds: 0.1);
        }

        // An untouched save is replaced by the 340 without a question. With 2 coins earned
        // meanwhile, the 2 stay and the player is asked.
        Assert.Equal((isPlayedMeanwhile, isPlayedMeanwhile ? 2 : 340), (game.Sees("We've met before"), Player.CoinsOf(game)));
    }

    /// <summary>
    /// A file cannot be created where a folder of the same name stands, so writing the temporary
    /// file fails until the returned folder is deleted. Single needs exactly one file in the
    /// database folder, so a save must have been uploaded before.
    /// </summary>
    private DirectoryInfo BlockCloudSave() =>
        Directory.CreateDirectory(Directory.GetFiles(Path.Combine(_player.CloudFolder, "database")).Single() + AtomicFile.TemporarySuffix);

    private GameDriver StartInBackground(int coins)
    {
        var game = _player.StartWithAccount("old", coins);
        game.Get<CloudWorker>().IsBlocking = false;
        return game;
    }

    /// <summary>Until it has done what it was given. The game has not learned of it yet.</summary>
    private static void WaitForCloud(GameDriver game)
    {
        // Jobs run in the order given, so when this empty one is done, those before it are too.
        var last = game.Get<CloudWorker>().Run(static () => true);
        SpinWait.SpinUntil(() => last.IsCompleted);
    }

    /// <summary>Without frames, so that the game's clock stands still meanwhile.</summary>
    private static void RunUntil(GameDriver game, Func<bool> condition)
    {
        // Has no time limit, so the condition must be one that the cloud's work and the posted
        // work bring about.
        while (!condition())
        {
            game.Get<FrameLoop>().RunPostedWork();
            Thread.Yield();
        }
    }
}
