/*
 * Tests the wheel: its spins, fragment boxes, energy timer, videos and the way into the love game.
 * A test scripts the sectors to come, opens the wheel, lets game time run and compares wallet,
 * texts and logged movements. Many tests cut a spin short by closing, killing or covering the
 * wheel, and each prize must still be paid exactly once. The script has to be set before the spin
 * it decides, and the chosen times follow the length of the wheel's animations.
 */
using System.Numerics;
using Kestrune.Tests.Tabs;
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Minigames;

public sealed class WheelTests
{
    internal const string Spin = "Spin the wheel";
    /// <summary>
    /// The sector constants are positions in the wheel's reward table: 0 pays five coins and 9 pays
    /// three fragments.
    /// </summary>
    internal const int Lives = 7;
    private const int FiveCoins = 0;
    private const int ThreeFragments = 9;

    [Fact]
    public void The_wheel_stops_on_the_sector_that_it_pays()
    {
        using var game = MenuPlayer.Start();
        var (progress, table) = (game.Wallet, game.Get<WheelRewardsData>().Rewards);
        // A new player has 5 energy and each spin takes one, so ten more are added to reach every
        // sector.
        progress.AddCurrency(Currency.Energy, 10, ResourceTargetPlacement.iap);
        // False sorts before true and the sort is stable, so the sectors keep their order except
        // that Lives moves to the end. Its prize leaves the wheel for the love game, and no spin
        // could follow it.
        int[] sectors = [.. Enumerable.Range(0, table.Count).OrderBy(static sector => sector == Lives)];
        game.Script(sectors);
        game.OpenWheel();

        foreach (var sector in sectors)
        {
            game.Tap(Spin);
            // Read after the tap, so the cost of the spin itself does not count in the difference.
            var before = Owned(progress, table[sector].WheelRewardType);
            game.Advance(5.2);
            // Takes the middle of each sector's upper edge into canvas coordinates, where a
            // smaller Y is higher up. The smallest one belongs to the sector that stopped at the
            // top.
            var topmost = game.Find<WheelView>().SectorViews.MinBy(static view => view.ToCanvas(new Vector2(view.Size.X / 2, 0)).Y)!;
            Assert.Same(table[sector], topmost.Reward);

            game.Advance(1.3);
            game.Tap("Prize");
            game.Advance(2.5);
            // Lives are set to 3 by the prize, while the other kinds are added to what was owned.
            Assert.Equal(sector == Lives ? 3 : before + table[sector].Count, Owned(progress, table[sector].WheelRewardType));
        }

        game.Advance(2);
        Assert.Equal("LoveGame", game.Scene);
        Assert.DoesNotContain(nameof(WheelGameViewPopup), game.Popups);
    }

    /// <summary>Fragments land 10.3 s after the tap; their box then opens, and its coins land at about 17.5 s.</summary>
    [Theory]
    [MemberData(nameof(Interruptions))]
    public void A_spin_and_its_box_pay_once_whenever_they_are_interrupted(bool isKilled, double seconds)
    {
        using var game = MenuPlayer.Start();
        // With 8 fragments the prize of 3 makes 11, which pays for one box of 10 and leaves 1.
        game.Wallet.AddCurrency(Currency.Fragments, 8, ResourceTargetPlacement.iap);
        var coins = game.Wallet.CoinsCount;
        game.Script(ThreeFragments);
        game.OpenWheel();
        game.Tap(Spin);
        game.Advance(seconds);

        if (isKilled)
            game.Crash();
        else
            game.Find<WheelGameViewPopup>().Close();
        game.OpenWheel();
        // Depending on the interruption, the box may be unopened, half open or already paid when
        // it is asked for again. The totals below must be the same each time.
        game.Tap("Fragments");
        game.Advance(8);

        Assert.Equal((4, 1, coins + 25), (game.Wallet.GetWheelEnergyCount(), game.Wallet.GetWheelRewardsProgress(), game.Wallet.CoinsCount));
        Assert.Equal(["Energy -1", "Fragments +3"], game.Movements(ResourceTargetPlacement.wheel_spin));
        Assert.Equal(["Fragments -10"], game.Movements(ResourceTargetPlacement.wheel_frag_consume));
        Assert.Equal(["Coins +25"], game.Movements(ResourceTargetPlacement.wheel_box));
    }

