/*
 * Checks the daily reward in its form with cards, which the "cards" option switches on. Most tests
 * start with the card window open, pick and collect, and then compare the balances and the open
 * popups. After a pick the player may be offered another deal, paid for with a video or with
 * coins. Remote configuration can replace the lists of rewards, and broken lists must not do
 * damage. The last test handles a single card outside the window.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Economy;

public sealed class DailyCardsTests
{
    private const string Window = "DailyWindowView";
    private const string Offer = "DailyMoreCardsViewPopup";

    /// <summary>
    /// Shared by the tests; those that need other adverts or remote values copy it using "with".
    /// </summary>
    private static readonly GameOptions WithCards = new() { With = ["cards"] };

    [Fact]
    public void The_first_day_pays_two_picks_with_a_video_between_and_the_next_day_one()
    {
        using var game = DailyPlayer.Start(WithCards);
        var progress = game.Get<ProgressManager>();
        var (coins, gifts) = (progress.CoinsCount, progress.GiftsCount);
        // Going back does not get rid of the window: it is still the only popup a second later.
        game.Back();
        game.Advance(seconds: 1);
        Assert.Equal([Window], game.Popups);

        // Any card wins the first day's first reward, and a second tap wins nothing.
        game.Tap("Right card");
        game.TapAt(187, 245);
        game.Tap("Collect");
        game.Tap("Yes, please");
        game.Advance(seconds: 10);
        game.Tap("Left card");
        game.Tap("Collect");
        game.Advance(seconds: 4);
        Assert.Empty(game.Popups);
        Assert.Equal((coins + 50, gifts + 4), (progress.CoinsCount, progress.GiftsCount));
        // Two picks move the reward day on by two, but they count as one day of rewards.
        Assert.Equal((1, 2), (PreferencesManager.DailyRewardCount, progress.DailyCurrentDay));

        game.Sleep(TimeSpan.FromDays(1));
        game.Tap("Right card");
        game.Tap("Collect");
        game.Advance(seconds: 5);
        Assert.Empty(game.Popups);
        // The second day's single pick pays experience, which is held back as delayed and not
        // added to the total at once.
        Assert.Equal(30, progress.PlayerProgressData.DelayedExperience);
    }

    /// <summary>With "ready", the video is gone by the time the offer is accepted.</summary>
    [Theory]
    [InlineData("none", true, Window)]
    [InlineData("none", false, "ShopViewPopup")]
    [InlineData("ready", true, Offer)]
    [InlineData("ready", false, null)]
    public void Without_a_video_another_deal_costs_coins(string adverts, bool canPay, string? topPopup)
    {
        using var game = DailyPlayer.Start(WithCards with { Adverts = adverts });
        var player = game.Get<ProgressManager>().PlayerProgressData;
        var price = game.Get<ShopAdsBalanceData>().ResetDailyCoinsPrice;
        game.Tap("Top card");
        game.Tap("Collect");
        // The poor player is exactly one coin short. The amount is kept to show later that nothing
        // was taken.
        var coins = player.Coins = canPay ? price : price - 1;
        game.Advance(seconds: 4);
        // The offer is already open at this point. If it was made with a video, accepting it now
        // fails with a message to be closed first.
        game.Adverts = "none";
        game.Tap("Yes, please");
        if (adverts == "ready")
            game.Tap("Got it");
        game.Advance(seconds: 3);

        Assert.Equal(topPopup, game.Popups.LastOrDefault());
        // Coins are taken only when a new deal opens, and the player had exactly the price, so 0
        // remains. The shop opens on top of the offer, which is why both are expected together in
        // the next check.
        Assert.Equal(topPopup == Window ? 0 : coins, player.Coins);
        Assert.Equal(topPopup is Offer or "ShopViewPopup", game.Popups.Contains(Offer));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_paid_deal_survives_a_kill_and_is_picked_once(int daysAway)
    {
        using var game = DailyPlayer.Start(WithCards with { Adverts = "none" });
        game.Tap("Top card");
        game.Tap("Collect");
        game.Get<ProgressManager>().PlayerProgressData.Coins = game.Get<ShopAdsBalanceData>().ResetDailyCoinsPrice;
        game.Tap("Yes, please");
        // Long enough for the payment, too short for a pick: the game is killed in between.
        game.Advance(seconds: 0.05);
        var gifts = game.Get<ProgressManager>().GiftsCount;

        ComeBack(daysAway);
        game.Tap("Left card");
        game.Tap("Collect");
        game.Advance(seconds: 5);
        // The price stays paid and the four gifts of the second pick arrive once, also when the
        // pick is made a day later.
        Assert.Equal((0, gifts + 4), (game.Get<ProgressManager>().CoinsCount, game.Get<ProgressManager>().GiftsCount));

        // Only a new day brings the window back.
        Assert.Equal(daysAway, game.Popups.Count(static popup => popup is Window or Offer));
        // Another restart without any time passing must change nothing: a finished day stays
        // closed, and a new day that was not picked yet opens again.
        ComeBack(days: 0);
        Assert.Equal(daysAway, game.Popups.Count(static popup => popup == Window));

        void ComeBack(int days)
        {
            game.Kill();
            game.Sleep(TimeSpan.FromDays(days));
            game.Restart();
            game.Advance(seconds: 10);
        }
    }

    [Theory]
    [InlineData("""[[{"Currency": "Coins", "Price": 7}]]""", 7)]
    [InlineData("[[]]", 0)]
    public void A_remote_list_with_too_few_rewards_does_no_harm(string days, int won)
    {
        using var game = Tabs.MenuPlayer.Start(WithCards with
        {
            RemoteConfig = new Dictionary<string, string> { ["daily_rewards_list_new"] = $$"""{"daily_rewards_free": {{days}}}""" },
        });
        var coins = game.Get<ProgressManager>().CoinsCount;
        // One day of rewards is marked as done, so that the list for later days applies and not
        // the one for the first day.
        PreferencesManager.DailyRewardCount = 1;
        game.MakeDailyRewardDue();
        if (won > 0)
        {
            game.Tap("Right card");
            game.Tap("Collect");
            game.Advance(seconds: 4);
        }

        // The list with one reward pays its 7 coins and offers no second deal. With an empty day
        // the window does not open at all.
        Assert.Empty(game.Popups);
        Assert.Equal(coins + won, game.Get<ProgressManager>().CoinsCount);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("[null]")]
    [InlineData("[[null]]")]
    public void A_published_list_that_holds_null_leaves_the_shipped_cards_in_use(string days)
    {
        // Null stands in place of the list, of a day and of a reward in turn, each time for both
        // lists.
        using var game = DailyPlayer.Start(WithCards with
        {
            RemoteConfig = new Dictionary<string, string> { ["daily_rewards_list_new"] = $$"""{"daily_rewards_free": {{days}}, "daily_rewards_first_day": {{days}}}""" },
        });

        Assert.Equal([Window], game.Popups);
    }

    [Fact]
    public void The_scratch_card_reports_a_touch_always_and_scratching_until_it_is_completed()
    {
        using var game = Tabs.MenuPlayer.Start(WithCards);
        var card = new DailyCardView { Position = new(100, 200) };
        // One counter for touches and the last reported share of the card that was scratched off.
        var (touches, erased) = (0, 0f);
        card.CardTapEvent += _ => touches++;
        card.EraseProgressUpdate += (_, share) => erased = share;
        game.Get<Stage>().Curtain.Add(card);
        game.Advance(seconds: 0.5);

        card.SetScratchable(false);
        game.Drag(110, 220, 240, 220, seconds: 0.2);
        // A locked card still reports the touch, but the stroke across it erases nothing.
        Assert.Equal((1, 0), (touches, erased));

        card.SetScratchable(true);
        game.Drag(110, 290, 240, 290, seconds: 0.2);
        Assert.InRange(erased, 0.15, 0.4);

        var before = erased;
        card.CompleteCardAnimation();
        // Each stroke runs at its own height. Over an area that was already scratched, an
        // unchanged share would prove nothing.
        game.Drag(110, 350, 240, 350, seconds: 0.2);
        Assert.Equal(before, erased);
    }
}
