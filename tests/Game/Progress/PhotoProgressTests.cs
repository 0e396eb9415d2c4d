/*
 * Checks photo prices, purchases, gift galleries and the timing of the review request. Most tests
 * open a character's book, which yields its progress record, and act on it through game.Progress.
 * The book holds the photos as they are offered, while the record holds the player's own entries
 * with their purchase and blur flags. Tests of what lasts dispose the game and start another one
 * on the same environment.
 */
namespace Kestrune.Tests.Progress;

public sealed class PhotoProgressTests
{
    /// <summary>
    /// A price is the base plus one increment for each purchase, up to the given count: normal
    /// photos stop at 10 + 3 * 5 = 25, hot ones at 20 + 2 * 7 = 34.
    /// </summary>
    private static readonly PriceBalanceData Prices = new()
    {
        NormalPhotoBasePrice = 10, NormalPhotoPriceIncreaseCount = 3, NormalPhotoPriceIncrement = 5,
        HotPhotoBasePrice = 20, HotPhotoPriceIncreaseCount = 2, HotPhotoPriceIncrement = 7,
    };

    [Fact]
    public void Photo_prices_rise_with_the_purchases_in_the_same_currency()
    {
        using var game = new ProgressGame(content: bindings => bindings.Add(Prices));
        game.Open("amelie");
        var amelie = game.Character("amelie");

        // The query is lazy: each price is read and each photo bought while Assert.Equal walks
        // through it. Walking through it again would buy again.
        var normal = Enumerable.Range(0, 5).Select(number =>
        {
            var price = game.Progress.GetNormalPhotoPrice(amelie);
            Buy(game, new Photo($"photo{number}", "coins_20"), Currency.Coins);
            return price;
        });
        Assert.Equal([10, 15, 20, 25, 25], normal);

        var hot = Enumerable.Range(0, 4).Select(number =>
        {
            var price = game.Progress.GetHotPhotoPrice(amelie);
            Buy(game, new ExtraPhoto($"hot{number}", "gift_5"), Currency.Gifts);
            return price;
        });
        // The first price is still 20, so the five purchases with coins have not raised the price
        // of hot photos.
        Assert.Equal([20, 27, 34, 34], hot);

        Buy(game, new Photo("with tickets", "coins_20"), Currency.Tickets);
        Assert.Equal(25, game.Progress.GetNormalPhotoPrice(amelie));
    }

    [Fact]
    public void A_bought_and_revealed_photo_survives_a_restart()
    {
        var environment = TestContent.Environment();
        using (var before = new ProgressGame(environment))
        {
            var record = before.Open("amelie");
            var photo = PricedPhoto(record.Book!);
            Assert.True(before.Progress.PhotoUnlock(photo) is { IsBlurred: true, IsPurchased: false });
            Assert.Equal(1, before.Progress.GetLockedPhotosCount(before.Character("amelie")));

            Buy(before, photo, Currency.Coins);
            // A second PhotoUnlock of the same photo returns the entry that is already in the
            // record, with its purchase kept.
            before.Progress.RemoveBlurPhoto(before.Character("amelie"), before.Progress.PhotoUnlock(photo));
            Assert.Equal(0, before.Progress.GetLockedPhotosCount(before.Character("amelie")));
            before.RunFrame();
        }

        using var game = new ProgressGame(environment);
        var stored = PricedPhoto(game.Open("amelie").Book!);
        // The variable holds the book's photo at first, and the call exchanges it for the record's
        // entry, which has the flags.
        game.Progress.GetPhoto(game.Character("amelie"), ref stored);
        Assert.True(stored is { IsPurchased: true, IsBlurred: false });
    }

    [Fact]
    public void Purchases_are_stored_in_the_record_and_not_in_the_book()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");
        var photo = PricedPhoto(record.Book!);
        Buy(game, photo, Currency.Coins);
        record.Book!.BookGiftPhotos.Add(new GiftsPhoto { PhotoId = "thanks" });
        // Copies the gift just added to the book into the record, under its PhotoId.
        record.CheckGiftsPhoto();
        var gift = record.GiftsPhotos["thanks"];
        game.Progress.PurchaseGiftPhoto(game.Character("amelie"), gift, isEvent: false);

        // A new record on the same book would show the purchases if they had been marked on the
        // book's photos.
        var fresh = new BookProgressData();
        fresh.SetBookAndTranslations(record.Book, record.TranslationsDictionary);
        fresh.CheckGiftsPhoto();

