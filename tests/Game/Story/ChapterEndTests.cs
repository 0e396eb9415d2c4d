/*
 * Brings a reader to the end of a chapter and checks what follows: the reward, the wait for the
 * next chapter, the offline popup, the skip that can be bought and the photos to be downloaded.
 * StoryPlayer runs the game and gives access to its Progress, Record and View. Many tests start
 * with ReadFirstChapter, which returns after the reward is collected; the others need the moment
 * before that, or the end of the last chapter. Reopen and Restart then show what the game
 * remembers.
 */
using Kestrune.Views;

namespace Kestrune.Tests.Story;

public sealed class ChapterEndTests
{
    /// <summary>
    /// The id of the first chapter's end; the part before the plus, c2rd, is the id of the line it
    /// follows.
    /// </summary>
    private const string End = "c2rd+end";
    private const string OfflinePopup = "UserOfflineWithOptionsViewPopup";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bought_skip_ends_the_wait_even_if_the_game_is_killed_right_after(bool leaves)
    {
        using var player = ReadFirstChapter();
        player.Game.WaitUntil(() => player.Game.Names.Contains("Skip the wait"));
        var gifts = player.Progress.GiftsCount;
        var price = player.Progress.SkipDelayPrice;

        player.Game.Tap("Skip the wait");
        if (leaves)
        {
            // The kill follows the tap with no game time in between, so the purchase has to be
            // stored by then.
            player.Game.Kill();
            player.Game.Restart();
            player.Game.Sleep(TimeSpan.FromHours(1));
            player.Open();
        }

        player.Game.WaitUntil(() => player.Record.CurrentChapterIndex == 1);
        Assert.Equal(2, player.Record.SkipPurchasedCount);
        // The price is paid once in both rows, also after the restart.
        Assert.Equal(gifts - price, player.Progress.GiftsCount);
        Assert.Contains("0 Detective. The scissors are here. I'm under the desk.", player.Lines);
    }

    [Fact]
    public void A_chapter_reward_missed_by_closing_the_game_is_paid_once_on_return()
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo(End);
        // Read before the reward is collected, so it serves as the base for both comparisons
        // below.
        var coins = player.Progress.CoinsCount;

        // The bar is still filling.
        player.Game.Restart();
        player.Open();
        player.CollectReward();
        var reward = player.Progress.CoinsCount - coins;
        player.Game.Restart();
        player.Open();
        player.Game.Advance(1);

