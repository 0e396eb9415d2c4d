/*
 * Plays trophies through a running game: reports go in as signals, rewards are collected by
 * tapping or through TrophyManager, and balances, popups and visible names are checked. Time
 * passes only when a test advances the game, so the waits decide which moment of an animation is
 * tested. Tests about saved data change the progress, let a little time pass and call Restart,
 * which kills the game and enters the menu again. Services have to be looked up anew after that.
 */
using Kestrune.Tests.Tabs;
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune.Tests.Trophies;

public sealed class TrophyTests : IDisposable
{
    private const string Collect = "Collect trophy_messages";

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case sees the progress
    /// of another. Dispose ends the game afterwards.
    /// </summary>
    private readonly GameDriver _game = MenuPlayer.Start();

    /// <summary>
    /// Looked up at each use instead of being kept in a field, so that it belongs to the running
    /// game after a Restart too.
    /// </summary>
    private ProgressManager Progress => _game.Get<ProgressManager>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_trophys_reward_is_paid_once_even_if_the_game_is_killed_while_showing_it()
    {
        var coins = Progress.CoinsCount;
        Report(Trophy.trophy_messages, 20);
        _game.Advance(1);
        _game.Tap("Trophy notice");
        _game.Tap(Collect);
        // Short enough for the reward to be still on the screen when Restart kills the game.
        _game.Advance(0.2);

        Restart();

        // Collecting again must not pay again. The first stage takes 15 of the 20 reported
        // messages, which leaves 5, and the coins have grown by a single reward of 10.
        var trophy = _game.Get<TrophyManager>().CollectRewards("trophy_messages")!;
        Assert.Equal((coins + 10, 1, 5), (Progress.CoinsCount, trophy.RewardsCollected, trophy.CurrentProgress));
    }

    [Theory]
    [InlineData("English", 540, 960)]
    [InlineData("German", 540, 720)]
    [InlineData("Spanish", 540, 1320)]
    public void A_notice_covers_no_control_whatever_screen_is_open(string language, int width, int height)
    {
        // Uses a game of its own, since the language has to be set at the start. The heights give
        // a medium, a short and a tall screen of the same width.
        using var game = MenuPlayer.Start(new() { Language = language });
        game.Get<Stage>().Resize(width, height);
        var signal = new ShowTrophyNotificationUpdateSignal { TrophyProgressData = game.Get<TrophyManager>().GetTrophyProgress("trophy_matches"), ReachedStages = 1 };
        var shown = new List<string>();
        var yuna = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_yuna")!;
        game.Get<ProgressManager>().AddMatchProfile(yuna);
        foreach (var page in new[] { "Match tab", "Messages tab", "Gallery tab", "Profile tab", "Edit profile" })
        {
            game.Tap(page);
            LookAtNotice(page);
        }

        See(new ShowWheelPopupSignal());
        See(new ShowJuiceBarPopupSignal());
        See(new ShowProfileGalleryPopupSignal { ProfileData = yuna });
        See(new ShowExtendedMatchProfileInfoPopupSignal { ProfileData = yuna });

        // The profile page is full to the top: there the notice waits.
        Assert.DoesNotContain("Profile tab", shown);
        // Keeps the test from passing because the notice never appears. Nine screens are visited
        // and the profile page must not show it, so at least six of the other eight have to.
        Assert.True(shown.Count > 5, string.Join(", ", shown));

        void See<TSignal>(TSignal signal)
        {
            game.Get<SignalBus>().Fire(signal);
            LookAtNotice(typeof(TSignal).Name);
            game.Get<PopupManager>().CloseAll();
        }

        void LookAtNotice(string screen)
        {
            // Lets the page settle and the previous notice go, so that the names taken next are
            // those of the screen alone.
            game.Advance(5);
            var controls = game.Names;
            game.Get<SignalBus>().Fire(signal);
            game.Advance(0.7);
            // Names may be added, such as the notice's own, but none that was there before may be
            // missing.
            Assert.Empty(controls.Except(game.Names));
            if (game.Names.Contains("Trophy notice"))
                shown.Add(screen);
        }
    }

    [Fact]
    public void The_video_reward_follows_the_last_ready_stage_and_stays_on_offer_until_it_is_watched()
    {
        // Makes two stages ready. The video is therefore not yet on offer after the first
        // collection, and comes only after the second.
        Report(Trophy.trophy_messages, 100);
        Open();
        CollectAndWait();
        Assert.False(_game.Sees("Video bonus"));
        CollectAndWait();
        // Taken after both stages are paid, so the 20 coins expected at the end are the video's
        // alone.
        var coins = Progress.CoinsCount;

        _game.Online = false;
        // The button keeps its name when it offers the video. Offline, the tap opens a message
        // over the trophy popup, and the offer has to survive closing both.
        _game.Tap(Collect);
        _game.Advance(1);
        Assert.Equal(["TrophyViewPopup", "InfoMessageViewPopup"], _game.Popups);
        _game.Online = true;
        _game.Get<PopupManager>().CloseAll();
        Open();
        _game.Tap(Collect);
        // Leaves time for the video to run to its end before the payment is checked.
        _game.Advance(40);

        Assert.Equal(coins + 20, Progress.CoinsCount);
        Assert.False(_game.Sees("Video bonus"));
    }

