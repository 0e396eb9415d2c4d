/*
 * These tests play the love game as a player would, from entering it through shots, boxes, packs
 * and extensions to the next person. Archer prepares the lives, score and prizes and waits for
 * each next move, and the saved progress and the logged events show what was paid. Many tests
 * interrupt the game at an awkward moment and check that lives and prizes are neither lost nor
 * paid twice. Movements turns the event log into signed amounts, so payments can be compared in
 * order.
 */
using System.Text.Json;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Minigames;

public sealed class LoveGameTests
{
    [Fact]
    public void A_person_is_played_to_the_top_through_lost_lives_the_pack_and_the_extension()
    {
        using var game = Archer.Start(lives: 3);
        var progress = game.Get<ProgressManager>();
        // Archer.Start marks the tutorial as passed. It is switched on again here because its hint
        // is part of the run.
        progress.IsTutorialLoveGamePassed = false;
        progress.AddCurrency(Currency.Coins, 1000, ResourceTargetPlacement.iap);
        game.EnterLoveGame();
        game.Advance(2);
        Assert.True(game.Sees("Shoot when the bow is over the heart."));

        // A shot costs a life whether it hits or not: one hit and two misses use up all three and
        // leave 10 points.
        game.Shoot(toHit: true);
        game.Shoot(toHit: false);
        game.Shoot(toHit: false);
        Assert.Equal((Archer.Pack, 10), (game.TopPopup, progress.ProgressLoveGame));
        game.Answer("Close");
        Assert.Equal("Menu", game.Scene);

        // Eight days outlast the game's time, so entering offers the extension. Its video brings 6
        // lives and three more days.
        game.Sleep(TimeSpan.FromDays(8));
        game.Advance(2);
        game.EnterLoveGame();
        game.Answer("Watch a video");
        Assert.Equal(6, progress.LivesLoveGameCount);
        Assert.True(game.Sees("3d 00h 00m"));

        var (packs, outfits) = (0, new List<string>());
        // Each pass answers what is on top: a pack is bought, a box is collected, and otherwise a
        // shot is fired. It ends with the fourth box.
        while (outfits.Count < 4)
        {
            if (game.TopPopup == Archer.Pack)
            {
                packs++;
                game.Answer("Buy the box");
            }
            else if (game.TopPopup == Archer.Rewards)
            {
                outfits.Add(game.Find<Skeleton>().Skin);
                // The outfit was added just before, so a count of 2 means that the second box is
                // the doubled one.
                game.CollectBox(doubled: outfits.Count == 2);
            }
            else
            {
                game.Shoot(toHit: true);
            }
        }

        Assert.Equal(["Skin_2", "Skin_3", "Skin_4", "Skin_5"], outfits);
        // The second box holds 10 coins and 1 energy, and is logged as 20 and 2 because of the
        // video.
        Assert.Equal([5, 20, 15, 40], Movements(game, "flirt_box", "Coins"));
        Assert.Equal([1, 2, 1, 2], Movements(game, "flirt_box", "Energy"));
        Assert.Equal(3, packs);
        // Each of the three packs costs 100 coins and gives 10 back, logged in that order.
        Assert.Equal([-100, 10, -100, 10, -100, 10], Movements(game, "flirt_gifts_conversion", "Coins"));

        // The next game starts without the time-up popup; exactly three lives are left, so they are kept.
        Assert.Equal(("", 0, 3, "Skin_1"), (game.TopPopup, progress.ProgressLoveGame, progress.LivesLoveGameCount, game.Find<Skeleton>().Skin));
        game.Shoot(toHit: true);
        Assert.Equal(10, progress.ProgressLoveGame);
    }

