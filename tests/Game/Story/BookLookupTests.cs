/*
 * Builds a small book by hand, with a, choice, b and c in the chapter and the branches x1 x2 and
 * y1 y2 under the choice, and looks actions up in it by id and by index path.
 */
using Kestrune.AuthoredAssets;

namespace Kestrune.Tests.Story;

public sealed class BookLookupTests
{
    private readonly Book _book = new();

    public BookLookupTests()
    {
        _book.AddChapter(new(ChapterType.Chat));
        Add("a");
        _book.SetUid("choice");
        _book.PrepareVariants(new MessageVariantsLists());
        foreach (var answer in new[] { "x", "y" })
        {
            _book.SetUid(answer);
            _book.AddVariant(new MessageVariant(0, "free"));
            Add(answer + "1");
            Add(answer + "2");
        }

        // Closes the last answer, so that b and c go back into the chapter instead of into y.
        _book.CloseVariant();
        Add("b");
        Add("c");
        _book.CloseChapter();
        _book.FillActionsDictionary();
    }

    /// <summary>
    /// From inside an answer, the earlier actions and the other answer are left out; an unknown id
    /// gives null.
    /// </summary>
    [Theory]
    [InlineData("b", "b c")]
    [InlineData("choice", "choice b c")]
    [InlineData("x2", "x2 b c")]
    [InlineData("y1", "y1 y2 b c")]
    [InlineData("nowhere", null)]
    public void ExtractBranch_returns_everything_that_can_follow_an_action(string uid, string? expected)
    {
        var branch = BooksCollectionAsset.ExtractBranch(_book.Chapters[0].ActionsList, uid);

        Assert.Equal(expected, branch is null ? null : string.Join(" ", branch.Select(action => action.UID)));
    }

    /// <summary>
    /// 0, 1, 1, 2 is chapter 0, action 1, answer 1 and there the second action, counted from 1. A
    /// place past the end gives null.
    /// </summary>
    [Theory]
    [InlineData("a", 0, 0)]
    [InlineData("y2", 0, 1, 1, 2)]
    [InlineData("b", 0, 2)]
    [InlineData(null, 0, 9)]
    public void An_action_is_found_by_its_index_path(string? uid, params int[] place) => Assert.Equal(uid, _book.GetIdWithIndex(place));

    private void Add(string uid)
    {
        _book.SetUid(uid);
        _book.Add(new Message(0, rightSide: false));
    }
}