        Assert.False(photo.IsPurchased);
        Assert.True(fresh.GiftsPhotos[gift.PhotoId] is { IsPurchased: false, IsBlurred: true });
    }

    [Fact]
    public void New_content_drops_photos_unless_they_were_paid_for()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");
        game.Progress.PhotoUnlock(new Photo("old", "coins_20"));
        Buy(game, new Photo("old and bought", "coins_20", order: 99), Currency.Coins);

        // Neither photo belongs to the book, so only the paid one may stay beside the profile
        // picture.
        record.UpdatePhotosPrice();

        Assert.Equal([game.Character("amelie").ProfilePic, "old and bought"], record.UnlockedPhotos.Keys);
    }

    [Fact]
    public void A_hot_photo_from_the_gallery_takes_the_latest_chapter_without_one()
    {
        using var game = new ProgressGame();
        var record = game.Open("amelie");
        record.UnlockedChapterIndex = 3;
        record.AddPurchaseChapterPhoto(2, "first", "");

        // Chapters are tried downwards from the one before UnlockedChapterIndex, and each has a
        // plain place and an "s" place. With index_2 taken, the photos go to index_s2, index_1 and
        // index_s1.
        foreach (var id in new[] { "second", "third", "fourth" })
            game.Progress.PurchaseHotPhoto(game.Character("amelie"), new ExtraPhoto(id, "gift_5"), PhotoUnlockSourceType.Gallery);

        Assert.Equal(
            [("index_2", "first"), ("index_s2", "second"), ("index_1", "third"), ("index_s1", "fourth")],
            record.PurchasedChapterPhotos.Select(place => (place.Key, place.Value)));
        Assert.Equal("second", record.GetLockedHotPhoto(2, "s")!.PhotoId);
    }

    [Fact]
    public void Only_the_first_gift_gallery_brings_gifts_even_after_its_chat_was_removed()
    {
        var environment = TestContent.Environment();
        using (var before = new ProgressGame(environment))
        {
            OpenGiftsGallery(before, "amelie");
            before.Progress.RemoveChat(before.Character("amelie"));
            OpenGiftsGallery(before, "yuna");
            // Amelie's gallery has brought all 20 gifts. Yuna's adds none, although Amelie's chat
            // is gone.
            Assert.Equal(20, before.Progress.GetAllGiftDates().Sum(gifts => gifts.Count));
            before.Progress.RemoveChat(before.Character("yuna"));
            before.RunFrame();
        }

        using var game = new ProgressGame(environment);
        OpenGiftsGallery(game, "mateo");

        // Both chats were removed before the restart, so this count shows that the game remembers
        // the gifts apart from any chat.
        Assert.Equal(20, game.Progress.GetAllGiftDates().Sum(gifts => gifts.Count));

        static void OpenGiftsGallery(ProgressGame game, string name)
        {
            var record = game.Open(name);
            game.Progress.OpenGiftsGallery(game.Character(name));
            record.IsOpenGiftsGallery = true;
        }
    }

    /// <summary>
    /// The limit itself is still too early: after exactly 60 days the answer is no, after 61 it is
    /// yes.
    /// </summary>
    [Theory]
    [InlineData(60, false)]
    [InlineData(61, true)]
    public void A_review_is_asked_for_at_most_every_60_days(int days, bool isAsked)
    {
        using var game = new ProgressGame();
        Assert.True(game.Progress.CheckRateUsAvailable());
        game.Progress.SaveRateUsUsed();

        game.Time.Now += TimeSpan.FromDays(days);

        Assert.Equal(isAsked, game.Progress.CheckRateUsAvailable());
    }

    /// <summary>
    /// Skips free and chat-only photos, because the tests need one that can be bought. Throws if
    /// the book has none.
    /// </summary>
    private static Photo PricedPhoto(Book book) =>
        book.Chapters.SelectMany(chapter => chapter.ActionsList).OfType<Photo>().First(photo => !photo.IsChatOnlyPhoto && photo.Price != "free");

    /// <summary>
    /// The purchase applies to the record's entry that PhotoUnlock returns, not to the photo passed
    /// in. Works on Amelie only, so her book has to be open.
    /// </summary>
    private static void Buy(ProgressGame game, Photo photo, Currency currency) =>
        game.Progress.PurchasePhoto(game.Character("amelie"), game.Progress.PhotoUnlock(photo), PhotoUnlockSourceType.Chat, currency);
}
