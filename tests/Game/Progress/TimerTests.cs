/*
 * Checks how the game's waits and daily limits behave while the clock runs on, is far ahead or is
 * set back. Each case starts its own ProgressGame, moves time by setting game.Time.Now and reads
 * the outcome from game.Progress, so nothing really waits. AllWaits begins seven waits at once and
 * reports what is left of each beside its usual length, which lets two theories hold them all to
 * one rule. The remaining cases cover the wheel and the love game.
 */
namespace Kestrune.Tests.Progress;

public sealed class TimerTests
{
    /// <summary>
    /// In UTC this is already 04:59 on 13 May. A reset reckoned in UTC would be 19 hours and 1
    /// minute away, while the player's own midnight is one minute away.
    /// </summary>
    private static readonly DateTimeOffset LateEvening = new(2026, 5, 12, 23, 59, 0, TimeSpan.FromHours(-5));

    [Fact]
    public void A_day_ends_at_the_players_own_midnight()
    {
        using var game = new ProgressGame(now: LateEvening);
        game.Progress.CollectFreeAdsButton(Currency.Coins);
        game.Progress.ShopAdsUsed(Currency.Gifts);
        game.Progress.WheelFreeEnergyIndex = 4;
        // Below zero means that the reset is due; no daily date has been saved in this game so
        // far.
        Assert.True(game.Progress.ResetRewardsTimespan < TimeSpan.Zero);

        game.Progress.ResetDailyConditions();
        game.Progress.SaveDailyDate();

        Assert.Equal(TimeSpan.FromMinutes(1), game.Progress.ResetRewardsTimespan);
        Assert.Equal(new DateTime(2026, 5, 13), game.Progress.NextDailyDate);
        Assert.True(game.Progress.IsBankAdsFreeCoinsAvailable);
        // The gift ad counted above is back from 1 to 0, and the wheel's index is back from 4 to
        // 1, not to 0.
        Assert.Equal((0, 1, 1), (game.Progress.ShopAdsUsedGiftsCount, game.Progress.WheelFreeEnergyIndex, game.Progress.DailyCurrentDay));
    }

