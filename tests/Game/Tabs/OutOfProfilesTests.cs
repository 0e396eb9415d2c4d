/*
 * Checks what a player without cards can do: wait for the countdown, buy cards with coins, or
 * watch a video for one. StartWithoutCards builds a game with an empty deck and the panel open,
 * and UseUpCards brings that state back later in the same game. The tests then change the clock,
 * the coins, the adverts or the connection, and look at the panel and at the current pack in
 * ProgressManager.
 */
using Kestrune.Controllers;

namespace Kestrune.Tests.Tabs;

/// <summary>The out-of-profiles panel: its countdown and its offers.</summary>
public sealed class OutOfProfilesTests
{
    [Fact]
    public void A_new_deck_is_dealt_when_the_countdown_ends()
    {
        using var game = StartWithoutCards();
        var wait = game.Get<ProgressManager>().GetNextCardsRequestTimer() - game.Get<IClock>().Local();
        // The countdown reads as hours, minutes and seconds, so between 20 and 29 minutes must be
        // left.
        Assert.Contains(game.Texts, static text => text.StartsWith("New faces in 00:2"));

        // Sleeping until five seconds before the end and then playing two leaves about three,
        // which is why the text has a single digit left. Five more seconds go past the end.
        game.Sleep(wait - TimeSpan.FromSeconds(5));
        game.Advance(seconds: 2);
        Assert.Contains(game.Texts, static text => text.StartsWith("New faces in 00:00:0"));
        Assert.False(game.Sees("Spin"));

        game.Advance(seconds: 5);
        game.Tap("Spin");
    }

    [Theory]
    [InlineData("Meet one more", 15, MatchProfilePackType.paid_pack, ExperienceSource.PurchaseProfilesSingle)]
    [InlineData("Meet 6 more now", 60, MatchProfilePackType.paid_pack_multiple, ExperienceSource.PurchaseProfilesPack)]
    public void Each_offer_costs_coins_and_can_be_bought_once_for_each_deck(string offer, int price, MatchProfilePackType deck, ExperienceSource source)
    {
        // Offline, the single card is sold for coins instead of a video, so both offers can be
        // tested in the same way.
        using var game = StartWithoutCards(online: false);
        var progress = game.Get<ProgressManager>();
        // One coin too few, such as 14 for the price of 15, must lead to the shop and leave the
        // balance as it is.
        progress.PlayerProgressData.Coins = price - 1;
        game.Tap(offer);
        game.Advance(seconds: 1);
        Assert.Equal(["ShopViewPopup"], game.Popups);
        game.Back();
        game.Advance(seconds: 1);

        // The balance shown is the current one, not the one from before the shop.
        Assert.Contains($"{price - 1}", game.Texts);

        // With 200 coins more than the price, exactly 200 must remain: 215 - 15 or 260 - 60.
        progress.PlayerProgressData.Coins = price + 200;
        game.Tap(offer);
        game.Advance(seconds: 0.1);
        // The kill comes 0.1 seconds after the purchase, so the payment, the new pack and the
        // experience must already be saved together.
        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);

        progress = game.Get<ProgressManager>();
        Assert.Equal(200, progress.CoinsCount);
        Assert.Equal(deck, progress.CurrentProfilesPackType);
        Assert.Equal(progress.GetXpCount(source), progress.PlayerLevelProgressExp);

        // Emptying the bought deck must not bring the offer back. It returns only after the
        // countdown has dealt a new deck and that one is used up too.
        UseUpCards(game);
        Assert.False(game.Sees(offer));
        Assert.True(game.Sees("New faces in"));

        game.Sleep(TimeSpan.FromDays(1));
        game.Advance(seconds: 2);
        Assert.True(game.Sees("Spin"));
        UseUpCards(game);
        Assert.True(game.Sees(offer));
    }

    [Theory]
    [InlineData("ready", true)]
    [InlineData("closed early", false)]
    [InlineData("fail", false)]
    public void Only_a_completed_video_pays_for_a_card(string adverts, bool comes)
    {
        using var game = StartWithoutCards();
        game.Adverts = adverts;
        game.Tap("Video");
        game.Advance(seconds: 12);

        Assert.Equal(comes, game.Get<ProgressManager>().CurrentProfilesPackType == MatchProfilePackType.paid_pack);
        // A failed video leaves a message on top, which has to be closed before the panel's button
        // can be tapped again.
        if (adverts == "fail")
            game.Tap("Got it");
        game.Tap(comes ? "Spin" : "Video");
    }

    [Fact]
    public void Offline_the_single_card_costs_coins_instead_of_a_video()
    {
        using var game = StartWithoutCards();
        Assert.DoesNotContain("15", game.Texts);

        game.Online = false;
        game.Advance(seconds: 0.1);
        Assert.Contains("15", game.Texts);
        Assert.DoesNotContain("Video", game.Texts);

        game.Online = true;
        game.Advance(seconds: 0.1);
        Assert.Contains("Video", game.Texts);
    }

    /// <summary>A player who wants to meet both genders and has just used up a deck.</summary>
    private static GameDriver StartWithoutCards(bool online = true)
    {
        var game = MenuPlayer.Start(new() { Online = online }, prefersOption: 2);
        UseUpCards(game);
        return game;
    }

    /// <summary>The top-up refills an empty deck almost always, so the panel is opened by hand.</summary>
    internal static void UseUpCards(GameDriver game)
    {
        var progress = game.Get<ProgressManager>();
        // A countdown that is still running is kept, so using up a bought deck does not make the
        // wait longer. A new one is set only when the old one has ended.
        if (progress.GetNextCardsRequestTimer() <= game.Get<IClock>().Local())
            progress.SetNextProfileUpdateTimer();
        progress.ClearPendingProfiles();
        progress.InitProfilesLists();
        game.Get<OutOfProfilesController>().Show();
        game.Advance(seconds: 1);
    }
}
