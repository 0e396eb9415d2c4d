/*
 * Compiles small books held as text and checks the room dates and juice-bar evenings that come out
 * of them. WithRoom and JuiceBar are valid books; a test compiles one as it stands or after
 * replacing a few words, then looks at the resulting Book or at the reported mistakes. Compile is
 * the common way in and switches room dates on, while the test of the switches builds its own
 * compiler.
 */
using Kestrune.Compiler;

namespace Kestrune.Tests.Story;

public sealed class DateCompilerTests
{
    /// <summary>
    /// Extends the small book in three places: the invitation before the end of the story, the
    /// gallery line in the head, and the room itself at the end. The empty first line of the
    /// literal keeps the new section apart from the text before it.
    /// </summary>
    private static readonly string WithRoom = SmallBook.Text.Replace("[end delay2]", "[room visit]\n[end delay2]").Replace("card ", "gallery totem\ncard ") + """

        == room visit
        [place home]
        [enter center joy]
        Hello                        ^r222
        - Come in                    ^r333
            - Sit                    ^r444
            - Stand                  ^r555
        - May I? {kiss}              ^r666
            [face love]
            [dim]
            * Later.                 ^r777
            [place home center]
        [leave]
        [end]
        """;

    private const string JuiceBar = """
        book      book_nora
        type      dates
        name      Nora & Ines
        drawing   amelie ines
        gender    f
        sign      leo
        speaks    en
        card      Two.               ^aa22
        about     At a table.        ^aa33

        == date straws
        [place cafe]
        [enter right joy 1]
        @1 Hello, {0}                ^b222
        - Hello                      ^b333
        - Wave {gift1}               ^b444
        [end]
        """;