    [Fact]
    public void The_next_reward_can_be_collected_while_the_last_one_flies_to_its_balance()
    {
        Report(Trophy.trophy_messages, 100);
        Report(Trophy.trophy_smiles, 10);
        Open();
        _game.Tap(Collect);
        _game.Tap("Take reward");
        // One second, not the three of CollectAndWait: the first reward has to be still in flight
        // when the second one is tapped.
        _game.Advance(1);
        Assert.Contains("Collect trophy_smiles", _game.Names);

        // The first one's end must not take the second one off the screen.
        _game.Tap("Collect trophy_smiles");
        _game.Advance(2.5);
        Assert.True(_game.Sees("Tap to collect"));
    }

    [Fact]
    public void Experience_reaches_the_level_also_when_the_popup_is_left_during_its_show()
    {
        Report(Trophy.trophy_matches, 1);
        Open();
        _game.Tap("Collect trophy_matches");
        _game.Advance(1);
        // Leaves the popup in the middle of the show. The experience must arrive all the same, and
        // no popup may stay behind or open later.
        _game.Back();
        _game.Advance(6);

        Assert.Equal(20, Progress.PlayerLevelProgressExp);
        Assert.Empty(_game.Popups);
    }

    [Fact]
    public void A_tapped_stage_shows_its_goal_until_a_second_tap_or_for_three_seconds()
    {
        const string FirstGoal = "People who liked you back: 1";
        Report(Trophy.trophy_matches, 1);
        _game.Get<TrophyManager>().CollectRewards("trophy_matches");
        Open();

        // The third tap leaves the goal open on purpose, so that it is the time limit that closes
        // it below.
        foreach (var isShown in new[] { true, false, true })
        {
            _game.Tap("Stage 1 of trophy_matches");
            Assert.Equal(isShown, _game.Sees(FirstGoal));
        }

        _game.Advance(3.1);
        Assert.False(_game.Sees(FirstGoal));
    }

    [Fact]
    public void A_row_hidden_below_the_offerwall_button_takes_no_taps()
    {
        Open();
        var popup = _game.Find<TrophyViewPopup>();
        var list = popup.Find<ScrollView>()!;
        // The point is 8 units above the popup's lower edge, in the middle of the first row's
        // button. It is computed once, as scrolling moves the rows only up and down.
        var (x, y) = (popup.Find<TrophyView>()!.Find<Button>()!.CanvasRect.MidX, popup.CanvasRect.Bottom - 8);

        // Thirteen offsets, from 0 to 120, bring different parts of the rows under the same point,
        // so the result does not hang on where one row happens to lie.
        for (list.Offset = 0; list.Offset < 130; list.Offset += 10)
        {
            _game.TapAt(x, y);
            // The pattern also accepts a popup that has no bubble at all, as Find may return null.
            Assert.False(popup.Find<BubbleInfoView>() is { Active: true });
        }
    }

    [Fact]
    public void Trophies_missing_from_a_save_are_seeded_silently_and_unknown_ones_are_kept_but_not_listed()
    {
        foreach (var name in new[] { "amelie", "yuna", "ines" })
            Progress.AddMatchProfile(_game.Get<GameDataManager>().GetProfileDataWithBundleId("book_" + name)!);
        // Leaves trophy_matches out of the saved trophies, so the next start has to work out its
        // progress from the three matches.
        Progress.UpdateTrophiesProgress([new() { Id = "trophy_retired", CurrentProgress = 9 }]);
        _game.Advance(0.1);

        Restart();

        var trophies = _game.Get<TrophyManager>();
        Assert.Equal(2, trophies.GetTrophyProgress("trophy_matches")!.RewardsUnlockedStage);
        // Counts trophies, not stages: trophy_matches has two stages ready here and still counts
        // as one.
        Assert.Equal(1, trophies.UnlockedRewardsCount);
        Assert.False(_game.Get<CurrencyHeaderManager>().IsShowNotification);
        Assert.Null(trophies.CollectRewards("trophy_retired"));
        Assert.Contains(Progress.GetTrophiesProgress(), static trophy => trophy is { Id: "trophy_retired", CurrentProgress: 9 });
    }

