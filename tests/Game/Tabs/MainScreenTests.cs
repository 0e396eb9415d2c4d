/*
 * Drives the menu as a player would, with taps, the Back key and simulated time, and then reads
 * the scene, the open popups and the visible texts. Each test starts its own game through
 * MenuPlayer.Start, which has already finished the first session and put off the daily reward.
 * Steps without a button, such as firing a signal or changing a balance, go straight to the game's
 * services. Time moves on only when a test asks for it, so the waits between taps are part of each
 * scenario.
 */
namespace Kestrune.Tests.Tabs;

public sealed class MainScreenTests
{
    [Fact]
    public void The_open_tab_is_shown_again_after_a_chat()
    {
        using var game = MenuPlayer.Start();
        Assert.True(game.Sees("Spin"));

        game.Tap("Profile");
        game.Advance(seconds: 0.5);
        Assert.False(game.Sees("Spin"));
        Assert.True(game.Sees("Robin"));

        var progress = game.Get<ProgressManager>();
        progress.SetPlayerName("<b>Robin</b>");
        // Makes the first dealt card's book the current one, so that the Chat scene can be loaded
        // directly, without a spin or a match.
        progress.PrepareBookProgressForGame(progress.GetProfileCards(raiseEvent: false)[0]);
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.Advance(seconds: 1);
        Assert.False(game.Sees("Profile tab"));
        game.Back();
        game.Advance(seconds: 1);

        // The name is shown as it was typed.
        Assert.Equal("Menu", game.Scene);
        Assert.Contains("<b>Robin</b>", game.Texts);
    }

    [Theory]
    [InlineData("Settings")]
    [InlineData("Edit profile")]
    [InlineData("Trophies")]
    [InlineData("Wheel")]
    [InlineData("Terms")]
    [InlineData("Privacy")]
    public void A_double_tap_on_a_pages_back_button_does_not_reach_the_shop_button_below_it(string page)
    {
        using var game = MenuPlayer.Start();
        game.Tap("Profile tab");
        foreach (var pointer in Enum.GetValues<Pointer>())
        {
            // The pointers share one game, so each pass has to end on the profile tab. The check
            // for "Edit profile" proves that, and the next pass needs it to find its page.
            game.Pointer = pointer;
            game.Tap(page);
            game.Advance(seconds: 1);
            game.DoubleTap("Back", pause: 0.4);
            game.Advance(seconds: 1);
            Assert.Empty(game.Popups);
            Assert.Contains("Edit profile", game.Names);
        }

        // A single tap does open the shop, so the empty popup list above cannot come from a button
        // that is dead.
        game.Tap("Shop");
        game.Advance(seconds: 1);
        Assert.Equal(["ShopViewPopup"], game.Popups);
    }

    [Fact]
    public void The_back_key_asks_before_the_game_ends()
    {
        using var game = MenuPlayer.Start();
        // The first Back opens the question and the second closes it again, so pressing the key
        // twice does not end the game.
        game.Back();
        game.Advance(seconds: 1);
        game.Back();
        game.Advance(seconds: 1);
        Assert.Empty(game.Popups);
        Assert.True(game.IsRunning);

        game.Back();
        game.Tap("One more minute");
        game.Advance(seconds: 1);
        Assert.True(game.IsRunning);

        game.Back();
        game.Tap("Leave the game");
        Assert.False(game.IsRunning);
    }

