/*
 * These tests play whole league weeks through the interface: a week ends, the result, the change
 * of tier and the prize are shown in turn, and collecting starts the next week. Time passes by
 * sleeping, either with the game closed, through ComeBack, or with it open. OpenResult and
 * OpenChange step through the popups in that order, and each needs the screen left by the step
 * before. Other tests cover interrupted payments, players who join late, cloud saves, the tab bar
 * and a game without the league.
 */
using System.Text.Json;
using Kestrune.Tests.Tabs;
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.League;

public sealed class LeagueWeeksTests
{
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    [Fact]
    public void Each_of_four_weeks_is_paid_once()
    {
        using var game = LeaguePlayer.Start();
        // Running totals that ExpectNewWeek raises by the prize of each week. A prize paid twice
        // or lost therefore also breaks the checks of later weeks.
        var (coins, gifts) = (game.Progress.CoinsCount, game.Progress.GiftsCount);

        // Promoted, with the prize doubled. The back key skips none of the three popups.
        game.TakePlace(15);
        game.ComeBack(Week);
        OpenResult(game, place: 15);
        ExpectBackIgnored<FinishLeagueViewPopup>(game);
        OpenChange(game, "You move up!");
        ExpectBackIgnored<UpdateLeagueViewPopup>(game);
        game.TapAndWait("Get my prize", 2);
        ExpectBackIgnored<RewardViewPopup>(game);
        game.TapAndWait("Double", 6);
        // A double tap must collect once. Place 15 in Bronze pays 10 coins and 5 gifts, and the
        // video makes them 20 and 10.
        game.DoubleTap("Collect");
        game.Advance(5);
        ExpectNewWeek(2, LeagueType.Silver, 20, 10);
        Assert.Contains(game.Get<TrophyManager>().GetTrophiesProgress(), static trophy => trophy is { Id: "trophy_league_upgrade", HasUnlockedRewards: true });

        // Stays. The week ends while the player is offline, and the last video doubles nothing.
        game.TakePlace(16);
        game.Online = false;
        game.ComeBack(Week);
        game.TapAndWait("League tab");
        Assert.Equal(StatusLeague.PlayOffline, game.Progress.StatusLeague);
        Assert.False(game.Sees("The week is over"));
        game.ClearScreen();
        // The player leaves the league tab while offline, so that OpenResult can enter it again
        // once the network is back.
        game.TapAndWait("Profile tab");
        game.Online = true;
        game.ClearScreen();
        OpenResult(game, place: 16);
        OpenChange(game, "You hold your league");
        game.TapAndWait("Get my prize", 2);
        game.TapAndWait("Collect", 5);
        ExpectNewWeek(3, LeagueType.Silver, 8, 4);

        // Demoted after weeks away, and killed in each popup, and once more while the prize is flying.
        game.TakePlace(35);
        game.ComeBack(3 * Week);
        // The number of popups passed decides where the game is killed: 0 at the result, 1 at the
        // change, 2 at the prize and 3 just 0.2 seconds after Collect. The first three must offer
        // the same result again, and all four rounds together may pay one prize.
        for (var popupsPassed = 0; popupsPassed <= 3; popupsPassed++)
        {
            OpenResult(game, place: 35);
            if (popupsPassed >= 1)
                OpenChange(game, "You move down");
            if (popupsPassed >= 2)
                game.TapAndWait("Get my prize", 2);
            if (popupsPassed == 3)
                game.TapAndWait("Collect", 0.2);
            game.ComeBack();
        }

        game.TapAndWait("League tab");
        // Three weeks went by, yet the number rises from 3 to 4 only: it counts the weeks that the
        // player began, not those on the calendar.
        ExpectNewWeek(4, LeagueType.Bronze, 3, 2);

        // Wins a week that ends while the game is open.
        game.TakePlace(1);
        // The game is not closed here, so the result has to open by itself. That is why
        // OpenResult, which taps the tab, is not used.
        game.Sleep(game.League.TimeToFinish);
        game.Advance(7);
        Assert.True(game.Sees("You finished #1"));
        OpenChange(game, "You move up!");
        game.TapAndWait("Get my prize", 2);
        game.TapAndWait("Collect", 5);
        ExpectNewWeek(5, LeagueType.Silver, 40, 20);

        // Takes what was paid since the previous call and adds it to the captured totals, so the
        // calls must follow the order of the weeks.
        void ExpectNewWeek(int number, LeagueType tier, int coinsPaid, int giftsPaid)
        {
            (coins, gifts) = (coins + coinsPaid, gifts + giftsPaid);
            var progress = game.Progress;
            Assert.Equal((coins, gifts), (progress.CoinsCount, progress.GiftsCount));
            Assert.Equal((number, tier, StatusLeague.Play, 0), (progress.CountLeagueBegun, progress.CurrentLeague, progress.StatusLeague, progress.LightsCount));
            // Other popups, such as a trophy's, may still be open, so just those of the league and
            // the prize are ruled out.
            Assert.DoesNotContain(game.Popups, static popup => popup.Contains("League") || popup == nameof(RewardViewPopup));
            // TakePlace gives bots at least 10000 points and the player at least 5000. Fifty rows
            // below 5000 in the new tier prove that no score was carried over from the old week.
            Assert.Equal(50, game.League.GetActivePlayers.Count(row => row.CurrentLeague == tier && row.CurrentScore < 5000));

            // The trophy for a promotion may lie over the league's name for a moment.
            game.WaitUntil(() => game.Sees($"{tier} league"));
        }
    }

