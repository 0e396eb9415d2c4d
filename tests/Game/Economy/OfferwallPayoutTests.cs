/*
 * Checks when coins earned from offers reach the balance. AddOfferWallCurrency only puts credits
 * aside; a payout turns them into coins and shows a reward popup. It has to wait while another
 * popup is open or the first session is running, and it must not happen twice, even across a crash
 * or when PayOut is also called directly.
 */
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Economy;

public sealed class OfferwallPayoutTests
{
    [Fact]
    public void What_the_offers_have_paid_comes_above_the_shop_that_led_to_them()
    {
        using var game = MenuPlayer.Start();
        // Lets the menu settle, so that the coins read next are a stable starting point.
        game.Advance(6);
        var coins = game.Get<ProgressManager>().CoinsCount;
        game.Get<SignalBus>().Fire(new ShowShopPopupSignal());
        game.Tap("More free coins");
        game.Tap("letter");
        game.Tap("Back");

        game.Tap("Collect");
        game.Advance(4);

        Assert.Equal(coins + 10, game.Get<ProgressManager>().CoinsCount);
        Assert.Equal(["ShopViewPopup"], game.Popups);
        Assert.True(game.Sees($"{coins + 10}"));
    }

    [Fact]
    public void Credits_wait_until_the_player_can_look_also_through_a_crash()
    {
        using var game = MenuPlayer.Start();
        var coins = game.Get<ProgressManager>().CoinsCount;
        // This popup keeps the player busy, so the credits that arrive behind it must not be paid
        // yet.
        game.Get<SignalBus>().Fire(new ShowNotEnoughTicketsSignal());
        game.Advance(1);
        game.Get<ProgressManager>().AddOfferWallCurrency(20);
        game.Advance(1);
        Assert.Equal(coins, game.Get<ProgressManager>().CoinsCount);

        for (var start = 0; start < 2; start++)
        {
            game.Kill();
            game.Restart();
            MenuPlayer.EnterMenu(game);
            // The first start pays the waiting credits and shows them, with the coins already in
            // the balance before any tap. The second start must find nothing left to pay.
            Assert.Equal(start == 0, game.Popups.Contains("RewardsViewPopup"));
            Assert.Equal(coins + 20, game.Get<ProgressManager>().CoinsCount);
        }
    }

    [Fact]
    public void The_first_session_comes_first()
    {
        // MenuPlayer is not used here, because the player must still be in the first session when
        // the credits arrive.
        using var game = GameDriver.Start();
        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Advance(5);
        var coins = game.Get<ProgressManager>().CoinsCount;

        game.Get<ProgressManager>().AddOfferWallCurrency(20);
        game.Advance(1);

        Assert.Equal(coins, game.Get<ProgressManager>().CoinsCount);
        Assert.Equal(20, game.Get<ProgressManager>().GetOfferwallBalance());
    }

    [Fact]
    public void Whoever_pays_out_first_pays_alone()
    {
        using var game = MenuPlayer.Start();
        var coins = game.Get<ProgressManager>().CoinsCount;
        game.Get<ProgressManager>().AddOfferWallCurrency(20);
        // Called right after the credits arrive, so it competes with the game's own payout; a
        // second payment would leave 40 coins more, or another popup.
        game.Get<OfferwallPayout>().PayOut();
        game.Tap("Collect");
        game.Advance(6);

        Assert.Equal(coins + 20, game.Get<ProgressManager>().CoinsCount);
        Assert.Empty(game.Popups);
    }
}
