/*
 * Checks the account from sign-in to deletion, and what remains on the device and in the cloud. A
 * Player owns one cloud folder and a data folder for each named device, so starting "old" and then
 * "new" or "other" stands for one person with two devices. The CloudSettings make single services
 * fail or fall silent, and the tests then look at the messages, the coins on both sides and the
 * files on disk. A successful deletion ends the game, so a test that goes on afterwards has to
 * restart it or start another device.
 */
using System.Text;
using Kestrune.Controllers;

namespace Kestrune.Tests.Progress;

public sealed class AccountTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Signing_in_needs_the_right_name_and_password()
    {
        // The account is created on one device and the game closed, so that the name is already
        // taken when the second device signs in.
        _player.StartWithAccount("old", coins: 1).Dispose();
        using var game = _player.Start("new");

        Player.SignIn(game, password: "abc");
        Assert.True(game.Sees("name or password isn't right"));
        game.Tap("I'm new here");
        Assert.True(game.Sees("at least 6 characters"));

        // The field at fault has the focus again.
        game.Type("defgh");
        // "abc" and "defgh" make eight characters, which satisfies the length rule, so the next
        // refusal concerns the name.
        game.Tap("I'm new here");
        Assert.True(game.Sees("already goes by that name"));

        game.Get<CloudSettings>().Accounts = CloudMode.Silent;
        game.Tap("Sign in");
        // Long enough for the game to stop waiting for an answer that never comes.
        game.Advance(seconds: 20);
        Assert.True(game.Sees("doesn't answer"));
        Assert.False(game.Get<AuthenticationController>().IsLogin);
    }

    [Fact]
    public void Signing_in_works_by_keyboard()
    {
        _player.StartWithAccount("old", coins: 1).Dispose();
        using var game = _player.Start("new");

        game.Get<AuthenticationController>().Login();
        game.Tap("Name");
        game.Type("Robin");
        // Tab moves from the name to the password and Enter submits, so no button is tapped.
        game.Get<Input>().FeedKey(Key.Tab);
        game.Type(Player.Password);
        game.Get<Input>().FeedKey(Key.Enter);
        game.Advance(seconds: 1);

        Assert.True(game.Get<AuthenticationController>().IsLogin);
    }

    [Fact]
    public void Without_internet_there_is_no_sign_in()
    {
        using var game = _player.Start("old");
        game.Online = false;

        game.Get<AuthenticationController>().Login();
        game.Advance(seconds: 1);

        Assert.True(game.Sees("We lost the signal"));
    }

    [Fact]
    public void The_password_is_in_no_file_and_not_in_the_log()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        // Fetched while the game is running, because the lines are read after it has quit.
        var log = game.Get<GameLog>();
        game.Quit();

        var files = Directory.GetFiles(_player.CloudFolder, "*", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(_player.FolderOf("old"), "*", SearchOption.AllDirectories));
        // Latin-1 turns each byte into exactly one character, so binary files can be searched for
        // the password too.
        Assert.All(files, static file => Assert.DoesNotContain(Player.Password, Encoding.Latin1.GetString(File.ReadAllBytes(file))));
        // Without this the next check would also pass on an empty log.
        Assert.NotEmpty(log.RecentLines);
        Assert.All(log.RecentLines, static line => Assert.DoesNotContain(Player.Password, line.Text));
    }

    /// <summary>
    /// The placeholder takes the id of the signed-in account. A path below the account's own node
    /// is allowed, but climbing out of it with ".." is not, nor is reading the parent of all
    /// accounts.
    /// </summary>
    [Theory]
    [InlineData("users/{0}", true)]
    [InlineData("users/{0}/m_savePrefs/MinutesInGame", true)]
    [InlineData("users/somebody", false)]
    [InlineData("users/{0}/../somebody", false)]
    [InlineData("users/", false)]
    [InlineData("users", false)]
    [InlineData("accounts/{0}", false)]
    public async Task An_account_can_read_only_its_own_save(string path, bool isAllowed)
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        var database = game.Get<ICloudDatabase>();
        var key = game.Get<IAccounts>().Key!;

        var answer = await database.Read(key, string.Format(path, key.AccountId));
        Assert.Equal((isAllowed, isAllowed), (answer.Succeeded, answer.Value is not null));

        // The account id and the length of the token stay right, so the refusal has to come from
        // comparing the token's content.
        var guess = key with { Token = new string('0', key.Token.Length) };
        Assert.False((await database.Read(guess, "users/" + key.AccountId)).Succeeded);
        Assert.False(await database.Write(guess, "users/" + key.AccountId, "{}"));
    }

    [Fact]
    public void If_the_cloud_copy_cannot_be_deleted_nothing_is()
    {
        using var game = _player.StartWithAccount("old", coins: 340);
        // Notifications are set up first, as the check that their file is gone would otherwise
        // prove little.
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Get<CloudSettings>().Files = CloudMode.Fails;
        game.Get<SignalBus>().Fire<ShowConfirmDeleteUserDataSignal>();
        game.Tap("Delete everything");
        game.Advance(seconds: 1);

        Assert.True(game.Sees("Still here"));
        // The failure in the cloud must stop the deletion before anything local is touched, so
        // both copies still hold 340 coins.
        Assert.Equal((340, 340), (Player.CoinsOf(game), _player.CoinsInTheCloud()));

        game.Get<CloudSettings>().Files = CloudMode.Works;
        // The question is still open after the failure, so the button can be tapped again without
        // firing the signal anew.
        game.Tap("Delete everything");

        Assert.False(game.IsRunning);
        Assert.Empty(_player.CloudSaves);
        Assert.False(File.Exists(Path.Combine(_player.FolderOf("old"), QuendraNotificationCenter.FileName)));
        game.Restart();
        game.Advance(seconds: 3);
        // The restarted game behaves like a fresh installation: it asks for consent, has sent no
        // events and has counters at zero.
        Assert.True(game.Sees("Agree and continue"));
        Assert.Empty(game.Events);
        Assert.Equal(0, PreferencesAnalytics.MinutesInGame + PreferencesAnalytics.SessionNumber);
        Assert.False(game.Get<AuthenticationController>().IsLogin);
        Assert.Equal(0, Player.CoinsOf(game));
    }

    [Fact]
    public async Task Deleting_removes_every_file_of_the_game_and_no_other()
    {
        // Listed in ordinal order, because the list is compared directly with the sorted result of
        // FilesIn.
        string[] foreign = [Path.Combine("downloads", "holiday.webp"), "draft.tmp", "notes", "photo.bad"];
        var data = _player.FolderOf("old");
        Directory.CreateDirectory(Path.Combine(data, "downloads"));
        foreach (var name in foreign)
            File.WriteAllText(Path.Combine(data, name), "sixteen letters.");

        using var game = _player.StartWithAccount("old", coins: 340);
        var progress = game.Get<ProgressManager>();
        // From here to the warning, each step adds another kind of file: book progress, avatars,
        // the language, a downloaded picture and the log. A new kind of file in the data folder
        // belongs here as well.
        await progress.PrepareBookProgressForGame(game.Get<GameDataManager>().GetProfileData("loc_profile_name_amelie")!);
        progress.SaveAndClose();
        StorageManager.SaveFileData("an-earlier-avatar", [1, 2, 3]);
        // Written directly to the folder, so no preference points to it and the deletion has to
        // find it by other means.
        File.WriteAllText(Path.Combine(data, "galleryAvatar"), "chosen before the preferences were lost");
        game.Get<Translations>().StoreCurrentLanguage();
        await game.Get<ContentServer>().Provide(SomeRemotePicture(game));
        Log.Warning("Something for the log file");
        // After a restart the deletion cannot rely on what the earlier session remembered having
        // written.
        game.Restart();
        Player.GoToMenu(game);

        DeleteEverything(game);

        Assert.Equal(foreign, FilesIn(data));
        Assert.Empty(FilesIn(_player.CloudFolder));
    }

    [Fact]
    public void A_device_whose_account_was_deleted_elsewhere_keeps_its_data_and_can_still_delete_them()
    {
        using (var old = _player.StartWithAccount("old", coins: 340))
        {
            // A marker that differs from the name in the cloud, "Robin", so a refresh of the
            // account would be noticed.
            old.Get<ProgressManager>().AccountName = "As stored";
            old.Quit();
        }

        using (var other = _player.Start("other"))
        {
            Player.SignIn(other);
            other.Back();
            DeleteEverything(other);
        }

        // The token has expired, which stops the refresh of the account's data.
        using var game = _player.Start("old");
        Assert.Equal(("As stored", 340), (game.Get<ProgressManager>().AccountName, Player.CoinsOf(game)));

        // The cloud no longer knows this account, yet the deletion has to run to its end and close
        // the game.
        DeleteEverything(game);
        Assert.Empty(FilesIn(_player.CloudFolder));
    }

    [Fact]
    public void The_account_is_refreshed_once_the_device_is_online()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        game.Get<ProgressManager>().AccountName = "As stored";
        game.Online = false;
        game.Restart();
        game.Advance(seconds: 5);
        // Offline, the marker survives five seconds; once online, two seconds are enough for the
        // name from the cloud to replace it.
        Assert.Equal("As stored", game.Get<ProgressManager>().AccountName);

        game.Online = true;
        game.Advance(seconds: 2);
        Assert.Equal("Robin", game.Get<ProgressManager>().AccountName);
    }

    [Fact]
    public void Signing_out_works_although_the_session_file_cannot_be_deleted()
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        var path = Path.Combine(_player.FolderOf("old"), QuendraAuthenticationGoogleSignIn.SessionFileName);
        File.Delete(path);
        // A folder in the place of the session file makes the deletion fail, since File.Delete
        // does not remove folders.
        Directory.CreateDirectory(path);

        game.Get<AuthenticationController>().LogoutUser();
        game.Advance(seconds: 1);

        Assert.Equal("", game.Get<ProgressManager>().AccountName);
    }

    [Fact]
    public void A_pause_during_the_deletion_uploads_nothing()
    {
        using var game = _player.StartWithAccount("old", coins: 340);
        game.Sleep(TimeSpan.FromHours(1));
        game.Get<CloudSettings>().BackEnd = CloudMode.Silent;
        game.Get<SignalBus>().Fire<ShowConfirmDeleteUserDataSignal>();
        game.Tap("Delete everything");

        game.Pause();
        game.Resume();
        // A pause normally copies the progress to the cloud, as the end of this test shows. Here
        // the cloud copy is already gone while the deletion still waits for its answer, and an
        // upload would bring it back.
        Assert.Empty(_player.CloudSaves);

        // It took too long: nothing is deleted here, and the progress is copied again.
        game.Advance(seconds: 20);
        Assert.True(game.Sees("Still here"));
        game.Get<CloudSettings>().BackEnd = CloudMode.Works;
        game.Advance(seconds: 15);
        game.Pause();
        Assert.Equal(340, _player.CoinsInTheCloud());
    }

    /// <summary>
    /// Expects the deletion to succeed, which closes the game. A caller that wants to go on must
    /// restart it.
    /// </summary>
    private static void DeleteEverything(GameDriver game)
    {
        game.Advance(seconds: 1);
        game.Get<SignalBus>().Fire<ShowConfirmDeleteUserDataSignal>();
        game.Tap("Delete everything");
        Assert.False(game.IsRunning);
    }

    /// <summary>
    /// Finds a picture that the content server would store outside the folder of bundled pictures,
    /// so that providing it creates a new file. Backslashes are replaced because the server's names
    /// use forward slashes. It throws if there is no such picture.
    /// </summary>
    private static string SomeRemotePicture(GameDriver game)
    {
        var (pictures, server) = (game.Get<PictureIndex>().Folder, game.Get<ContentServer>());
        return FilesIn(pictures).Select(static file => file.Replace('\\', '/')).First(file => !server.LocalPath(file).StartsWith(pictures));
    }

    /// <summary>
    /// Paths are relative and in ordinal order, so two lists can be compared on any system. Empty
    /// folders do not appear.
    /// </summary>
    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)).Order(StringComparer.Ordinal);
}