    [Theory]
    [InlineData(20, 0, 0.1, false, 5)]
    [InlineData(20, 0, 8, false, 5)]
    [InlineData(20, 0, 8, true, 5)]
    [InlineData(210, 3, 0.1, false, 40)]
    [InlineData(210, 3, 20, true, 40)]
    public void A_stage_pays_once_whenever_the_game_is_killed(int score, int prizes, double seconds, bool collects, int coins)
    {
        using var game = Archer.Start(lives: 3, score, prizes);
        var before = game.Get<ProgressManager>().CoinsCount;
        game.EnterLoveGame();
        // The tap is sent directly because Shoot would wait for the next move, and the game could
        // then not be killed 0.1 seconds after the shot.
        game.WaitUntil(() => game.Bar.IsOnGoal);
        game.TapAt(187, 603);
        game.Advance(seconds);
        if (collects)
        {
            game.Tap("Box");
            game.Tap("Collect");
            game.Advance(0.1);
        }

        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);
        // The life is spent with the shot and must stay spent after a restart, whether or not the
        // box was collected.
        Assert.Equal(2, game.Get<ProgressManager>().LivesLoveGameCount);
        game.EnterLoveGame();
        // The box comes back exactly when it was not collected before the game was killed.
        Assert.Equal(!collects, game.TopPopup == Archer.Rewards);
        if (!collects)
        {
            // The back key must not throw the unpaid box away, so it is pressed before the box is
            // collected.
            game.Back();
            game.CollectBox();
        }