    [Fact]
    public void A_room_date_compiles_the_guests_moods_and_the_dimmed_scene()
    {
        // GetAllActions also yields what lies inside the branches of a choice, where [face love]
        // and [dim] stand.
        var actions = Compile(WithRoom).Asset!.Book.ARDates.Single().ActionsList.SelectMany(action => action.GetAllActions()).ToList();

        // The entries come from [enter center joy], [face love] and [leave], in this order.
        // Leaving is a hide with the neutral mood.
        Assert.Equal(
            [("show", "joy"), ("show", "love"), ("hide", "neutral")],
            actions.OfType<DateARCharacter>().Select(guest => (guest.CharacterAction, guest.EmojiId)));
        Assert.Equal("ar_sex_background", actions.OfType<DateARBackgroundSex>().Single().ImageId);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Dates_and_room_dates_are_switched_separately(bool dates, bool roomDates)
    {
        var book = new BookCompiler(playsDates: dates, playsRoomDates: roomDates).Compile(SmallBook.Source(WithRoom)).Asset!.Book;

        var actions = book.Chapters.SelectMany(chapter => chapter.ActionsList).ToList();
        // With room dates off, the chapter of the visit falls back to 0, although the text still
        // contains the invitation.
        Assert.Equal((dates, roomDates, roomDates ? 2 : 0), (actions.OfType<Date>().Any(), actions.OfType<DateAR>().Any(), book.ProfileData!.VisitChapter));
    }

    /// <summary>The head and the [room] of the story decide how the player comes to the room date, and what the gift gallery is for.</summary>
    [Theory]
    [InlineData("", false, true, "gifts")]
    [InlineData("totem", true, false, "gifts, totem")]
    [InlineData("later", false, true, "totem")]
    [InlineData("later", true, false, "totem")]
    public void A_character_waits_to_be_asked_or_comes_unasked(string gallery, bool comesUnasked, bool canBeAsked, string gifts)
    {
        // An empty gallery removes the whole head line, and a guest who waits to be asked loses
        // the invitation in the story. The section "== room visit" stays in both cases, as it has
        // no brackets.
        var text = WithRoom.Replace("gallery totem\n", gallery.Length > 0 ? $"gallery {gallery}\n" : "").Replace("[room visit]", comesUnasked ? "[room visit]" : "");

        var profile = Compile(text).Asset!.Book.ProfileData!;

        Assert.Equal((canBeAsked, comesUnasked ? 2 : 0), (profile.IsARDate, profile.VisitChapter));
        // Joins the two flags into one string, so a row states both at once: "totem" also means
        // that there are no gifts.
        Assert.Equal(gifts, string.Join(", ", new[] { profile.IsGifts ? "gifts" : "", profile.IsTotemGallery ? "totem" : "" }.Where(static word => word.Length > 0)));
    }

    [Fact]
    public void A_juice_bar_book_has_two_partners_and_no_card()
    {
        var book = Compile(JuiceBar).Asset!.Book;

        Assert.Equal(Book.DatesBookType, book.Type);
        // The background of the evening comes first, then the drawings in the order of the head.
        Assert.Equal(["cafe_background", "amelie_atlas", "ines_atlas"], book.GetDateBundlesId(0));
        // Both partners are stored in one message, by their positions in the head, joined with a
        // semicolon.
        Assert.Equal("0;1", book.Dates[0].ActionsList.OfType<DateOtherPersonMessageData>().Single().PersonIds);
        // The head does have a card line, yet a book of this type yields no cards.
        Assert.Empty(new BookCompiler().ReadCards(SmallBook.Source(JuiceBar)));
    }

    /// <summary>
    /// Each row spoils the valid book in one spot. The words must match it to the last space, or
    /// nothing is replaced, the book compiles and the row fails. In the row with A, B and C, these
    /// three and "Later." make four lines, one above the limit.
    /// </summary>
    [Theory]
    [InlineData("[place home]", "[place cafe]", "a room date opens with [place home]")]
    [InlineData("[enter center joy]", "[enter left joy]", "in a room date center is the only side")]
    [InlineData("[enter center joy]", "", "[face] needs the guest in the room")]
    [InlineData("- Stand ", "- Stand {coins1} ", "a choice with a price stands at the margin")]
    [InlineData("May I? {kiss}              ^r666", "May I? ^r666", "a room date has one {kiss}")]
    [InlineData("May I? {kiss}              ^r666", "* Kiss {kiss} ^r666", "a kiss is asked for aloud")]
    [InlineData("[place home center]", "", "the {kiss} branch has a [dim], and a [place] after it")]
    [InlineData("[dim]", "[dim]\n    * A ^x222\n    * B ^x333\n    * C ^x444", "at most 3 lines stand between [dim] and [place]")]
    [InlineData("[leave]", "[dim]", "[dim] stands only in the {kiss} branch")]
    [InlineData("== date tower", "== room tower", "a book has one room date")]
    [InlineData("[room visit]", "", "the gallery ends in the totem, so the story invites")]
    [InlineData("gallery totem", "", "write \"gallery totem\" in the head")]
    [InlineData("gallery totem", "gallery totems", "did you mean \"totem\"")]
    public void An_invalid_room_date_is_rejected(string words, string instead, string expected) =>
        AssertRefused(WithRoom.Replace(words, instead), expected);

    /// <summary>
    /// The same check for the juice bar. The replaced words include the column spacing of the head,
    /// so realigning the text above means changing the rows as well.
    /// </summary>
    [Theory]
    [InlineData("amelie ines", "amelie", "a juice-bar book has two")]
    [InlineData("type      dates", "type      date", "unknown type")]
    [InlineData("joy 1]", "joy]", "[enter] ends with whom it means")]
    [InlineData("{gift1}", "{kiss}", "there is no {kiss} in the juice bar")]
    [InlineData("== date straws", "== room straws", "a juice-bar book has only evenings")]
    public void An_invalid_juice_bar_book_is_rejected(string words, string instead, string expected) =>
        AssertRefused(JuiceBar.Replace(words, instead), expected);

    /// <summary>
    /// A refused book gives no asset and at least one mistake containing the expected words, in the
    /// same case. Further mistakes are allowed, since one change can break several rules.
    /// </summary>
    private static void AssertRefused(string text, string expected)
    {
        var compiled = Compile(text);

        Assert.Null(compiled.Asset);
        Assert.Contains(compiled.Mistakes, mistake => mistake.ToString().Contains(expected, StringComparison.Ordinal));
    }

    /// <summary>
    /// Room dates are switched on here so that the rooms in these texts end up in the book.
    /// </summary>
    private static CompiledBook Compile(string text) => new BookCompiler(playsRoomDates: true).Compile(SmallBook.Source(text));
}
