/*
 * Checks how a book's record follows the story: saved answers, paid lines, the wait between
 * chapters, the price of skipping it, and the texts in the list of chats. The tests open amelie's
 * book and compare the record with what the progress manager reports. Time stands still unless a
 * test moves game.Time.Now, so waits can be compared exactly. EndChapter takes the record to the
 * end of a chapter in the order that the waiting tests rely on.
 */
namespace Kestrune.Tests.Progress;

public sealed class ChapterProgressTests
{
    private static readonly TimeSpan HalfAnHour = TimeSpan.FromMinutes(30);

    [Fact]
    public void The_first_answer_counts_and_answers_keep_the_order_of_the_story()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");

        // Five calls leave three entries. The second answer at [1, 4] does not replace variant 2,
        // and the call for [0, 1] adds nothing. Paths are compared number by number, so [1, 4]
        // comes before the longer [1, 9, 0, 3], and both before [2, 5].
        game.Progress.SaveSelectedVariant([2, 5], 0, "late");
        game.Progress.SaveSelectedVariant([1, 9, 0, 3], 1, "inner");
        game.Progress.SaveSelectedVariant([1, 4], 2, "early");
        game.Progress.SaveSelectedVariant([1, 4], 0, "early");
        game.Progress.SaveSelectedVariant([0, 1], 0, "");

