/*
 * Follows a loot box from its purchase or signal to the granted photo gifts. The price of 60 coins
 * leaves at the purchase, while the prize of eight gifts must arrive exactly once, whether the box
 * is tapped, left alone, displaced by another popup or cut off by a crash. Buyer supplies a player
 * whose box has just been bought above the open shop, and PhotoGifts totals what has arrived.
 */
using Kestrune.Tests.Tabs;
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Economy;

public sealed class LootBoxTests
{
    [Fact]
    public void A_box_opens_above_the_shop_and_grants_its_prize()
    {
        using var player = Buyer(out var coins);

        // Back is pressed before and after the opening. Neither press may dismiss the box, or the
        // taps that follow would find nothing.
        player.Game.Back();
        player.Game.Tap("Box");
        player.Game.Advance(2);
        player.Game.Back();
        Assert.Equal(0, PhotoGifts(player.Progress));
        Assert.True(player.Game.Sees("First date"));

        player.Game.Tap("Collect");
        player.Game.Advance(6);
        Assert.Equal(["ShopViewPopup"], player.Game.Popups);
        Assert.Equal(coins - 60, player.Progress.CoinsCount);
        Assert.Equal(8, PhotoGifts(player.Progress));
    }

    [Fact]
    public void Without_a_tap_the_prize_is_collected_automatically()
    {
        using var player = Buyer(out _);

        player.Game.Tap("Tap to open");
        // Twenty seconds pass with no further tap, enough for the prize to be collected and the
        // box popup to close by itself.
        player.Game.Advance(20);

        Assert.Equal(["ShopViewPopup"], player.Game.Popups);
        Assert.Equal(8, PhotoGifts(player.Progress));
    }

    [Fact]
    public void A_double_tap_buys_one_box_also_after_the_shop_was_reopened()
    {
        using var player = new ShopGame();
        // At 60 a box, 300 coins would pay for five, so a lack of money cannot be what stops a
        // second purchase.
        player.Progress.AddCurrency(Currency.Coins, 300, ResourceTargetPlacement.bank_adv);
        player.Open();
        player.Game.Tap("Gifts");
        player.Game.Back();
        player.Game.Advance(1);

        player.Open();
        player.Game.DoubleTap("Buy Lootbox1");

        Assert.Equal((240, 0), player.Gained);
        Assert.Single(player.Progress.PaidLootBoxes);
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(0.7)]
    [InlineData(1.2)]
    public void Who_taps_through_the_opening_sees_the_shop_again_before_the_next_box_is_bought(double pace)
    {
        using var player = Buyer(out var coins);
        var (game, clock) = (player.Game, player.Game.Get<IClock>());
        // The position is taken once, while the shop lies under the box popup. The later taps hit
        // this point whatever is on top, as those of an impatient player would.
        var price = player.Game.Find<ShopPhotoGiftCardView>().Find<GoldButton>()!.CanvasRect;
        while (game.Popups is not ["ShopViewPopup"])
            Tap();

        var back = clock.GameTime;
        // The balance is checked before each tap. At a pace of 0.7 that is after about 0, 0.7 and
        // 1.4 seconds, and no earlier tap may have bought another box.
        while (clock.GameTime - back < TimeSpan.FromSeconds(1.5))
        {
            Assert.Equal(coins - 60, player.Progress.CoinsCount);
            Tap();
        }

        void Tap()
        {
            game.TapAt(price.MidX, price.MidY);
            game.Advance(pace);
        }
    }

    [Fact]
    public void A_box_that_another_popup_has_closed_opens_again()
    {
        using var player = Buyer(out _);

        // The intruder takes the place of the box popup and is closed at once, after which the box
        // must be back and still unopened.
        _ = player.Game.Get<PopupManager>().GetView<IntruderViewPopup>();
        player.Game.Get<PopupManager>().GetCurrentPopupView()!.Close();
        player.Game.Tap("Box");
        player.Game.Tap("Collect");
        player.Game.Advance(6);

        Assert.Equal(8, PhotoGifts(player.Progress));
        Assert.Equal(["ShopViewPopup"], player.Game.Popups);
    }

    [Fact]
    public void Two_boxes_open_one_after_the_other()
    {
        using var player = new ShopGame();
        // Both signals are fired with no time between them, so the second box has to wait for the
        // first.
        foreach (var count in new[] { 1, 2 })
            player.Game.Get<SignalBus>().Fire(new ShowLootBoxRewardPopupSignal { LootboxType = LootboxType.Lootbox1, Rewards = [new(PhotoGiftsType.GiftCar, count)] });

        // These are running totals: one gift after the first box, then 1 + 2 = 3 after the second.
        foreach (var count in new[] { 1, 3 })
        {
            player.Game.Tap("Box");
            player.Game.Tap("Collect");
            player.Game.Advance(6);
            Assert.Equal(count, PhotoGifts(player.Progress));
        }

        Assert.Empty(player.Game.Popups);
    }

    /// <summary>The box is neither lost nor granted twice.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("Box")]
    [InlineData("Box", "Collect")]
    public void A_box_interrupted_by_a_crash_is_granted_once_at_the_next_start(params string[] taps)
    {
        using var game = MenuPlayer.Start();
        game.Get<ProgressManager>().AddCurrency(Currency.Coins, 60, ResourceTargetPlacement.bank_adv);
        game.Get<SignalBus>().Fire(new ShowShopPopupSignal());
        game.Tap("Buy Lootbox1");
        foreach (var tap in taps.Where(static tap => tap.Length > 0))
            game.Tap(tap);
        // Lets the last action be saved before the kill.
        game.Advance(0.1);

        for (var start = 0; start < 2; start++)
        {
            game.Kill();
            game.Restart();
            MenuPlayer.EnterMenu(game);
            // The gifts are there right after the start, before the box is tapped; the second
            // round proves that opening it added nothing.
            Assert.Equal(8, PhotoGifts(game.Get<ProgressManager>()));
            // A box that was not collected before the crash is shown once more and has to be
            // opened, or it would still be open at the check below.
            if (start == 0 && !taps.Contains("Collect"))
            {
                game.Tap("Box");
                game.Tap("Collect");
                game.Advance(6);
            }

            Assert.DoesNotContain("LootBoxRewardsViewPopup", game.Popups);
        }
    }

    /// <summary>
    /// The coins are read before the purchase, so callers expect coins - 60 afterwards. The caller
    /// owns the returned game and must dispose of it.
    /// </summary>
    private static ShopGame Buyer(out int coins)
    {
        var player = new ShopGame();
        player.Progress.AddCurrency(Currency.Coins, 150, ResourceTargetPlacement.bank_adv);
        coins = player.Progress.CoinsCount;
        player.Open();
        player.Game.Tap("Buy Lootbox1");
        return player;
    }

    private static int PhotoGifts(ProgressManager progress) => progress.PlayerProgressData.PhotoGifts.Sum(static gifts => gifts.Count);

    private sealed class IntruderViewPopup : BasePopupView;
}
