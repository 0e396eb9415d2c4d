/*
 * Checks that rewards reach the balances exactly once, however their popup ends, and that the
 * popups queue, double and vibrate as they should. Most tests note the balances, trigger a reward
 * through a signal or gained levels, and compare after CollectAll or an abrupt end. Win triggers
 * one of five kinds of reward, and End finishes a popup in one of three ways. Expected level
 * rewards are read before the level is gained, as the level decides which reward is due.
 */
using Kestrune.Tests.Tabs;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Economy;

public sealed class RewardPopupTests
{
    [Theory]
    [InlineData(Currency.Coins, "<sprite name=\"Coins\"> 100")]
    [InlineData(Currency.Gifts, "<sprite name=\"Gifts\"> 100")]
    [InlineData(Currency.Tickets, "")]
    public void Only_coins_and_gifts_have_a_reward_text(Currency currency, string text) =>
        Assert.Equal(text, RewardsViewPopup.GetRewardString(new(currency, 100)));

    [Theory]
    [InlineData("collected")]
    [InlineData("pushed away")]
    [InlineData("crashed")]
    public void A_gift_is_paid_once_however_its_popup_ends(string end)
    {
        using var player = new RewardsGame();
        var before = player.Balances;
        player.Fire(new ShowRewardPopupSignal { RewardType = RewardType.NewPlayer, CurrencyPrices = [new(Currency.Coins, 50), new(Currency.Gifts, 10)] });
        player.WaitFor("RewardsViewPopup");

        // No collecting follows here, so a popup that was pushed away or crashed must have its
        // gift paid without a tap on Collect.
        End(player, end);

        Assert.Equal((before.Coins + 50, before.Gifts + 10, before.PhotoGifts), player.Balances);
    }

    [Theory]
    [InlineData("collected")]
    [InlineData("pushed away")]
    [InlineData("crashed")]
    public void A_level_is_paid_once_however_its_popup_ends(string end)
    {
        using var player = new RewardsGame();
        // Read before GainLevels, so that reward is the one this level will earn and before does
        // not contain it yet.
        var (reward, before) = (player.Progress.GetLevelReward().Rewards, player.Balances);
        player.GainLevels(1);
        player.WaitFor("LevelUpRewardsViewPopup");

        // Before its entrance has ended, and so before it has paid.
        End(player, end);
        // After a crash the fixture does not enter the menu, so the outstanding reward has to be
        // asked for by hand.
        if (end == "crashed")
            player.Progress.CheckLevelUpRewardsAvailable();
        // Returns an empty list after about six quiet seconds if no popup is left, so it does no
        // harm where End has already collected.
        player.CollectAll();

        Assert.Equal((before.Coins + reward.Coins, before.Gifts + reward.Presents, before.PhotoGifts + reward.PhotoGiftsData.Count), player.Balances);
        Assert.False(player.Progress.IsLevelUpRewardsAvailable);
    }

    [Fact]
    public void A_level_up_that_was_not_shown_is_shown_once_at_the_next_start()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        // The expected total already contains the level's coins, because they are paid at the
        // start and not by a tap.
        var coins = progress.CoinsCount + progress.GetLevelReward().Rewards.Coins;
        progress.AddExperience(progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false);

