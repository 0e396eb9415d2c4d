/*
 * Tests the totem from its first tutorial through timed rewards and upgrades to the way chats and
 * gift galleries open or raise it. Most tests go through the profile tab and let game time pass,
 * since the reward collects itself after a delay. Payments are checked in the logged movements as
 * well as in the wallet, which shows a double payment. Tests about rewards start from a shared
 * helper that skips the tutorial and fixes the prize; gallery tests work through a Collector
 * instead.
 */
using Kestrune.Tests.Galleries;
using Kestrune.Tests.Tabs;
using Kestrune.Views.Popups;
using Kestrune.Views.Tabs;

namespace Kestrune.Tests.Minigames;

public sealed class TotemTests
{
    private const string Tutorial = "Totem tutorial";

    [Fact]
    public void One_tap_on_the_one_tutorial_leads_to_the_first_reward()
    {
        using var game = MenuPlayer.Start();
        game.Wallet.OpenTotem();
        game.Tap("Profile");
        game.Advance(1.5);
        // Leaves the profile again before the tutorial is used; it must not stay behind on the
        // other tab.
        game.Get<SignalBus>().Fire(new SwitchTabSignal { MenuTab = MenuTabs.Match });
        game.Advance(1);
        Assert.DoesNotContain(Tutorial, game.Names);

        game.Tap("Profile");
        game.Advance(1.5);
        // Refreshing the open tab must not stack a second tutorial, because a single tap has to
        // lead on to the reward.
        game.Find<ProfileTabView>().TabRefresh();
        game.Tap(Tutorial);
        game.Advance(1);
        Assert.Equal([nameof(TotemRewardsViewPopup)], game.Popups);
        game.Advance(10);

        Assert.Equal(["Coins +10"], game.Movements(ResourceTargetPlacement.totem_loot));
        Assert.Equal(0, game.Wallet.StageTotem);
        Assert.Empty(game.Popups);
        Assert.DoesNotContain(Tutorial, game.Names);
        Assert.True(game.Sees("04h 00m"));
        Assert.DoesNotContain("Collect", game.Names);

        // Sleeps through exactly the four hours that the countdown showed, after which the button
        // has to come back.
        game.Sleep(TimeSpan.FromHours(4));
        game.Advance(1.5);
        Assert.Contains("Collect", game.Names);
    }

    [Fact]
    public void The_first_reward_can_be_collected_before_the_tutorials_hand_appears()
    {
        using var game = MenuPlayer.Start();
        game.Wallet.OpenTotem();
        game.Tap("Profile");
        game.Tap("Collect");
        game.Advance(11);

        Assert.Equal(["Coins +10"], game.Movements(ResourceTargetPlacement.totem_loot));
        Assert.DoesNotContain(Tutorial, game.Names);
        Assert.True(game.Sees("04h 00m"));
    }

    [Fact]
    public void The_tutorial_waits_while_the_profile_is_edited()
    {
        using var game = MenuPlayer.Start();
        game.Wallet.OpenTotem();
        game.Tap("Profile");
        game.Tap("Edit profile");
        game.Advance(2);
        Assert.DoesNotContain(Tutorial, game.Names);

        // Leaving the editor lets the tutorial come, within half a second.
        game.Back();
        game.Advance(0.5);
        Assert.Contains(Tutorial, game.Names);
    }

    /// <summary>The reward is collected by itself 5.1 s after the tap.</summary>
    [Theory]
    [MemberData(nameof(Interruptions))]
    public void The_totem_pays_once_whenever_it_is_interrupted(bool isKilled, double seconds)
    {
        using var game = StartWithReadyTotem(Currency.Gifts);
        var gifts = game.Wallet.GiftsCount;
        game.DoubleTap("Collect");
        game.Advance(seconds);

        if (isKilled)
            game.Crash();
        else
            game.Find<TotemRewardsViewPopup>().Close();
        // Gifts are offered again, so a wrong second payment would also be in gifts and show in
        // the count below.
        Offer(game, Currency.Gifts);
        game.Tap("Profile");
        game.Advance(1);
        // An early interruption can leave the reward uncollected, with its button still there; a
        // late one comes after the payment. Both ways must end at 10 gifts more, paid in one
        // movement.
        if (game.Names.Contains("Collect"))
            game.Tap("Collect");
        game.Advance(10);

        Assert.Equal(gifts + 10, game.Wallet.GiftsCount);
        Assert.Equal(["Gifts +10"], game.Movements(ResourceTargetPlacement.totem_loot));
    }

    /// <summary>
    /// Combines both kinds of interruption with each time, which makes ten cases. 0.5 and 3 s fall
    /// before the reward collects itself at 5.1 s, the other three after it.
    /// </summary>
    public static MatrixTheoryData<bool, double> Interruptions() => new([false, true], [0.5, 3, 5.3, 6.2, 8]);

    [Theory]
    [InlineData(Currency.Exp, "Exp +10")]
    [InlineData(Currency.Tickets, "Tickets_book_")]
    [InlineData(Currency.Lives, "Coins +10")]
    public void Each_kind_is_paid_and_one_that_cannot_be_shown_is_replaced(Currency currency, string movement)
    {
        using var game = StartWithReadyTotem(currency);
        game.Tap("Collect");
        game.Advance(2.5);
        // Back is pressed twice while the reward is still on show; it must neither lose the
        // payment nor cause another.
        game.Back();
        game.Back();
        game.Advance(4.5);

        // Only the start is compared, because the item id of tickets goes on with the book. Lives
        // are the kind that is replaced, by 10 coins.
        Assert.StartsWith(movement, Assert.Single(game.Movements(ResourceTargetPlacement.totem_loot)));
        Assert.Empty(game.Popups);
    }

