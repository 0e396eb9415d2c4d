/*
 * Drives the shop through its buttons and checks what is paid, shown and hidden. A claim is worth
 * 12 coins or 5 gifts: the first is free on each tab, later ones need a video, a pause and room
 * under the daily cap. Most tests open the shop through ShopGame, tap cards by name and compare
 * Gained with multiples of these amounts. Others cover the popups around the shop, the tab it
 * opens on, and boxes that are tied to an event.
 */
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Economy;

public sealed class ShopTests
{
    [Fact]
    public void The_free_claim_pays_once_however_often_it_is_tapped()
    {
        using var player = new ShopGame();
        player.Open();

        // The button of the first card.
        for (var tap = 0; tap < 5; tap++)
            player.Game.TapAt(99, 310);
        player.Game.Advance(2);

        Assert.Equal((12, 0), player.Gained);
        Assert.True(player.Game.Sees("12"));
        // The free claim must not count as one of the day's videos.
        Assert.Equal(0, player.Progress.ShopAdsUsedCoinsCount);
        Assert.False(player.Game.Sees("Get it free"));

        player.Game.Tap("Gifts");
        player.Game.Tap("Get it free");
        // Restarts directly after the tap with no time to play, so the five gifts must be paid at
        // the tap and not when the animation ends.
        player.Game.Restart();
        player.Game.Advance(0.5);
        Assert.Equal((12, 5), player.Gained);
    }

    [Fact]
    public void The_free_claim_survives_changes_of_adverts_and_network()
    {
        using var player = new ShopGame();
        // The shop is opened without any advert to show. The free claim needs none and must
        // outlast each change that follows.
        player.Game.Adverts = "none";
        player.Open();

        player.Game.Adverts = "ready";
        player.Game.Advance(70);
        player.Game.Online = false;
        player.Game.Advance(1);
        player.Game.Online = true;
        player.Game.Advance(1);

        player.Game.Tap("Get it free");
        Assert.Equal((12, 0), player.Gained);
    }

    [Fact]
    public void After_the_free_claim_videos_pay_with_a_delay_between_them_up_to_the_daily_cap()
    {
        using var player = new ShopGame();
        player.Open();
        player.Game.Tap("Get it free");
        Watch(player);
        // Twelve coins from the free claim and twelve from the first video.
        Assert.Equal((24, 0), player.Gained);
        Assert.DoesNotContain("Watch", player.Game.Names);

        // Both currencies share the delay. The card shows no countdown, and offers the next video when its tab is filled again.
        player.Game.Tap("Gifts");
        player.Game.Tap("Get it free");
        player.Game.Advance(2);
        Assert.DoesNotContain("Watch", player.Game.Names);
        Assert.DoesNotContain(player.Game.Texts, static text => text.StartsWith("00:", StringComparison.Ordinal));
        for (var video = 1; video <= 2; video++)
        {
            // Waits out the pause, then leaves the tab and returns, because only refilling the
            // cards brings the Watch button back.
            player.Game.Advance(60);
            player.Game.Tap("Coins");
            player.Game.Tap("Gifts");
            Watch(player);
        }

        // Five free gifts and two videos at five each. The coins are unchanged, since only the
        // pause is shared.
        Assert.Equal((24, 15), player.Gained);
        player.Game.Advance(60);
        // The pause is over by now, so it is the daily cap that holds back a third video for
        // gifts.
        Assert.True(player.Game.Sees("More tomorrow"));
        player.Game.Tap("Info");
        player.Game.Tap("Got it");
        player.Game.Advance(1);
        Assert.Equal(["ShopViewPopup"], player.Game.Popups);

        // Stands for the next day: the free claim returns, and with it five more gifts.
        player.Progress.ResetDailyConditions();
        player.Game.Tap("Get it free");
        Assert.Equal((24, 20), player.Gained);
    }

    [Fact]
    public void A_video_that_is_no_longer_available_pays_nothing_and_shows_a_message()
    {
        using var player = new ShopGame();
        player.Open();
        player.Game.Tap("Get it free");
        player.Game.Advance(2);

        // Start the cooldown between videos without notifying the card.
        player.Progress.LastBankAdsCollectedDateTime = player.Game.Get<IClock>().Utc();
        // The card still shows its button, so the refusal has to come when it is tapped.
        player.Game.Tap("Watch");
        player.Game.Tap("Got it");
        player.Game.Advance(2);

        Assert.True(player.Game.Sees("No video right now"));
        Assert.DoesNotContain("Watch", player.Game.Names);
        // Only the free claim has been paid.
        Assert.Equal((12, 0), player.Gained);
    }

