/*
 * Leaves the game running on one device while the same account is played on another, and checks
 * that the idle one earns nothing, asks only when it must and shows the latest save once its
 * player returns. Cases usually begin with RegisterBoth or LeaveDesktopOpen, let PlayOn play an
 * evening elsewhere, and compare its result with HoldingsOf the waiting game. Each GameDriver has
 * its own time, which moves only when that driver is told to, so the order of the calls decides
 * what a device can know. CountMenus records the scenes loaded from the moment it is called.
 */
using Kestrune.Tests.FirstDays;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Progress;

/// <summary>The game is left open on one device, and its player goes on at the other.</summary>
public sealed partial class TwoDevicesTests
{
    /// <summary>
    /// Looked up among the names of open popups, whereas Curtain is a text on the screen.
    /// </summary>
    private const string WhichSave = "ShowIsNeedLoadDataViewPopup";
    private const string Curtain = "Your story is on another device now";

    /// <summary>The regular upload can come at any moment of a spin. A menu that then opens by itself would collect the prize too.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(45)]
    public void A_game_that_nobody_is_at_earns_nothing(int offset)
    {
        using var desktop = LeaveDesktopOpen();
        // Shifts the desktop by quarters of a minute against the laptop, so that its regular look
        // at the cloud meets different moments of a spin.
        desktop.Advance(seconds: offset);
        using var laptop = Open("laptop", days: 1);
        var menus = CountMenus(desktop);

        laptop.Tap("Wheel");
        // Both games move in steps of one second, so neither gets more than a second further
        // ahead. 130 steps take each of them past two full minutes.
        for (var second = 0; second < 130; second++)
        {
            // Taps whatever the wheel offers at this second; when none of these buttons is there,
            // the time just passes.
            if (laptop.Names.FirstOrDefault(static name => name is "Spin the wheel" or "Collect" or "Take reward" or "Box") is { } button)
                laptop.Tap(button);
            laptop.Advance(seconds: 1);
            desktop.Advance(seconds: 1);
            Assert.DoesNotContain(WhichSave, laptop.Popups.Concat(desktop.Popups));
        }

        Assert.True(desktop.Sees(Curtain));
        Assert.Empty(menus);
        var spins = laptop.Get<ProgressManager>().SpinsCount;
        // Makes sure that the laptop really played. With no spins, the equal counts below would
        // prove nothing.
        Assert.True(spins > 3);
        laptop.Quit();

        desktop.Hover(100, 300);
        desktop.Advance(seconds: 5);
        // A prize collected by the desktop itself, or a save of its own put over the laptop's,
        // would make the two counts differ.
        Assert.Equal((spins, "Menu"), (desktop.Get<ProgressManager>().SpinsCount, desktop.Scene));
        Assert.Single(menus);
        Assert.DoesNotContain(WhichSave, desktop.Popups);
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("tap")]
    [InlineData("Enter")]
    [InlineData("Escape")]
    [InlineData("focus")]
    [InlineData("restored window")]
    public void The_first_sign_of_the_player_only_lifts_the_curtain(string sign)
    {
        using var desktop = LeaveDesktopOpen();
        PlayOn("laptop", days: 1, hours: 1);
        desktop.Advance(seconds: 62);
        Assert.True(desktop.Sees(Curtain));
        // Played while the curtain is already down, so the desktop has to show this second evening
        // and not the one that brought the curtain.
        var evening = PlayOn("laptop", days: 1, hours: 2);

        // Neither is anybody's return.
        desktop.SleepComputer(TimeSpan.FromHours(1));
        desktop.Advance(seconds: 1);
        desktop.SleepComputer(TimeSpan.FromHours(-1));
        desktop.Advance(seconds: 10);
        Assert.True(desktop.Sees(Curtain));
        // More than 0.1 seconds until the next work means fewer than ten rounds a second.
        Assert.True(desktop.Get<Stage>().SecondsToWork > 0.1, "The curtain keeps the processor busy.");

        var menus = CountMenus(desktop);
        // The last arm stands for the restored window, which has to be minimised first. The
        // counter is already attached by then, so a menu opened by the minimising would count too.
        Action comeBack = sign switch
        {
            "mouse" => () => desktop.Hover(187, 500),
            "tap" => () => desktop.TapAt(187, 500),
            "Enter" => desktop.Confirm,
            "Escape" => desktop.Back,
            "focus" => () => desktop.ChangeFocus(true),
            _ => desktop.Resume,
        };
        if (sign == "restored window")
            desktop.Pause();
        comeBack();
        desktop.Advance(seconds: 5);
        // Enter, Escape and the tap would normally also act on the menu. One menu load and no
        // popup show that the sign was used up by the curtain.
        Assert.Single(menus);
        Assert.Equal(("Menu", evening), (desktop.Scene, HoldingsOf(desktop)));
        Assert.Empty(desktop.Popups);
    }