    /// <summary>
    /// Each row holds the stage before, the stage after and a part of the text. From 0 to 1 the
    /// wait drops from 4 h to 3 h 30 min, and from 1 to 2 the prize grows by 2 while the wait
    /// stays. Stage 6 is the last, so 6 stays as it is and a stored 40 is brought down to 6.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "-30 minutes")]
    [InlineData(1, 2, "bigger by 2. A new one comes every 3 h 30 min")]
    [InlineData(5, 6, "bigger by 2. A new one comes every 2 hours")]
    [InlineData(6, 6, "already at its best. A new prize comes every 2 hours")]
    [InlineData(40, 6, "already at its best")]
    public void An_upgrade_says_what_has_improved(int stored, int stage, string text)
    {
        using var game = StartWithReadyTotem(Currency.Coins);
        game.Wallet.StageTotem = stored;

        game.Get<SignalBus>().Fire<ShowTotemPopupSignal>();
        game.Advance(1);

        Assert.Equal(stage, game.Wallet.StageTotem);
        Assert.Contains(game.Texts, seen => seen.Contains(text));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_chat_opens_the_totem_together_with_the_gifts(int chapter, bool isOpen)
    {
        using var player = new Collector(chapter);
        Assert.False(player.Progress.IsShowTotem);

        player.Tap("Messages");
        player.Tap("Amelie", wait: 3);

        Assert.Equal(("Chat", isOpen), (player.Game.Scene, player.Progress.IsShowTotem));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_holiday_gallery_raises_the_totem_by_one_stage(bool isKilled)
    {
        using var player = new Collector();
        var game = player.Game;
        player.JoinEvent();
        player.Progress.OpenTotem();
        player.Progress.CollectTotemReward(Currency.Coins);
        // Completes the event gallery, so that its bonus can be taken.
        foreach (var photo in player.GiftPhotos(isEvent: true))
            (photo.IsPurchased, photo.IsBlurred) = (true, false);
        player.OpenGifts(isEvent: true);

        game.DoubleTap("Bonus");
        // Killing the game straight after the tap checks that the new stage and the record of it
        // were already saved. The double tap must still raise the totem by one stage only.
        if (isKilled)
        {
            game.Kill();
            game.Restart();
            MenuPlayer.EnterMenu(game);
        }
        else
        {
            game.Advance(1);
            Assert.True(game.Sees("Your totem has grown"));
            player.Tap("Lucky me");
            Assert.Equal([nameof(GiftsGalleryViewPopup)], game.Popups);
            Assert.DoesNotContain("Bonus", game.Names);
        }

        Assert.Equal((1, true), (player.Progress.StageTotem, player.Record.IsGetUpdateTotemEvent));
    }

    /// <summary>Amelie stands for a character who comes unasked after the second chapter, and has not yet.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void A_gallery_promises_the_totem_while_it_can_grow_and_then_the_room_date(bool isEvent, bool isFullyGrown)
    {
        using var player = new Collector(chapter: 1);
        var (game, progress) = (player.Game, player.Progress);
        (player.Amelie.ARDate, player.Amelie.VisitChapter, player.Record.KnowsVisits) = ("", 2, true);
        player.JoinEvent();
        progress.OpenTotem();
        progress.CollectTotemReward(Currency.Coins);
        // Stages count from 0, so with a count of 7, for example, the last one is 6.
        var lastStage = game.Get<TotemBalanceData>().CountUpdateStage - 1;
        // One stage below the last leaves room for exactly one upgrade, which the bonus of this
        // gallery then uses up.
        progress.StageTotem = isFullyGrown ? lastStage : lastStage - 1;

        player.OpenGifts(isEvent);
        Assert.True(game.Sees(isFullyGrown ? "Room date" : "Totem upgrade"));
        game.Back();
        player.GiftPhotos(isEvent).ForEach(static photo => photo.IsPurchased = true);
        player.OpenGifts(isEvent);
        player.Tap("Bonus");
        Assert.Equal(isFullyGrown ? nameof(PurchaseArDateViewPopup) : nameof(TotemViewPopup), game.Popups[^1]);
        // Both cases end at the last stage: one was there already, the other got there through the
        // bonus.
        Assert.Equal((lastStage, false), (progress.StageTotem, game.Sees("fully grown")));

        // The last upgrade is taken now, if not before. Her other gallery keeps no promise that can't be kept.
        game.Get<PopupManager>().CloseAll();
        // The other gallery promises the next thing in line: the room date once the totem has just
        // finished growing, or an invitation when the room date was already given here.
        player.OpenGifts(!isEvent);
        Assert.True(game.Sees(isFullyGrown ? "Invite them over" : "Room date"));
    }

    /// <summary>
    /// Gives a game on the profile tab with a totem ready to collect. The tutorial flag and the
    /// offer are set before the tab opens, so no tutorial covers the button and the prize is known.
    /// </summary>
    private static GameDriver StartWithReadyTotem(Currency currency)
    {
        var game = MenuPlayer.Start();
        game.Wallet.OpenTotem();
        game.Wallet.PlayerProgressData.IsShowTotemTutorial = true;
        Offer(game, currency);
        game.Tap("Profile");
        return game;
    }

    /// <summary>
    /// Replaces the whole reward list with one entry, which leaves the totem no other kind to draw.
    /// </summary>
    private static void Offer(GameDriver game, Currency currency) => game.Get<TotemBalanceData>().TotemRewards = [new() { Currency = currency }];
}