    [Fact]
    public void A_stage_that_was_reached_stays_reached_when_a_new_version_asks_for_more()
    {
        // Saved states with stages already unlocked. Ten messages, for example, are fewer than the
        // 15 that the first stage takes now, yet that stage must stay ready.
        Progress.UpdateTrophiesProgress(
        [
            new() { Id = "trophy_messages", CurrentProgress = 10, RewardsUnlockedStage = 1 },
            new() { Id = "trophy_smiles", CurrentProgress = 5, RewardsUnlockedStage = 3, RewardsCollected = 1 },
            new() { Id = "trophy_levels", CurrentProgress = 1, RewardsUnlockedStage = 1 },
        ]);
        _game.Advance(0.1);

        Restart();

        var trophies = _game.Get<TrophyManager>();
        Assert.Equal(3, trophies.UnlockedRewardsCount);
        foreach (var (id, collected) in new[] { ("trophy_messages", 1), ("trophy_smiles", 3), ("trophy_levels", 1) })
        {
            // Each call collects one stage, so the loop ends when none is ready. trophy_smiles
            // starts with one of three collected and needs two rounds.
            while (trophies.GetTrophyProgress(id)!.HasUnlockedRewards)
                trophies.CollectRewards(id);
            Assert.Equal((id, collected), (id, trophies.GetTrophyProgress(id)!.RewardsCollected));
        }
    }

    [Fact]
    public void Collecting_the_first_smile_keeps_the_player_eligible_for_holiday_events()
    {
        Report(Trophy.trophy_smiles, 1);
        _game.Get<TrophyManager>().CollectRewards("trophy_smiles");

        Assert.True(Progress.IsComletedConditionStartEvent);
    }

    [Fact]
    public void Each_day_of_coming_back_counts_once()
    {
        var days = Days();
        for (var start = 0; start < 4; start++)
        {
            // The remainder gives sleeps of 0, 1, 0 and 1 days, so of four starts only two fall on
            // a new day. Hence the expected days + 2.
            _game.Sleep(TimeSpan.FromDays(start % 2));
            Restart();
        }

        Assert.Equal(days + 2, Days());

        int Days() => _game.Get<TrophyManager>().GetTrophyProgress("trophy_daily")!.CurrentProgress;
    }

    [Fact]
    public void Offerwall_credits_wait_for_the_popup_and_are_paid_once()
    {
        var coins = Progress.CoinsCount;
        Progress.AddOfferWallCurrency(120);
        _game.Advance(1);
        Assert.Equal(coins, Progress.CoinsCount);

        // The first opening pays the 120 credits and the second, after another restart, must not.
        // The total is therefore the same in both rounds.
        foreach (var isPaidNow in new[] { true, false })
        {
            Restart();
            Open();
            Assert.Equal(isPaidNow, _game.Sees("Your offers paid off"));
            Assert.Equal(coins + 120, Progress.CoinsCount);
        }

        _game.Tap("More free coins");
        _game.Tap("letter");
        _game.Tap("Back");
        _game.Advance(3);
        // The visit to the offers brings 10 more coins, paid on the way back without reopening the
        // popup. A balance of 0 shows that no credit is left to be paid twice.
        Assert.Equal((coins + 130, 0), (Progress.CoinsCount, Progress.GetOfferwallBalance()));
    }

    [Fact]
    public void Offerwall_credits_are_paid_after_the_page_has_slid_in()
    {
        Progress.AddOfferWallCurrency(120);
        _game.Advance(5);
        _game.Get<SignalBus>().Fire<ShowTrophyPopupSignal>();
        // Goes frame by frame to stop at the very moment the reward opens. A longer step could let
        // the page finish sliding in and hide a reward that came too early.
        while (!_game.Popups.Contains("RewardsViewPopup"))
            _game.Advance(1 / 60.0);

        Assert.Equal(0, _game.Find<TrophyViewPopup>().Position.X);
    }

    private void Report(Trophy trophy, int value) => _game.Get<SignalBus>().Fire(new UpdateTrophySignal { TrophyId = trophy, TrophyValue = value });

    /// <summary>
    /// Opens the trophy popup once earlier animations have had time to end. The two seconds
    /// afterwards cover the slide and the payment of offerwall credits, which one test checks
    /// directly after this call.
    /// </summary>
    private void Open()
    {
        _game.Advance(5);
        _game.Get<SignalBus>().Fire<ShowTrophyPopupSignal>();
        _game.Advance(2);
    }

    /// <summary>
    /// Collects one stage of trophy_messages and waits until its reward has reached the balance, so
    /// that coins can be compared afterwards.
    /// </summary>
    private void CollectAndWait()
    {
        _game.Tap(Collect);
        _game.Tap("Take reward");
        _game.Advance(3);
    }

    /// <summary>
    /// Ends the game without a regular exit, so only what was already saved comes back. EnterMenu
    /// is needed before the next tap, since the game starts from the beginning.
    /// </summary>
    private void Restart()
    {
        _game.Kill();
        _game.Restart();
        MenuPlayer.EnterMenu(_game);
    }
}
