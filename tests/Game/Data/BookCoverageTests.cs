/*
 * Compiles all books from their sources and compares their contents with what the engine can play.
 * The compiled list is static, so the tests share it and must only read it. Chat and Actions
 * flatten chapters and dates, with the branches of their answers, into sequences in which the
 * tests look for types and prices. Gaps are collected by name and compared with an empty list, so
 * one failure shows all of them.
 */
using Kestrune.Compiler;

namespace Kestrune.Tests;

/// <summary>Checks that every story feature that the engine supports is used by some book.</summary>
public sealed class BookCoverageTests
{
    /// <summary>
    /// Must stay above Books: static fields are initialised in the order of the text, and Books
    /// reads this one.
    /// </summary>
    private static readonly string Folder = Path.Combine(Checkout.Content, "books");

    /// <summary>
    /// A book that does not compile has no asset, and the exception in this initialiser then fails
    /// every test of the class.
    /// </summary>
    private static readonly List<Book> Books = BookSource.Names(Folder).ConvertAll(static name =>
        new BookCompiler(playsDates: true, playsRoomDates: true).Compile(BookSource.Load(Folder, name)).Asset!.Book);

    /// <summary>The running game makes the first two itself; no controller plays the third.</summary>
    private static readonly Type[] NotForBooks = [typeof(ChatDownloadActionData), typeof(CustomLocalizedMessage), typeof(Sympathy)];

