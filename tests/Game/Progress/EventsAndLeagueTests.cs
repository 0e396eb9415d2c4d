/*
 * Checks the timed and stepwise parts of a player's progress: the recurring holiday event and its
 * points, the totem, the league and the tutorial. Each test builds a ProgressGame, acts through
 * game.Progress, and reads the outcome from there. Nothing waits for real time: tests set
 * game.Time.Now forward, and the same properties then answer for the new moment. Event tests get
 * their game from HolidayGame, whose content fixes the calendar, the prices and the exchange rate
 * that the expected numbers rest on.
 */
namespace Kestrune.Tests.Progress;

public sealed class EventsAndLeagueTests
{
    /// <summary>
    /// Must stay the same day as StartGame in HolidayGame, since the tests count their days from
    /// here.
    /// </summary>
    private static readonly DateTime FirstStart = new(2027, 1, 4, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Two weeks of event and one week of pause, repeating forever.</summary>
    [Theory]
    [InlineData(336, 168, -3, 0, false)]
    [InlineData(336, 168, 0, 0, true)]
    [InlineData(336, 168, 13, 0, true)]
    [InlineData(336, 168, 14, 21, false)]
    [InlineData(336, 168, 16, 21, false)]
    [InlineData(336, 168, 21, 21, true)]
    [InlineData(336, 168, 34, 21, true)]
    [InlineData(336, 168, 35, 42, false)]
    [InlineData(336, 168, 42, 42, true)]
    [InlineData(336, 168, 400, 399, true)]
    [InlineData(12, 168, 400, 0, true)]
    public void The_holiday_event_comes_round_again(int duration, int pause, int day, int startDay, bool isActive)
    {
        // Duration and pause are in hours, so 336 and 168 make a cycle of 21 days. Day 400 lies in
        // the cycle that starts on day 19 * 21 = 399. During a pause the expected start is the
        // coming one (day 14 gives 21), during an event the current one (day 34 gives 21). The
        // 12-hour row expects the first start and an active event even on day 400.
        using var game = HolidayGame(day, duration, pause);

        Assert.Equal(FirstStart.AddDays(startDay), game.Progress.GetNextEventStart);
        Assert.Equal(isActive, game.Progress.IsActiveEvents);
    }

    [Fact]
    public void A_player_who_joins_the_event_earns_points_until_its_end_and_exchanges_them_once()
    {
        using var game = HolidayGame(day: 2);
        Assert.False(game.Progress.IsShowStartEvent);
        // The running event alone is not enough for the invitation; it appears once the player has
        // a trophy with progress.
        game.Player.TrophiesProgressList.Add(new() { Id = "trophy_smiles", CurrentProgress = 1 });
        Assert.True(game.Progress.IsShowStartEvent);

        game.Progress.PlayEvent();
        Assert.True(game.Progress.IsGetRewardsEventPoint);
        Assert.False(game.Progress.IsShowStartEvent || game.Progress.IsShowStopEvent);

        // In the pause, and also when the player comes back in the middle of the next cycle.
        game.Time.Now += TimeSpan.FromDays(14);
        Assert.True(game.Progress.IsShowStopEvent);
        // Day 2 plus 14 is day 16, in the pause; 7 more make day 23, inside the second event. That
        // event is active, yet no points are earned until the old participation is closed.
        game.Time.Now += TimeSpan.FromDays(7);
        Assert.True(game.Progress.IsShowStopEvent);
        Assert.False(game.Progress.IsGetRewardsEventPoint);

        game.Progress.StopEvent();
        Assert.False(game.Progress.IsShowStopEvent);
        // The second event is still running, so closing the first participation brings the
        // invitation back at once.
        Assert.True(game.Progress.IsShowStartEvent);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 2)]
    [InlineData(49, 9)]
    [InlineData(600, 100)]
    public void Event_points_are_worth_something_within_limits(int points, int value)
    {
        using var game = HolidayGame(day: 2);
        game.Player.EventPoints = points;

        // Five points buy one unit, rounded down, and the result is held between 2 and 100: 49
        // gives 9, 7 gives 1 and is raised to 2, 600 gives 120 and is cut to 100. Zero points stay
        // worth 0 and are not raised to the minimum.
        Assert.Equal(value, game.Progress.GetExchangeValue().Price);
    }

