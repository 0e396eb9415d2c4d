/*
 * Tests how a finished chapter pays out. The first test plays a story to its chapter end,
 * interrupts the game before the reward is collected, and expects the reward to be offered again
 * and paid once. The second fires the reward popup directly, with a holiday joined and a chosen
 * list of gift photos, and checks what is doubled and what is not.
 */
using Kestrune.Tests.Story;

namespace Kestrune.Tests.Economy;

public sealed class StoryRewardTests
{
    private const string ChapterEnd = "c2rd+end";

    /// <summary>Tickets come with the popup, coins with collecting it; a video doubles the coins.</summary>
    [Theory]
    [InlineData("killed", false, 1)]
    [InlineData("killed", true, 2)]
    [InlineData("away", true, 2)]
    public void A_chapter_reward_that_was_not_collected_is_offered_again_after_a_restart(string reason, bool watchesVideo, int factor)
    {
        using var player = new StoryPlayer("book_mateo");
        player.PlayTo(ChapterEnd);
        var reward = player.Game.Get<RewardsParams>().EndChapterSympathyReward;
        // Read before the reward popup is waited for, so the tickets that come with the popup
        // count as a gain below.
        var (coins, tickets) = (player.Progress.CoinsCount, player.Progress.GetTicketsCount("book_mateo"));

        player.Game.WaitUntil(() => player.Game.Names.Contains("Collect"));
        if (watchesVideo)
        {
            // The reward has been earned, but the advert's end screen is still showing.
            player.Game.Tap("Double");
            player.Game.Advance(6);
        }

        // Neither the end of the chapter nor the video has paid any coins yet; that takes the tap
        // on Collect.
        Assert.Equal(coins, player.Progress.CoinsCount);
        if (reason == "killed")
        {
            player.Game.Kill();
            player.Game.Restart();
        }
        else
        {
            // Here the process lives on and only the session restarts. The tutorial and the daily
            // reward are put out of the way first.
            player.Progress.SetFirstTutorialFinished();
            player.Game.PutOffDailyReward();
            _ = player.Game.Get<GameSceneManager>().RestartSession();
            player.Game.Advance(2);
            Assert.Equal(coins, player.Progress.CoinsCount);
        }

        player.Open();
        player.CollectReward();
        // The second restart comes after collecting, so a reward that was offered or paid twice
        // would show in the checks below.
        player.Game.Restart();
        player.Open();
        player.Game.Advance(1);

        Assert.Equal(coins + (reward * factor), player.Progress.CoinsCount);
        Assert.Equal(tickets + player.Game.Get<TicketsBalanceData>().SympathyRewardChapterEnd, player.Progress.GetTicketsCount("book_mateo"));
        Assert.DoesNotContain("SympathyRewardViewPopup", player.Game.Popups);
    }

    /// <summary>
    /// A chapter pays the first two kinds of gift that the character's photos need, and event points during a holiday. Only coins are doubled.
    /// </summary>
    [Theory]
    [InlineData]
    [InlineData(PhotoGiftsType.GiftSweets)]
    [InlineData(PhotoGiftsType.GiftSweets, PhotoGiftsType.GiftCar, PhotoGiftsType.GiftFlow)]
    public void A_chapter_also_pays_photo_gifts_and_event_points(params PhotoGiftsType[] kinds)
    {
        using var game = GameDriver.Start(new GameOptions { Now = new(2027, 1, 5, 19, 30, 0, TimeSpan.FromHours(2)) });
        game.Advance(0.5);
        var progress = game.Get<ProgressManager>();
        var profile = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;
        _ = progress.PrepareBookProgressForGame(profile);
        game.Advance(0.5);
        // One photo per kind replaces the book's own photos, so the test case alone decides which
        // gifts are needed.
        progress.GetCurrentBook()!.BookGiftPhotos = [.. kinds.Select(static kind => new GiftsPhoto { PhotoGiftsType = kind })];
        game.JoinHolidayEvent();
        var coins = progress.CoinsCount;

        game.Get<SignalBus>().Fire(new ShowSympathyRewardPopupSignal { Reward = 15, IsChapterFinish = true, ChapterIndex = 1 });
        game.Tap("Double");
        game.Advance(0.5);
        game.Tap("Collect");
        game.Advance(6);

        // The reward of 15 is doubled by the tap on Double, which makes 30.
        Assert.Equal(coins + 30, progress.CoinsCount);
        // A doubled gift would have a count of 2 and drop out of this list. For sweets, car and
        // flow, only sweets and car are expected.
        Assert.Equal(kinds.Take(2), progress.PlayerProgressData.PhotoGifts.Where(static gifts => gifts.Count == 1).Select(static gifts => gifts.TypeGifts));
        Assert.Equal(progress.GetRewardEventsPoint(ExperienceSource.SympathyChapterFinished).Price, progress.EventPointsCount);
        Assert.Empty(game.Popups);
    }
}