    /// <summary>
    /// Makes sixteen cases, from just after the tap to after the last coins. 9.8 and 10.5 lie on
    /// both sides of the landing fragments, 17 and 19 on both sides of the box's coins.
    /// </summary>
    public static MatrixTheoryData<bool, double> Interruptions() => new([false, true], [0.05, 5.5, 9.8, 10.5, 11.8, 14, 17, 19]);

    /// <summary>A notice can open the trophies above the wheel: while it turns, while it shows the prize, or while the prize flies.</summary>
    [Theory]
    [InlineData(Lives, 1)]
    [InlineData(Lives, 7)]
    [InlineData(Lives, 10)]
    [InlineData(ThreeFragments, 1)]
    [InlineData(ThreeFragments, 10)]
    public void Prizes_boxes_and_the_love_game_wait_until_the_wheel_is_seen_again(int sector, double seconds)
    {
        using var game = MenuPlayer.Start();
        game.Wallet.AddCurrency(Currency.Fragments, 8, ResourceTargetPlacement.iap);
        game.Script(sector);
        game.OpenWheel();
        game.Tap(Spin);
        game.Advance(seconds);
        game.Get<SignalBus>().Fire(new ShowTrophyPopupSignal());
        // Far longer than a spin and its box take, so whatever is still missing is waiting for the
        // wheel and not merely late.
        game.Advance(30);
        Assert.Equal(("Menu", "TrophyViewPopup"), (game.Scene, game.TopPopup));
        Assert.Empty(game.Movements(ResourceTargetPlacement.wheel_box));

        game.Back();
        game.WaitUntil(() => sector == Lives ? game.Scene == "LoveGame" : game.Movements(ResourceTargetPlacement.wheel_box) is ["Coins +25"]);
    }

    [Fact]
    public void Boxes_wait_for_the_wheel_and_for_each_other()
    {
        using var game = MenuPlayer.Start();
        // Pays for two boxes of 10 and leaves 1, which the wheel later shows as 1/10.
        game.Wallet.AddCurrency(Currency.Fragments, 21, ResourceTargetPlacement.iap);
        game.Script(FiveCoins);
        game.OpenWheel();

        game.Tap(Spin);
        game.Tap("Fragments");
        // Back during the spin must not close the wheel, and the box asked for just before must
        // not take its fragments yet.
        game.Back();
        game.Advance(4);
        Assert.Equal(21, game.Wallet.GetWheelRewardsProgress());
        game.Advance(22);

        Assert.Equal(["Energy -1", "Coins +5"], game.Movements(ResourceTargetPlacement.wheel_spin));
        Assert.Equal(["Coins +25", "Gifts +12"], game.Movements(ResourceTargetPlacement.wheel_box));
        Assert.True(game.Sees("1/10"));
        game.Back();
        Assert.Empty(game.Popups);
    }

    /// <summary>
    /// One energy returns every 1800 s. After 3700 s two have come back and 100 s of the next wait
    /// are gone, which leaves about 28 minutes. 90000 s would give 50, but the count stops at 5 and
    /// no countdown is shown. The negative row sets the clock back, which must neither pay nor take
    /// energy.
    /// </summary>
    [Theory]
    [InlineData(1790, 0, "+1 in 0:")]
    [InlineData(1801, 1, "+1 in 29:")]
    [InlineData(3700, 2, "+1 in 28:")]
    [InlineData(90000, 5, null)]
    [InlineData(-7300, 0, "+1 in ")]
    public void Energy_comes_back_while_the_game_is_paused(int seconds, int energy, string? countdown)
    {
        using var game = MenuPlayer.Start();
        game.Wallet.SpendCurrency(Currency.Energy, 5, ResourceTargetPlacement.wheel_spin);

        game.Pause();
        game.Sleep(TimeSpan.FromSeconds(seconds));
        game.Resume();
        Assert.Equal(energy, game.Wallet.GetWheelEnergyCount());

        game.Advance(3);
        game.Get<SignalBus>().Fire<ShowWheelPopupSignal>();
        game.Advance(1.1);
        Assert.True(game.Sees($"{energy}/5"));
        Assert.Equal(energy > 0, game.Names.Contains(Spin));
        // Where no countdown is expected, the search falls back to the bare prefix, so any
        // countdown at all fails the test.
        Assert.Equal(countdown is not null, game.Texts.Any(text => text.StartsWith(countdown ?? "+1 in")));
    }