    [Fact]
    public void A_prize_that_is_pushed_off_the_screen_is_offered_again_for_the_same_place()
    {
        using var game = LeaguePlayer.Start();
        game.TakePlace(3);
        game.ComeBack(Week);
        OpenResult(game, place: 3);
        OpenChange(game, "You move up!");
        game.TapAndWait("Get my prize", 2);
        // ToList fixes the scores now. A lazy query would read the table at the comparison and
        // compare it with itself.
        var scores = game.League.GetActivePlayers.Select(static row => row.CurrentScore).ToList();

        // This request pushes the prize off the screen before it is collected, and ClearScreen
        // then closes what is left.
        game.Get<SignalBus>().Fire<ShowExitPopupSignal>();
        game.ClearScreen();
        game.TapAndWait("Profile tab");
        game.ComeBack(TimeSpan.FromDays(3));

        OpenResult(game, place: 3);
        // Three more days have passed, but the unpaid week is frozen: the bots gain nothing, and
        // so the place cannot shift before the prize is collected.
        Assert.Equal(scores, game.League.GetActivePlayers.Select(static row => row.CurrentScore));
    }

    [Fact]
    public void A_video_watched_for_the_prize_still_counts_after_the_game_was_killed()
    {
        using var game = LeaguePlayer.Start();
        var coins = game.Progress.CoinsCount;
        game.TakePlace(15);
        game.ComeBack(Week);
        OpenPrize();
        game.TapAndWait("Double", 6);
        // The game is killed after the video and before Collect, so the doubling has to come from
        // the save.
        game.ComeBack();

        OpenPrize();
        // The video is already used up for this prize, so the button is gone, but the 10 coins of
        // place 15 are still paid as 20.
        Assert.DoesNotContain("Double", game.Names);
        game.TapAndWait("Collect", 5);
        Assert.Equal(coins + 20, game.Progress.CoinsCount);

        // The next week must offer a video again, which shows that the stored doubling ends with
        // the prize it belonged to.
        game.TakePlace(16);
        game.ComeBack(Week);
        OpenResult(game, place: 16);
        OpenChange(game, "You hold your league");
        game.TapAndWait("Get my prize", 2);
        Assert.Contains("Double", game.Names);

        void OpenPrize()
        {
            OpenResult(game, place: 15);
            OpenChange(game, "You move up!");
            game.TapAndWait("Get my prize", 2);
        }
    }

