/*
 * Plays one account on several devices and checks which save wins, when the player is asked to
 * choose, and that nothing is lost or paid twice. _player holds a data folder for each device name
 * and the cloud folder they share, so opening the same name again continues the same device.
 * Install, Register and InstallFromAccount set a device up; Open starts it again at a chosen time
 * after the installation. PlayOn and PlayOffline play an evening, close the game and return its
 * coins and matches, which later devices are compared with through HoldingsOf.
 */
using Kestrune.Tests.FirstDays;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Progress;

/// <summary>One account on several devices, driven only by taps.</summary>
public sealed partial class TwoDevicesTests : IDisposable
{
    /// <summary>
    /// The two buttons of the question about which save to keep. The tests tap them by their text.
    /// </summary>
    private const string FromAccount = "The one in my account";
    private const string FromDevice = "The one on this device";

    /// <summary>
    /// xUnit creates the class anew for each case, so no two cases share folders or an account.
    /// </summary>
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_player_without_an_account_registers_changes_the_device_and_deletes_everything()
    {
        string match;
        int coins;
        // The old device is closed before the new one starts, so what was won after the first
        // upload must have reached the cloud by then.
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
        // The second tap falls on whatever has replaced the question, and must not disturb the
        // loading.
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
        // Signing out takes a second tap to confirm. The sign-in after it asks nothing, because
        // the device and the account hold the same save.
        game.Tap("Sign out");
        game.Tap("Save my progress");
        Player.FillInAccount(game);

        game.Tap("Delete my data");
        game.Advance(seconds: 1);

        // The confirmation's button appears right under the second tap.
        game.DoubleTap("Delete my data");
        // Still running: the second tap did not count as the confirmation. Only the next button
        // deletes the data, ends the game and empties the cloud.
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
            // The account now holds a save from before the first session.
            old.Kill();
        }

        using var game = Install("new", "Play");
        PlayFirstSession(game);
        game.Tap("Profile tab");
        game.Tap("Settings");
        game.Tap("Save my progress");
        Player.FillInAccount(game);
        game.Tap(FromAccount);

        // Playing the first session a second time is the check itself: its taps work only if the
        // loaded save has brought the onboarding back.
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
        // The sign-in succeeds but the save cannot be read, so the new device begins its
        // onboarding although the account already has progress.
        game.Get<CloudSettings>().Database = CloudMode.Fails;
        Player.FillInAccount(game);
        game.Advance(seconds: 2);
        game.Get<CloudSettings>().Database = CloudMode.Works;
        // The cloud works again by now; losing the network for a second and getting it back makes
        // the game look once more.
        game.Online = false;
        game.Advance(seconds: 1);
        game.Online = true;
        game.Tap("That's me");
        game.Tap(FromAccount);

