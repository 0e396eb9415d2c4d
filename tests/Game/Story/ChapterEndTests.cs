using Kestrune.Views;

namespace Kestrune.Tests.Story;

public sealed class ChapterEndTests
{
    private const string End = "c2rd+end";
    private const string OfflinePopup = "UserOfflineWithOptionsViewPopup";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gifts_end_the_wait_also_for_whoever_leaves_right_after_paying(bool leaves)
    {
        using var player = ReadFirstChapter();
        player.Wait(() => player.Game.Names.Contains("Skip the wait"));
        var gifts = player.Progress.GiftsCount;
        var price = player.Progress.SkipDelayPrice;

        player.Game.Tap("Skip the wait");
        if (leaves)
        {
            player.Game.Kill();
            player.Game.Restart();
            player.Game.Sleep(TimeSpan.FromHours(1));
            player.Open();
        }

        player.Wait(() => player.Record.CurrentChapterIndex == 1);
        Assert.Equal(2, player.Record.SkipPurchasedCount);
        Assert.Equal(gifts - price, player.Progress.GiftsCount);
        Assert.Contains("0 Detective. The scissors are here. I'm under the desk.", player.Lines);
    }

    [Fact]
    public void The_reward_of_a_chapter_waits_for_whoever_leaves_too_early()
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo(End);
        var coins = player.Progress.CoinsCount;

        // The bar is still filling.
        player.Game.Restart();
        player.Open();
        player.CollectReward();
        var reward = player.Progress.CoinsCount - coins;
        player.Game.Restart();
        player.Open();
        player.Game.Advance(1);

        Assert.True(reward > 0);
        Assert.Equal(coins + reward, player.Progress.CoinsCount);
    }

    [Fact]
    public void Whoever_comes_back_too_early_hears_it_once_and_earns_nothing_again()
    {
        using var player = ReadFirstChapter();
        var trophies = new List<Trophy>();
        player.Game.Get<SignalBus>().Subscribe<UpdateTrophySignal>(signal => trophies.Add(signal.TrophyId));

        player.Reopen();
        Assert.Equal([OfflinePopup], player.Game.Popups);
        player.Game.Tap("Close");
        player.Game.Advance(seconds: 5);

        Assert.Empty(player.Game.Popups);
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
        Assert.True(player.Game.Sees("Mateo no está en línea"));
        Assert.Contains("Skip the wait", player.Game.Names);
    }

    [Fact]
    public void Whoever_comes_back_too_early_can_write_first()
    {
        using var player = ReadFirstChapter();
        var gifts = player.Progress.GiftsCount - player.Progress.SkipDelayPrice;
        player.Reopen();

        player.Game.Tap("Write first");
        player.Wait(() => player.Record.CurrentChapterIndex == 1);

        Assert.Equal(gifts, player.Progress.GiftsCount);
        Assert.Empty(player.Game.Popups);
    }

    [Fact]
    public void Whoever_comes_back_too_early_can_meet_others()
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
    public void Nobody_is_called_offline_who_has_come_back(bool isShopOpen)
    {
        using var player = ReadFirstChapter();
        player.Progress.SpendCurrency(Currency.Gifts, player.Progress.GiftsCount, ResourceTargetPlacement.chat_post);
        player.Reopen();
        if (isShopOpen)
            player.Game.Tap("Write first");

        player.Game.Sleep(TimeSpan.FromHours(1));
        player.Game.Advance(seconds: 1);

        Assert.Equal(isShopOpen ? ["ShopViewPopup"] : [], player.Game.Popups);
        if (isShopOpen)
            player.Game.Back();
        player.Wait(() => player.View.InputView.Answers.Count > 0);
        Assert.Equal([], player.Game.Errors);
    }

    [Fact]
    public void The_lock_on_the_gift_button_bursts_when_the_chapter_has_opened_the_gallery()
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo(End);
        var burst = player.View.PhotoGiftsButton.Find<EffectGiftButton>()!.Find<Particles>()!;
        player.Wait(() => player.Game.Popups.Count > 0);
        player.Game.Tap("Collect");

        player.Wait(() => burst.Playing);
        Assert.Empty(player.Game.Popups);
        player.CollectAll();
        Assert.False(burst.Playing);
    }

    [Fact]
    public void The_end_of_a_chapter_does_not_freeze_the_popup_that_is_open()
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo("c2rd");
        player.Game.Advance(seconds: 0.05);
        player.Game.Tap("Story language");
        player.Wait(() => player.Record.LastMessageId == End);
        player.Game.Get<IClock>().TimeScale = 1;

        player.Game.Back();
        player.Game.Advance(seconds: 1);

        Assert.Empty(player.Game.Popups);
        player.CollectReward();
    }

    [Fact]
    public void Behind_the_last_chapter_there_is_nothing_to_pay_for()
    {
        using var player = new StoryPlayer("book_mateo");
        var end = player.Progress.CurrentBook!.Chapters[^1].ActionsList[^1];
        player.Record.LastRewardUid = end.UID;
        player.Reopen(end);

        Assert.Equal([OfflinePopup], player.Game.Popups);
        Assert.DoesNotContain("Write first", player.Game.Names);
        player.Game.Tap("Close");
        player.Game.Advance(seconds: 1);
        Assert.True(player.Game.Sees("You've heard every story so far"));
        Assert.DoesNotContain("Skip the wait", player.Game.Names);
    }

    [Fact]
    public void Photos_that_are_missing_can_be_fetched_at_any_try()
    {
        var cloud = TestContent.NewFolder();
        var server = Path.Combine(cloud, "DownloadSettings.json");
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
            player.Wait(() => player.Game.Names.Contains("Skip the wait"));
            Assert.False(player.Game.Sees("Here they come"));
            Assert.False(player.View.ChatAdapter.Locked);

            // The panel grows when there is something more to tap in it.
            player.View.ShowGalleryButton(true);
            player.Game.Advance(seconds: 0.1);
            player.CheckNewestLineIsSeen();
        }
    }

    [Fact]
    public void An_end_that_fails_is_tried_again_until_the_reward_is_there()
    {
        using var player = new StoryPlayer("book_mateo");
        player.Game.ExpectError("This test breaks the chapter's end");
        var fails = true;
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

    private static StoryPlayer ReadFirstChapter(GameOptions? options = null)
    {
        var player = new StoryPlayer("book_mateo", options: options);
        player.PlayTo(End);
        player.CollectReward();
        player.Game.Advance(seconds: 0.5);
        return player;
    }
}