    [Fact]
    public void The_next_shop_ad_waits_longer_than_the_delay()
    {
        using var game = new ProgressGame();
        Assert.True(game.Progress.IsBankAdsAvailable);

        game.Progress.LastBankAdsCollectedDateTime = game.Time.Now.UtcDateTime;
        // Exactly the delay is still too early, because the wait has to be exceeded. One second
        // more makes the ad available.
        game.Time.Now += TimeSpan.FromSeconds(game.Get<GameDataManager>().RewardsDelay);
        Assert.False(game.Progress.IsBankAdsAvailable);

        game.Time.Now += TimeSpan.FromSeconds(1);
        Assert.True(game.Progress.IsBankAdsAvailable);

        // The clock was a day ahead at the last ad.
        game.Progress.LastBankAdsCollectedDateTime = game.Time.Now.UtcDateTime.AddDays(1);
        Assert.False(game.Progress.IsBankAdsAvailable);
        // Counted from the stored date, the wait would be a day plus the delay. It must end after
        // the usual delay, so a last ad in the future may not be taken at its word.
        game.Time.Now += TimeSpan.FromSeconds(game.Get<GameDataManager>().RewardsDelay + 1);
        Assert.True(game.Progress.IsBankAdsAvailable);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(30)]
    [InlineData(400)]
    public void After_a_clock_that_was_far_ahead_no_wait_is_longer_than_usual(int daysAhead)
    {
        using var game = new ProgressGame();
        game.Time.Now += TimeSpan.FromDays(daysAhead);
        // The waits begin while the clock is ahead, so their stored ends lie up to 400 days after
        // the time that is set next.
        var waits = new AllWaits(game);
        game.Time.Now -= TimeSpan.FromDays(daysAhead);
        Assert.All(waits.Left(), static wait => Assert.InRange(wait.Value.Left, TimeSpan.FromSeconds(1), wait.Value.Usual));

        // Each of them also ends.
        game.Time.Now += TimeSpan.FromMinutes(1);
        // The minute has to come off each wait. One that was merely cut to its usual length at
        // every look would stay at that length and fail here.
        Assert.All(waits.Left(), static wait => Assert.InRange(wait.Value.Left, TimeSpan.Zero, wait.Value.Usual - TimeSpan.FromMinutes(1)));
        game.Time.Now += TimeSpan.FromDays(1);
        Assert.All(waits.Left(), static wait => Assert.True(wait.Value.Left <= TimeSpan.Zero, wait.Key));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    [InlineData(2 * 24 * 60)]
    public void Setting_the_clock_back_and_forward_again_shortens_no_wait(int minutes)
    {
        using var game = new ProgressGame();
        var waits = new AllWaits(game);
        game.Time.Now += TimeSpan.FromMinutes(2);
        var before = waits.Left();

        // One minute back is still after the start of the waits, which was two minutes ago. An
        // hour and two days back are before it.
        game.Time.Now -= TimeSpan.FromMinutes(minutes);
        Assert.All(waits.Left(), wait => Assert.True(wait.Value.Left >= before[wait.Key].Left, wait.Key));
        game.Time.Now += TimeSpan.FromMinutes(minutes);
        // The waits were also read while the clock was back. Equal values now show that this
        // reading has stored nothing that changes them.
        Assert.Equal(before, waits.Left());
    }

    /// <summary>Energy before, seconds of refill; energy after, seconds until the next point.</summary>
    [Theory]
    [InlineData(2, 1800, 2, 0)]
    [InlineData(2, 1801, 3, 1799)]
    [InlineData(2, 65 * 60, 4, 25 * 60)]
    [InlineData(3, 70 * 60, 5, null)]
    [InlineData(0, 400 * 24 * 60 * 60, 5, null)]
    [InlineData(7, 1801, 7, null)]
    [InlineData(2, -9 * 60 * 60, 2, 1800)]
    public void The_wheel_refills_with_time(int before, int seconds, int after, int? secondsLeft)
    {
        // A point takes 1800 seconds and comes only once they are exceeded, so 1800 leaves 0
        // seconds and 1801 gives the point with 1799 left. In 65 minutes, 3900 seconds, two points
        // come and 300 seconds count towards the next, which leaves 1500. Refilling stops at 5 and
        // then there is no next point, but 7 is not cut down. A clock set back by nine hours
        // starts a full 1800 seconds again.
        using var game = new ProgressGame();
        game.Player.CurrentEnergyCount = before;
        // Starts the refill from the energy set above; the second call settles the time that has
        // passed since.
        game.Progress.UpdateWheelEnergy();

        game.Time.Now += TimeSpan.FromSeconds(seconds);
        var next = game.Progress.UpdateWheelEnergy();

        Assert.Equal(after, game.Progress.GetWheelEnergyCount());
        Assert.Equal(secondsLeft, next is null ? null : (int)(next.Value - game.Time.Now.DateTime).TotalSeconds);
    }

    [Fact]
    public void The_guaranteed_jackpot_is_won_once()
    {
        // With a weight of 0 the golden sector has no share in the draw, so a golden result can be
        // put down only to the guarantee.
        using var game = new ProgressGame(content: static bindings => bindings.Add(new WheelRewardsData
        {
            Rewards = [new() { Weight = 1 }, new() { Weight = 0, IsGoldenSector = true }],
        }));

        var golden = new List<bool>();
        for (var day = 1; day <= 3; day++)
        {
            PreferencesManager.DailyRewardCount = day;
            golden.Add(game.Progress.WheelSpin()!.IsGoldenSector);
        }

        // The guarantee belongs to the second day. It comes neither before it nor again on the
        // third.
        Assert.Equal([false, true, false], golden);
    }

    [Fact]
    public void A_love_game_ends_can_be_extended_and_restarts_with_the_next_character()
    {
        using var game = new ProgressGame(content: static bindings => bindings.Add(new LoveGameData
        {
            Persons =
            [
                new() { PersonTemplate = "first", LongTime = 168, StageBalances = [new() { Stage = 2, CountScore = 90 }, new() { Stage = 1, CountScore = 40 }] },
                new() { PersonTemplate = "second", LongTime = 168, StageBalances = [new() { Stage = 1, CountScore = 10 }] },
            ],
        }));
        var progress = game.Progress;
        Assert.False(progress.IsShowOfferLoveGame);

        progress.SetStartLoveGame();
        // The full 168 hours still belong to the game; it ends with the second after them.
        game.Time.Now += TimeSpan.FromHours(168);
        Assert.Equal((false, false), (progress.IsFinishLoveGame, progress.IsShowOfferLoveGame));
        game.Time.Now += TimeSpan.FromSeconds(1);
        Assert.Equal((true, true), (progress.IsFinishLoveGame, progress.IsShowOfferLoveGame));

        progress.BuyOfferLoveGame();
        // The 72 hours count from the purchase. Counted from the old end, which was a second ago,
        // they would leave 71:59:59.
        Assert.Equal(TimeSpan.FromHours(72), progress.FinishLoveGameDate - game.Time.Now.UtcDateTime);
        Assert.Equal((6, false), (progress.LivesLoveGameCount, progress.IsFinishLoveGame));

        // 90 is the highest score among the first character's stages. A game that ends by its
        // score offers no extension, unlike one that ran out of time.
        progress.IncrementProgressLoveGame(90);
        Assert.Equal((true, false), (progress.IsFinishLoveGame, progress.IsShowOfferLoveGame));

        // Lives left over must not pass to the next character: the 2 become 0, and the 3 after
        // AddLiveLoveGame are all new.
        progress.LivesLoveGameCount = 2;
        progress.RestartLoveGame();
        Assert.Equal(("second", 0, 0f), (progress.CurentPersonLoveGame, progress.LivesLoveGameCount, progress.ProgressLoveGame));
        progress.AddLiveLoveGame();
        Assert.Equal(3, progress.LivesLoveGameCount);
    }

    [Fact]
    public void A_love_game_with_an_unknown_character_restarts_with_the_first_one()
    {
        using var game = new ProgressGame();
        var characters = game.Get<GameDataManager>().LoveGameData.Persons;
        // No entry of Persons has this name. The first character stands in for it, and a restart
        // moves on from there to the second.
        game.Player.LoveGamePersonActive = "a character of an earlier version";

        Assert.Equal(characters[0].PersonTemplate, game.Progress.CurentPersonLoveGame);
        game.Progress.RestartLoveGame();
        Assert.Equal(characters[1].PersonTemplate, game.Progress.CurentPersonLoveGame);
    }

    /// <summary>Begins every wait of the game, each with its usual length.</summary>
    private sealed class AllWaits
    {
        private readonly ProgressGame _game;
        private readonly BookProgressData _book;
        private readonly TimeSpan _chapterDelay = TimeSpan.FromMinutes(15);

        public AllWaits(ProgressGame game)
        {
            _game = game;
            // SetNextChapterUnlockDate and SetArDateTimer are given no book, while their ends are
            // read from _book, so the book is opened before them. Energy is set to 0 so that the
            // wheel has something to refill.
            game.Progress.SaveDailyDate();
            game.Progress.ResetDailyConditions();
            game.Progress.SetNextProfileUpdateTimer();
            game.Progress.CollectTotemReward(Currency.Coins);
            game.Player.CurrentEnergyCount = 0;
            game.Progress.UpdateWheelEnergy();
            _book = game.Open("amelie");
            game.Progress.SetNextChapterUnlockDate(game.Now + _chapterDelay);
            game.Progress.SetArDateTimer();
        }

        /// <summary>
        /// What is left is the stored end minus the present time, and goes below zero once a wait
        /// is over. The energy has only a stored start, so its restore time is added first. The
        /// totem's end is compared with the UTC time, the others with game.Now.
        /// </summary>
        public Dictionary<string, (TimeSpan Left, TimeSpan Usual)> Left()
        {
            var (progress, data, now) = (_game.Progress, _game.Get<GameDataManager>(), _game.Now);
            return new()
            {
                ["daily reward"] = (progress.NextDailyDate - now, TimeSpan.FromDays(1)),
                ["daily limits"] = (progress.NextDayDate - now, TimeSpan.FromDays(1)),
                ["deck"] = (progress.GetNextCardsRequestTimer() - now, TimeSpan.FromMinutes(data.ProfilesBalanceData.ProfilesNextRefreshTime)),
                ["energy"] = (progress.SaveWheelEnergyTimer(clear: false).AddSeconds(data.WheelEnergyRestoreTimeSeconds) - now, TimeSpan.FromSeconds(data.WheelEnergyRestoreTimeSeconds)),
                ["totem"] = (progress.TimeRewardTotem - _game.Time.Now.UtcDateTime, TimeSpan.FromMinutes(data.TotemBalanceData.GetTimeForOpen(0))),
                ["chapter"] = (_book.NextChapterUnlockDateTime - now, _chapterDelay),
                ["room date"] = (_book.ArDateUnlockDateTime - now, TimeSpan.FromDays(1)),
            };
        }
    }
}