    [Fact]
    public void Each_configured_social_link_opens_and_the_popup_stays_open()
    {
        using var game = MenuPlayer.Start();
        var links = game.Get<LinksData>();
        game.Tap("Profile");
        Assert.False(game.Sees("Follow us"));

        (links.TiktokLink, links.FacebookLink) = ("https://example.org/clips", "https://example.org/friends");
        // The links were set after the profile tab had been shown without "Follow us", so the tab
        // is left and opened again before the button is expected.
        game.Tap("Match tab");
        game.Tap("Profile");
        game.Tap("Follow us");
        game.Tap("Clips");
        game.Tap("Friends of the game");

        Assert.False(game.Sees("Pictures"));
        Assert.Equal([links.TiktokLink, links.FacebookLink], game.OpenedLinks);
        game.Tap("Close");
        game.Advance(seconds: 1);
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void The_daily_reward_waits_until_no_popup_is_open_and_returns_the_next_day()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var gifts = 0;
        game.Get<SignalBus>().Subscribe<ShowDailyPopupSignal>(_ => gifts++);
        for (var day = 1; day <= 2; day++)
        {
            progress.SaveDailyDate();
            // Back opens the exit question, which keeps a popup open while the day passes. On day
            // 1 the count is therefore still 0 here, and it becomes 1 only after the second Back
            // has closed the question. On day 2 it goes from 1 to 2 in the same way.
            game.Back();
            game.Sleep(TimeSpan.FromDays(1));
            game.Advance(seconds: 1);
            Assert.Equal(day - 1, gifts);

            game.Back();
            game.Advance(seconds: 2);
            Assert.Equal(day, gifts);
            game.Tap("Close");
            game.Advance(seconds: 1);
        }
    }

    [Theory]
    [InlineData(1, false, "2")]
    [InlineData(2, false, "2")]
    [InlineData(2, true, "1")]
    public void The_shop_badge_counts_the_unclaimed_free_gifts(int level, bool hasTakenCoins, string badge)
    {
        using var game = MenuPlayer.Start();
        game.Get<ProgressManager>().PlayerProgressData.PlayerLevel = level;
        game.Tap("Shop");
        if (hasTakenCoins)
            game.Tap("Get it free");
        game.Advance(seconds: 2);
        game.Back();
        game.Advance(seconds: 1);
        // The expected list has one element, so the badge must be the only text on the screen that
        // is exactly "1" or "2".
        Assert.Equal(badge.Length > 0 ? [badge] : [], game.Texts.Where(static text => text is "1" or "2"));
    }

    /// <summary>
    /// On launch 1 a single spinner visit is too few and two are enough, while on launch 2 one
    /// visit suffices. With nine visits, launches 8 and 15 stay quiet but 20 asks, so the visits
    /// alone do not decide.
    /// </summary>
    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(1, 2, true)]
    [InlineData(2, 1, true)]
    [InlineData(8, 9, false)]
    [InlineData(15, 9, false)]
    [InlineData(20, 9, true)]
    public void The_rating_prompt_opens_on_certain_launches_and_once_a_run(int launches, int spinnerVisits, bool asks)
    {
        using var game = MenuPlayer.Start();
        game.Get<LinksData>().GooglePlayLink = "https://example.org/store";
        PreferencesManager.AppLaunchCount = launches;
        PreferencesManager.MatchScreenOpenCount = spinnerVisits;
        game.Get<SignalBus>().Fire<ShowRateUsPopupSignal>();
        game.Advance(seconds: 1);
        Assert.Equal(asks, game.Popups.Contains("RateUsViewPopup"));
        if (!asks)
            return;

        game.Tap("Not yet");
        game.Advance(seconds: 1);
        // The counters still hold the values that opened the prompt before, so only the memory of
        // this run can keep it closed.
        game.Get<SignalBus>().Fire<ShowRateUsPopupSignal>();
        game.Advance(seconds: 1);
        Assert.Empty(game.Popups);
    }

    [Fact]
    public void The_starting_balances_are_granted_once_also_after_a_crash()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var (coins, gifts) = (progress.CoinsCount, progress.GiftsCount);
        Assert.True(coins > 0 && gifts > 0);
        // Spending everything makes a repeated grant visible: the coins would be above 0 after the
        // restart. The untouched gifts show that the rest of the balance was kept.
        progress.SpendCurrency(Currency.Coins, coins, ResourceTargetPlacement.profiles_add);
        game.Advance(seconds: 0.1);

        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);
        Assert.Equal(0, game.Get<ProgressManager>().CoinsCount);
        Assert.Equal(gifts, game.Get<ProgressManager>().GiftsCount);
    }
}