    [Fact]
    public void A_gift_costs_what_the_first_fitting_entry_says()
    {
        using var game = HolidayGame(day: 2);

        // GiftCar is only in the second entry, hence 30. GiftFlow is in both, and the earlier
        // entry wins with 10, so the order of the Price list matters. GiftLing is in neither, and
        // its 100 does not come from the list.
        Assert.Equal(30, game.Progress.GetEventPriceGiftPhoto(PhotoGiftsType.GiftCar));
        Assert.Equal(10, game.Progress.GetEventPriceGiftPhoto(PhotoGiftsType.GiftFlow));
        Assert.Equal(100, game.Progress.GetEventPriceGiftPhoto(PhotoGiftsType.GiftLing));
    }

    [Fact]
    public void The_totem_pays_at_once_then_by_the_hour_and_grows_to_its_last_stage()
    {
        using var game = new ProgressGame(content: bindings => bindings.Add(new TotemBalanceData
        {
            BaseMinOpen = 240,
            UpdateTotemsSettings = [new() { UpdateTime = 30 }, new() { UpdateTime = 30 }, new() { UpdateTime = 60 }],
            TotemRewards = [new(), new(), new()],
        }));
        Assert.False(game.Progress.IsGetPrizeTotem);
        game.Progress.OpenTotem();
        game.Progress.UpdateStageTotem();
        Assert.True(game.Progress.IsGetPrizeTotem);

        // The first payout is complete after one reward, so the list of collected rewards is empty
        // again and the wait of BaseMinOpen minutes begins.
        game.Progress.CollectTotemReward(Currency.Coins);
        Assert.Empty(game.Progress.TotemGetRewards);
        Assert.Equal(TimeSpan.FromMinutes(240), game.Progress.TimeRewardTotem - game.Time.Now.UtcDateTime);

        // Five more calls are more than the three configured stages can take, so the index must
        // stop at 2. The clock has not moved since the payout: growing shortens the wait already
        // running, from 240 to 180 minutes.
        for (var opening = 0; opening < 5; opening++)
            game.Progress.UpdateStageTotem();
        Assert.Equal(2, game.Progress.StageTotem);
        Assert.Equal(TimeSpan.FromMinutes(180), game.Progress.TimeRewardTotem - game.Time.Now.UtcDateTime);

        game.Time.Now += TimeSpan.FromMinutes(181);
        Assert.True(game.Progress.IsGetPrizeTotem);
        game.Progress.CollectTotemReward(Currency.Coins);
        game.Progress.CollectTotemReward(Currency.Gifts);
        // Later payouts let the player take several rewards. The collected ones are remembered
        // until the third, which completes the set and empties the list.
        Assert.Equal([Currency.Coins, Currency.Gifts], game.Progress.TotemGetRewards);
        game.Progress.CollectTotemReward(Currency.Exp);
        Assert.Empty(game.Progress.TotemGetRewards);
    }

    [Fact]
    public void The_league_ends_at_its_highest_and_lowest_tier()
    {
        using var game = new ProgressGame();
        game.Player.Lights = 50;

        game.Progress.DowngradeLeaguePlayer();
        // A downgrade cannot go below Bronze, but it still takes the 50 lights.
        Assert.Equal((LeagueType.Bronze, 0), (game.Progress.CurrentLeague, game.Progress.LightsCount));

        for (var week = 0; week < 6; week++)
            game.Progress.UpdateLeaguerPlayer();
        Assert.Equal(LeagueType.Diamond, game.Progress.CurrentLeague);
    }

    [Fact]
    public void Tutorial_steps_are_done_in_order_and_once()
    {
        using var game = new ProgressGame();

        // Step 2 is refused both times because step 1 is not done yet, and the early attempts are
        // not remembered. The repeated 0 changes nothing, and the final 1 counts because 0
        // precedes it.
        foreach (var step in new[] { 2, 0, 0, 2, 1 })
            game.Progress.CompleteTutorialStep(step);

        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(game.Progress.FirstTutorialStepFinished));
    }

    /// <summary>
    /// The extra hour puts the moment clearly inside a day, so day 14 is an hour after the event's
    /// end and day 21 an hour after the next start.
    /// </summary>
    private static ProgressGame HolidayGame(int day, int duration = 336, int pause = 168) =>
        new(now: FirstStart.AddDays(day).AddHours(1), content: bindings => bindings.Add(new HolidayEventsData
        {
            Events = [new() { StartGame = new() { Day = 4, Month = 1, Year = 2027 }, DurationTime = duration, TimeBetweenEvent = pause }],
            Price =
            [
                new() { PhotoGiftsType = PhotoGiftsType.GiftFlow, Count = 10 },
                new() { PhotoGiftsType = PhotoGiftsType.GiftFlow | PhotoGiftsType.GiftCar, Count = 30 },
            ],
            Exchange = new() { EventToCurrency = 5, MinMaxExchange = new(2, 100) },
        }));
}