        // The box can bring a new level with coins of its own. Those are added to the expected
        // sum, so that the check covers the box's single payment.
        Assert.Equal(before + coins + Movements(game, "player_level_up", "Coins").Sum(), game.Get<ProgressManager>().CoinsCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_watched_video_still_doubles_a_box_that_has_to_be_shown_again(bool isKilled)
    {
        // A score of 30 already completes the first stage, so the box is waiting on entry and no
        // life is spent.
        using var game = Archer.Start(lives: 3, score: 30);
        game.EnterLoveGame();
        game.Tap("Box");
        game.Tap("Double");
        game.Advance(10);

        // The box is lost from the screen in two ways, with the process or by closing the popups.
        // In the second case the running game must bring it back by itself.
        if (isKilled)
        {
            game.Crash();
            game.EnterLoveGame();
        }
        else
        {
            game.Get<PopupManager>().CloseAll();
            game.Advance(2);
        }

        game.Tap("Box");
        game.Advance(2);
        Assert.True(game.Sees("x8"), "The four gifts are shown doubled.");
        Assert.DoesNotContain("Double", game.Names);
        game.Answer("Collect");
        // The first box holds 5 coins. One entry of 10 shows that it was doubled and paid once.
        Assert.Equal([10], Movements(game, "flirt_box", "Coins"));
    }

    [Fact]
    public void The_level_panel_covers_no_reward_card()
    {
        using var game = Archer.Start(lives: 3, score: 30);
        game.EnterLoveGame();
        game.Tap("Box");
        game.Tap("Collect");
        game.Advance(1);

        var panel = game.Get<Stage>().Header.Find<PlayerAvatarView>()!.Panel!;
        Assert.True(panel.Active);
        // Positions grow downwards, so the panel's bottom edge must lie at or above the top of the
        // first card found.
        Assert.True(panel.CanvasRect.Bottom <= game.Find<BaseRewardView>().CanvasRect.Top);
    }

    /// <summary>There is no other way out while lives are left.</summary>
    [Theory]
    [InlineData("minimise, restore")]
    [InlineData("close")]
    [InlineData("minimise, close")]
    [InlineData("minimise, kill")]
    [InlineData("minimise, wait past midnight, restore")]
    [InlineData("minimise, wait past midnight, restore, minimise, wait, restore")]
    public void Lives_are_found_again_however_the_player_leaves_the_window(string steps)
    {
        using var game = Archer.Start(lives: 3);
        // The steps run twice, with 2 and then 1 life left, so the second round starts from a save
        // that has already been through them.
        for (var lives = 2; lives >= 1; lives--)
        {
            game.EnterLoveGame();
            game.Shoot(toHit: false);
            foreach (var step in steps.Split(", "))
            {
                switch (step)
                {
                    case "minimise":
                        game.Pause();
                        break;
                    case "restore":
                        game.Resume();
                        break;
                    case "close" or "kill":
                        // Closing and killing share the restart. Just the kill ends the process
                        // first.
                        if (step == "kill")
                            game.Kill();
                        game.Restart();
                        MenuPlayer.EnterMenu(game);
                        break;
                    case "wait past midnight":
                        // The clock starts in the evening, so twelve hours lead into the next day.
                        game.Sleep(TimeSpan.FromHours(12));
                        break;
                    default:
                        game.Advance(3);
                        break;
                }
            }

            game.Advance(3);
            Assert.Equal(lives, game.Get<ProgressManager>().LivesLoveGameCount);
        }
    }

    [Fact]
    public void A_pack_that_is_too_dear_opens_the_shop_and_the_back_key_leaves()
    {
        using var game = Archer.Start(lives: 0);
        game.EnterLoveGame();
        game.Tap("Buy the box");
        game.Advance(1);
        Assert.Equal([Archer.Pack, "ShopViewPopup"], game.Popups);

        // The first press closes the shop and returns to the pack, the second closes the pack and
        // leaves for the menu.
        game.Back();
        game.Advance(1);
        game.Back();
        game.Advance(3);
        Assert.Equal(("Menu", 0), (game.Scene, game.Get<ProgressManager>().LivesLoveGameCount));
        // Distinct folds equal answers, so several close events that say is_start_game is true
        // still count as one.
        Assert.Single(game.Events.Where(static line => line.Contains("close_button")).Select(static line => line.Contains("\"is_start_game\":true", StringComparison.OrdinalIgnoreCase)).Distinct(), true);
    }

    [Fact]
    public void The_trophy_for_the_coins_spent_on_lives_is_announced_at_the_wheel_and_not_over_the_lives()
    {
        using var game = Archer.Start(lives: 0);
        // The 100 coins are the price of one pack, so the purchase below can be paid.
        game.Get<ProgressManager>().AddCurrency(Currency.Coins, 100, ResourceTargetPlacement.relation_level_up);
        game.EnterLoveGame();
        game.Tap("Buy the box");
        // Short steps of 0.2 seconds catch a notice that appears only briefly while the pack
        // closes. The limit of 100 steps ends the test after 20 seconds if it stays open.
        for (var step = 0; game.TopPopup == Archer.Pack; step++)
        {
            Assert.True(step < 100, "The box stays open.");
            Assert.DoesNotContain("Trophy notice", game.Names);
            game.Advance(0.2);
        }

        // Misses use up the lives without bringing a box, so the loop ends at the next pack. The
        // notice must stay away until that pack is closed and the menu is back.
        while (game.TopPopup != Archer.Pack)
        {
            game.Shoot(toHit: false);
            Assert.DoesNotContain("Trophy notice", game.Names);
        }

        game.Answer("Close");
        game.WaitUntil(() => game.Names.Contains("Trophy notice"));
    }

    [Theory]
    [InlineData("ready", true, true)]
    [InlineData("closed early", true, false)]
    [InlineData("ready", false, false)]
    public void The_extension_answers_once_when_its_countdown_ends(string adverts, bool watches, bool isGranted)
    {
        using var game = Archer.Start(lives: 0, options: new() { Adverts = adverts });
        var (progress, answers) = (game.Get<ProgressManager>(), new List<bool>());
        progress.CountShowOfferLovegame = 1;
        // The offer lasts 24 hours, and this start leaves 2 seconds of it. One passes before the
        // video is tapped, so the countdown runs out during the video or while waiting.
        progress.StartOfferLovegame = game.Get<IClock>().Now.UtcDateTime.AddHours(-24).AddSeconds(2);
        game.Get<SignalBus>().Fire(new ShowLoveGameExtensionOfferPopupPopupSignal { Callback = answers.Add });
        game.Advance(1);
        if (watches)
            game.Tap("Watch a video");
        game.Advance(15);

        // The video and the countdown can both end the offer, but the callback must hear one
        // answer. A video closed early counts as a refusal.
        Assert.Equal([isGranted], answers);
        Assert.Equal(isGranted ? 6 : 0, progress.LivesLoveGameCount);
        Assert.Empty(game.Popups);
    }

    /// <summary>Earlier versions saved Amelie for everybody before their first game.</summary>
    [Theory]
    [InlineData(Genders.Male, Genders.Female, "lovegame_amelie", "lovegame_amelie")]
    [InlineData(Genders.Male, Genders.Male, "lovegame_mateo", "lovegame_mateo")]
    [InlineData(Genders.Female, Genders.Female, "lovegame_amelie", "lovegame_amelie")]
    [InlineData(Genders.Female, Genders.Male, "lovegame_mateo", "lovegame_mateo")]
    [InlineData(Genders.Female, Genders.Both, "lovegame_amelie", "lovegame_mateo")]
    public void Each_game_is_with_somebody_whom_the_player_asked_for(Genders gender, Genders prefers, string person, string next)
    {
        using var game = MenuPlayer.Start(gender: gender, prefers: prefers);
        var progress = game.Get<ProgressManager>();
        // Before the first game a saved person does not bind: the getter has to prefer somebody
        // whom the player asked for.
        progress.PlayerProgressData.LoveGamePersonActive = "lovegame_amelie";
        Assert.Equal(person, progress.CurentPersonLoveGame);

        // Once a game has begun its person is kept, even if the preference says otherwise.
        progress.SetStartLoveGame();
        progress.PlayerProgressData.LoveGamePersonActive = "lovegame_amelie";
        Assert.Equal("lovegame_amelie", progress.CurentPersonLoveGame);

        // A restart moves on to the next suitable person. With Both that is Mateo and then Amelie
        // again, while a single preference returns the same person each time.
        progress.RestartLoveGame();
        Assert.Equal(next, progress.CurentPersonLoveGame);
        progress.RestartLoveGame();
        Assert.Equal(person, progress.CurentPersonLoveGame);
    }

    [Fact]
    public void Refusing_the_extension_leaves_and_refusing_the_last_chance_begins_a_new_game()
    {
        using var game = Archer.Start(lives: 2, score: 10);
        var progress = game.Get<ProgressManager>();
        game.Sleep(TimeSpan.FromDays(8));
        game.Advance(2);
        game.EnterLoveGame();
        // Closing the first offer leads back to the menu and keeps the 10 points, so the offer can
        // still be taken later.
        game.Answer("Close");
        Assert.Equal(("Menu", 10), (game.Scene, progress.ProgressLoveGame));

        // The extension lasts three days and four are slept, so the next entry shows the last
        // chance. Closing that one ends the game and sets the points back to 0.
        progress.BuyOfferLoveGame();
        game.Sleep(TimeSpan.FromDays(4));
        game.Advance(2);
        game.EnterLoveGame();
        game.Advance(1);
        Assert.True(game.Sees("Last chance"));
        game.Answer("Close");
        Assert.Equal(Archer.TimeUp, game.TopPopup);
        game.Answer("To the beach");
        Assert.Equal((Archer.Pack, 0), (game.TopPopup, progress.ProgressLoveGame));
    }

    [Fact]
    public void Without_buttons_a_tap_collects_but_only_once_the_box_is_open()
    {
        using var game = Archer.Start(lives: 3, score: 30, options: new() { Adverts = "none", RemoteConfig = new Dictionary<string, string> { ["ab_rewards_screen_variant"] = "false" } });
        game.EnterLoveGame();
        game.Tap("Box");
        // This tap comes while the box is still opening and must pay nothing.
        game.TapAt(20, 300);
        game.Advance(2);
        Assert.Empty(Movements(game, "flirt_box", "Coins"));

        // Two taps in a row on the open box must still collect once, for 5 coins.
        game.TapAt(20, 300);
        game.TapAt(20, 300);
        game.Advance(1);
        Assert.Equal([5], Movements(game, "flirt_box", "Coins"));
    }

    [Fact]
    public void A_person_without_stages_is_reported_and_costs_no_life()
    {
        using var game = Archer.Start(lives: 3);
        // The error has to be announced before it occurs, and entering the game triggers it.
        game.ExpectError("The love game cannot be played");
        game.Get<GameDataManager>().LoveGameData.Persons[0].StageBalances.Clear();
        game.EnterLoveGame();
        // The game has to return to the menu before a shot is possible, so all three lives remain.
        Assert.Equal(("Menu", 3), (game.Scene, game.Get<ProgressManager>().LivesLoveGameCount));
    }

    /// <summary>
    /// Keeps the order of the log and gives income as positive and anything else as negative, so
    /// buying a pack reads as -100 and 10. The placement is matched anywhere in the raw line, and
    /// only matching lines are parsed. Without a match the list is empty.
    /// </summary>
    private static List<int> Movements(GameDriver game, string placement, string item) =>
    [
        .. from line in game.Events
           where line.Contains("bq_resource_movement") && line.Contains(placement)
           let values = JsonElement.Parse(line).GetProperty("parameters")
           where values.GetProperty("item_id").GetString() == item
           select values.GetProperty("value").GetInt32() * (values.GetProperty("direction").GetString() == "income" ? 1 : -1),
    ];
}