        for (var start = 0; start < 2; start++)
        {
            game.Restart();
            MenuPlayer.EnterMenu(game);
            game.Advance(3);
            // The first start shows the missed popup, the second must not, and the coins stay the
            // same in both.
            Assert.Equal(start == 0, game.Popups.Contains("LevelUpRewardsViewPopup"));
            Assert.Equal(coins, game.Get<ProgressManager>().CoinsCount);
        }
    }

    [Fact]
    public void A_queued_level_up_is_dropped_if_its_reward_was_collected_meanwhile()
    {
        using var player = new RewardsGame();
        var before = player.Balances;
        // This popup occupies the screen, so the level-up has to wait in the queue behind it.
        player.Fire(new ShowNoAdsPopupSignal());
        player.GainLevels(1);
        player.Game.Advance(6);

        // Marks the level as collected without paying anything, which is why the balances must be
        // unchanged at the end.
        player.Progress.PlayerProgressData.RewardsCollectedLevel = player.Progress.PlayerLevel;
        // Closing the first popup gives the queue its turn; the level-up is then examined and
        // dropped.
        player.Game.Back();
        player.Game.Advance(3);

        Assert.Empty(player.Game.Popups);
        Assert.Equal(before, player.Balances);
    }

    [Theory]
    [InlineData("ready", 2)]
    [InlineData("fail", 1)]
    [InlineData("closed early", 1)]
    public void A_video_that_was_watched_to_its_end_pays_coins_and_gifts_once_more(string adverts, int times)
    {
        using var player = new RewardsGame(adverts);
        var (reward, before) = (player.Progress.GetLevelReward().Rewards, player.Balances);
        player.GainLevels(1);

        player.Game.Tap("Double");
        player.Game.Advance(10);
        // A failed advert leaves a message that has to be dismissed before the reward popup can be
        // used again.
        if (adverts == "fail")
            player.Game.Tap("Got it");
        player.Game.Advance(1);
        // A video watched to its end uses up the offer. After a failed or abandoned one the button
        // is still there for another try.
        Assert.Equal(times == 1, player.Game.Names.Contains("Double"));
        Assert.True(player.Game.Sees($"x{reward.Presents * times}"));
        player.CollectAll();

        // The factor applies to coins and gifts only. A reward of 50 coins and one kind of photo
        // gift would give 100 coins and still one photo gift.
        Assert.Equal((before.Coins + (reward.Coins * times), before.Gifts + (reward.Presents * times), before.PhotoGifts + reward.PhotoGiftsData.Count), player.Balances);
    }

    [Theory]
    [InlineData("gift")]
    [InlineData("several")]
    [InlineData("level")]
    [InlineData("sympathy")]
    [InlineData("box")]
    public void The_game_can_be_closed_while_prizes_fly(string reward)
    {
        using var player = new RewardsGame();
        var before = player.Balances;
        Win(player, reward);
        player.Game.Tap("Collect");
        // Stops in the middle of the flight, less than a second after the tap.
        player.Game.Advance(0.7);
        var paid = player.Balances;

        player.Game.Restart();
        player.Game.Advance(0.5);

        // Without this check the test would also pass if nothing had been paid by the time of the
        // restart.
        Assert.NotEqual(before, paid);
        Assert.Equal(paid, player.Balances);
    }

    [Fact]
    public void Without_a_connection_no_video_is_offered()
    {
        using var player = new RewardsGame();
        player.Game.Online = false;
        player.GainLevels(1);
        // Waits for Collect to appear, so that a missing Double cannot merely mean that the
        // buttons have not come up yet.
        player.Game.WaitUntil(() => player.Game.Names.Contains("Collect"));

        Assert.DoesNotContain("Double", player.Game.Names);
    }

    [Fact]
    public void Rewards_that_come_together_are_shown_one_after_the_other()
    {
        using var player = new RewardsGame();
        var before = player.Balances;
        // Two gained levels lead from level 1 to level 3 and pay the rewards of levels 1 and 2.
        var levels = new[] { 1, 2 }.Select(player.Game.Get<GameDataManager>().GetPlayerLevelData).Select(static level => level.Rewards).ToArray();

        player.GainLevels(2);
        player.Fire(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 7)] });
        player.Fire(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 11)] });
        player.Fire(new ShowSympathyRewardPopupSignal { Reward = 13, ProfileName = "Amelie" });
        var collected = player.CollectAll();

        // The names are sorted before the comparison, so this proves which popups came and how
        // often, but not their sequence.
        Assert.Equal(["LevelUpRewardsViewPopup", "LevelUpRewardsViewPopup", "MultipleRewardsViewPopup", "MultipleRewardsViewPopup", "SympathyRewardViewPopup"], collected.Order());
        // The three fired rewards make 31 coins, on top of those of the two levels.
        Assert.Equal(before.Coins + 7 + 11 + 13 + levels.Sum(static level => level.Coins), player.Balances.Coins);
        Assert.Equal(before.Gifts + levels.Sum(static level => level.Presents), player.Balances.Gifts);
    }

    [Fact]
    public void Boxes_are_opened_and_tickets_without_a_book_get_one()
    {
        using var player = new RewardsGame();
        // The signal is kept because the game changes its list: the boxes are replaced by the
        // photo gifts found in them, and the checks below read those.
        var signal = new ShowMultipleRewardsPopupSignal
        {
            RewardsList = [new(Currency.PhotoGiftsBox1, 1), new(Currency.Tickets, 2), new(Currency.PhotoGiftsBox1, 1), new(Currency.Exp, 5)],
        };
        player.Fire(signal);
        player.CollectAll();

        var photoGifts = signal.RewardsList.Where(static reward => reward.CurrentCurrency == Currency.PhotoGifts).ToArray();
        // Two boxes can hold the same kind of gift. Such finds must be merged into one entry for
        // each kind.
        Assert.Equal(photoGifts.Length, photoGifts.DistinctBy(static reward => reward.GiftsPhotoType).Count());
        Assert.NotEmpty(photoGifts);
        // For a photo gift the price is the number granted. It can be compared directly, as the
        // player had none before.
        Assert.All(photoGifts, reward => Assert.Equal(reward.Price, player.Progress.GetPhotoGiftsCount(reward.GiftsPhotoType)));
        var tickets = Assert.Single(player.Progress.PlayerProgressData.Tickets);
        Assert.Equal(2, tickets.Count);
        // The tickets were sent without a book, so the id must have been filled in, and with a
        // book that the game data knows.
        Assert.NotNull(player.Game.Get<GameDataManager>().GetProfileDataWithBundleId(tickets.BookId));
        Assert.Equal(0, player.Progress.PlayerProgressData.DelayedExperience);
    }

    [Fact]
    public void Without_a_button_a_tap_anywhere_collects()
    {
        // No adverts and this variant of the rewards screen give a popup without a Collect button,
        // which is closed by a tap on any spot.
        using var game = GameDriver.Start(new GameOptions { Adverts = "none", RemoteConfig = new Dictionary<string, string> { ["ab_rewards_screen_variant"] = "false" } });
        game.Tap("Agree and continue");
        game.Advance(0.5);
        var progress = game.Get<ProgressManager>();
        var coins = progress.CoinsCount;
        game.Get<SignalBus>().Fire(new ShowSympathyRewardPopupSignal { Reward = 5 });
        game.Advance(0.8);
        // This tap comes too early, before the hint is shown, and must not collect.
        game.TapAt(187, 600);
        Assert.Equal(coins, progress.CoinsCount);

        game.Advance(1);
        Assert.True(game.Sees("Tap anywhere to collect"));
        // The second tap hits a popup that is already being collected and must not pay another
        // five coins.
        game.TapAt(187, 600);
        game.TapAt(187, 600);
        game.Advance(6);

        Assert.Equal(coins + 5, progress.CoinsCount);
        Assert.Empty(game.Popups);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_popup_vibrates_for_a_second_unless_vibration_is_off(bool allowed)
    {
        using var player = new RewardsGame();
        // Set before the signal is fired, so that the popup starts with this setting.
        PreferencesManager.AppSettingsVibro = allowed;
        player.Fire(new ShowSympathyRewardPopupSignal { Reward = 5 });
        player.Game.Advance(0.9);
        Assert.Equal(allowed, player.Game.Vibrations > 40);

        // Now 1.2 seconds after the signal, the vibration must be over, and the count may not grow
        // during the next second.
        player.Game.Advance(0.3);
        var vibrations = player.Game.Vibrations;
        player.Game.Advance(1);
        Assert.Equal(vibrations, player.Game.Vibrations);
    }

    /// <summary>
    /// Brings up one kind of reward, ready for a tap on Collect. Any name without a case of its own
    /// gives a loot box, which has to be opened first.
    /// </summary>
    private static void Win(RewardsGame player, string reward)
    {
        switch (reward)
        {
            case "gift":
                player.Fire(new ShowRewardPopupSignal { CurrencyPrices = [new(Currency.Coins, 5), new(Currency.Gifts, 5)] });
                break;
            case "several":
                player.Fire(new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 5)] });
                break;
            case "level":
                player.GainLevels(1);
                break;
            case "sympathy":
                _ = player.Progress.PrepareBookProgressForGame(player.Game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);
                player.Game.Advance(0.5);
                player.Fire(new ShowSympathyRewardPopupSignal { Reward = 5 });
                break;
            default:
                player.Fire(new ShowLootBoxRewardPopupSignal { Rewards = [new(PhotoGiftsType.GiftCar, 1)] });
                player.Game.Tap("Box");
                break;
        }
    }

    /// <summary>
    /// Any word other than the first two means a crash. Afterwards the game has restarted, so
    /// progress objects fetched earlier should not be used again.
    /// </summary>
    private static void End(RewardsGame player, string end)
    {
        if (end == "collected")
            player.CollectAll();
        else if (end == "pushed away")
            player.PushAway();
        else
            player.Crash();
    }
}