        // With a reward of 0 the next check would pass without proving anything.
        Assert.True(reward > 0);
        Assert.Equal(coins + reward, player.Progress.CoinsCount);
    }

    [Fact]
    public void Reopening_during_the_wait_shows_the_offline_popup_once_and_counts_no_trophy()
    {
        using var player = ReadFirstChapter();
        var trophies = new List<Trophy>();
        // Subscribed after the chapter was read, so only trophies of the reopening would be
        // collected.
        player.Game.Get<SignalBus>().Subscribe<UpdateTrophySignal>(signal => trophies.Add(signal.TrophyId));

        player.Reopen();
        Assert.Equal([OfflinePopup], player.Game.Popups);
        Assert.True(PreferencesManager.IsNotificationsAllowed);
        // Set back to false so that the check below proves that Close switches it on.
        PreferencesManager.IsNotificationsAllowed = false;
        player.Game.Tap("Close");
        player.Game.Advance(seconds: 5);

        Assert.Empty(player.Game.Popups);
        Assert.True(PreferencesManager.IsNotificationsAllowed);
        Assert.Contains("Skip the wait", player.Game.Names);
        Assert.Empty(trophies);
    }

    [Fact]
    public void Changing_the_language_during_the_wait_opens_no_offline_popup()
    {
        using var player = ReadFirstChapter();

        player.Progress.UpdateBookSelectedLanguage("es", notify: true);
        player.Game.Advance(seconds: 2);

        Assert.Empty(player.Game.Popups);
        // The Spanish line shows that the chat did follow the change of language, so the missing
        // popup means something.
        Assert.True(player.Game.Sees("Mateo no está en línea"));
        Assert.Contains("Skip the wait", player.Game.Names);
    }

    [Fact]
    public void The_offline_popup_sells_the_skip()
    {
        using var player = ReadFirstChapter();
        // The balance expected after one skip; it has to be worked out before the purchase.
        var gifts = player.Progress.GiftsCount - player.Progress.SkipDelayPrice;
        player.Reopen();

        player.Game.Tap("Write first");
        player.Game.WaitUntil(() => player.Record.CurrentChapterIndex == 1);

        Assert.Equal(gifts, player.Progress.GiftsCount);
        Assert.Empty(player.Game.Popups);
    }

    [Fact]
    public void The_offline_popup_leads_to_the_match_tab()
    {
        using var player = ReadFirstChapter();
        var tabs = new List<MenuTabs>();
        player.Game.Get<SignalBus>().Subscribe<SwitchTabSignal>(signal => tabs.Add(signal.MenuTab));
        player.Reopen();

        player.Game.Tap("Meet others");
        player.Game.Advance(seconds: 1);

        Assert.NotEqual("Chat", player.Game.Scene);
        Assert.Empty(player.Game.Popups);
        Assert.Equal([MenuTabs.Match], tabs);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_offline_popup_closes_when_the_next_chapter_opens(bool isShopOpen)
    {
        using var player = ReadFirstChapter();
        // With no gifts left, Write first can't buy the skip and opens the shop instead.
        player.Progress.SpendCurrency(Currency.Gifts, player.Progress.GiftsCount, ResourceTargetPlacement.chat_post);
        player.Reopen();
        if (isShopOpen)
            player.Game.Tap("Write first");

        // An hour is longer than the wait, so the next chapter opens beneath the popup. The
        // offline popup has to go, but a shop opened from it stays until the player leaves it.
        player.Game.Sleep(TimeSpan.FromHours(1));
        player.Game.Advance(seconds: 1);

        Assert.Equal(isShopOpen ? ["ShopViewPopup"] : [], player.Game.Popups);
        if (isShopOpen)
            player.Game.Back();
        player.Game.WaitUntil(() => player.View.InputView.Answers.Count > 0);
    }

    [Fact]
    public void The_lock_on_the_gift_button_bursts_when_the_chapter_has_opened_the_gallery()
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo(End);
        // Fetched before the tap, so that the burst can be watched from its start.
        var burst = player.View.PhotoGiftsButton.Find<EffectGiftButton>()!.Find<Particles>()!;
        player.Game.WaitUntil(() => player.Game.Popups.Count > 0);
        player.Game.Tap("Collect");

        player.Game.WaitUntil(() => burst.Playing);
        Assert.Empty(player.Game.Popups);
        player.CollectAll();
        Assert.False(burst.Playing);
    }

    [Fact]
    public void A_chapter_end_does_not_lock_an_open_popup()
    {
        using var player = new StoryPlayer("book_mateo");
        // Stops at the line before the end, so that the language popup is already open when the
        // end comes.
        player.PlayTo("c2rd");
        player.Game.Advance(seconds: 0.05);
        player.Game.Tap("Story language");
        player.Game.WaitUntil(() => player.Record.LastMessageId == End);
        player.Game.Get<IClock>().TimeScale = 1;

        // Back has to work although the chapter's end was reached underneath, and the reward still
        // has to come afterwards.
        player.Game.Back();
        player.Game.Advance(seconds: 1);

        Assert.Empty(player.Game.Popups);
        player.CollectReward();
    }

    [Fact]
    public void After_the_last_chapter_no_skip_is_offered()
    {
        using var player = new StoryPlayer("book_mateo");
        var end = player.Progress.CurrentBook!.Chapters[^1].ActionsList[^1];
        // Marks the reward of this end as paid, so that reopening here leads to the offline popup
        // and not to the reward.
        player.Record.LastRewardUid = end.UID;

        // The first opening downloads the pictures of the chapters that this test has skipped.
        player.Reopen(end);
        player.Reopen();

        Assert.Equal([OfflinePopup], player.Game.Popups);
        Assert.DoesNotContain("Write first", player.Game.Names);
        player.Game.Tap("Close");
        player.Game.Advance(seconds: 1);
        Assert.True(player.Game.Sees("You've heard this whole story"));
        Assert.DoesNotContain("Skip the wait", player.Game.Names);

        // The popup about the finished story comes once. KnownStoryEnd holds what the reader has
        // already been told, so lowering it below brings the popup back.
        player.Reopen();
        Assert.Empty(player.Game.Popups);

        // The book had a chapter less then, and has gone on since.
        player.Record.KnownStoryEnd--;
        player.Reopen();
        Assert.Equal([OfflinePopup], player.Game.Popups);
    }

    [Fact]
    public void Missing_photos_are_fetched_before_the_end_of_the_wait_is_sold()
    {
        using var player = ReadFirstChapter();
        player.Game.Online = false;
        // The photos are gone and can't be loaded again while offline. Until they are back, the
        // chat offers the download and neither the offline popup nor the skip.
        Directory.Delete(Path.Combine(player.Game.Get<GameEnvironment>().DataFolder, "downloads"), recursive: true);

        player.Reopen();
        Assert.Empty(player.Game.Popups);

        player.Game.Online = true;
        player.Game.Tap("Get them");
        player.Game.WaitUntil(() => player.Game.Names.Contains("Skip the wait"));
    }

    [Fact]
    public void A_failed_download_can_be_retried()
    {
        var cloud = TestContent.NewFolder();
        var server = Path.Combine(cloud, "DownloadSettings.json");
        // The cloud folder plays the server here: downloads fail while this file is in it, and
        // work once it is deleted.
        File.WriteAllText(server, """{ "Fails": true }""");
        using (var player = ReadFirstChapter(new() { CloudFolder = cloud }))
        {
            player.Game.ExpectError("cannot be downloaded now");
            Assert.True(player.Game.Sees("Size: 1 MB"));
            player.Game.Tap("Get them");
            player.Game.Advance(seconds: 0.5);
            Assert.Equal(["InfoMessageViewPopup"], player.Game.Popups);
            Assert.DoesNotContain("Skip the wait", player.Game.Names);

            // The back key closes the popup without notifying the chat.
            player.Game.Back();
            player.Game.Advance(seconds: 1);
            File.Delete(server);
            Assert.True(player.Game.Sees("Size: 1 MB"));
            player.Game.Tap("Get them");
            player.Game.WaitUntil(() => player.Game.Names.Contains("Skip the wait"));
            // Neither the message of the download nor its lock on the chat may remain.
            Assert.False(player.Game.Sees("Here they come"));
            Assert.False(player.View.ChatAdapter.Locked);

            // The panel grows when there is something more to tap in it.
            player.View.ShowGalleryButton(true);
            player.Game.Advance(seconds: 0.1);
            player.CheckNewestLineIsSeen();
        }
    }

    [Fact]
    public void A_chapter_end_that_throws_is_retried_and_pays_its_reward()
    {
        using var player = new StoryPlayer("book_mateo");
        player.Game.ExpectError("This test breaks the chapter's end");
        var fails = true;
        // Throws inside a signal that the chapter's end fires, but only once: fails is cleared
        // before the throw, so the retry gets through and can pay the reward.
        player.Game.Get<SignalBus>().Subscribe<UpdateTrophySignal>(signal =>
        {
            if (!fails || signal.TrophyId != Trophy.trophy_unlock_sympathy_level)
                return;

            fails = false;
            throw new InvalidOperationException("This test breaks the chapter's end.");
        });

        player.PlayTo(End);
        player.CollectReward();

        Assert.False(fails);
        Assert.Equal(End, player.Record.LastRewardUid);
        Assert.Single(player.Game.Errors);
    }

    /// <summary>
    /// Returns with the reward collected and half a second played after it. The caller owns the
    /// player and has to dispose it.
    /// </summary>
    private static StoryPlayer ReadFirstChapter(GameOptions? options = null)
    {
        var player = new StoryPlayer("book_mateo", options: options);
        player.PlayTo(End);
        player.CollectReward();
        player.Game.Advance(seconds: 0.5);
        return player;
    }
}
