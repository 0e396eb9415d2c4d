/*
 * Checks the text form of a save in the cloud: what CloudDocument writes, what it reads back, and
 * which texts it completes, ignores or rejects. Most tests build records, send them through
 * Reread, and compare the result with the source. DocumentIn gives a document and the time zone of
 * its clock; records must be put into that zone with UseLocalTimes before their times are
 * compared. One test also carries records between the cloud's format and the one on disk.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kestrune.Tests.Progress;

public sealed class CloudDocumentTests
{
    /// <summary>Malformed and foreign documents, and whether each can still be loaded.</summary>
    private static readonly Dictionary<string, (string Text, bool IsSave)> Documents = new()
    {
        ["empty"] = ("", false),
        ["a blank"] = (" ", false),
        ["null"] = ("null", false),
        ["nothing in it"] = ("{}", true),
        ["members of a later version"] = ("""{"m_newThing":{"a":[1]},"m_playerProgressData":{"Coins":7,"Diamonds":3}}""", true),
        ["books without a record"] = ("""{"m_booksProgressDictionary":{"book_yuna":{"BookId":"book_yuna"}}}""", true),
        ["no lists"] = ("""{"m_playerProgressData":{"Tickets":null,"MatchedProfiles":null}}""", true),
        ["lists with holes"] = ("""{"m_playerProgressData":{"Tickets":[null],"MatchedProfiles":[null]}}""", true),
    };

    /// <summary>
    /// These texts must throw, unlike blank ones and the JSON null, which give no save. They cover
    /// a wrong root, control characters, values that do not fit their member, and a document cut
    /// short by one brace.
    /// </summary>
    private static readonly string[] Rubbish =
    [
        "[1,2,3]",
        "\u0001\u0002\u0003",
        """{"m_playerProgressData":{"Coins":"many"}}""",
        """{"m_playerProgressData":{"Gender":"Dragon"}}""",
        """{"m_playerProgressData":{"LastDailyDateTime":"tomorrow"}}""",
        """{"m_playerProgressData":{"Coins":7}""",
    ];

    /// <summary>
    /// The theory gets only the names, and the test looks up the text and its expected outcome. A
    /// new entry in the dictionary is therefore tested without further changes.
    /// </summary>
    public static TheoryData<string> DocumentNames => [.. Documents.Keys];

    public static TheoryData<string> RubbishTexts => [.. Rubbish];

    [Theory]
    [InlineData(2)]
    [InlineData(-5)]
    [InlineData(13)]
    public void A_full_save_comes_back_field_by_field(int hoursFromUtc)
    {
        var document = DocumentIn(hoursFromUtc, out var zone);
        var player = FullRecord.Create<PlayerProgressData>(DateTimeKind.Utc);
        // The records are made with UTC times and the document works with local ones. Source and
        // result both get this call with the same zone; without it on one side, equal moments
        // would differ by the offset.
        player.UseLocalTimes(zone);
        var book = FullRecord.Create<BookProgressData>(DateTimeKind.Utc);
        // The id has to equal the key in the dictionary below, or reading would leave the book
        // out.
        book.BookId = "book_amelie";
        book.Clock = new Clock(TimeProvider.System);
        book.UseLocalTimes(zone);
        var prefs = FullRecord.Create<SavePrefs>(DateTimeKind.Utc);

        var read = Reread(document, new()
        {
            m_playerProgressData = player,
            m_booksProgressDictionary = new() { ["book_amelie"] = book },
            m_savePrefs = prefs,
        });
        read.m_playerProgressData!.UseLocalTimes(zone);
        var readBook = read.m_booksProgressDictionary!["book_amelie"];
        readBook.UseLocalTimes(zone);

        FullRecord.AssertEqual(player, read.m_playerProgressData);
        FullRecord.AssertEqual(book, readBook);
        FullRecord.AssertEqual(prefs, read.m_savePrefs);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(-5)]
    public void An_unset_time_stays_unset(int hoursFromUtc)
    {
        // DateTime.MinValue stands for "not set" and must not be shifted. A plain conversion to
        // UTC would turn it into 05:00 at UTC-5, and at UTC+2 would need a time before the
        // earliest possible one.
        var document = DocumentIn(hoursFromUtc, out var zone);

        var player = Reread(document, new() { m_playerProgressData = new() }).m_playerProgressData!;
        player.UseLocalTimes(zone);

        Assert.Equal(DateTime.MinValue, player.WheelEnergyTimerStartDateTime);
        Assert.Equal(DateTime.MinValue, player.StartLoveGameDateTime);
    }

    [Fact]
    public void Enums_are_written_by_name_and_times_in_UTC()
    {
        // The clock is two hours ahead of UTC, so 10:00 local time is written as 08:00 with a Z.
        // Combined flags become one text with their names separated by a comma. CurrentLeague is
        // not set here, so its default is written, by name as well.
        var text = DocumentIn(hoursFromUtc: 2, out _).Write(new()
        {
            m_playerProgressData = new()
            {
                LastDailyDateTime = new(2026, 5, 12, 10, 0, 0, DateTimeKind.Local),
                PhotoGifts = [new(PhotoGiftsType.GiftFlow | PhotoGiftsType.GiftSweets, 3)],
            },
        });

        var player = JsonNode.Parse(text)!["m_playerProgressData"]!;
        Assert.Equal("2026-05-12T08:00:00Z", (string?)player["LastDailyDateTime"]);
        Assert.Equal("GiftFlow, GiftSweets", (string?)player["PhotoGifts"]![0]!["TypeGifts"]);
        Assert.Equal("Bronze", (string?)player["CurrentLeague"]);
    }

    [Fact]
    public void The_class_of_a_photo_is_chosen_by_its_members()
    {
        var document = DocumentIn(hoursFromUtc: 2, out _);
        var book = new BookProgressData
        {
            BookId = "book_amelie",
            UnlockedPhotos = new()
            {
                ["plain"] = new Photo("plain", "free"),
                ["chat"] = new ChatExtraPhoto("chat", "gift_5", "2") { IsPurchased = true, PurchaseCurrency = Currency.Tickets },
            },
            GiftsPhotos = new() { ["gift"] = new GiftsPhoto { PhotoId = "gift", PhotoGiftsType = PhotoGiftsType.GiftCar, Message = new(4, false) } },
        };

        var read = Reread(document, new() { m_booksProgressDictionary = new() { ["book_amelie"] = book } }).m_booksProgressDictionary!["book_amelie"];

        // The exact type is compared, because an ExtraPhoto in this place would be a mistake that
        // a check for a base class could miss.
        Assert.Equal(typeof(Photo), read.UnlockedPhotos["plain"].GetType());
        // IsType also demands the exact class: what went in as a ChatExtraPhoto comes back as an
        // ExtraPhoto. Its price, its peppers, given as the text "2", and its purchase must survive
        // the change.
        var evening = Assert.IsType<ExtraPhoto>(read.UnlockedPhotos["chat"]);
        Assert.Equal(("gift_5", 2, true, Currency.Tickets), (evening.Price, evening.Peppers, evening.IsPurchased, evening.PurchaseCurrency));
        Assert.Equal((PhotoGiftsType.GiftCar, 4), (read.GiftsPhotos["gift"].PhotoGiftsType, read.GiftsPhotos["gift"].Message!.TranslationIndex));
    }

    /// <summary>An older version of the game keeps fields that it does not know as they are, and may bring them from the one format into the other.</summary>
    [Fact]
    public void Each_format_reads_the_fields_of_the_other()
    {
        var document = DocumentIn(hoursFromUtc: 2, out _);
        var (player, book) = (FullRecord.Create<PlayerProgressData>(DateTimeKind.Utc), FullRecord.Create<BookProgressData>(DateTimeKind.Utc));
        (book.BookId, book.Clock) = ("book_amelie", new Clock(TimeProvider.System));
        (player.SavedByNewerVersion, book.SavedByNewerVersion) = (null, null);
        var inTheCloud = JsonNode.Parse(document.Write(new() { m_playerProgressData = player, m_booksProgressDictionary = new() { ["book_amelie"] = book } }))!;

        // From the cloud to the disk: the JSON of each record is sealed as a file's content and
        // read by the disk's format.
        var playerOnDisk = ReadOnDisk<PlayerProgressData>(inTheCloud["m_playerProgressData"]!);
        var bookOnDisk = ReadOnDisk<BookProgressData>(inTheCloud["m_booksProgressDictionary"]!["book_amelie"]!);

        // The computed members, which only the cloud has.
        (playerOnDisk.SavedByNewerVersion, bookOnDisk.SavedByNewerVersion) = (null, null);
        FullRecord.AssertEqual(player, playerOnDisk);
        FullRecord.AssertEqual(book, bookOnDisk);

        // From the disk to the cloud: the records' disk texts are placed in a cloud document. The
        // spaces between the last braces are needed, since two in a row would be taken as the end
        // of an interpolation.
        var read = document.Read($$"""{"m_playerProgressData":{{TextOnDisk(player)}},"m_booksProgressDictionary":{"book_amelie":{{TextOnDisk(book)}} } }""")!;
        FullRecord.AssertEqual(player, read.m_playerProgressData);
        FullRecord.AssertEqual(book, read.m_booksProgressDictionary!["book_amelie"]);

        static T ReadOnDisk<T>(JsonNode record) where T : class => SaveFormat.Read<T>(SaveFormat.Seal(typeof(T), Encoding.UTF8.GetBytes(record.ToJsonString())));

        // The bytes on disk begin with a part as long as a SHA-256 hash, 32 bytes. Only what
        // follows it is JSON.
        static string TextOnDisk(object record) => Encoding.UTF8.GetString(SaveFormat.Write(record).AsSpan(SHA256.HashSizeInBytes));
    }

    [Theory]
    [InlineData("../../outside", "../../outside")]
    [InlineData("player_progress", "player_progress")]
    [InlineData("book_amelie", "book_yuna")]
    [InlineData("", "")]
    public void A_book_with_a_wrong_or_unsafe_id_is_left_out(string key, string bookId)
    {
        // Key and id agree in the first two cases, so agreement alone is not enough. In the third,
        // both look like books but differ. The sound book beside them must stay, so one bad entry
        // does not cost the whole save.
        var document = DocumentIn(hoursFromUtc: 2, out _);
        var text = new JsonObject
        {
            ["m_booksProgressDictionary"] = new JsonObject
            {
                [key] = new JsonObject { ["BookId"] = bookId },
                ["book_mateo"] = new JsonObject { ["BookId"] = "book_mateo" },
            },
        };

        Assert.Equal(["book_mateo"], document.Read(text.ToJsonString())!.m_booksProgressDictionary!.Keys);
    }

    [Theory]
    [MemberData(nameof(DocumentNames))]
    public void A_save_with_missing_or_null_members_is_completed(string name)
    {
        var (text, isSave) = Documents[name];

        var save = DocumentIn(hoursFromUtc: 2, out _).Read(text);

        Assert.Equal(isSave, save is not null);
        // A list that was null must have become a list, and null entries must be gone from it. A
        // save without player progress skips this check.
        if (save?.m_playerProgressData is { } player)
            Assert.All<IEnumerable<object?>>([player.Tickets, player.MatchedProfiles, player.PhotoGifts], static list => Assert.DoesNotContain(null, list));
        if (save?.m_booksProgressDictionary is { } books)
            Assert.All(books.Values, book => Assert.NotNull(book.UnlockedPhotos));
    }

    [Theory]
    [MemberData(nameof(RubbishTexts))]
    public void Text_that_is_not_a_save_is_rejected(string text)
    {
        Assert.ThrowsAny<JsonException>(() => DocumentIn(hoursFromUtc: 2, out _).Read(text));
    }

    /// <summary>
    /// Makes a clock with the given distance from UTC and hands out its zone, so that a test can
    /// convert records with the same rules as the document.
    /// </summary>
    private static CloudDocument DocumentIn(int hoursFromUtc, out TimeZoneInfo zone)
    {
        var time = new TestTime(new(2026, 5, 12, 19, 30, 0, TimeSpan.FromHours(hoursFromUtc)));
        zone = time.LocalTimeZone;
        return new(new Clock(time));
    }

    /// <summary>
    /// Goes through the written text, so nothing is shared between the source and the result. Only
    /// for saves that are known to be readable, as blank text would give null.
    /// </summary>
    private static SaveDataServer Reread(CloudDocument document, SaveDataServer save) => document.Read(document.Write(save))!;
}