    [Fact]
    public void Every_kind_of_action_occurs_in_a_book()
    {
        // The types are found by reflection, so a new kind of action fails this test until a book
        // uses it or NotForBooks lists it.
        var supported = typeof(ChatAction).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(ChatAction)) && !type.IsAbstract);
        var actions = Books.SelectMany(static book => Chat(book).Concat(Actions(book.Dates)).Concat(Actions(book.ARDates)).Concat(book.BookGiftPhotos)).ToList();
        // The photo at the end of a chapter hangs on ChapterEnd and is in no list of actions, so
        // it is added here. OfType drops the ends without a photo.
        var used = actions.Concat(actions.OfType<ChapterEnd>().Select(static end => end.ChapterPhoto).OfType<ChatAction>());

        // Compares exact types, so a subclass does not cover its base: a DateMessageVariant is no
        // use of MessageVariant.
        Assert.Empty(supported.Except(NotForBooks).Except(used.Select(static action => action.GetType())).Select(static type => type.Name));
    }

    /// <summary>A player who meets only women, or only men, sees all of it.</summary>
    [Theory]
    [InlineData("f")]
    [InlineData("m")]
    public void Every_kind_of_price_and_gallery_occurs_for_each_preference(string gender)
    {
        var books = Books.FindAll(book => book.Sex == gender);
        var chat = books.SelectMany(Chat).ToList();
        // Book.Dates holds ordinary dates in most books but evenings in those of the juice bar, so
        // the two are told apart by the type of the book.
        var dates = books.Where(static book => book.Type != Book.DatesBookType).SelectMany(static book => Actions(book.Dates)).ToList();
        var roomDates = books.SelectMany(static book => Actions(book.ARDates)).ToList();
        var evenings = books.Where(static book => book.Type == Book.DatesBookType).SelectMany(static book => Actions(book.Dates)).ToList();
        var giftPhotos = books.SelectMany(static book => book.BookGiftPhotos).ToList();

        // Each entry pairs a feature with whether it occurs. The key is the text that a failure
        // shows.
        var occurs = new Dictionary<string, bool>
        {
            ["a chat answer for coins"] = HasAnswer(chat, "coins"),
            ["a chat answer for gifts"] = HasAnswer(chat, "gift"),
            ["peppers on an ordinary photo"] = chat.OfType<Photo>().Any(static photo => photo is { IsExtraPhoto: false, IsChatOnlyPhoto: false, Peppers: > 0 }),
            ["an evening photo sold in the chat"] = chat.OfType<ChatExtraPhoto>().Any(),
            ["a paid answer on a date"] = HasAnswer(dates, "coins"),
            ["a kiss on a date"] = dates.OfType<DateMessageVariant>().Any(static answer => answer.SexEffect),
            ["a paid answer on a room date"] = HasAnswer(roomDates, "coins"),
            ["a kiss on a room date"] = roomDates.OfType<DateMessageVariant>().Any(static answer => answer.SexEffect),
            ["a paid answer in the juice bar"] = HasAnswer(evenings, "coins"),
            ["an event gallery"] = books.Exists(static book => book.BookGiftEventPhotos.Count > 0),
        };
        // All stands for no single kind, so no photo has to carry it. Each other value needs a
        // gift photo, including values added later.
        foreach (var kind in Enum.GetValues<PhotoGiftsType>().Except([PhotoGiftsType.All]))
            occurs.Add($"a gift photo for {kind}", giftPhotos.Exists(photo => photo.PhotoGiftsType == kind));

        Assert.Empty(occurs.Where(static kind => !kind.Value).Select(static kind => kind.Key));
    }

    /// <summary>Books can price a smile, but nobody answers one: the player would pay for nothing.</summary>
    [Fact]
    public void Every_smile_is_free() =>
        Assert.Empty(Books.SelectMany(Chat).OfType<SmileVariant>().Where(static smile => smile.Price != BookAssembler.Free).Select(static smile => smile.UID));

    [Fact]
    public void Juice_bar_books_and_partners_exist_and_its_books_are_not_characters()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var library = game.Get<BookLibrary>();
        var offers = game.Get<MultipleDatesAsset>().DatesData.DatesData;

        // Only the offers are sorted here. The books keep the order of BookSource.Names, which
        // therefore has to be sorted in the same way.
        Assert.Equal(Books.Where(static book => book.Type == Book.DatesBookType).Select(static book => book.BookName), offers.Select(static offer => offer.BookId).Order());
        foreach (var offer in offers)
        {
            var book = library.Load(offer.BookId)!.Book;
            var partners = offer.PersonsBundleId.ConvertAll(id => library.Cards[id].Profile);

            // Each evening has its own level requirement, so the two counts must agree.
            Assert.Equal(offer.LevelReq.Count, book.Dates.Count);
            // The order counts: the first partner must be the one drawn as the first character,
            // and so on, or the wrong person would appear under a name.
            Assert.Equal(book.Characters.Select(static drawing => "chat_" + drawing), partners.Select(static partner => partner.ChatPic));
            Assert.All(partners, static partner => Assert.True(partner.HasBarDate));
            // A juice bar book must not be found as a profile, or it would count as a character.
            Assert.Null(game.Get<GameDataManager>().GetProfileDataWithBundleId(offer.BookId));
        }
    }

    /// <summary>
    /// Smiles are put in behind their choice, because the tests look for the single SmileVariant
    /// and its price.
    /// </summary>
    private static IEnumerable<ChatAction> Chat(Book book) =>
        book.Chapters.SelectMany(static chapter => chapter.ActionsList).SelectMany(static action => action.GetAllActions())
            .SelectMany(static action => action is SmileVariantsLists choice ? [action, .. choice.SmileVariantsList] : new[] { action });

    /// <summary>
    /// A book without dates adds nothing, so callers need not check for an empty list.
    /// </summary>
    private static IEnumerable<ChatAction> Actions(List<DateChapter> dates) =>
        dates.SelectMany(static date => date.ActionsList).SelectMany(static action => action.GetAllActions());

    /// <summary>A kiss doesn't count: its price follows the player's progress.</summary>
    private static bool HasAnswer(List<ChatAction> actions, string currency) => actions.OfType<MessageVariant>()
        .Any(answer => answer is not DateMessageVariant { SexEffect: true } && answer.PriceId.StartsWith(currency, StringComparison.Ordinal));
}
