/*
 * Leaves the game at an awkward moment, in several ways, for longer than the session lasts, and
 * checks what the player has and sees afterwards. Open brings a new game to that moment, the
 * action given to Play does the leaving, and Play turns the outcome into a text, so that whole
 * outcomes can be compared as strings. The test with the videos checks the rewards directly,
 * because there the video goes on while the session restarts. Each run uses a game of its own.
 */
using Kestrune.Tests.Minigames;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.App;

/// <summary>After half an hour in the background the session restarts and closes all popups. That is not the player's answer to any of them.</summary>
public sealed class AbsenceTests
{
    /// <summary>
    /// One minute past the half hour after which a session restarts.
    /// </summary>
    private static readonly TimeSpan Absence = TimeSpan.FromMinutes(31);

    /// <summary>The player owns and sees the same as if the game had been killed at that moment.</summary>
    [Theory]
    [InlineData("match", "")]
    [InlineData("box", "LootBoxRewardsViewPopup")]
    [InlineData("paid cards", "DailyWindowView")]
    [InlineData("paid cards while they are dealt", "DailyWindowView")]
    [InlineData("last chance of a love game", "")]
    [InlineData("daily reward", "DailyRewardsViewPopup")]
    public void Being_away_costs_nothing_that_a_crash_would_not_cost(string popup, string seenAfterwards)
    {
        var afterCrash = Play(popup, static game =>
        {
            game.Kill();
            game.Sleep(Absence);
            game.Restart();
        });
        var afterAbsence = Play(popup, static game =>
        {
            game.Pause();
            game.Sleep(Absence);
            game.Resume();
        });
        var afterSleep = Play(popup, static game => game.SleepComputer(Absence));

        // The crash sets the standard: the two gentler ways may leave neither more nor less than
        // it does.
        Assert.Equal(afterCrash, afterAbsence);
        Assert.Equal(afterCrash, afterSleep);
        // Equal texts alone could be equally wrong. With no popup the text ends in "sees ", so an
        // empty name demands an empty list.
        Assert.EndsWith($"sees {seenAfterwards}", afterAbsence);
    }

    /// <summary>The session restarts behind the video, and the player watches it to its end.</summary>
    [Theory]
    [InlineData("another deal of cards")]
    [InlineData("one more card")]
    [InlineData("energy")]
    public void A_video_that_goes_on_after_the_absence_pays_its_reward(string reward)
    {
        // Only "another deal of cards" contains "deal", so "one more card" starts without the
        // extra.
        using var game = MenuPlayer.Start(new() { With = reward.Contains("deal") ? ["cards"] : [] });
        var progress = game.Get<ProgressManager>();
        switch (reward)
        {
            case "energy":
                game.OpenWheel();
                game.Tap("Free energy");
                game.Tap("Watch a video");
                break;
            case "one more card":
                OutOfProfilesTests.UseUpCards(game);
                game.Tap("Meet one more");
                break;
            default:
                game.MakeDailyRewardDue();
                game.Tap("Top card");
                game.Tap("Collect");
                game.Tap("Yes, please");
                break;
        }

        // The first second lets the video begin, so that the absence falls inside it; the 20
        // seconds let it end and pay.
        game.Advance(seconds: 1);
        game.SleepComputer(Absence);
        game.Advance(seconds: 20);

        Assert.Equal("Menu", game.Scene);
        Assert.True(reward switch
        {
            "energy" => progress.GetWheelEnergyCount() == 6,
            "one more card" => progress.CurrentProfilesPackType == MatchProfilePackType.paid_pack,
            _ => game.Popups is ["DailyWindowView"],
        });
    }

    private static string Play(string popup, Action<GameDriver> leave)
    {
        using var game = MenuPlayer.Start(new() { With = popup.Contains("cards") ? ["cards"] : [] });
        MenuPlayer.KnowJuiceBar();
        Open(game, popup);
        leave(game);
        game.Advance(seconds: 6);

        var player = game.Get<ProgressManager>().PlayerProgressData;
        // Gift kinds with a count of 0 are left out and the rest sorted, so the order in which
        // they are stored cannot make two outcomes differ.
        return $"""
            {player.Coins} coins, {player.Gifts} gifts, {player.Tickets.Sum(static tickets => tickets.Count)} tickets,
            {string.Join(", ", player.PhotoGifts.Where(static gifts => gifts.Count > 0).Select(static gifts => $"{gifts.Count} {gifts.TypeGifts}").Order())},
            {(player.IsBuyOfferLovegame ? "extended" : "new")} love game at {player.ProgressLoveGame}, in {game.Scene},
            sees {string.Join(", ", game.Popups)}
            """;
    }

    private static void Open(GameDriver game, string popup)
    {
        var (signals, progress) = (game.Get<SignalBus>(), game.Get<ProgressManager>());
        switch (popup)
        {
            case "match":
                var profile = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;
                progress.AddMatchProfile(profile);
                signals.Fire(new ShowMatchPopupSignal { ProfileData = profile });
                game.Advance(seconds: 1);
                break;
            case "box":
                progress.AddCurrency(Currency.Coins, 60, ResourceTargetPlacement.bank_adv);
                signals.Fire(new ShowShopPopupSignal());
                game.Tap("Buy Lootbox1");
                game.Advance(seconds: 1);
                break;
            case "daily reward":
                game.MakeDailyRewardDue();
                break;
            case "last chance of a love game":
                var player = progress.PlayerProgressData;
                player.StartLoveGameDateTime = player.StartShowOfferLovegame = game.Get<IClock>().Utc().AddDays(-60);
                (player.CountShowOfferLovegame, player.IsBuyOfferLovegame) = (4, true);
                game.Script(WheelTests.Lives);
                game.OpenWheel();
                game.Tap(WheelTests.Spin);
                // The leaving must happen with the offer on top, so this waits for the popup
                // instead of a fixed time.
                game.WaitUntil(() => game.TopPopup == "LoveGameExtensionOfferViewPopup");
                break;
            // Both kinds of paid cards end here; a misspelt name would too.
            default:
                game.MakeDailyRewardDue();
                game.Tap("Top card");
                game.Tap("Collect");
                progress.PlayerProgressData.Coins = 1000;
                // Without adverts no video can pay for the next deal, so the coins have to; 1000
                // are set for that.
                game.Adverts = "none";
                game.WaitUntil(() => game.Popups.Count == 2);
                game.Tap("Yes, please");
                // 0.1 seconds leave right after the tap, 2 seconds while the cards are dealt.
                game.Advance(popup == "paid cards" ? 0.1 : 2);
                break;
        }
    }
}