    [Fact]
    public void The_countdown_on_the_open_wheel_pays_one_energy_and_starts_again()
    {
        using var game = MenuPlayer.Start();
        game.Wallet.SpendCurrency(Currency.Energy, 5, ResourceTargetPlacement.wheel_spin);
        // Stops 5 s short of the 1800 s, so the energy falls due while the wheel is open and being
        // watched.
        game.Sleep(TimeSpan.FromSeconds(1795));
        game.OpenWheel();
        game.Advance(6);

        Assert.Equal(["Energy +1"], game.Movements(ResourceTargetPlacement.wheel_energy_timer));
        Assert.Contains(game.Texts, static text => text.StartsWith("+1 in 29:5"));
    }

    [Fact]
    public void The_open_wheel_shows_the_energy_that_came_back_while_the_computer_slept()
    {
        using var game = MenuPlayer.Start();
        game.Wallet.SpendCurrency(Currency.Energy, 5, ResourceTargetPlacement.wheel_spin);
        game.Sleep(TimeSpan.FromMinutes(10));
        game.OpenWheel();
        Assert.True(game.Sees("0/5"));

        // Together with the ten minutes before, this makes 35, enough for one energy. No pause or
        // resume is sent, so the open wheel has to notice the jump by itself.
        game.SleepComputer(TimeSpan.FromMinutes(25));
        game.Advance(0.1);
        Assert.True(game.Sees("1/5"));
    }

    [Fact]
    public void Nine_videos_a_day_pay_18_energy_even_if_the_game_ends_before_the_last_collect()
    {
        using var game = MenuPlayer.Start();
        game.OpenWheel();
        for (var video = 0; video < 9; video++)
        {
            game.Tap("Free energy");
            game.Tap("Watch a video");
            // Waits for up to 30 s until the video's reward is pending, that is, earned but not
            // yet collected.
            for (var waited = 0; waited < 60 && game.Wallet.PendingWheelRewards.Count == 0; waited++)
                game.Advance(0.5);
            // After the ninth video there is no wait, so the crash comes while its reward is still
            // pending and the restart has to pay it.
            if (video < 8)
                game.Advance(5.5);
        }

        game.Crash();
        Assert.Equal(5 + 18, game.Wallet.GetWheelEnergyCount());
        // The videos pay 1, 2 and 3 energy in turn; three such rounds make 18, which goes above
        // the 5 where the timer stops.
        Assert.Equal(Enumerable.Range(0, 9).Select(static video => $"Energy +{(video % 3) + 1}"), game.Movements(ResourceTargetPlacement.wheel_adv));
        game.OpenWheel();
        game.Tap("Free energy");
        game.Advance(1);
        Assert.True(game.Sees("That was all for today."));
        Assert.DoesNotContain(game.Names, static name => name.Contains("Watch a video"));
    }

    /// <summary>
    /// Without a sound sector nothing can be won, so the spin costs no energy. With one, the wheel
    /// must pass over the broken sector and pay 7 coins for one energy.
    /// </summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 4)]
    public void A_broken_table_is_reported_and_costs_nothing(int soundSectors, int energyLeft)
    {
        // The scripted sector 12 lies outside this short table, so the wheel must report it and
        // choose for itself.
        var table = new WheelRewardsData { RewardsOrder = [12] };
        // Its weight of 1000 against 1 would make this sector win nearly every draw if it were not
        // left out.
        table.Rewards.Add(new() { WheelRewardType = WheelRewardType.None, Weight = 1000 });
        table.Rewards.AddRange(Enumerable.Repeat(new WheelRewardData { Count = 7, Weight = 1 }, soundSectors));
        using var game = MenuPlayer.Start(new() { ExtraFeatures = [new TableFeature(table)] });
        foreach (var fault in new[] { "no box rewards", "sector 12 does not exist", "cannot pay 0 of None" })
            game.ExpectError(fault);
        // Enough for one box, but the table has no box rewards, so all ten must still be there at
        // the end.
        game.Wallet.AddCurrency(Currency.Fragments, 10, ResourceTargetPlacement.iap);
        var coins = game.Wallet.CoinsCount;

        game.OpenWheel();
        game.Tap("Fragments");
        game.Tap(Spin);
        game.Advance(11);

        Assert.Equal(3, game.Errors.Count);
        Assert.Equal((energyLeft, 10, coins + (7 * soundSectors)), (game.Wallet.GetWheelEnergyCount(), game.Wallet.GetWheelRewardsProgress(), game.Wallet.CoinsCount));
        Assert.Contains(Spin, game.Names);
    }