    [Fact]
    public void A_second_request_for_the_result_does_not_finish_the_new_week()
    {
        using var game = LeaguePlayer.Start();
        // The player has earned nothing and is last. Place 50 in Bronze still holds the league, as
        // no demotion is made from there.
        game.ComeBack(Week);
        OpenResult(game, place: 50);
        // The signal arrives while the result is open. If it finished a week again, the count of
        // weeks begun would be 3 at the end and not 2.
        game.Get<SignalBus>().Fire<UpdateLeague>();
        OpenChange(game, "You hold your league");
        game.TapAndWait("Get my prize", 2);
        game.TapAndWait("Collect", 6);

        Assert.Empty(game.Popups);
        Assert.Equal((StatusLeague.Play, 2), (game.Progress.StatusLeague, game.Progress.CountLeagueBegun));
    }

    [Fact]
    public void The_button_says_why_there_is_no_table()
    {
        // ReachLeague is left out on purpose: the player's level is too low, so the tab explains
        // when the league opens.
        using var game = MenuPlayer.Start(new() { With = ["league"] });
        game.ClearScreen();
        game.TapAndWait("League tab");
        Assert.True(game.Sees("The league opens at level 3"));
        Assert.False(game.League.IsLeagueUpdate(), "Having no place is not a promotion.");
        game.TapAndWait("Got it");

        // Collected on a Sunday: too little of that week is left to join it.
        game.ReachLeague();
        // Twelve days after a Tuesday evening is a Sunday evening. The seven hours slept further
        // down then cross midnight into Monday, when a new week can be joined.
        game.ComeBack(TimeSpan.FromDays(12));
        OpenResult(game, place: 50);
        OpenChange(game, "You hold your league");
        game.TapAndWait("Get my prize", 2);
        game.TapAndWait("Collect", 5);
        game.TapAndWait("Profile tab");
        game.TapAndWait("League banner");
        Assert.Equal([nameof(WaitNextLeagueViewPopup)], game.Popups);
        game.TapAndWait("Got it");

        game.Pause();
        game.Sleep(TimeSpan.FromHours(7));
        game.Resume();
        game.ClearScreen();
        game.TapAndWait("Profile tab");
        game.TapAndWait("League banner");
        Assert.True(game.Sees("Robin (you)"));

        game.Online = false;
        game.Advance(1);
        Assert.Contains("League banner", game.Names);
    }

    [Theory]
    [InlineData("League tab")]
    [InlineData("League banner")]
    public void A_player_who_reaches_the_league_on_a_Sunday_is_told_to_wait_and_joins_on_Monday(string button)
    {
        using var game = MenuPlayer.Start(new() { With = ["league"] });
        // Five days after the Tuesday start it is Sunday. The level is reached only then, so the
        // player has no earlier week to be paid for.
        game.ComeBack(TimeSpan.FromDays(5));
        game.ReachLeague();
        Assert.Equal(DayOfWeek.Sunday, game.League.GetServerTime().DayOfWeek);
        game.TapAndWait("Profile tab");

        game.TapAndWait(button);
        Assert.Equal([nameof(WaitNextLeagueViewPopup)], game.Popups);

        // The game stays open and focused over midnight.
        game.Sleep(game.League.TimeToFinish);
        game.Advance(6);
        Assert.Equal((StatusLeague.Play, 1), (game.Progress.StatusLeague, game.Progress.CountLeagueBegun));
    }

    [Fact]
    public void One_row_at_a_time_shows_its_prize_until_the_table_scrolls()
    {
        using var game = LeaguePlayer.Start();
        game.TakePlace(40);
        game.TapAndWait("League tab");

        // First place in Bronze pays 40 coins and 20 gifts, so the text "20" would mean that its
        // prize is still shown after place 3 was tapped.
        game.TapAndWait("Place 1");
        game.TapAndWait("Place 3");
        Assert.Equal((false, true), (game.Texts.Contains("20"), game.Texts.Contains("25")));

        game.Drag(180, 480, 180, 440, seconds: 0.5);
        Assert.DoesNotContain("25", game.Texts);
    }

