/*
 * Attaches saved records to changed versions of a small book and checks that purchases follow the
 * photos. Each version is made by replacing words in SmallBook.Text and compiling the result.
 * Attach sends the record through the save format before it gets the new book, as a restart with
 * new content would, and BoardOf turns the gift gallery into one line that can be compared.
 */
using Kestrune.Compiler;
using Kestrune.Tests.Story;

namespace Kestrune.Tests.Progress;

/// <summary>A save meets another version of its book.</summary>
public sealed class NewBookVersionTests
{
    /// <summary>
    /// This has to match SmallBook.Text to the letter, spaces included, because the test searches
    /// for it there.
    /// </summary>
    private const string Bow = "gift GiftFlow bow home tee #7f9fb3 joy\n    For your flowers                         ^e222\n";
    private const string Box = "gift GiftSweets box home tee #7f9fb3 joy\n    For your sweets                          ^e333\n";
    /// <summary>
    /// Each entry is the photo's id without its prefix, a star if it is bought, and its English
    /// message.
    /// </summary>
    private const string Board = "bow* For your flowers, box For your sweets, knot* For your ribbon, key For your car";

    [Theory]
    [InlineData("a line is added", "Back again", "Knock knock ^c111\nBack again", Board)]
    [InlineData("another gift pays for it", "gift GiftSweets box home tee #7f9fb3 joy", "gift GiftNecklace box home tee #7f9fb3 joy wear=chain", Board)]
    [InlineData("an unbought photo is replaced", "GiftSweets box", "GiftSweets cake", "bow* For your flowers, cake For your sweets, knot* For your ribbon, key For your car")]
    [InlineData("a bought photo is replaced", "GiftFlow bow", "GiftFlow rose", "rose* For your flowers, box For your sweets, knot* For your ribbon, key For your car")]
    [InlineData("two photos change places", Bow + Box, Box + Bow, "box For your sweets, bow* For your flowers, knot* For your ribbon, key For your car")]
    public void A_gift_gallery_shows_the_new_version_of_the_book_and_keeps_what_was_bought(string change, string words, string instead, string expected)
    {
        // Without this check, words missing from the book would leave it unchanged and the case
        // would test nothing.
        Assert.Contains(words, SmallBook.Text);
        var record = Attach(new(), SmallBook.Text);
        record.GiftsPhotos["nora_bow"].IsPurchased = record.GiftsPhotos["nora_knot"].IsPurchased = true;

        // A purchase passes to the replacement, so the star of bow moves to rose. When bow and box
        // change places, the star stays with bow and does not remain at the first position.
        record = Attach(record, SmallBook.Text.Replace(words, instead));

        Assert.True(expected == BoardOf(record), $"When {change}, the gallery shows: {BoardOf(record)}");
        // The board does not show these values. Only this comparison notices that GiftSweets has
        // become GiftNecklace in the second case.
        foreach (var (shown, current) in record.GetGiftsPhotos.Zip(record.Book!.BookGiftPhotos))
            Assert.Equal((current.PhotoGiftsType, current.Price, current.Order, current.Peppers), (shown.PhotoGiftsType, shown.Price, shown.Order, shown.Peppers));

        // An older version of the game opens the save, and then the new one again.
        Assert.Equal(Board, BoardOf(Attach(record, SmallBook.Text)));
        Assert.Equal(expected, BoardOf(Attach(Attach(record, SmallBook.Text), SmallBook.Text.Replace(words, instead))));
    }

    [Fact]
    public void A_bought_photo_of_the_chat_is_exchanged_for_the_one_that_replaces_it()
    {
        var record = Attach(new(), SmallBook.Text);
        // The record gets clones, so that marking one as bought leaves the book's own photo alone.
        foreach (var photo in record.Book!.BookPhotos)
            record.UnlockedPhotos[photo.PhotoId] = (Photo)photo.Clone();
        record.UnlockedPhotos["nora_door"].IsPurchased = true;
        record.AddPurchaseChapterPhoto(0, "nora_door", "");

        // The id stands in the text in two forms, followed by a space and by a bracket, and both
        // have to change for the book to compile.
        record = Attach(record, SmallBook.Text.Replace("door ", "gate ").Replace("door]", "gate]"));

        Assert.Equal([("nora_gate", true), ("nora_lamp", false)], record.UnlockedPhotos.Values.OrderBy(static photo => photo.Order).Select(static photo => (photo.PhotoId, photo.IsPurchased)));
        // The chapter's place was saved with the old id and must lead to the new photo.
        Assert.Equal("nora_gate", record.GetLockedHotPhoto(0, "")?.PhotoId);
    }

    /// <summary>Loads the saved record with a book compiled from this text.</summary>
    private static BookProgressData Attach(BookProgressData saved, string text)
    {
        var asset = new BookCompiler(playsDates: true).Compile(SmallBook.Source(text)).Asset!;
        var record = SaveFormat.Read<BookProgressData>(SaveFormat.Write(saved));
        record.SetBookAndTranslations(asset.Book, asset.Translations);
        record.UpdatePhotosPrice();
        return record;
    }

    /// <summary>
    /// Cuts off the first five characters of each id, so it fits only ids that begin with "nora_".
    /// </summary>
    private static string BoardOf(BookProgressData record) => string.Join(", ", record.GetGiftsPhotos.Select(photo =>
        $"{photo.PhotoId["nora_".Length..]}{(photo.IsPurchased ? "*" : "")} {record.TranslationsDictionary!["en"][photo.Message!.TranslationIndex]}"));
}