    [Theory]
    [InlineData("closed early")]
    [InlineData("fail")]
    [InlineData("none")]
    public void A_video_that_was_not_seen_to_its_end_pays_nothing(string adverts)
    {
        using var player = new ShopGame();
        player.Open();
        player.Game.Tap("Get it free");
        player.Game.Advance(2);
        // Changed only after the Watch button has appeared, so that it can be tapped even when
        // there is no advert.
        player.Game.Adverts = adverts;

        Watch(player);

        Assert.Equal((12, 0), player.Gained);
        Assert.Equal(0, player.Progress.ShopAdsUsedCoinsCount);
    }

    [Fact]
    public void The_not_enough_message_leads_to_the_coins_tab_and_back_returns_to_the_photo()
    {
        using var player = new ShopGame();
        // This popup is opened first and then covered by the shop, so that there is something to
        // return to.
        player.Game.Get<SignalBus>().Fire(new ShowNotEnoughTicketsSignal
        {
            ProfileData = player.Game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie"), PriceCoins = 30,
        });
        player.Open(new() { Currency = Currency.Gifts });

        // The player cannot afford the box, so this tap brings up the message instead of a
        // purchase.
        player.Game.Tap("Buy Lootbox1");
        player.Game.Tap("Show me");
        player.Game.Advance(1);
        player.Game.Tap("Get it free");
        player.Game.Advance(1);
        // Coins and not gifts were paid, which proves that the message switched from the gifts tab
        // to the coins tab.
        Assert.Equal((12, 0), player.Gained);

        player.Game.Back();
        player.Game.Advance(1);
        Assert.Equal(["NotEnoughTicketsViewPopup"], player.Game.Popups);
    }

    [Fact]
    public void The_shop_opens_again_after_all_popups_were_closed_at_once()
    {
        using var player = new ShopGame();
        player.Open();
        // Bypasses the shop's own way of closing. The shop must not take itself for open
        // afterwards, or the next signal would have no effect.
        player.Game.Get<PopupManager>().CloseAll();

        player.Open();
        player.Game.Tap("Get it free");

        Assert.Equal((12, 0), player.Gained);
    }

    [Fact]
    public void Hidden_cards_stay_hidden_after_a_tab_change()
    {
        using var player = new ShopGame();
        player.Open();
        var view = player.Game.Get<Stage>().Popups.Find<ShopViewPopup>()!;
        view.SetHideAds(true);
        // Changing the tab fills the cards again, and this must not bring back the hidden ones.
        player.Game.Tap("Gifts");
        Assert.False(player.Game.Sees("Get it free"));

        // Now the other way round: the advert card returns and the boxes disappear, with no change
        // of tab.
        view.SetHideAds(false);
        view.HidePhotoGift();
        player.Game.Advance(0.1);
        Assert.True(player.Game.Sees("Get it free"));
        Assert.DoesNotContain("Buy Lootbox1", player.Game.Names);
    }

    [Fact]
    public void The_ad_cards_timer_runs_to_its_end_and_its_show_more_face_leads_back_to_the_item()
    {
        using var player = new ShopGame();
        player.Open();
        player.Game.Tap("Get it free");
        player.Game.Advance(2);
        var card = player.Game.Find<ShopItemCardView>();

        // Of the 3.5 seconds, 2.3 are left after 1.2, which the card shows as 00:00:02. Three
        // seconds later the timer has run out.
        player.Progress.PlayerProgressData.ResetActivitiesDateTime = player.Game.Get<IClock>().Local().AddSeconds(3.5);
        card.ShowTimer();
        player.Game.Advance(1.2);
        Assert.True(player.Game.Sees("00:00:02"));
        player.Game.Advance(3);
        Assert.True(player.Game.Sees("No video right now"));

        // Switches the card to its other face, which covers the message until Show more is tapped.
        card.InitExtendedViewCard();
        player.Game.Advance(0.1);
        Assert.False(player.Game.Sees("No video right now"));
        player.Game.Tap("Show more");
        player.Game.Advance(0.1);
        Assert.True(player.Game.Sees("No video right now"));
    }

    [Fact]
    public void An_item_that_is_no_ad_does_not_pay_or_use_up_the_free_claim()
    {
        using var player = new ShopGame();
        // Inserted before the shop opens, so that the cards are built with it. Its 500 coins would
        // stand out at once if a tap paid them.
        player.Game.Get<ShopItemsAsset>().ShopItems.Insert(0, new() { Currency = Currency.Coins, Count = 500, Price = "9", PurchaseSprite = "CoinsReward" });
        player.Open();

        player.Game.Tap("Watch");
        player.Game.Advance(12);
        player.Game.Tap("Get it free");

        Assert.Equal((12, 0), player.Gained);
    }

