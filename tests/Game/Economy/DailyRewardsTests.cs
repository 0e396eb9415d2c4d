/*
 * Checks the daily reward, the special weeks that win an exclusive character on the seventh day,
 * and the holiday event that shares the menu with them. The long test plays three weeks in a loop;
 * the others prepare one saved state and look at one rule. The game is often killed and reopened
 * in the middle of a step, since a reward must be neither lost nor paid twice. Progress and Wealth
 * read the saved state, Reopen returns to the menu, and PassNight moves the clock on to the next
 * reward.
 */
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Economy;

public sealed class DailyRewardsTests
{
    private const string StartPopup = "HolidayEventsUnLockViewPopup";
    private const string EndPopup = "HolidayEventsExchangeViewPopup";

    /// <summary>Twenty-one rewards over twenty-four days. A holiday event runs from 4 to 18 January.</summary>
    [Fact]
    public void Three_weeks_pay_every_day_the_special_and_the_holiday_exactly_once()
    {
        // Eight in the evening five hours behind UTC is already 01:00 on the 31st in UTC, so a
        // mix-up of local and universal dates would show.
        using var game = DailyPlayer.Start(new() { Now = new(2026, 12, 30, 20, 0, 0, TimeSpan.FromHours(-5)) });
        var weeks = game.Get<DailyRewardsData>().WeeksRewardsData;
        ProfileData Exclusive(string name) => game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + name)!;
        var (starts, ends) = (0, 0);
        game.HaveSmiled();

        for (var day = 0; day < 21; day++)
        {
            Assert.Equal([DailyPlayer.Popup], game.Popups);
            // The first two weeks each have an exclusive character to win. The third has none,
            // because the others are matched by hand after the fourteenth reward.
            Assert.Equal(day < 14, game.Sees("Special week"));
            if (day == 1)
            {
                // Leaving without collecting changes nothing.
                game.Back();
                Reopen(game);
            }

            var before = Wealth(game);
            var isDoubled = day is 2 or 13;
            // The first tap uncovers the reward and the second collects it. Doubling by video is
            // possible between the two.
            game.Tap("Collect");
            if (isDoubled)
                WatchDoublingVideo(game);
            game.Tap("Collect");
            // Killed right after collecting: the comparison below shows that the reward was saved
            // and was not paid again on reopening.
            if (day is 2 or 3 or 4 or 13)
            {
                game.Kill();
                Reopen(game);
            }

            // Day 13 is the second week's seventh entry: 13 / 7 is 1 and 13 % 7 is 6.
            var rewards = weeks[day / 7].WeekRewardsList[day % 7].DayRewardsList;
            int Paid(Currency currency) => rewards.Where(reward => reward.CurrentCurrency == currency).Sum(reward => reward.Price) * (isDoubled ? 2 : 1);
            // The seventh day of a special week also brings a match, which pays experience of its
            // own. A video does not double that part.
            var matchExp = day is 6 or 13 ? Progress(game).GetXpCount(ExperienceSource.ProfileMatch) : 0;
            Assert.Equal((before.Coins + Paid(Currency.Coins), before.Gifts + Paid(Currency.Gifts), before.Exp + Paid(Currency.Exp) + matchExp), Wealth(game));

            if (day == 6)
            {
                game.WaitUntil(() => game.Popups.Contains("MatchViewPopup"));
                // The match popup is killed while open. The character must remain won, which the
                // next check reads from the save.
                game.Kill();
                Reopen(game);
            }

            Assert.Equal((day >= 6, day >= 13), (Progress(game).IsMatched(Exclusive("emily")), Progress(game).IsMatched(Exclusive("green"))));

            // Nobody is left for the third week.
            if (day == 13)
                Assert.True(Progress(game).AddMatchProfile(Exclusive("sarah")) && Progress(game).AddMatchProfile(Exclusive("kathryn")));
            game.WaitUntil(() => !game.Popups.Contains(DailyPlayer.Popup));
            // Coming back to the game gives the menu the occasion to show a holiday popup, so each
            // day is checked after a pause.
            game.Pause();
            game.Resume();
            game.Advance(seconds: 1);
            if (game.Popups.Contains(StartPopup))
            {
                starts++;
                game.Tap("Count me in");
                Progress(game).AddCurrency(Currency.EventPoints, 62, ResourceTargetPlacement.daily_reward);
                game.Advance(seconds: 1);
            }
            else if (game.Popups.Contains(EndPopup))
            {
                ends++;
                Assert.True(game.Sees("62") && game.Sees("12"));
                // Killed before anything is collected: the 62 points must already have become 12
                // experience, and none may be left to exchange again.
                game.Kill();
                Reopen(game);
                Assert.Equal((before.Exp + Paid(Currency.Exp) + 12, 0), (Wealth(game).Exp, Progress(game).EventPointsCount));
            }

            Assert.Empty(game.Popups);
            // Leaves the next reward open, which the first check of the next round relies on.
            PassNight(game, day);
        }