    [Fact]
    public void A_save_from_the_cloud_brings_its_own_table()
    {
        using var game = LeaguePlayer.Start();
        var progress = game.Progress;
        // Going through JSON gives a separate roster, so the 77777 points set below do not touch
        // the table in play.
        var roster = JsonSerializer.Deserialize<List<PlayerLeague>>(progress.GetPlayerLeagueString())!;
        roster.Find(static row => row.CurrentLeague == LeagueType.Bronze)!.SetScore(77777);

        _ = progress.ReplaceProgress(new SaveDataServer(), roster);
        game.Advance(1);
        // IsUpdate tells the listeners that the progress was replaced. The marked row must then
        // lead the table, as its score is far above the others.
        game.Get<SignalBus>().Fire(new LoadDataServer { IsUpdate = true });

        Assert.Equal(77777, game.League.GetActivePlayers[0].CurrentScore);
    }

    [Fact]
    public void The_tab_bar_closes_the_gap_while_the_settings_hide_the_button()
    {
        using var game = LeaguePlayer.Start();
        var menu = game.Get<MainScreenView>();
        var (league, profile) = (menu.FindButton(MenuTabs.League)!, menu.FindButton(MenuTabs.Profile)!);
        game.TapAndWait("Profile tab");

        game.TapAndWait("Settings");
        // Being invisible is not enough: the button's width must shrink to almost nothing as well,
        // or the bar would show a gap.
        Assert.Equal(0, league.Alpha);
        Assert.InRange(league.Size.X, 0, 1);

        game.Back();
        game.Advance(1);
        Assert.Equal(profile.Size.X, league.Size.X, tolerance: 1);
        game.TapAndWait("League tab");
        Assert.True(game.Sees("Robin (you)"));
    }

    [Fact]
    public void The_debug_key_pays_the_current_place_and_starts_the_week_anew()
    {
        using var game = MenuPlayer.Start(new() { With = ["league", "debug"] });
        game.ReachLeague();
        game.TakePlace(15);
        var coins = game.Progress.CoinsCount;

        game.TapAndWait("Debug menu");
        game.TapAndWait("League reward", 2);
        game.TapAndWait("Collect", 5);

        // Place 15 pays its plain 10 coins and moves up to Silver, the same as at a real week's
        // end without a video.
        Assert.Equal((coins + 10, LeagueType.Silver, StatusLeague.Play), (game.Progress.CoinsCount, game.Progress.CurrentLeague, game.Progress.StatusLeague));
        Assert.False(game.Progress.IsLeagueWeekPaid, "The real end of this week would pay nothing.");
    }

    [Fact]
    public void The_shipped_game_has_no_league()
    {
        using var game = MenuPlayer.Start();
        // The level for the league is reached here too, so a missing league cannot be explained by
        // a level that is too low.
        game.ReachLeague();
        game.TapAndWait("Profile tab");

        Assert.DoesNotContain(game.Names, static name => name.Contains("League"));
        Assert.Equal(StatusLeague.NotAvailable, game.Progress.StatusLeague);
        Assert.DoesNotContain(game.Get<TrophyManager>().GetTrophiesProgress(), static trophy => trophy.Id == "trophy_league_upgrade");

        game.Progress.AddExperience(5, ExperienceSource.Smile, delayed: false);
        game.Advance(1);
        Assert.True(game.Sees("+5"));
        Assert.False(game.Sees("Total Noob"));
    }

    /// <summary>
    /// Enters the league tab, which opens the result of a finished week. The place shown must be
    /// the one held when the week ended.
    /// </summary>
    private static void OpenResult(GameDriver game, int place)
    {
        game.TapAndWait("League tab", 1.5);
        Assert.Contains($"You finished #{place}", game.Texts);
    }

    private static void OpenChange(GameDriver game, string title)
    {
        game.TapAndWait("See my league", 5);
        Assert.Contains(title, game.Texts);
    }

    /// <summary>
    /// Neither the back key nor a tap at the screen's left edge may close the popup. The whole list
    /// is compared, so a further popup on top fails as well.
    /// </summary>
    private static void ExpectBackIgnored<TView>(GameDriver game)
    {
        game.Back();
        game.TapAt(4, 400);
        game.Advance(1);
        Assert.Equal([typeof(TView).Name], game.Popups);
    }
}
