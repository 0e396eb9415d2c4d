/*
 * Checks the header that shows gains of coins, experience and trophies above the screens. The
 * saved progress changes at once while the header counts and slides after it, so the tests compare
 * the two at chosen moments. Panels, popups and trophy notices share the same space, and much of
 * the code here is about their order: gains before level popups, rewards before notices. Nothing
 * moves unless a test advances the game, so the waits are part of what is tested.
 */
using System.Numerics;
using Kestrune.Views;

namespace Kestrune.Tests.Economy;

public sealed class CurrencyHeaderTests
{
    [Fact]
    public void The_header_counts_from_the_balance_before_a_gift_to_the_one_after_it()
    {
        using var player = new RewardsGame();
        player.Progress.AddCurrency(Currency.Coins, 100, ResourceTargetPlacement.iap);
        player.Fire(new ShowRewardPopupSignal { RewardType = RewardType.OfferWall, CurrencyPrices = [new(Currency.Coins, 150)] });
        player.Game.WaitUntil(() => player.Game.Names.Contains("Collect"));
        // The balance already holds 100 + 150 = 250, but the header keeps the old amount until the
        // reward is collected.
        Assert.Equal("100", Amount(player));
        Assert.Equal(250, player.Progress.CoinsCount);

        player.Game.Tap("Collect");
        var seen = new List<int>();
        // The condition doubles as a sampler: it notes the amount at each check. The amount is
        // read before the panel's state, so the list also holds the value shown as the panel goes.
        player.Game.WaitUntil(() =>
        {
            seen.Add(int.Parse(Amount(player)));
            return !Panel(player).Active;
        });

        // The amount never falls, passes through values in between instead of jumping, and ends on
        // the new balance.
        Assert.Equal(seen.Order(), seen);
        Assert.Contains(seen, static count => count is > 100 and < 250);
        Assert.Equal(250, seen[^1]);
    }

    [Fact]
    public async Task A_new_slide_stops_the_running_one_and_releases_its_awaiter()
    {
        using var player = new RewardsGame();
        var header = player.Game.Get<CurrencyHeaderManager>();
        var arrival = header.ShowCurrencyPanel(CurrencyPanelPositions.DailyWindow);
        // Short enough that the panel is still sliding in when it is told to leave.
        player.Game.Advance(0.2);
        var leaving = header.HideCurrencyPanel();
        // This is checked before awaiting, because game time stands still during an await and an
        // unfinished slide would never end. False means interrupted, true means completed.
        Assert.True(arrival.Ended);
        Assert.False(await arrival);

        player.Game.Advance(0.6);
        Assert.True(leaving.Ended);
        Assert.True(await leaving);
        Assert.False(Panel(player).Active);
    }

    [Fact]
    public void Consecutive_gains_are_shown_as_one_before_the_level_up_popups()
    {
        using var player = new RewardsGame();
        player.GainLevels(1);
        player.Game.Advance(0.3);
        player.GainLevels(1);
        player.Game.Advance(0.3);
        // The third gain arrives while the first two are still being shown. No popup may open
        // until the header is done with all of them.
        player.Progress.AddExperience(5, ExperienceSource.Smile, delayed: false);
        Assert.Empty(player.Game.Popups);

        var header = player.Game.Get<Stage>().Header.Find<PlayerAvatarView>()!;
        // A set, because each level stays on the header for many checks; what counts is that 1, 2
        // and 3 were all seen.
        var levels = new HashSet<string>();
        player.Game.WaitUntil(() =>
        {
            levels.Add(header.PlayerLevel.Find<Label>()!.Text);
            return player.Game.Popups.Count > 0;
        });

        Assert.Equal(["1", "2", "3"], levels.Order());
        Assert.Equal(["LevelUpRewardsViewPopup", "LevelUpRewardsViewPopup"], player.CollectAll());
    }

    [Fact]
    public void The_player_panel_hides_when_a_screen_with_its_own_level_view_opens()
    {
        using var player = new RewardsGame();
        player.Progress.AddExperience(5, ExperienceSource.Smile, delayed: false);
        player.Game.Advance(1);
        Assert.True(player.Game.Sees("+5"));

        // From here on a screen shows the level itself. The next gain must not bring the header's
        // own panel back, and the "+5" seen above must be gone.
        player.Game.Get<CurrencyHeaderManager>().ScreenPlayerView = new PlayerAvatarView(44);
        player.Progress.AddExperience(7, ExperienceSource.Smile, delayed: false);
        player.Game.Advance(5);

        Assert.False(player.Game.Sees("+5"));
    }

    [Fact]
    public void Experience_can_also_be_shown_on_the_currency_panel()
    {
        using var player = new RewardsGame();
        // The panel starts at 100 and counts up by the 20 gained. The returned task completes
        // after the panel has left again, as the last check shows.
        var shown = player.Game.Get<CurrencyHeaderManager>().GetExpRightPanel(new XpView { Experience = 20, CurrentExpTotal = 100, NextExpTotal = 120 });
        player.Game.Advance(0.6);
        Assert.Equal("100", Amount(player));

        player.Game.Advance(1.5);
        Assert.Equal("120", Amount(player));
        player.Game.WaitUntil(() => shown.IsCompleted);
        Assert.False(Panel(player).Active);
    }