    [Fact]
    public void The_wheel_leads_from_a_chat_into_the_love_game_and_back()
    {
        using var game = MenuPlayer.Start();
        game.Wallet.AddMatchProfile(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);
        game.Tap("Messages");
        game.Tap("Amelie");
        game.Advance(6);
        game.OpenWheel();

        // A double tap must enter the love game only once.
        game.DoubleTap("Cupid's game");
        game.Advance(3);

        Assert.Equal("LoveGame", game.Scene);
        Assert.True(game.Wallet.FinishLoveGameDate > game.Get<IClock>().Utc());
        Assert.Empty(game.Popups);

        game.WaitForMove();
        // The lives are read once before the loop, which then misses once for each of them to end
        // the game.
        for (var lives = game.Wallet.LivesLoveGameCount; lives > 0; lives--)
            game.Shoot(toHit: false);
        game.Answer("Close");
        game.Advance(3);
        Assert.Equal("Menu", game.Scene);
        Assert.Equal([nameof(WheelGameViewPopup)], game.Popups);
        Assert.True(game.Sees("7d 00h 00m"));

        game.Back();
        game.Tap("Messages");
        game.Tap("Amelie");
        game.Advance(2);
        Assert.Equal("Chat", game.Scene);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Lives_after_the_last_chance_bring_the_extension_offer_first(bool isTaken)
    {
        using var game = MenuPlayer.Start();
        var player = game.Wallet.PlayerProgressData;
        // Puts the love game and its offer 60 days into the past, with the offer bought and
        // already shown four times, so the prize meets a player whose time has run out.
        player.StartLoveGameDateTime = player.StartShowOfferLovegame = game.Get<IClock>().Utc().AddDays(-60);
        (player.CountShowOfferLovegame, player.IsBuyOfferLovegame) = (4, true);
        // Answers the extension offer at once through its callback, in place of a player's tap.
        game.Get<SignalBus>().Subscribe<ShowLoveGameExtensionOfferPopupPopupSignal>(signal => signal.Callback!(isTaken));
        game.Wallet.AddCurrency(Currency.Fragments, 10, ResourceTargetPlacement.iap);
        game.Script(Lives);
        game.OpenWheel();

        game.Tap(Spin);
        game.Tap("Fragments");
        game.Advance(20);

        Assert.Equal(isTaken ? "LoveGame" : "Menu", game.Scene);
        // The flag was true at the start, so a refused offer has to clear it.
        Assert.Equal(isTaken, game.Wallet.IsBuyOfferLovegame);

        // The box that was asked for during the spin opens if the player stays at the wheel.
        Assert.Equal(isTaken ? 10 : 0, game.Wallet.GetWheelRewardsProgress());
    }

    /// <summary>
    /// Reads what a prize of this kind changes. Experience is counted where it waits to be added,
    /// and tickets only where they name a book. Any other kind must have the same name in Currency,
    /// or the parse throws.
    /// </summary>
    private static int Owned(ProgressManager progress, WheelRewardType type) => type switch
    {
        WheelRewardType.Exp => progress.PlayerProgressData.DelayedExperience,
        WheelRewardType.Tickets => progress.PlayerProgressData.Tickets.Where(static tickets => tickets.BookId.Length > 0).Sum(static tickets => tickets.Count),
        WheelRewardType.Lives => progress.LivesLoveGameCount,
        _ => progress.GetCurrencyCount(Enum.Parse<Currency>(type.ToString())),
    };

    /// <summary>
    /// Puts a table made by the test into the game's bindings, so the wheel can be started with
    /// faulty data.
    /// </summary>
    private sealed class TableFeature(WheelRewardsData table) : Feature
    {
        public override void Project(Bindings bindings) => bindings.Add(table);
    }
}
