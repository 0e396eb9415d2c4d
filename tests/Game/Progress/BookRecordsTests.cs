/*
 * Checks which book record is open, and what reaches the disk, when books are opened, switched,
 * restored or closed. The tests act on the Progress of a ProgressGame: Open prepares a character's
 * book and gives its record, while Finish gives the outcome of a pending call. Tests that look at
 * stored progress first pause the game or flush the storage, and a second game on the same
 * environment plays the part of a restart.
 */
namespace Kestrune.Tests.Progress;

public sealed class BookRecordsTests
{
    [Fact]
    public void A_book_is_opened_with_its_texts_and_its_record()
    {
        using var game = new ProgressGame();

        var record = game.Open("amelie");

        Assert.Equal("book_amelie", record.BookId);
        Assert.Equal("book_amelie", game.Progress.CurrentBookId);
        Assert.Same(game.Progress.CurrentBookTranslations["en"], game.Progress.CurrentTranslations);
        Assert.Equal(game.Character("amelie").ProfileName, game.Player.LastOpenedProfile);
        Assert.True(record.UnlockedPhotos[game.Character("amelie").ProfilePic] is { IsFree: true, IsProfilePhoto: true });

        // The second time nothing is loaded, and the record is the same.
        Assert.True(game.Progress.PrepareBookProgressForGame(game.Character("amelie")).IsCompletedSuccessfully);
        Assert.Same(record, game.Progress.GetCurrentBookProgress());
    }

    [Theory]
    [InlineData("amelie", "mateo")]
    [InlineData("mateo", "amelie")]
    public void Of_two_books_opened_at_once_the_later_one_is_open(string earlier, string later)
    {
        // The loads stay pending here, so the second call comes before the first has finished. The
        // two orders show that the later call wins, whichever character it names.
        using var game = new ProgressGame(loadsAtOnce: false);

        var first = game.Progress.PrepareBookProgressForGame(game.Character(earlier));
        var second = game.Progress.PrepareBookProgressForGame(game.Character(later));

        Assert.False(game.Finish(first));
        Assert.True(game.Finish(second));
        Assert.Equal("book_" + later, game.Progress.CurrentBookId);
        Assert.Equal("book_" + later, game.Progress.GetCurrentBookProgress()!.BookId);
        Assert.Equal("book_" + later, game.Progress.CurrentProfile!.BundleId);
    }

    [Fact]
    public void A_character_without_a_story_gets_no_file_and_closes_the_open_book()
    {
        using var game = new ProgressGame();
        game.Open("amelie");
        var single = new ProfileData { ProfileName = "single", ProfilePic = "profile_single" };

        // False means that no book was opened. CurrentBook becomes null, but the record of amelie
        // stays in the dictionary, and the saves below must not add a second one.
        Assert.False(game.Finish(game.Progress.PrepareBookProgressForGame(single)));
        game.Progress.SaveAndClose();
        game.Progress.SaveBooksProgress();
        StorageManager.Flush();

        Assert.Null(game.Progress.CurrentBook);
        Assert.Equal(["book_amelie"], game.Progress.GetBooksProgress.Keys);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Progress_outlives_a_restart_and_the_removal_of_the_chat()
    {
        var environment = TestContent.Environment();
        using (var before = new ProgressGame(environment))
        {
            before.Open("amelie");
            before.Progress.StartNewChapter(1);
            before.Progress.ChapterFinished(2);
            before.Progress.UpdateChatPersonPosition();
            before.Progress.RemoveChat(before.Character("amelie"));
            before.Pause();
        }

        using var game = new ProgressGame(environment);

        Assert.Empty(game.Player.MatchedProfiles);
        Assert.Equal(2, game.Progress.LoadOrCreateBookProgress(game.Character("amelie")).UnlockedChapterIndex);
    }

    [Fact]
    public void A_restored_save_is_not_written_over_by_the_book_that_was_open()
    {
        using var game = new ProgressGame();
        // Marked as changed, so the open record has a reason to be written when the books are
        // saved below. The restored record with chapter 9 must still win.
        game.Open("amelie").NeedSave = true;

        game.Finish(Done(game.Progress.SetBooksProgress(new()
        {
            ["book_amelie"] = new() { BookId = "book_amelie", UnlockedChapterIndex = 9 },
        })));
        game.Progress.SaveBooksProgress();
        game.Pause();

        Assert.Equal(9, game.ReadFromDisk<BookProgressData>("book_amelie")!.UnlockedChapterIndex);
    }

    /// <summary>
    /// Finish takes a task with a bool, which SetBooksProgress does not give. A failure of the work
    /// still comes through the await.
    /// </summary>
    private static async Task<bool> Done(Task work)
    {
        await work;
        return true;
    }
}
