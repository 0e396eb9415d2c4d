/*
 * Builds a small three-person book by hand and checks which picture bundles it asks for. The order
 * matters: chapters are filled and closed first, then bundles are calculated, gifts added and
 * duplicates removed.
 */
namespace Kestrune.Tests.Dates;

public sealed class TripleDateBookTests
{
    [Fact]
    public void A_chapter_needs_the_pictures_of_its_last_date_and_gift_photos_come_once_with_the_second_chapter()
    {
        var book = new TripleDateBook { ProfileData = new() { ProfilePic = "Pair", ChatPic = "Faces" } };
        foreach (var place in new[] { "Park", "Bar" })
        {
            book.AddDateChapter(new(place, ChapterType.ThreePersonDate), place);
            book.Add(new DateBackground(place, action: "", align: ""));
            book.CloseDateChapter();
        }

        // The first chapter opens Park and then Bar, and the second opens no date. The second
        // therefore still needs "bar", where the first one ended, but not "park".
        AddChapter(new Date("Park"), new Date("Bar"));
        AddChapter();
        book.AddPhotoGifts(new() { PhotoId = "rose" });
        // The gift "rose" is listed twice; the check keeps one copy, after "cake".
        book.ChapterAndGalleryImageResourcesRemote.AddRange(["rose", "cake", "rose"]);

        book.CalculateChapterBundles();
        book.AddGifts();
        book.CheckDuplicatePhotoGifts();

        Assert.Equal(["bar", "pair", "pair_mini", "faces", "rose", "rose_mini"], book.GetChaptersBundlesId(2));
        Assert.Equal(["cake", "rose"], book.ChapterAndGalleryImageResourcesRemote);
        Assert.Equal(["rose", "pair", "pair_mini", "faces"], book.GetAllBundlesId());

        void AddChapter(params List<ChatAction> actions)
        {
            book.AddChapter(new(ChapterType.Chat));
            actions.ForEach(book.Add);
            book.CloseChapter();
        }
    }
}
