using Kestrune.Tests.FirstDays;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Progress;

/// <summary>Signing in, signing out and deleting an account, driven only by taps.</summary>
public sealed class TwoDevicesTests : IDisposable
{
    private const string FromAccount = "The one in my account";

    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_player_without_an_account_registers_changes_the_device_and_deletes_everything()
    {
        string match;
        int coins;
        using (var old = Install("old", "Play"))
        {
            PlayFirstSession(old);
            old.Tap("Profile tab");
            old.Tap("Settings");
            old.Tap("Save my progress");
            Player.FillInAccount(old, isNew: true);

            // Seconds after the first upload.
            old.Tap("Match tab");
            old.Tap("Spin");
            old.Tap("Say hello");
            old.Advance(seconds: 2);
            match = old.Get<Translations>().Get(old.Get<ProgressManager>().GetMatchedProfiles()[0].ProfileName);
            coins = Player.CoinsOf(old);
            old.Quit();
        }

        using var game = Install("new", "Sign in");
        Player.FillInAccount(game);
        Assert.Contains(game.Texts, text => text.StartsWith("Level 1") && text.Contains($"{coins}"));
        game.DoubleTap(FromAccount);
        MenuPlayer.EnterMenu(game);
        game.Tap("Messages tab");
        game.Advance(seconds: 1);
        Assert.True(game.Sees(match));
        Assert.Equal(coins, Player.CoinsOf(game));

        game.Tap("Profile tab");
        game.Tap("Settings");
        game.Tap("Sign out");
        game.Advance(seconds: 1);
        game.Tap("Sign out");
        game.Tap("Save my progress");
        Player.FillInAccount(game);

        game.Tap("Delete my data");
        game.Advance(seconds: 1);

        // The confirmation's button appears right under the second tap.
        game.DoubleTap("Delete my data");
        Assert.True(game.IsRunning);
        game.Tap("Delete everything");
        Assert.False(game.IsRunning);
        Assert.Empty(_player.CloudSaves);
    }

    [Fact]
    public void A_save_made_before_the_onboarding_starts_it_on_the_other_device()
    {
        using (var old = Install("old", "Sign in"))
        {
            Player.FillInAccount(old, isNew: true);
            old.Kill();
        }

        using var game = Install("new", "Play");
        PlayFirstSession(game);
        game.Tap("Profile tab");
        game.Tap("Settings");
        game.Tap("Save my progress");
        Player.FillInAccount(game);
        game.Tap(FromAccount);

        PlayFirstSession(game);
        game.Tap("Spin");
        game.Tap("Say hello");
    }

    [Fact]
    public void A_save_loaded_during_the_onboarding_ends_it()
    {
        int coins;
        using (var old = Install("old", "Sign in"))
        {
            Player.FillInAccount(old, isNew: true);
            PlayFirstSession(old);
            coins = Player.CoinsOf(old);
            old.Quit();
        }

        using var game = Install("new", "Sign in");
        game.Get<CloudSettings>().Database = CloudMode.Fails;
        Player.FillInAccount(game);
        game.Advance(seconds: 2);
        game.Get<CloudSettings>().Database = CloudMode.Works;
        game.Online = false;
        game.Advance(seconds: 1);
        game.Online = true;
        game.Tap("That's me");
        game.Tap(FromAccount);

        game.Tap("Spin");
        Assert.Equal(coins, _player.CoinsInTheCloud());
        Assert.EndsWith("Alex", game.Get<ProgressManager>().PlayerName);
    }

    [Fact]
    public void The_menu_switches_to_the_language_of_a_loaded_save()
    {
        using (var old = _player.StartWithAccount("old", coins: 340))
        {
            var progress = old.Get<ProgressManager>();
            progress.Language = "German";
            progress.AddMatchProfile(progress.GetProfileCard("loc_profile_name_amelie")!);
            old.Quit();
        }

        // With the list of chats open: it reloads on the same signal that replaces its scene.
        using var game = _player.Start("new");
        game.Get<ProgressManager>().AddMatchProfile(game.Get<ProgressManager>().GetProfileCard("loc_profile_name_mateo")!);
        game.Tap("Messages tab");
        Player.SignIn(game);
        game.Tap(FromAccount);
        game.Advance(seconds: 3);

        Assert.True(game.Sees("Nachrichten"));
    }