        // The wheel can be reached without the three questions of the first session, so the loaded
        // save has ended the onboarding.
        game.Tap("Spin");
        // The new device's empty save has not replaced the old one. The name below must come from
        // there too, as none was typed here.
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
        // A match of its own gives the open list an entry to show before the other save replaces
        // it.
        game.Get<ProgressManager>().AddMatchProfile(game.Get<ProgressManager>().GetProfileCard("loc_profile_name_mateo")!);
        game.Tap("Messages tab");
        Player.SignIn(game);
        game.Tap(FromAccount);
        game.WaitUntil(() => game.Sees("Nachrichten"));
    }

    /// <summary>Just opening the game changes its save: the deck is dealt, the wheel's energy returns, and a new day brings its reset and its reward.</summary>
    [Fact]
    public void Playing_on_two_devices_in_turns_asks_nothing_and_pays_each_reward_once()
    {
        Register("desktop");
        InstallFromAccount("laptop").Quit();
        for (var day = 1; day <= 4; day++)
        {
            // On odd days the laptop plays first, on even days the desktop. Each device thus has
            // to take over the other's progress and then pass its own on.
            string[] devices = day % 2 == 0 ? ["desktop", "laptop"] : ["laptop", "desktop"];
            using (var played = Open(devices[0], day))
            {
                var player = new NewPlayer(played);
                player.Settle();
                Assert.Contains("DailyRewardsViewPopup", player.MetPopups);
                player.SpinForAMatch();
                player.TakeTheShopsPresent();
                played.Quit();
            }

            using var lookedAt = Open(devices[1], day, hours: 1);
            var visitor = new NewPlayer(lookedAt);
            // Each day brings one step of the daily reward and one match, so on day 3 the second
            // device must show 3 and 3. It is read before Settle, so the visit itself cannot add
            // to it.
            Assert.Equal((day, day), (visitor.Progress.DailyCurrentDay, visitor.Matches.Count));
            visitor.Settle();
            Assert.DoesNotContain("DailyRewardsViewPopup", visitor.MetPopups);
            lookedAt.Quit();
        }
    }

    [Theory]
    [InlineData("minimised", "")]
    [InlineData("left alone", "")]
    [InlineData("behind another window", "Profile tab, Trophies")]
    [InlineData("left alone", "Messages tab, {0}")]
    public void A_game_left_open_goes_on_with_what_was_played_elsewhere(string desktopIs, string pages)
    {
        Register("desktop");
        InstallFromAccount("laptop").Quit();
        using var desktop = Open("desktop", days: 1);
        Assert.Equal(["DailyRewardsViewPopup"], desktop.Popups);
        // Without pages the daily reward is left open on the desktop, although the laptop collects
        // it in the meantime. The popup has to be gone at the end.
        if (pages.Length > 0)
        {
            var player = new NewPlayer(desktop);
            player.Settle();
            player.SpinForAMatch();
            // The placeholder takes the name of the match, which is known only after the spin. The
            // parts are then tapped in turn, down to the page that is left open.
            foreach (var button in string.Format(pages, player.Matches[0]).Split(", "))
                desktop.Tap(button);
        }

        (Action leave, Action comeBack) = desktopIs switch
        {
            "minimised" => ((Action)desktop.Pause, (Action)desktop.Resume),
            "behind another window" => (() => desktop.ChangeFocus(false), () => desktop.ChangeFocus(true)),
            _ => (() => desktop.Advance(seconds: 75), () => desktop.Advance(seconds: 75)),
        };
        leave();
        var (coins, matches) = PlayOn("laptop", days: 1, hours: 1);
        comeBack();
        // More idle time is no return, so this player has to move the mouse. The other two ways of
        // coming back are a sign in themselves.
        if (desktopIs == "left alone")
            desktop.Hover(100, 300);
        desktop.Advance(seconds: 4);
        Assert.Equal("Menu", desktop.Scene);
        Assert.Empty(desktop.Popups);
        Assert.Equal((coins, matches), HoldingsOf(desktop));
    }

    /// <summary>As it is minimised, the game finds what was played elsewhere. It takes that over when it is back, and by then there is more.</summary>
    [Fact]
    public void A_minimised_game_goes_on_with_the_latest_progress()
    {
        Register("desktop");
        InstallFromAccount("laptop").Quit();
        using var desktop = Open("desktop", days: 1);
        // This evening is what the game finds as it is minimised. Its result is not kept, because
        // the second evening has to replace it.
        PlayOn("laptop", days: 1);
        desktop.Sleep(TimeSpan.FromMinutes(2));
        desktop.Pause();
        var evening = PlayOn("laptop", days: 1, hours: 1);

        desktop.Resume();
        desktop.Advance(seconds: 4);
        Assert.Equal(evening, HoldingsOf(desktop));
    }

    [Fact]
    public void A_device_keeps_its_own_switches_with_the_progress_of_the_other_one()
    {
        Register("desktop");
        using (var laptop = InstallFromAccount("laptop"))
        {
            laptop.Tap("Profile tab");
            laptop.Tap("Settings");
            foreach (var name in new[] { "Notifications", "Sounds", "Music" })
                laptop.Tap(name);
            Assert.Equal((false, false, false), Switches());
            laptop.Quit();
        }

        // Changes the progress in the account, so that the laptop has something to load which
        // could carry the desktop's switches with it.
        var evening = PlayOn("desktop", days: 1);
        using (var laptop = Open("laptop", days: 1, hours: 1))
        {
            Assert.Equal(evening, HoldingsOf(laptop));
            Assert.Equal((false, false, false), Switches());
        }

        // PreferencesManager is static, so no game is passed in. At both calls the laptop's game
        // is the only one open.
        static (bool, bool, bool) Switches() =>
            (PreferencesManager.AppSettingsNotifications, PreferencesManager.AppSettingsSound, PreferencesManager.AppSettingsMusic);
    }

    [Fact]
    public void After_a_wrong_answer_the_other_device_asks_once_more()
    {
        Register("desktop");
        InstallFromAccount("laptop").Quit();

        // Without a network, neither learns of the other.
        PlayOffline("laptop", days: 1);
        var evening = PlayOn("desktop", days: 1);
        using (var laptop = Open("laptop", days: 1, hours: 3))
        {
            // The account's save has the desktop's match. The laptop's own has none, as it took
            // only the day's reward. The player sees both counts to choose from.
            Assert.Contains(laptop.Texts, static text => text.EndsWith("Matches: 1 · Answers: 0", StringComparison.Ordinal));
            Assert.Contains(laptop.Texts, static text => text.EndsWith("Matches: 0 · Answers: 0", StringComparison.Ordinal));
            // The wrong answer: it puts the save without the match into the account.
            laptop.Tap(FromDevice);
            laptop.Advance(seconds: 2);
        }

        using (var desktop = Open("desktop", days: 1, hours: 4))
        {
            // Read before the desktop answers: the laptop's save has not been installed over the
            // evening unasked.
            Assert.Equal(evening, HoldingsOf(desktop));
            desktop.Tap(FromDevice);
            desktop.Advance(seconds: 2);
            desktop.Quit();
        }

        // The desktop has put its evening back, so the laptop's save differs from the account's
        // again, and this time the player takes the right one.
        using var last = Open("laptop", days: 1, hours: 5);
        last.Tap(FromAccount);
        last.Advance(seconds: 2);
        Assert.Equal(evening, HoldingsOf(last));
    }

    /// <summary>The tablet goes on from what the desktop has uploaded. A laptop's save has its place in the account for an hour.</summary>
    [Fact]
    public void Nobody_is_asked_who_goes_on_from_the_save_that_was_kept()
    {
        Register("desktop");
        InstallFromAccount("laptop").Quit();
        InstallFromAccount("tablet").Quit();
        PlayOffline("laptop", days: 1);
        PlayOn("desktop", days: 1);
        // The tablet starts with the network and takes over the desktop's evening. It then goes
        // offline and adds the reward of day 2, which stays on the tablet.
        var evening = PlayOffline("tablet", days: 2);
        // First the laptop's save takes the place in the account, then the desktop's returns. The
        // order matters: the tablet's progress builds on the save that is there last.
        foreach (var (device, hours) in new[] { ("laptop", 1), ("desktop", 2) })
        {
            using var game = Open(device, days: 2, hours);
            game.Tap(FromDevice);
            game.Advance(seconds: 2);
            game.Quit();
        }

        // The tablet goes first, because only it has the reward of day 2. The desktop then finds
        // that in the account and goes on from it.
        foreach (var (device, hours) in new[] { ("tablet", 3), ("desktop", 4) })
        {
            using var game = Open(device, days: 2, hours);
            Assert.Empty(game.Popups);
            Assert.Equal(evening, HoldingsOf(game));
            game.Quit();
        }
    }

    [Fact]
    public void An_older_save_in_the_cloud_replaces_nothing()
    {
        Register("desktop");
        InstallFromAccount("laptop").Quit();
        var save = _player.CloudSaves.First();
        // Taken before the desktop plays, so these bytes lack its evening.
        var older = File.ReadAllBytes(save);
        var evening = PlayOn("desktop", days: 1);

        File.WriteAllBytes(save, older);
        // The laptop meets the account while only the older save is there, and must not turn that
        // into something newer than the desktop's evening.
        Open("laptop", days: 1, hours: 2).Quit();
        // The desktop comes first, as it is the only device that still has the evening. It brings
        // it back to the account, and the laptop finds it there.
        foreach (var device in new[] { "desktop", "laptop" })
        {
            using var game = Open(device, days: 1, hours: 3);
            Assert.Equal(evening, HoldingsOf(game));
            Assert.Empty(game.Popups);
            game.Quit();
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

            // Only a character with a gift gallery opens the totem.
            MenuPlayer.DealFirst(desktop, static card => card.IsGifts);
            player.SpinForAMatch();
            match = player.Matches[0];
            player.ReadChapter(match);
            player.ComeBackAfter(TimeSpan.FromMinutes(1));
            player.CollectTheTotem();
            // Leaves experience waiting, so that opening the profile on the laptop changes the
            // save without the player earning anything.
            player.Progress.AddExperience(20, ExperienceSource.Wheel, delayed: true);
            // Signing in comes last, so that the account receives all of this and the desktop has
            // nothing of its own left to defend.
            Player.SignIn(desktop, isNew: true);
            desktop.Quit();
        }

        using (var laptop = InstallFromAccount("laptop"))
        {
            // Each entry is a way through the buttons, tapped in turn. The pause after it gives
            // the page time to note what it has shown.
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

        // The daily reward is the only popup expected. A question about the saves would appear in
        // this list as well.
        using (var desktop = Open("desktop", days: 0, hours: 1))
            Assert.Equal(["DailyRewardsViewPopup"], desktop.Popups);
    }

    private GameDriver Install(string device, string wayIn)
    {
        // Runs at the default time from which Open counts its days and hours. The game is returned
        // running, and the caller closes it.
        var game = GameDriver.Start(new() { DataFolder = _player.FolderOf(device), CloudFolder = _player.CloudFolder });
        game.Tap("Agree and continue");
        game.Tap(wayIn);
        return game;
    }

    /// <summary>The first session, and an account.</summary>
    private void Register(string device)
    {
        // The session is played before there is an account, so the sign-in uploads a save with the
        // onboarding done.
        using var game = Install(device, "Play");
        PlayFirstSession(game);
        Player.SignIn(game, isNew: true);
    }

    /// <summary>An evening with the day's reward, a match and the shop's present.</summary>
    private (int Coins, string Matches) PlayOn(string device, int days, int hours = 0)
    {
        using var game = Open(device, days, hours);
        var player = new NewPlayer(game);
        player.Settle();
        player.SpinForAMatch();
        player.TakeTheShopsPresent();
        // Read while the game still runs, as it is closed before the result is returned.
        var holdings = HoldingsOf(game);
        game.Quit();
        return holdings;
    }

    /// <summary>Only the day's reward, which no other device learns of before the next start.</summary>
    private (int Coins, string Matches) PlayOffline(string device, int days, int hours = 0)
    {
        using var game = Open(device, days, hours);
        // The network goes only after Open, so the device has already taken over what the account
        // held. What Settle collects then stays on this device until its next start.
        game.Online = false;
        new NewPlayer(game).Settle();
        var holdings = HoldingsOf(game);
        game.Quit();
        return holdings;
    }

    /// <summary>
    /// The names are joined into one text because tuples compare their items with Equals, and two
    /// lists with the same names would not be equal.
    /// </summary>
    private static (int Coins, string Matches) HoldingsOf(GameDriver game) => (Player.CoinsOf(game), string.Join(", ", new NewPlayer(game).Matches));

    private GameDriver InstallFromAccount(string device)
    {
        // Needs an account that already has a save, since the tap below answers the question which
        // that save brings.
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
        // Days and hours count from the installation, not from the last visit, so a later visit
        // needs larger numbers. The device must have been installed, as the menu is entered
        // directly.
        var game = GameDriver.Start(options with { Now = options.Now.AddDays(days).AddHours(hours) });
        MenuPlayer.EnterMenu(game);
        // Gives the game time to look at the account and to open its popups, which callers read
        // straight away.
        game.Advance(seconds: 2);
        return game;
    }

    private static void PlayFirstSession(GameDriver game)
    {
        // The name has to be the first thing asked once this pause is over, so Install comes
        // directly before this, or a loaded save that starts the onboarding again.
        game.Advance(seconds: 4);
        game.Type("Alex");
        game.Tap("That's me");
        foreach (var answer in new[] { "Music", "A man", "Women" })
        {
            game.Tap(answer);
            game.Tap("Continue");
        }

        game.Tap("Collect");
        // Returns only when the wheel can be spun, so that callers may tap it or leave the page at
        // once.
        game.WaitUntil(() => game.Names.Contains("Spin"));
    }
}
