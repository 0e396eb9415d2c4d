using Kestrune.Tests.Services;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.App;

/// <summary>Popups that come by themselves wait until the player can see and tap them.</summary>
public sealed class PopupTurnTests
{
    [Theory]
    [InlineData("level-up", "LevelUpRewardsViewPopup")]
    [InlineData("gift", "RewardsViewPopup")]
    public void A_reward_that_falls_due_during_a_spin_does_not_cover_it_and_is_not_pushed_away(string reward, string popup)
    {
        using var game = MenuPlayer.Start();
        game.Tap("Spin");
        game.Advance(seconds: 0.2);
        Earn(game, reward);

        game.WaitUntil(() => game.Popups.Count > 0);
        Assert.Equal("MatchViewPopup", game.Popups[0]);

        // A gift stacks on the match popup; the others come when that is closed.
        game.Advance(seconds: 1);
        if (reward != "gift")
            game.Tap("Close");
        game.Advance(seconds: 4);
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
        Task<bool>[] turns = [popups.WaitForTurn(stop), popups.WaitForTurn(static () => true, stop), popups.WaitForTurnOnTop(static () => true, stop)];
        player.Game.Advance(seconds: 2);
        Assert.DoesNotContain(turns, static turn => turn.IsCompleted);

        busy.End();
        player.Game.Advance(seconds: 0.5);
        Assert.All(turns, static turn => Assert.True(turn.IsCompleted));
    }

    private static void Earn(GameDriver game, string reward)
    {
        var progress = game.Get<ProgressManager>();
        switch (reward)
        {
            case "level-up":
                while (!progress.IsLevelUpRewardsAvailable)
                    progress.AddExperience(ExperienceSource.ChatPaidAnswer, delayed: false);
                progress.CheckLevelUpRewardsAvailable();
                break;
            default:
                game.Get<SignalBus>().Fire(new ShowRewardPopupSignal { RewardType = RewardType.OfferWall, CurrencyPrices = [new(Currency.Coins, 5)] });
                break;
        }
    }
}