    /// <summary>Just opening the game changes its save: the deck is dealt, the wheel's energy returns, and a new day brings its reset and its reward.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_evening_reaches_the_account_although_the_other_device_was_only_looked_at(bool laptopCollectsReward)
    {
        using (var desktop = Install("desktop", "Play"))
        {
            PlayFirstSession(desktop);
            var player = new NewPlayer(desktop);
            player.SpinTheWheelAndPlayTheLoveGame();
            player.TakeTheShopsPresent();
            Player.SignIn(desktop, isNew: true);
            desktop.Quit();
        }

        using (var laptop = InstallFromAccount("laptop"))
            laptop.Quit();

        using (var laptop = Open("laptop", days: 1))
        {
            Assert.Equal(["DailyRewardsViewPopup"], laptop.Popups);
            if (laptopCollectsReward)
                new NewPlayer(laptop).Settle();
            laptop.Quit();
        }

        string match;
        int answers;
        using (var desktop = Open("desktop", days: 1, hours: 1))
        {
            var player = new NewPlayer(desktop);
            player.Settle();
            Assert.Contains("DailyRewardsViewPopup", player.MetPopups);
            player.SpinForAMatch();
            match = player.Matches[0];
            player.ReadChapter(match);
            answers = player.StoryOf(match).SelectedVariants.Count;
            desktop.Quit();
        }

        using (var laptop = Open("laptop", days: 1, hours: 3))
        {
            if (!laptopCollectsReward)
                laptop.Back();
            laptop.WaitUntil(() => laptop.Sees(FromAccount));
            Assert.Contains(laptop.Texts, text => text.EndsWith($"Matches: 1 · Answers: {answers}", StringComparison.Ordinal));
            Assert.Contains(laptop.Texts, static text => text.EndsWith("Matches: 0 · Answers: 0", StringComparison.Ordinal));
            laptop.Tap(FromAccount);
            MenuPlayer.EnterMenu(laptop);
            Assert.Equal([match], new NewPlayer(laptop).Matches);
        }
    }

    /// <summary>The pages note what they have shown, and the profile adds the experience that a reward has brought.</summary>
    [Fact]
    public void Nobody_is_asked_after_the_other_device_has_only_opened_the_pages()
    {
        string match;
        using (var desktop = Install("desktop", "Play"))
        {
            PlayFirstSession(desktop);
            var player = new NewPlayer(desktop);
            player.SpinForAMatch();
            match = player.Matches[0];
            player.ReadChapter(match);
            player.ComeBackAfter(TimeSpan.FromMinutes(1));
            player.CollectTheTotem();
            player.Progress.AddExperience(20, ExperienceSource.Wheel, delayed: true);
            Player.SignIn(desktop, isNew: true);
            desktop.Quit();
        }

        using (var laptop = InstallFromAccount("laptop"))
        {
            foreach (var page in new[] { "Wheel", "Shop", "Profile tab, Edit profile", "Gallery tab, " + match, "Messages tab, " + match })
            {
                foreach (var button in page.Split(", "))
                    laptop.Tap(button);
                laptop.Advance(seconds: 2);
                laptop.Back();
                laptop.Advance(seconds: 2);
            }

            laptop.Quit();
        }

        using (var desktop = Open("desktop", days: 0, hours: 1))
            Assert.Equal(["DailyRewardsViewPopup"], desktop.Popups);
    }

    /// <summary>Only a reward of the same day can make both saves equal. After one of another day, the question comes at once.</summary>
    [Fact]
    public void Rewards_collected_on_two_devices_in_turns_all_count()
    {
        using (var desktop = Install("desktop", "Play"))
        {
            PlayFirstSession(desktop);
            new NewPlayer(desktop).SpinForAMatch();
            Player.SignIn(desktop, isNew: true);
            desktop.Quit();
        }

        using (var laptop = InstallFromAccount("laptop"))
            laptop.Quit();

        using (var laptop = Open("laptop", days: 1))
        {
            new NewPlayer(laptop).Settle();
            laptop.Quit();
        }

        using (var desktop = Open("desktop", days: 2))
        {
            Assert.Equal(2, desktop.Texts.Where(static text => text.StartsWith("Level 1", StringComparison.Ordinal)).Distinct().Count());
            desktop.Tap(FromAccount);
            new NewPlayer(desktop).Settle();
            Assert.Equal(2, desktop.Get<ProgressManager>().DailyCurrentDay);
        }
    }

    private GameDriver Install(string device, string wayIn)
    {
        var game = GameDriver.Start(new() { DataFolder = _player.FolderOf(device), CloudFolder = _player.CloudFolder });
        game.Tap("Agree and continue");
        game.Tap(wayIn);
        return game;
    }

    private GameDriver InstallFromAccount(string device)
    {
        var game = Install(device, "Sign in");
        Player.FillInAccount(game);
        game.Tap(FromAccount);
        MenuPlayer.EnterMenu(game);
        return game;
    }

    /// <summary>Opens the menu this long after the installation.</summary>
    private GameDriver Open(string device, int days, int hours = 0)
    {
        var options = new GameOptions { DataFolder = _player.FolderOf(device), CloudFolder = _player.CloudFolder };
        var game = GameDriver.Start(options with { Now = options.Now.AddDays(days).AddHours(hours) });
        MenuPlayer.EnterMenu(game);
        game.Advance(seconds: 2);
        return game;
    }

    private static void PlayFirstSession(GameDriver game)
    {
        game.Advance(seconds: 4);
        game.Type("Alex");
        game.Tap("That's me");
        foreach (var answer in new[] { "Music", "A man", "Women" })
        {
            game.Tap(answer);
            game.Tap("Continue");
        }

        game.Tap("Collect");
        game.WaitUntil(() => game.Names.Contains("Spin"));
    }
}