    /// <summary>
    /// Only a visit forced by missing currency ends the period; opening the shop by choice leaves
    /// it active.
    /// </summary>
    [Theory]
    [InlineData(ShopCallTypes.ShowShop, true)]
    [InlineData(ShopCallTypes.NotEnoughCurrency, false)]
    public void Opening_the_shop_for_a_missing_currency_ends_the_ads_grace_period(ShopCallTypes reason, bool isGracePeriod)
    {
        using var player = new ShopGame();
        player.Open(new() { ShopCallType = reason });
        Assert.Equal(isGracePeriod, player.Progress.PlayerProgressData.NoAdsGracePeriodActive);
    }

    [Fact]
    public void The_shop_opens_on_the_tab_of_the_requested_currency()
    {
        using var player = new ShopGame();
        player.Open(new() { Currency = Currency.Gifts });

        // The first child marks the selected tab. Its centre in the right half of the canvas means
        // that the second tab, the one for gifts, is chosen.
        var pill = player.Game.Get<Stage>().Popups.Find<Segments>()!.Children[0];
        Assert.InRange(pill.CanvasRect.MidX, Stage.CanvasWidth / 2, Stage.CanvasWidth);
        player.Game.Tap("Get it free");
        Assert.Equal((0, 5), player.Gained);
    }

    [Fact]
    public void A_request_for_a_photo_gift_scrolls_to_a_box_that_holds_it()
    {
        using var player = new ShopGame();
        // The request names a gift and no box, so the shop has to find a box that contains it.
        player.Open(new() { Currency = Currency.PhotoGifts, PhotoGiftsType = PhotoGiftsType.GiftCar });
        Assert.Contains("Buy Lootbox4", player.Game.Names);
    }

    [Fact]
    public void An_event_box_cannot_be_bought_after_the_event()
    {
        // A fixed clock puts the start within the event, so that a day later it is over.
        using var player = new ShopGame(new() { Now = new(2027, 1, 17, 20, 0, 0, TimeSpan.Zero) });
        player.Game.JoinHolidayEvent();
        player.Open(new() { Currency = Currency.EventPoints });
        Assert.Contains("Buy Ev_Lootbox2", player.Game.Names);

        // Plenty of both currencies, so that the later refusal cannot be due to the price.
        player.Progress.AddCurrency(Currency.Coins, 1000, ResourceTargetPlacement.bank_adv);
        player.Progress.AddCurrency(Currency.Gifts, 1000, ResourceTargetPlacement.bank_adv);
        var before = player.Gained;

        // The shop has been open since yesterday.
        player.Game.Sleep(TimeSpan.FromDays(1));
        player.Game.Tap("Buy Ev_Lootbox2");
        player.Game.Advance(1);
        // Nothing was charged although the button was still on display; the tap replaced the
        // outdated event box with the regular ones.
        Assert.Equal(before, player.Gained);
        Assert.Equal(["ShopViewPopup"], player.Game.Popups);
        Assert.Contains("Buy Lootbox4", player.Game.Names);
        Assert.DoesNotContain("Buy Ev_Lootbox2", player.Game.Names);
    }

    [Fact]
    public void The_tickets_popup_offers_the_photo_for_coins()
    {
        using var player = new ShopGame();
        var purchases = 0;
        // The action counts its calls, which shows whether the popup passes the purchase on
        // exactly once.
        player.Game.Get<SignalBus>().Fire(new ShowNotEnoughTicketsSignal
        {
            ProfileData = player.Game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie"), PriceCoins = 30, PurchaseAction = () => purchases++,
        });
        player.Game.Advance(1);
        // The player owns no tickets yet, hence the zero before the price.
        Assert.True(player.Game.Sees($"0/{player.Progress.GetPhotoTicketsPrice("book_amelie")}"));

        player.Game.Tap("Show photo");
        player.Game.Advance(1);
        Assert.Equal(1, purchases);
        Assert.Empty(player.Game.Popups);
    }

    /// <summary>Watches the advert to its end.</summary>
    private static void Watch(ShopGame player)
    {
        player.Game.Tap("Watch");
        // Long enough for the advert and the payment after it. Adverts that fail or are closed
        // early get the same time, so a late payment would be noticed.
        player.Game.Advance(12);
    }
}
