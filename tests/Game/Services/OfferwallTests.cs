/*
 * Plays the offerwall as a player would, by opening it, tapping offers and letting game time pass,
 * then checks what reaches the offerwall balance. Four tests drive the wall inside a running game.
 * The fifth builds its own TapjoyOfferwallAdapter around SlowProvider, so that the test decides
 * when a balance request is answered and whether spending succeeds. Time moves when Advance or
 * Sleep is called, so a check after a tap needs an Advance first.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Services;

public sealed class OfferwallTests
{
    [Fact]
    public void An_offer_pays_once_a_day_also_after_a_crash()
    {
        using var player = new AdvertPlayer();
        var game = player.Game;
        game.Advance(seconds: 5);
        player.Adverts.ShowOfferWall();
        game.Tap("letter");
        game.Tap("water");
        game.Tap("Back");
        game.Advance(seconds: 0.5);
        // The letter offer is worth 10 and the water offer 5, which makes 15.
        Assert.Equal(15, game.Get<ProgressManager>().GetOfferwallBalance());

        game.Kill();
        game.Restart();
        game.Advance(seconds: 12);
        // The kill comes right after the credit, so a balance that was not saved, or a credit that
        // is paid again at start-up, would show here as something other than 15.
        Assert.Equal(15, game.Get<ProgressManager>().GetOfferwallBalance());
        game.Get<IAdsController>().ShowOfferWall();
        game.Advance(seconds: 0.5);
        Assert.DoesNotContain("letter", game.Names);
        // Seeing an offer that was not used shows that the wall did open, so the missing letter is
        // not just an empty screen.
        Assert.Contains("window", game.Names);

        game.Back();
        game.Sleep(TimeSpan.FromDays(1));
        game.Advance(seconds: 0.5);
        game.Get<IAdsController>().ShowOfferWall();
        game.Tap("letter");
        game.Back();
        game.Advance(seconds: 0.5);
        // A day later the letter offer is open again and adds its 10 to the 15.
        Assert.Equal(25, game.Get<ProgressManager>().GetOfferwallBalance());
    }

    [Fact]
    public void An_offerwall_without_offers_says_so()
    {
        using var player = new AdvertPlayer("none");
        player.Adverts.ShowOfferWall();
        player.Game.Advance(seconds: 1);
        Assert.Equal(["InfoMessageViewPopup"], player.Game.Popups);
    }

    [Fact]
    public void Offers_stay_in_place_when_one_is_done()
    {
        using var player = new AdvertPlayer();
        player.Game.Advance(seconds: 5);
        player.Adverts.ShowOfferWall();
        player.Game.Advance(seconds: 0.5);
        var cards = player.Game.Find<OfferwallView>().Find<Card>()!.Parent!.Children;
        // The positions are copied into an array because the same query runs again after the tap.
        // A lazy sequence would compare the new layout with itself.
        float[] before = [.. cards.Select(static card => card.CanvasRect.Top)];

        player.Game.Tap("water");
        player.Game.Advance(seconds: 0.5);

        Assert.Equal(before, cards.Select(static card => card.CanvasRect.Top));
        Assert.DoesNotContain("water", player.Game.Names);
    }

    [Fact]
    public void Credits_earned_offline_arrive_when_the_network_returns()
    {
        using var player = new AdvertPlayer();
        var game = player.Game;
        player.OpenShop();
        var coins = game.Get<ProgressManager>().CoinsCount;
        game.Tap("More free coins");
        game.Tap("letter");
        // The network goes before the wall is closed, so the credit for the letter cannot be
        // collected on the way back to the shop.
        game.Online = false;
        game.Back();
        game.Advance(seconds: 1);
        Assert.Equal(coins, game.Get<ProgressManager>().CoinsCount);

        game.Online = true;
        game.Advance(seconds: 2);
        Assert.Equal(10, game.Get<ProgressManager>().GetOfferwallBalance());

        // The offers are back before the scheduled retry.
        game.Tap("More free coins");
        game.Tap("water");
    }

    [Theory]
    [InlineData(20, true, 20)]
    [InlineData(20, false, 0)]
    [InlineData(0, true, 0)]
    [InlineData(-5, true, 0)]
    public void Credits_are_granted_only_after_the_provider_has_deducted_them(int balance, bool canSpend, int credited)
    {
        using var player = new AdvertPlayer();
        var provider = new SlowProvider { Balance = balance, CanSpend = canSpend };
        var offerwall = new TapjoyOfferwallAdapter(provider, new(), player.Game.Get<IFrames>());
        var received = new List<int>();
        offerwall.CurrencyBalanceUpdateEvent += received.Add;
        _ = offerwall.Initialize();
        player.Game.Advance(seconds: 6);

        // Two more checks while the first request is still pending.
        offerwall.CheckBalance();
        offerwall.CheckBalance();
        // With a balance of 20 that can be spent, one answer leads to a credit of 20 and leaves 0
        // at the provider. The other pending checks must not credit the same 20 again.
        provider.Answer();
        provider.Answer();

        Assert.Equal(credited, received.Sum());
        // The sum alone would accept a credit split over several events, so the number of events
        // is limited too.
        Assert.True(received.Count <= 1);
    }

    /// <summary>A provider whose balance request stays pending until the test completes it.</summary>
    private sealed class SlowProvider : IOfferwallProvider
    {
        private TaskCompletionSource<int?> _question = new();

        public AdPrivacy Privacy { get; set; } = AdPrivacy.Strictest;

        public int Balance { get; set; }

        public bool CanSpend { get; init; }

        public void Answer()
        {
            // The new question is in place before the old one is completed, because waiting code
            // may run inside SetResult and ask for the balance again. That request must wait for
            // the next Answer instead of getting the finished task.
            var question = _question;
            _question = new();
            question.SetResult(Balance);
        }

        public Task<bool> Connect(string sdkKey) => Task.FromResult(true);

        public Task<bool> RequestContent(string placement) => Task.FromResult(true);

        public Task Show() => Task.CompletedTask;

        /// <summary>
        /// Requests made between two answers share one task, so a single Answer completes them
        /// together.
        /// </summary>
        public Task<int?> GetCurrencyBalance() => _question.Task;

        public Task<bool> SpendCurrency(int amount)
        {
            if (CanSpend)
                Balance -= amount;
            return Task.FromResult(CanSpend);
        }
    }
}
