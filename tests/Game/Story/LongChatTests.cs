/*
 * Checks that the chat list of a long conversation reuses its rows. OpenLongChat builds a book of
 * 1001 messages and opens it at its last action, with the newest line still to arrive; the test
 * then goes from the end to the start.
 */
namespace Kestrune.Tests.Story;

public sealed class LongChatTests
{
    private const int Lines = 1000;

    [Fact]
    public void A_thousand_lines_share_a_few_recycled_rows()
    {
        using var player = OpenLongChat();
        var (game, list) = (player.Game, player.View.ChatAdapter);
        Assert.True(game.Sees($"Line {Lines - 1}."));
        game.WaitUntil(() => game.Sees($"Line {Lines}."));
        player.CheckNewestLineIsSeen();

        // Each drag covers 290 units. Together they only have to move the newest line out of view;
        // setting Offset then jumps the remaining distance.
        for (var i = 0; i < 10; i++)
            game.Drag(180, 150, 180, 440, 0.05);
        game.Advance(2);
        Assert.False(game.Sees($"Line {Lines}."));
        list.Offset = 0;
        game.Advance(0.1);
        Assert.True(game.Sees("Line 0."));

        Assert.InRange(list.Children.Count, 5, 25);
    }

    /// <summary>All but the last line have been read.</summary>
    private static StoryPlayer OpenLongChat()
    {
        var book = new Book { BookName = "book_amelie", Language = ["en"] };
        book.AddChapter(new(ChapterType.Chat));
        for (var i = 0; i <= Lines; i++)
        {
            book.SetUid($"line{i}");
            book.Add(new Message(i, rightSide: i % 3 == 0));
        }

        book.CloseChapter();
        var texts = Enumerable.Range(0, Lines + 1).Select(i => $"Line {i}.{string.Concat(Enumerable.Repeat(" And on.", i % 9))}").ToList();
        var player = new StoryPlayer("book_amelie");
        player.OpenAt(book.Chapters[0].ActionsList[^1], book, texts);
        return player;
    }
}
