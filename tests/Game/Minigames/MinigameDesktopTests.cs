/*
 * Tests how Enter and repeated clicks act on the wheel and love game popups. Each test starts its
 * own game, brings a popup up by taps or a signal, feeds input and then reads names, popups or the
 * wallet. Enter may collect what is shown but must not spend a spin or a life.
 */
using Kestrune.Tests.Tabs;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Minigames;

/// <summary>The minigames with a keyboard and a mouse.</summary>
public sealed class MinigameDesktopTests
{
    [Fact]
    public void Enter_collects_the_wheels_prize_but_never_spins()
    {
        using var game = MenuPlayer.Start();
        game.Script(0);
        game.OpenWheel();
        game.Tap("Spin the wheel");
        // Looks every 0.1 s, for 10 s at most, so the test goes on as soon as the prize can be
        // collected.
        for (var look = 0; look < 100 && !game.Sees("Tap anywhere to collect"); look++)
            game.Advance(0.1);

        // Well before the prize would collect itself.
        game.Advance(0.5);
        Assert.Contains("Prize", game.Names);
        PressEnter(game, times: 1);
        Assert.DoesNotContain("Prize", game.Names);

        PressEnter(game, times: 6);
        Assert.Equal(1, game.Wallet.SpinsCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Enter_opens_and_collects_a_stages_box_but_never_shoots(bool isFinish)
    {
        using var game = MenuPlayer.Start();
        game.Wallet.SetStartLoveGame();
        game.Wallet.LivesLoveGameCount = 3;
        game.EnterLoveGame();
        var coins = game.Wallet.GetCurrencyCount(Currency.Coins);
        game.Get<SignalBus>().Fire(new ShowLoveGameRewardsPopupSignal { Rewards = new() { Coins = 40 }, RewardSprite = "lovegame_gift1", IsFinish = isFinish });

        PressEnter(game, times: 6);
        Assert.Equal(coins + 40, game.Wallet.GetCurrencyCount(Currency.Coins));

        // By now the box is collected, so more presses reach the scene itself; all three lives
        // must remain.
        PressEnter(game, times: 8);
        Assert.Equal(3, game.Wallet.LivesLoveGameCount);
    }

    [Fact]
    public void A_double_click_leaves_the_popup_open_and_a_later_click_beside_it_closes_it()
    {
        using var game = MenuPlayer.Start();
        game.OpenWheel();

        game.TapAt(100, 624);
        game.Advance(0.15);
        // The second tap lands on the same point, beside the popup that the first one opened, and
        // must not close it.
        game.TapAt(100, 624);
        game.Advance(1);
        Assert.Contains(nameof(WheelAdsFreeEnergyViewPopup), game.Popups);

        game.TapAt(100, 624);
        game.Advance(1);
        Assert.Equal([nameof(WheelGameViewPopup)], game.Popups);
    }

    private static void PressEnter(GameDriver game, int times)
    {
        for (var press = 0; press < times; press++)
        {
            game.Get<Stage>().Input.FeedConfirm();
            game.Advance(1);
        }
    }
}