    [Theory]
    [InlineData("minimised")]
    [InlineData("asleep")]
    public void After_an_hour_away_the_menu_opens_once(string laptopIs)
    {
        RegisterBoth();
        using var laptop = Open("laptop", days: 1);
        new NewPlayer(laptop).Settle();
        laptop.Advance(seconds: 62);
        // Counting begins before the laptop is left. A minimised one gets two signals on its
        // return, the hour that has passed and the restored window, and together they may load the
        // menu only once.
        var menus = CountMenus(laptop);
        if (laptopIs == "minimised")
            laptop.Pause();
        var evening = PlayOn("desktop", days: 1);
        laptop.SleepComputer(TimeSpan.FromHours(1));
        if (laptopIs == "minimised")
            laptop.Resume();
        // No movement follows: waking up or restoring the window is enough here.
        laptop.Advance(seconds: 6);
        Assert.Equal(("Menu", evening), (laptop.Scene, HoldingsOf(laptop)));
        Assert.Single(menus);
    }

    [Fact]
    public void A_player_who_comes_back_just_before_the_curtain_falls_need_not_move_again()
    {
        using var desktop = LeaveDesktopOpen();
        var evening = PlayOn("laptop", days: 1, hours: 1);

        // The loading screen is up, and the cloud does not answer.
        desktop.WaitUntil(() => desktop.Get<PopupManager>().IsScreenBusy);
        desktop.Get<CloudSettings>().Database = CloudMode.Silent;
        desktop.Advance(seconds: 1);
        // The only movement in this case, made while the loading screen is up. It has to be
        // remembered, as nothing repeats it afterwards. The cloud stays silent to the end, so the
        // evening must come from what was fetched before.
        desktop.Hover(100, 300);
        desktop.Advance(seconds: 5);
        Assert.Equal(("Menu", evening), (desktop.Scene, HoldingsOf(desktop)));
    }

    /// <summary>The first movement makes the game look at the cloud in several ways. None may open the menu while another is still installing the save.</summary>
    [Fact]
    public void The_menu_behind_the_curtain_opens_only_with_the_whole_save()
    {
        RegisterBoth();
        // The short loading time lets the menu open almost at once, which leaves little room to
        // hide a save that is only half installed.
        var options = new GameOptions { DataFolder = _player.FolderOf("desktop"), CloudFolder = _player.CloudFolder, LoadingSeconds = 0.05 };
        using var desktop = GameDriver.Start(options);
        MenuPlayer.EnterMenu(desktop);
        desktop.Advance(seconds: 62);
        PlayOn("laptop", days: 1);
        desktop.Advance(seconds: 62);
        using (var laptop = Open("laptop", days: 1, hours: 1))
        {
            new NewPlayer(laptop).SpinForAMatch();
            // The language is the mark of the whole save: a menu opened before it is installed
            // would show its texts in the earlier language.
            laptop.Get<ProgressManager>().Language = "German";
            laptop.Quit();
        }

        // Wraps the desktop only now, so that the sign-in and the earlier looks at the cloud run
        // at their usual speed.
        var cloud = new SlowCloud(desktop);
        desktop.Hover(100, 300);
        // Half a second in ten steps. The cloud goes on by one step after each, so the answers
        // arrive spread over several frames.
        for (var step = 0; step < 10; step++)
        {
            desktop.Advance(seconds: 0.05);
            cloud.Step();
        }

        cloud.End();
        desktop.Advance(seconds: 6);
        Assert.True(desktop.Sees("Nachrichten"));
    }

