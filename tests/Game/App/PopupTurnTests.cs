/*
 * Checks that popups which open by themselves wait for their turn. One test fires each request
 * from the Requests table during a spin and follows the order in which popups appear. The other
 * covers the screen in four ways and checks that the three waiting methods of PopupManager finish
 * only after the cover is gone.
 */
using Kestrune.Tests.Services;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.App;

/// <summary>Popups that come by themselves wait until the player can see and tap them.</summary>
public sealed class PopupTurnTests
{
    /// <summary>
    /// The key is the name that the popup must have in game.Popups, and the action asks for that
    /// popup. Names hands the keys to the theory, so a new entry is tested without further changes.
    /// </summary>
    private static readonly Dictionary<string, Action<GameDriver>> Requests = new()
    {
        ["LevelUpRewardsViewPopup"] = static game =>
        {
            var progress = game.Get<ProgressManager>();
            // Gives the experience needed for the next level, so that a level-up reward is there
            // to be shown.
            progress.AddExperience(progress.PlayerNextLevelProgressExp, ExperienceSource.Wheel, delayed: false);
            progress.CheckLevelUpRewardsAvailable();
        },
        ["MultipleRewardsViewPopup"] = static game => Fire(game, new ShowMultipleRewardsPopupSignal { RewardsList = [new(Currency.Coins, 5)] }),
        ["SympathyRewardViewPopup"] = static game => Fire(game, new ShowSympathyRewardPopupSignal { Reward = 5 }),
        ["HolidayEventsUnLockViewPopup"] = static game => Fire(game, new EventsUnLockSignal()),
        ["FinishLoveGameViewPopup"] = static game => Fire(game, new ShowFinishLoveGamePopupSignal()),
        ["RewardsViewPopup"] = static game => Fire(game, new ShowRewardPopupSignal { RewardType = RewardType.OfferWall, CurrencyPrices = [new(Currency.Coins, 5)] }),
    };

    public static TheoryData<string> Names => [.. Requests.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_popup_that_comes_by_itself_does_not_cover_a_spin_and_is_not_pushed_away(string popup)
    {
        // A holiday runs.
        using var game = MenuPlayer.Start(new() { Now = new(2026, 12, 15, 19, 30, 0, TimeSpan.FromHours(1)) });
        game.Tap("Spin");
        game.Advance(seconds: 0.2);
        game.HaveSmiled();
        Requests[popup](game);

        game.WaitUntil(() => game.Popups.Count > 0);
        // The request came during the spin, but the match popup must open first.
        Assert.Equal("MatchViewPopup", game.Popups[0]);

        // A gift stacks on the match popup; the others come when that is closed.
        game.Advance(seconds: 1);
        if (popup != "RewardsViewPopup")
        {
            Assert.Single(game.Popups);
            game.Tap("Close");
        }

        game.Advance(seconds: 4);
        // The last entry is the top of the stack. For the gift, the match popup may still lie
        // below it; the others have waited for the tap on "Close".
        Assert.Equal(popup, game.Popups[^1]);
    }

    [Theory]
    [InlineData("locked input")]
    [InlineData("scene loader")]
    [InlineData("waiting sign")]
    [InlineData("advert")]
    public void No_popup_gets_its_turn_while_the_screen_is_busy(string cover)
    {
        using var player = new AdvertPlayer();
        var popups = player.Game.Get<PopupManager>();
        (Action Begin, Action End) busy = cover switch
        {
            "locked input" => (() => popups.LockEventSystem(true), () => popups.LockEventSystem(false)),
            "scene loader" => (popups.ShowSceneLoader, () => _ = popups.HideSceneLoader()),
            "waiting sign" => (popups.ShowShopLoader, popups.HideShopLoader),
            _ => (player.AskForVideo, player.Game.Back),
        };

        busy.Begin();
        var stop = TestContext.Current.CancellationToken;
        // The three calls start while the screen is busy. Their conditions always hold, so only
        // the cover can keep them waiting.
        Task<bool>[] turns = [popups.WaitForTurn(stop), popups.WaitForTurn(static () => true, stop), popups.WaitForTurnOnTop(static () => true, stop)];
        player.Game.Advance(seconds: 2);
        Assert.DoesNotContain(turns, static turn => turn.IsCompleted);

        busy.End();
        player.Game.Advance(seconds: 0.5);
        Assert.All(turns, static turn => Assert.True(turn.IsCompleted));
    }

    private static void Fire<TSignal>(GameDriver game, TSignal signal) where TSignal : notnull => game.Get<SignalBus>().Fire(signal);
}
