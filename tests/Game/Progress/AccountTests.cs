using System.Text;
using Kestrune.Controllers;
using Kestrune.Testing;

namespace Kestrune.Tests.Progress;

public sealed class AccountTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Only_the_right_name_and_password_open_the_account()
    {
        _player.StartWithAccount("old", coins: 1).Dispose();
        using var game = _player.Start("new");

        Player.SignIn(game, password: "abc");
        Assert.True(game.Sees("don't know each other"));
        game.Tap("I'm new here");
        Assert.True(game.Sees("at least 6 characters"));
        game.Tap("Password");
        game.Type("defgh");
        game.Tap("I'm new here");
        Assert.True(game.Sees("already goes by that name"));

        game.Get<CloudSettings>().Accounts = CloudMode.Silent;
        game.Tap("Sign in");
        game.Advance(seconds: 20);
        Assert.True(game.Sees("doesn't answer"));
        Assert.False(game.Get<AuthenticationController>().IsLogin);
    }

    [Fact]
    public void The_keyboard_leads_from_the_name_to_the_password_and_in()
    {
        _player.StartWithAccount("old", coins: 1).Dispose();
        using var game = _player.Start("new");

        game.Get<AuthenticationController>().Login();
        game.Tap("Name");
        game.Type("Robin");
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
    public void Nobody_finds_the_password_in_a_file_or_the_key_in_the_log()
    {
        var log = new List<string>();
        Log.Listen((_, text, _) => log.Add(text));
        _player.StartWithAccount("old", coins: 1).Quit();

        var files = Directory.GetFiles(_player.CloudFolder, "*", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(_player.FolderOf("old"), "*", SearchOption.AllDirectories));
        Assert.All(files, static file => Assert.DoesNotContain(Player.Password, Encoding.Latin1.GetString(File.ReadAllBytes(file))));
        Assert.All(log, static text => Assert.DoesNotContain(Player.Password, text));
    }

    [Theory]
    [InlineData("users/{0}", true)]
    [InlineData("users/{0}/m_savePrefs/MinutesInGame", true)]
    [InlineData("users/somebody", false)]
    [InlineData("users/{0}/../somebody", false)]
    [InlineData("users/", false)]
    [InlineData("users", false)]
    [InlineData("accounts/{0}", false)]
    public async Task Everybody_reads_their_own_save_only(string path, bool isAllowed)
    {
        using var game = _player.StartWithAccount("old", coins: 1);
        var database = game.Get<ICloudDatabase>();
        var key = game.Get<IAccounts>().Key!;

        var answer = await database.Read(key, string.Format(path, key.AccountId));
        Assert.Equal((isAllowed, isAllowed), (answer.Succeeded, answer.Value is not null));

        var guess = key with { Token = new string('0', key.Token.Length) };
        Assert.False((await database.Read(guess, "users/" + key.AccountId)).Succeeded);
        Assert.False(await database.Write(guess, "users/" + key.AccountId, "{}"));
    }

    [Fact]
    public void Everything_is_deleted_or_nothing()
    {
        using var game = _player.StartWithAccount("old", coins: 340);
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Get<CloudSettings>().Files = CloudMode.Fails;
        game.Get<SignalBus>().Fire<ShowConfirmDeleteUserDataSignal>();
        game.Tap("Delete everything");
        game.Advance(seconds: 1);

        Assert.True(game.Sees("Still here"));
        Assert.Equal(340, Player.CoinsOf(game));

        game.Get<CloudSettings>().Files = CloudMode.Works;
        game.Tap("Delete everything");

        Assert.False(game.IsRunning);
        Assert.Empty(_player.CloudSaves);
        Assert.DoesNotContain("FireTime", File.ReadAllText(Path.Combine(_player.FolderOf("old"), QuendraNotificationCenter.FileName)));
        game.Restart();
        game.Advance(seconds: 3);
        Assert.True(game.Sees("Agree and continue"));
        Assert.Empty(game.Events);
        Assert.Equal(0, PreferencesAnalytics.MinutesInGame + PreferencesAnalytics.SessionNumber);
        Assert.False(game.Get<AuthenticationController>().IsLogin);
        Assert.Equal(0, Player.CoinsOf(game));
    }

    [Fact]
    public void A_pause_in_the_middle_of_deleting_brings_nothing_back()
    {
        using var game = _player.StartWithAccount("old", coins: 340);
        game.Sleep(TimeSpan.FromHours(1));
        game.Get<CloudSettings>().BackEnd = CloudMode.Silent;
        game.Get<SignalBus>().Fire<ShowConfirmDeleteUserDataSignal>();
        game.Tap("Delete everything");

        game.Pause();
        game.Resume();
        Assert.Empty(_player.CloudSaves);

        // It took too long: nothing is deleted here, and the progress is copied again.
        game.Advance(seconds: 20);
        Assert.True(game.Sees("Still here"));
        game.Get<CloudSettings>().BackEnd = CloudMode.Works;
        game.Pause();
        Assert.Equal(340, _player.CoinsInTheCloud());
    }
}