    [Fact]
    public void A_device_that_is_switched_off_behind_the_curtain_has_the_evening_offline()
    {
        using var desktop = LeaveDesktopOpen();
        PlayOn("laptop", days: 1, hours: 1);
        desktop.Advance(seconds: 62);
        var evening = PlayOn("laptop", days: 1, hours: 2);
        desktop.Advance(seconds: 62);

        // With the network gone before the restart, the evening can come only from the desktop's
        // own folder. It must have been stored there while the curtain was still down.
        desktop.Kill();
        desktop.Online = false;
        desktop.Restart();
        MenuPlayer.EnterMenu(desktop);
        Assert.Equal(evening, HoldingsOf(desktop));
    }

    /// <summary>The list of offers cannot be closed for the player, so each of the evening's saves has to wait.</summary>
    [Fact]
    public void The_saves_of_a_whole_evening_restart_the_menu_once()
    {
        RegisterBoth();
        using var desktop = Open("desktop", days: 1);
        new NewPlayer(desktop).Settle();
        desktop.Tap("Shop");
        desktop.Tap("More free coins");
        desktop.Advance(seconds: 62);
        (int, string) evening = default;
        // Four saves arrive one after another while the list is open. Each replaces the evening to
        // expect, so only the fourth counts.
        for (var hours = 1; hours <= 4; hours++)
        {
            evening = PlayOn("laptop", days: 1, hours);
            desktop.Advance(seconds: 62);
        }

        // Attached just before the list is closed: four waiting saves must end in one menu load,
        // not four.
        var menus = CountMenus(desktop);
        desktop.Back();
        desktop.Advance(seconds: 10);
        Assert.Single(menus);
        Assert.Equal(evening, HoldingsOf(desktop));
    }

    [Theory]
    [InlineData("laptop", FromDevice)]
    [InlineData("laptop", FromAccount)]
    [InlineData("new device", FromDevice)]
    [InlineData("new device", FromAccount)]
    public void An_answer_gives_up_only_what_the_player_was_asked_about(string device, string answer)
    {
        RegisterBoth();
        PlayOffline("laptop", days: 1);
        PlayOn("desktop", days: 1);
        // Both ways lead to the question. The laptop has an offline reward against the desktop's
        // evening, and the new device is asked at its sign-in.
        using var game = device == "laptop" ? Open(device, days: 1, hours: 1) : Install(device, "Sign in");
        if (device != "laptop")
            Player.FillInAccount(game);
        var (scene, question) = (game.Scene, game.Texts);

        // The player reads it for a while. The first tap is an answer all the same.
        var evening = PlayOn("desktop", days: 1, hours: 2);
        game.Advance(seconds: 70);
        game.Tap(answer);
        game.Advance(seconds: 2);
        // The account's save has changed since the question was put, so either answer would decide
        // about something the player has not seen. The question therefore returns in the same
        // scene, with other texts.
        Assert.Equal((scene, WhichSave), (game.Scene, Assert.Single(game.Popups)));
        Assert.NotEqual(question, game.Texts);

        game.Tap(FromAccount);
        MenuPlayer.EnterMenu(game);
        game.Advance(seconds: 3);
        Assert.Equal(evening, HoldingsOf(game));
    }

    /// <summary>The laptop's lid is closed, or its network is gone, right after an answer.</summary>
    [Theory]
    [InlineData(true, FromDevice)]
    [InlineData(true, FromAccount)]
    [InlineData(false, FromDevice)]
    [InlineData(false, FromAccount)]
    public void The_question_comes_over_the_chat_before_more_is_played(bool sleeps, string answer)
    {
        RegisterBoth();
        MatchAmelie("laptop");
        using var laptop = Open("laptop", days: 1, hours: 1);
        BeginAmeliesChat(laptop);
        // The laptop that sleeps keeps its network; the other one loses it right after the chat's
        // first answer.
        laptop.Online = sleeps;
        var evening = PlayOn("desktop", days: 1, hours: 2);
        if (sleeps)
        {
            laptop.SleepComputer(TimeSpan.FromMinutes(20));
        }
        else
        {
            // While nobody is there, no question comes. Then the first key brings it in place of leaving the chat, and the second one comes too early for it.
            laptop.Advance(seconds: 62);
            laptop.Online = true;
            laptop.Advance(seconds: 62);
            Assert.Empty(laptop.Popups);
            laptop.Back();
            laptop.Advance(seconds: 0.3);
            laptop.Back();
        }

        laptop.Advance(seconds: 1);
        Assert.Equal(("Chat", WhichSave), (laptop.Scene, Assert.Single(laptop.Popups)));
        // Still the one answer from before: neither the keys nor the time have played the chat any
        // further.
        Assert.Single(AnswersTo("book_amelie"));
        laptop.Tap(answer);
        laptop.Advance(seconds: 5);
        // Keeping the device's save leaves the chat open, and its next answer makes two. The
        // account's save replaces the game, so the menu opens with the desktop's evening.
        if (answer == FromDevice)
        {
            laptop.Tap("Poor celery");
            Assert.Equal(2, AnswersTo("book_amelie").Count);
        }
        else
        {
            Assert.Equal(("Menu", evening), (laptop.Scene, HoldingsOf(laptop)));
        }

        List<SelectVariantSaveData> AnswersTo(string book) => laptop.Get<ProgressManager>().GetBooksProgress[book].SelectedVariants;
    }