    [Fact]
    public void Trophy_notices_are_shown_one_after_the_other()
    {
        using var player = new RewardsGame();
        var header = player.Game.Get<CurrencyHeaderManager>();
        var notice = player.Game.Get<Stage>().Header.Find<TrophyNotificationView>()!;
        Notify(player, 1);
        player.Game.Advance(1);
        Notify(player, 2);
        Assert.True(player.Game.Sees("People who liked you back: 1"));

        // The first notice is now 3.6 seconds old and the second is waiting. Half a second later
        // the second has taken its place.
        player.Game.Advance(2.6);
        Assert.True(header.IsShowNotification);
        player.Game.Advance(0.5);
        Assert.True(player.Game.Sees("People who liked you back: 2"));
        // Dividing by ten before rounding allows about five units either way, so the notice only
        // has to be close to its resting place.
        Assert.Equal(Vector2.Zero, Vector2.Round(notice.Position / 10));

        // A tap removes the notice early, while the flag that holds back others may stay set a
        // little longer.
        player.Game.Tap("Trophy notice");
        player.Game.Advance(0.6);
        Assert.False(notice.Active);
        player.Game.Advance(3);
        Assert.False(header.IsShowNotification);
    }

    [Fact]
    public void The_trophy_of_a_level_is_announced_after_the_celebration_of_that_level()
    {
        using var player = new RewardsGame();
        // Both levels are set to 2, so no older reward is owed and the gain opens a popup for the
        // new level alone.
        player.Progress.PlayerProgressData.RewardsCollectedLevel = player.Progress.PlayerProgressData.PlayerLevel = 2;
        player.GainLevels(1);
        player.WaitFor("LevelUpRewardsViewPopup");
        player.Game.Advance(3);
        Assert.DoesNotContain("Trophy notice", player.Game.Names);

        player.Game.Tap("Collect");
        player.Game.WaitUntil(() => player.Game.Names.Contains("Trophy notice"));
        Assert.Empty(player.Game.Popups);
    }

    /// <summary>Where a notice would cover the headline or the balances.</summary>
    private static readonly Dictionary<string, Action<RewardsGame>> RewardPopups = new()
    {
        ["RewardsViewPopup"] = static player => player.Fire(new ShowRewardPopupSignal { RewardType = RewardType.NewPlayer, CurrencyPrices = [new(Currency.Coins, 80)] }),
        ["DailyRewardsViewPopup"] = static player => player.Fire(new ShowDailyPopupSignal()),
        ["TotemRewardsViewPopup"] = static player => player.Fire(new ShowTotemRewardsPopupSignal()),
    };

    /// <summary>
    /// The names serve as test data because the test runner can show and serialise strings, which
    /// it cannot do with delegates.
    /// </summary>
    public static TheoryData<string> RewardPopupNames => [.. RewardPopups.Keys];

    [Theory]
    [MemberData(nameof(RewardPopupNames))]
    public void A_trophy_notice_makes_way_for_a_reward_and_comes_again_after_it(string popup)
    {
        using var player = new RewardsGame();
        var notice = player.Game.Get<Stage>().Header.Find<TrophyNotificationView>()!;
        Notify(player, 1);
        player.Game.Advance(0.6);
        Assert.True(notice.Active);

        RewardPopups[popup](player);
        player.Game.Advance(1);
        Assert.Equal([popup], player.Game.Popups);
        Assert.False(notice.Active);

        // This notice arrives while the reward is open and has to wait. Afterwards the interrupted
        // first notice is shown again, and then this one.
        Notify(player, 2);
        player.Game.Advance(1);
        Assert.False(notice.Active);

        player.Game.Get<PopupManager>().CloseAll();
        player.Game.WaitUntil(() => player.Game.Sees("People who liked you back: 1"));
        player.Game.WaitUntil(() => player.Game.Sees("People who liked you back: 2"));
        Assert.Empty(player.Game.Popups);
    }

    [Fact]
    public void The_trophy_of_a_new_day_is_announced_after_the_daily_reward()
    {
        using var game = DailyPlayer.Start();
        var trophy = game.Get<ProgressManager>().GetTrophiesProgress().Find(static trophy => trophy.Id == nameof(Trophy.trophy_daily))!;
        // One step short of the target, so the coming day completes the trophy.
        trophy.CurrentProgress = trophy.TargetProgress - 1;
        game.Quit();
        game.Sleep(TimeSpan.FromDays(1));
        game.Restart();

        // Waits in steps of 0.1 seconds, at most 300 of them or 30 seconds, and checks at each
        // step that the notice has not come before the reward.
        for (var wait = 0; !game.Popups.Contains(DailyPlayer.Popup); wait++)
        {
            Assert.True(wait < 300, "The daily reward does not open.");
            Assert.DoesNotContain("Trophy notice", game.Names);
            game.Advance(0.1);
        }

        game.Advance(3);
        Assert.DoesNotContain("Trophy notice", game.Names);
        game.Back();
        game.Advance(1.5);
        Assert.Contains("Trophy notice", game.Names);
    }

    private static void Notify(RewardsGame player, int matches) => player.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_matches, TrophyValue = matches });

    private static BalancePill Panel(RewardsGame player) => player.Game.Get<Stage>().Header.Find<BalancePill>()!;

    private static string Amount(RewardsGame player) => Panel(player).Amount;
}