        Assert.Equal((21, 1, 1), (Progress(game).DailyCurrentDay, starts, ends));
        Assert.Equal(["ExclusiveCharacter1", "ExclusiveCharacter4"], Progress(game).PlayerProgressData.FinishedDailySpecials);
    }

    /// <summary>
    /// Days 0 and 7 begin a week, day 3 does not, so no special starts there. The key is matched
    /// without regard to case. Where a character does not suit the wanted gender, a substitute may
    /// start instead; a key that fits nobody starts nothing.
    /// </summary>
    [Theory]
    [InlineData("ExclusiveCharacter4", 0, Genders.Male, Genders.Female, "book_green")]
    [InlineData("exclusivecharacter7", 7, Genders.Female, Genders.Female, "book_kathryn_lgbt")]
    [InlineData("ExclusiveCharacter3", 0, Genders.Female, Genders.Male, "book_samon")]
    [InlineData("ExclusiveCharacter3", 0, Genders.Male, Genders.Male, "book_samon_lgbt")]
    [InlineData("ExclusiveCharacter1", 0, Genders.Female, Genders.Male, "book_samon", "ExclusiveCharacter3")]
    [InlineData("ExclusiveCharacter1", 0, Genders.Male, Genders.Male, "book_samon_lgbt", "ExclusiveCharacter3")]
    [InlineData("ExclusiveCharacter3", 0, Genders.Male, Genders.Female, "book_emily", "ExclusiveCharacter1")]
    [InlineData("ExclusiveCharacter1", 3, Genders.Male, Genders.Female, null)]
    [InlineData("ExclusiveCharacter7", 0, Genders.Male, Genders.Female, null)]
    [InlineData("0", 0, Genders.Male, Genders.Female, null)]
    public void A_special_starts_on_a_first_day_with_a_known_character_of_the_wanted_gender(string key, int day, Genders gender, Genders prefers, string? bookId, string? substitute = null)
    {
        using var game = DailyPlayer.Start(new() { RemoteConfig = new Dictionary<string, string> { ["current_daily_special"] = key } }, day, gender, prefers);

        Assert.Equal([DailyPlayer.Popup], game.Popups);
        // Without an expected book both values must be null. Otherwise the saved name is the
        // substitute, or the key exactly as it was published.
        Assert.Equal(bookId is null ? null : substitute ?? key, Progress(game).CurrentActiveDailySpecial);
        Assert.Equal(bookId, game.Get<DailySpecials>().PrepareWeek()?.BundleId);
    }

    /// <summary>Earlier versions dealt the exclusive characters in the spinner, also during their own special week, and promised some who had been met.</summary>
    [Theory]
    [InlineData(0, "", "", "", "book_emily")]
    [InlineData(0, "emily", "", "", "book_green")]
    [InlineData(0, "", "emily", "green", "book_sarah")]
    [InlineData(3, "", "emily", "green", "book_sarah")]
    [InlineData(3, "green", "", "emily", "book_sarah")]
    [InlineData(0, "emily green sarah kathryn", "", "", null)]
    [InlineData(3, "emily green sarah kathryn", "", "", "book_emily")]
    [InlineData(3, "green sarah kathryn", "emily", "", "book_emily")]
    public void A_special_week_wins_somebody_new_and_keeps_nobody_else_out_of_the_deck(int day, string met, string removed, string waiting, string? bookId)
    {
        using var game = MenuPlayer.Start();
        var progress = Progress(game);
        // On a later day the special of that week is already running, with the first exclusive
        // character promised.
        if (day > 0)
            progress.StartDailySpecial("ExclusiveCharacter1");
        // Removed characters were met too: they are matched first, and then their chats are
        // deleted. The waiting ones are already lined up for the deck.
        progress.PlayerProgressData.MatchedProfiles = NamesOf($"{met} {removed}");
        foreach (var name in NamesOf(removed))
            progress.RemoveChat(progress.GetProfileCard(name)!);
        progress.PlayerProgressData.PendingProfiles = NamesOf($"amelie {waiting}");
        progress.PlayerProgressData.DailyCurrentDay = day;
        game.Advance(seconds: 0.1);
        Reopen(game);
        // Empties the deck by matching whoever is dealt. The promised character must not turn up
        // there, which is why one woman is still missing in the check below.
        while (Progress(game).UnmatchedProfilesCount() > 0)
            Progress(game).AddMatchProfile(Progress(game).GetProfileCards(raiseEvent: false)[0]);

        // The prefix is cut off, so "book_emily" is looked for as "emily" among the met and the
        // removed. A character found there can be promised but not won as somebody new.
        var isNew = bookId is not null && !$"{met} {removed}".Contains(bookId["book_".Length..]);
        var women = game.Get<GameDataManager>().GetProfilesCardsList().Count(static profile => profile.Gender == "f");
        Assert.Equal(isNew ? women - 1 : women, Progress(game).GetMatchedProfiles().Count);
        // The wait for the popup to close stands in the loop header, so it also runs after
        // "continue".
        for (; Progress(game).DailyCurrentDay < 7; game.WaitUntil(() => !game.Popups.Contains(DailyPlayer.Popup)))
        {
            game.MakeDailyRewardDue();
            Assert.Equal(bookId, game.Get<DailySpecials>().FindRunning()?.BundleId);
            var coins = Wealth(game).Coins;
            game.Tap("Collect");
            game.Tap("Collect");
            // What follows is for the seventh reward of a week whose character had already been
            // met: the player gets extra coins and a message in place of a match.
            if (isNew || bookId is null || Progress(game).DailyCurrentDay < 7)
                continue;

            Assert.Equal(coins + 50 + game.Get<PriceBalanceData>().DailyExtraRewardPrice, Wealth(game).Coins);
            game.WaitUntil(() => game.Sees("You two have met!"));
            game.Tap("Close");
        }

        game.Advance(seconds: 1);
        Assert.Equal(women, Progress(game).GetMatchedProfiles().Count);
        // A match is celebrated only if the character is new; by now all women are matched in
        // either case.
        Assert.Equal(isNew, game.Popups.Contains("MatchViewPopup"));
    }

    [Fact]
    public void A_saved_special_that_names_nobody_is_dropped()
    {
        using var game = MenuPlayer.Start();
        Progress(game).StartDailySpecial("Nobody");
        Progress(game).PlayerProgressData.DailyCurrentDay = 3;
        game.MakeDailyRewardDue();

        Assert.True(game.Sees("Daily surprise"));
        // An unknown name would otherwise keep the week occupied, so it is cleared from the save
        // and the day is shown as an ordinary surprise.
        Assert.False(Progress(game).HasDailySpecial());
    }

    [Fact]
    public void A_seventh_day_that_is_cut_short_still_shows_its_match()
    {
        using var game = MenuPlayer.Start();
        Progress(game).StartDailySpecial("ExclusiveCharacter1");
        Progress(game).PlayerProgressData.DailyCurrentDay = 6;
        game.MakeDailyRewardDue();
        game.Tap("Collect");
        game.Tap("Collect");
        game.Advance(seconds: 1);
        // The reward popup is still open a second after collecting. Going back now cuts it short,
        // and the match must follow all the same.
        Assert.Equal([DailyPlayer.Popup], game.Popups);

        game.Back();
        game.Advance(seconds: 1);
        Assert.Equal(["MatchViewPopup"], game.Popups);
    }

    /// <summary>Earlier versions kept the special running if the game was closed right after the seventh day.</summary>
    [Theory]
    [InlineData(7, "book_green")]
    [InlineData(10, null)]
    public void A_special_that_was_left_unpaid_is_won_with_the_next_daily_reward(int day, string? next)
    {
        using var game = MenuPlayer.Start();
        var emily = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_emily")!;
        Progress(game).StartDailySpecial("ExclusiveCharacter1");
        Progress(game).PlayerProgressData.DailyCurrentDay = day;
        game.MakeDailyRewardDue();

        // Nothing has been tapped yet: the overdue character is won as soon as the next reward
        // opens.
        Assert.True(Progress(game).IsMatched(emily));
        // Day 7 begins a new week, so the next special starts at once. Day 10 lies within a week
        // and has to wait for the next one.
        Assert.Equal(next, game.Get<DailySpecials>().FindRunning()?.BundleId);
        game.Tap("Close");
        game.Advance(seconds: 1);
        Assert.Equal(["MatchViewPopup"], game.Popups);
    }

    [Fact]
    public void The_day_reveals_itself_but_waits_to_be_collected_and_a_failed_video_doubles_nothing()
    {
        using var game = DailyPlayer.Start(new() { Adverts = "fail" }, day: 2);
        var coins = Wealth(game).Coins;
        // The amount is still covered. After ten seconds it shows by itself, but the coins stay as
        // they were because nobody has collected.
        Assert.False(game.Sees("20"));

        game.Advance(seconds: 10);
        game.Tap("Double");
        game.Tap("Got it");
        game.Advance(seconds: 1);
        Assert.True(game.Sees("20"));
        // The failed video leaves 20 on the screen, not 40, and pays nothing by itself.
        Assert.Equal(coins, Wealth(game).Coins);
    }

    [Fact]
    public void A_watched_video_still_doubles_the_day_after_the_game_was_killed_but_not_the_next_day()
    {
        using var game = DailyPlayer.Start(day: 2);
        var coins = Wealth(game).Coins;
        game.Tap("Collect");
        WatchDoublingVideo(game);
        game.Advance(seconds: 1);
        // The video was watched but the reward not collected, so the doubling has to come from the
        // save.
        game.Kill();
        Reopen(game);

        game.Advance(seconds: 10);
        Assert.True(game.Sees("40"));
        // One doubling a day: the 20 coins are already 40, and the key returns only with the next
        // reward.
        Assert.DoesNotContain("Double", game.Names);
        game.Tap("Collect");
        Assert.Equal(coins + 40, Wealth(game).Coins);

        game.WaitUntil(() => game.Popups.Count == 0);
        game.MakeDailyRewardDue();
        game.Advance(seconds: 10);
        Assert.Contains("Double", game.Names);
    }

    [Fact]
    public void A_late_video_a_dismissal_and_a_late_network_each_cost_no_more_than_their_day()
    {
        using var game = DailyPlayer.Start(new() { Adverts = "none" });
        // Without a video the reward holds back. It opens once one is ready, and closing it then
        // settles the day, so the 20 seconds that follow stay quiet.
        Assert.Empty(game.Popups);

        game.Adverts = "ready";
        game.Tap("Close");
        game.Advance(seconds: 20);
        Assert.Empty(game.Popups);

        game.Sleep(TimeSpan.FromDays(1));
        game.Tap("Close");
        game.Advance(seconds: 1);

        // Left open past midnight, it does not come back as soon as it is closed, but on the next day.
        game.Sleep(TimeSpan.FromDays(1));
        // The pattern demands that the reward is the one and only popup.
        game.WaitUntil(() => game.Popups is [DailyPlayer.Popup]);
        game.Sleep(TimeSpan.FromDays(1));
        game.Advance(seconds: 1);
        game.Tap("Close");
        game.Advance(seconds: 5);
        Assert.Empty(game.Popups);

        // The window stayed open overnight, and the network comes back after the computer.
        game.Online = false;
        game.SleepComputer(TimeSpan.FromDays(1));
        // While the network is missing the new day is not paid out; the reward opens once the game
        // is online again.
        game.Advance(seconds: 5);
        Assert.Empty(game.Popups);
        game.Online = true;
        game.WaitUntil(() => game.Popups is [DailyPlayer.Popup]);
    }

    [Fact]
    public void A_holiday_without_a_heart_left_ends_in_silence()
    {
        using var game = MenuPlayer.Start(new() { Now = new(2027, 1, 5, 12, 0, 0, TimeSpan.Zero) });
        game.JoinHolidayEvent();
        game.Sleep(TimeSpan.FromDays(21));
        // Done after the sleep, since it counts one day from the current time. Otherwise the daily
        // reward would open and spoil the check for no popups.
        game.PutOffDailyReward();
        game.Pause();
        game.Resume();
        game.Advance(seconds: 2);

        Assert.Empty(game.Popups);
        // With no points there is nothing to exchange, so the end of the event needs no popup.
        Assert.False(Progress(game).IsShowStopEvent);
    }

    [Fact]
    public void A_missed_holiday_end_is_exchanged_before_the_next_holiday_starts()
    {
        using var game = MenuPlayer.Start(new() { Now = new(2027, 1, 5, 12, 0, 0, TimeSpan.Zero) });
        game.HaveSmiled();
        game.Get<SignalBus>().Fire<EventsUnLockSignal>();
        // The second signal must not queue a second invitation: one tap leaves no popup behind.
        game.Get<SignalBus>().Fire<EventsUnLockSignal>();
        game.Tap("Count me in");
        game.Advance(seconds: 2);
        Assert.Empty(game.Popups);

        Progress(game).AddCurrency(Currency.EventPoints, 23, ResourceTargetPlacement.daily_reward);
        // Delayed experience is already waiting. The exchange has to go to the total and leave
        // these 7 untouched.
        Progress(game).AddExperience(7, ExperienceSource.ProfileMatch, delayed: true);
        game.Sleep(TimeSpan.FromDays(21));
        game.PutOffDailyReward();
        game.Pause();
        game.Resume();
        game.Tap("Collect");
        Assert.Equal((10, 7), (Progress(game).PlayerProgressData.TotalExperience, Progress(game).PlayerProgressData.DelayedExperience));

        // The new holiday had begun before the old one was exchanged, but its invitation comes
        // only on the next return to the game.
        game.Pause();
        game.Resume();
        game.Tap("Count me in");
        Assert.True(Progress(game).IsGetRewardsEventPoint);
    }

    /// <summary>
    /// Empty entries are dropped, so an empty text gives an empty list and a double space does no
    /// harm.
    /// </summary>
    private static List<string> NamesOf(string characters) => [.. characters.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static name => "loc_profile_name_" + name)];

    private static ProgressManager Progress(GameDriver game) => game.Get<ProgressManager>();

    /// <summary>
    /// Both kinds of experience are added up, because delayed experience can move to the total
    /// between two readings without any gain.
    /// </summary>
    private static (int Coins, int Gifts, int Exp) Wealth(GameDriver game)
    {
        var player = Progress(game).PlayerProgressData;
        return (player.Coins, player.Gifts, player.TotalExperience + player.DelayedExperience);
    }

    /// <summary>Ends with the next reward open.</summary>
    private static void PassNight(GameDriver game, int day)
    {
        if (day == 8)
        {
            // Setting the clock back and forward again pays nothing.
            foreach (var days in new[] { -2, 2 })
            {
                // The two steps cancel out, so the clock is back where it was before the ordinary
                // night below.
                game.Sleep(TimeSpan.FromDays(days));
                Reopen(game);
                Assert.Empty(game.Popups);
            }
        }

        if (day == 10)
        {
            // Midnight passes during play.
            game.Sleep(Progress(game).NextDailyDate.AddSeconds(-3) - game.Get<IClock>().Local());
            game.Advance(seconds: 2);
            Assert.Empty(game.Popups);
            game.Advance(seconds: 2);
            return;
        }

        // Three days are missed after the fifteenth reward.
        game.Sleep(TimeSpan.FromDays(day == 14 ? 4 : 1));
        game.Advance(seconds: 2);
    }

    private static void WatchDoublingVideo(GameDriver game)
    {
        game.Tap("Double");
        // The advert can be on the screen before it may be closed, so both are awaited.
        game.WaitUntil(() => game.Sees("Advert") && game.Names.Contains("Close"));
        game.Tap("Close");
    }

    /// <summary>
    /// Also starts the game again after a kill. A restart alone does not reach the menu, where the
    /// reward opens.
    /// </summary>
    private static void Reopen(GameDriver game)
    {
        game.Restart();
        MenuPlayer.EnterMenu(game);
    }
}