    /// <summary>The player may also have begun the chat again before the cloud can be reached.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_device_that_has_lost_a_chats_files_does_not_overwrite_the_accounts_copy(bool beginsAgain)
    {
        RegisterBoth();
        MatchAmelie("laptop");
        using (var laptop = Open("laptop", days: 1, hours: 1))
        {
            BeginAmeliesChat(laptop);
            laptop.Tap("Poor celery");
            laptop.Quit();
        }

        // Only the chat's own files go. The rest of the save still knows the match, so the device
        // looks as if the chat had never begun.
        foreach (var file in Directory.GetFiles(_player.FolderOf("laptop"), "book_amelie*"))
            File.Delete(file);

        // Offline from the start in the second case, so that a new chat with one answer exists
        // before the account's copy can be seen.
        var options = new GameOptions { DataFolder = _player.FolderOf("laptop"), CloudFolder = _player.CloudFolder, Online = !beginsAgain };
        using var game = GameDriver.Start(options with { Now = options.Now.AddDays(1).AddHours(2) });
        MenuPlayer.EnterMenu(game);
        if (beginsAgain)
        {
            BeginAmeliesChat(game);
            game.Online = true;
        }

        game.Advance(seconds: 1);
        Assert.Equal([WhichSave], game.Popups);
        game.Tap(FromAccount);
        game.Advance(seconds: 5);
        // The account's chat has two answers. An overwritten one would have none, or the single
        // one given after beginning again.
        Assert.Equal(2, game.Get<ProgressManager>().GetBooksProgress["book_amelie"].SelectedVariants.Count);
    }

    private static List<string> CountMenus(GameDriver game)
    {
        var menus = new List<string>();
        // Adds every loaded scene, not only the menu, so Assert.Single also fails when a different
        // scene comes in between. The list keeps growing after it is returned.
        game.Get<GameSceneManager>().SceneLoadedEvent += () => menus.Add(game.Scene);
        return menus;
    }

    private void RegisterBoth()
    {
        // The account has to exist before the laptop can install from it. Afterwards both devices
        // hold the same save and neither is running.
        Register("desktop");
        InstallFromAccount("laptop").Quit();
    }

    /// <summary>For a minute, so that what was played has reached the account.</summary>
    private GameDriver LeaveDesktopOpen()
    {
        // The returned game is still running, and the caller has to dispose of it.
        RegisterBoth();
        var desktop = Open("desktop", days: 1);
        new NewPlayer(desktop).Settle();
        desktop.Advance(seconds: 62);
        return desktop;
    }

    private void MatchAmelie(string device)
    {
        using var game = Open(device, days: 1);
        var player = new NewPlayer(game);
        player.Settle();
        // Puts Amelie's card on top, so that the match which the spin brings is hers.
        MenuPlayer.DealFirst(game, static card => card.ProfileName == "loc_profile_name_amelie");
        player.SpinForAMatch();
        game.Quit();
    }

    private static void BeginAmeliesChat(GameDriver game)
    {
        game.Tap("Messages tab");
        game.Tap("Amelie");
        game.Advance(seconds: 3);
        // A reward may cover the chat, but not on every visit. The tap at the end gives exactly
        // one answer, on which the callers' counts rest.
        if (game.Names.Contains("Collect"))
            game.Tap("Collect");
        game.Tap("Should I call someone?");
    }
}