        Assert.Equal([("early", 2), ("inner", 1), ("late", 0)], record.SelectedVariants.Select(answer => (answer.Uid, answer.VariantNumber)));
    }

    [Theory]
    [InlineData("coins_15", 1)]
    [InlineData("gift_3", 2)]
    [InlineData("newChapter", 3)]
    [InlineData("free", 0)]
    [InlineData("", 0)]
    public void A_line_keeps_the_bubble_it_was_paid_for(string price, int bubble)
    {
        using var game = new ProgressGame();
        game.Open("amelie");

        game.Progress.SaveMessageType(price, "a1Hello");

        Assert.Equal(bubble, game.Progress.GetMessageBackground("a1Hello"));
        Assert.Equal(0, game.Progress.GetMessageBackground("a2Hello"));
    }

    [Fact]
    public void The_next_chapter_opens_when_its_time_has_come()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");
        EndChapter(game, chapter: 0, HalfAnHour);
        Assert.False(record.ChatStatus);
        Assert.Equal(0, game.Progress.GetActiveChatsCount());

        // The clock now stands exactly at the unlock time, which already counts as open.
        game.Time.Now += HalfAnHour;
        Assert.True(record.ChatStatus);

        game.Progress.StartNewChapter(1);
        Assert.Equal(DateTime.MinValue, record.NextChapterUnlockDateTime);
    }

    [Fact]
    public void After_the_last_chapter_there_is_nothing_to_wait_for_and_nothing_to_play()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");

        // No chapter follows, so the half hour passed in must not become a wait. The chat still
        // stays inactive.
        EndChapter(game, record.Book!.Chapters.Count - 1, HalfAnHour);

        Assert.True(record.NextChapterUnlockDateTime <= game.Now);
        Assert.False(record.ChatStatus);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void After_a_skip_the_next_chapter_keeps_the_skipped_schedule(int minutesAway)
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");
        EndChapter(game, chapter: 0, HalfAnHour);
        // The skipped wait ends 30 minutes after the start. Chapter 1 then asks for two hours, yet
        // gets this same time, even when 60 minutes away have already put it in the past.
        var opening = record.NextChapterUnlockDateTime;

        // A player who pays and leaves at once still finds the chapter unlocked.
        game.Progress.PurchaseChapterSkip();
        Assert.True(record.ChatStatus);
        game.Time.Now += TimeSpan.FromMinutes(minutesAway);
        game.Progress.ResetSkipChaptersCounter();

        game.Progress.StartNewChapter(1);
        EndChapter(game, chapter: 1, HalfAnHour * 4);
        Assert.Equal(opening, record.NextChapterUnlockDateTime);

        // This wait expires normally, so the next one starts a new schedule.
        game.Time.Now += HalfAnHour;
        game.Progress.ResetSkipChaptersCounter();
        EndChapter(game, chapter: 1, HalfAnHour);
        Assert.Equal(game.Now + HalfAnHour, record.NextChapterUnlockDateTime);
    }

    [Fact]
    public void Each_skip_raises_the_price_up_to_a_cap()
    {
        using var game = new ProgressGame(content: bindings => bindings.Add(new PriceBalanceData
        {
            SkipChapterGrace = 3, ChapterSkipBasePrice = 10, ChapterSkipIncrementPercent = 1.5f,
        }));
        var record = game.Open("amelie");
        var prices = new List<int>();
        for (var skip = 0; skip < 4; skip++)
        {
            prices.Add(game.Progress.SkipDelayPrice);
            game.Progress.PurchaseChapterSkip();
        }

        // The grace price of 3 comes first, then the base price of 10. Each further skip
        // multiplies by 1.5: 15, then 22.5, which becomes 23. The sum of 51 is taken from the
        // gifts.
        Assert.Equal([3, 10, 15, 23], prices);
        Assert.Equal(-prices.Sum(), game.Player.Gifts);

        // Growth by half over a thousand skips is far beyond an int, so the price must stop at
        // int.MaxValue instead of wrapping round.
        record.NewSkipPurchasedCount = 1000;
        Assert.Equal(int.MaxValue, game.Progress.SkipDelayPrice);
        Assert.Equal("", game.Progress.SkipDelaySale);
    }

    [Fact]
    public void The_lines_of_a_skipped_wait_come_in_turn()
    {
        using var game = new ProgressGame();
        game.Open("amelie");

        // Select is lazy: the purchases run while the assertion walks through the numbers, and a
        // second walk would buy again. Each number is read before its own purchase.
        var numbers = Enumerable.Range(0, 8).Select(_ =>
        {
            var number = game.Progress.SkipDelayMessageNumber;
            game.Progress.PurchaseChapterSkip();
            return number;
        });

        Assert.Equal([0, 1, 2, 3, 4, 5, 0, 1], numbers);
    }

    [Theory]
    [InlineData(200, "71%")]
    [InlineData(0, "100%")]
    [InlineData(667, "")]
    [InlineData(5000, "")]
    public void The_skip_button_shows_the_discount_if_there_is_one(int price, string end)
    {
        using var game = new ProgressGame(content: bindings => bindings.Add(new PriceBalanceData { SkipChapterGrace = price }));
        game.Open("amelie");

        Assert.EndsWith(end, game.Progress.SkipDelaySale);
        Assert.Equal(end.Length > 0, game.Progress.SkipDelaySale.Length > 0);
    }

    [Fact]
    public void The_list_of_chats_shows_the_last_line_and_then_the_one_to_come()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");
        var first = (Message)record.Book!.Chapters[1].ActionsList[1];

        game.Progress.SetCurrentMessage(0);
        game.Progress.SetNextChapterMessage([0, 12]);

        Assert.Equal(record.TranslationsDictionary!["es"][0], record.GetCurrentChatMessage("es"));
        Assert.Equal(record.TranslationsDictionary["en"][first.TranslationIndex], record.GetNextChatMessage(""));
        Assert.Equal("", record.GetNextChatMessage("ja"));

        // The last chapter has no successor, so the line to come stays the one set before.
        game.Progress.SetNextChapterMessage([record.Book.Chapters.Count - 1, 3]);
        Assert.Equal(record.TranslationsDictionary["en"][first.TranslationIndex], record.GetNextChatMessage("en"));
    }

    [Fact]
    public void The_tenth_chapter_earns_a_trophy()
    {
        using var game = new ProgressGame();
        game.Open("amelie");
        var trophies = new List<(Trophy, int)>();
        game.Signals.Subscribe<UpdateTrophySignal>(signal => trophies.Add((signal.TrophyId, signal.TrophyValue)));

        game.Progress.ChapterFinished(9);
        game.Progress.ChapterFinished(10);

        Assert.Equal(
            [(Trophy.trophy_unlock_sympathy_level, 9), (Trophy.trophy_sympathy_level, 1), (Trophy.trophy_unlock_sympathy_level, 10)],
            trophies);
    }

    /// <summary>
    /// Marks the last action as reached, then counts the chapter as finished, then sets the wait.
    /// The finished count is one more than the index: chapter 0 gives 1. The wait comes last
    /// because it belongs to the chapter that ChapterFinished has just made the next one.
    /// </summary>
    private static void EndChapter(ProgressGame game, int chapter, TimeSpan wait)
    {
        var end = game.Progress.CurrentBook!.GetChapter(chapter).ActionsList[^1];
        game.Progress.ChatActionUnlockSave(end);
        game.Progress.ChapterFinished(chapter + 1);
        game.Progress.SetNextChapterUnlockDate(game.Now + wait);
    }
}
