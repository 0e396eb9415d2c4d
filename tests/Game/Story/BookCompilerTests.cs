/*
 * Compiles the small sample book, as it is or with a passage changed, and checks the resulting
 * actions, texts and mistakes. SmallBook supplies a BookSource; Compile runs it through
 * BookCompiler and returns a CompiledBook with the Asset and the list of Mistakes. Errors leave
 * the Asset null, while warnings stand beside a usable one. BookStamp is tested with the same
 * source: it fills in missing ids and extends the translation, and its output has to compile
 * again. The expected ids and line numbers come from the sample text, so a change there has to be
 * followed here.
 */
using Kestrune.Compiler;

namespace Kestrune.Tests.Story;

public sealed class BookCompilerTests
{
    /// <summary>
    /// Loaded once and shared by the tests. The names it knows decide which words are refused and
    /// what is suggested instead, so the expected messages depend on this file as well as on the
    /// sample book.
    /// </summary>
    private static readonly BookVocabulary Vocabulary = BookVocabulary.Load(Path.Combine(Checkout.Root, "art", "vocabulary.json"));

    [Fact]
    public void A_chapter_compiles_to_actions_with_index_paths_ids_and_sympathy()
    {
        // Invitations to dates are compiled only with playsDates; the Date action, the third
        // sympathy step and its marker below depend on it.
        var book = Compile(SmallBook.Source(), playsDates: true).Asset!.Book;
        var chapter = book.Chapters[0];

        // An action without an id of its own borrows that of the line before it and adds a word,
        // as in b222+choice; the start, with no line before it, takes the chapter's name.
        Assert.Equal(
            [
                "ChapterStart chapter1+start", "Message b222", "MessageVariantsLists b222+choice", "SmileVariantsLists b222+smiles",
                "ChatPhoto b222+snap", "Message b888", "Photo b888+photo", "Message b999",
                "Date b999+date", "ExtraPhoto b999+keep", "ChapterEnd b999+end",
            ],
            chapter.ActionsList.Select(action => $"{action.GetType().Name} {action.UID}"));
        Assert.Equal(Enumerable.Range(0, 11), chapter.ActionsList.Select(action => action.Index[1]));

        var choice = (MessageVariantsLists)chapter.ActionsList[2];
        Assert.Equal([(0.5f, 0f), (0.5f, 0.5f)], choice.MessageVariantsList.Select(answer => (answer.SympathyProgress, answer.SympathyTotal)));
        Assert.Equal(["free", "coins1"], choice.MessageVariantsList.Select(answer => answer.PriceId));

        // Whichever answer is given, the reward comes with it, before the reply.
        Assert.Equal(["b666", "b666+like", "b666+reward", "b777"], choice.MessageVariantsList[1].ActionsList.Select(action => action.UID));
        // Chapter 0, action 2, answer 1, fourth action: within an answer the last number counts
        // from 1, so ActionsList[3] has 4.
        Assert.Equal([0, 2, 1, 4], choice.MessageVariantsList[1].ActionsList[3].Index);
        // The reward stands once in each branch: it gains 1, and the total of 2 includes the step
        // of the choice before it.
        Assert.All(choice.MessageVariantsList, answer => Assert.Equal((1, 2), Sympathy(answer.ActionsList.OfType<SympathyRewardData>().Single())));

        // The lone answer is a tap, and then the player's line.
        Assert.Equal(["Message b333", "SympathyRewardData b333+reward", "Message b444", "MessageVariant b555", "Message b555", "Message b5aa"],
            choice.MessageVariantsList[0].ActionsList.Select(action => $"{action.GetType().Name} {action.UID}"));

        // The choice, the reward and the date are one sympathy step each; the markers are at the bar's value at those points.
        Assert.Equal(3, chapter.SymapathyRaiseActionCount);
        Assert.Equal([("Coins", 2), ("date", 3)], chapter.SympathyMarkers.Select(marker => (marker.MarkerIcon, marker.MarkerIndex)));

        var end = (ChapterEnd)chapter.ActionsList[^1];
        Assert.Equal(("delay1", "", 0), (end.Delay, end.ChapterPhoto!.UID, end.ChapterPhoto.ChapterIndex));
        Assert.Equal(["nora_door", "nora_lamp"], book.BookPhotos.Select(photo => photo.PhotoId));
        Assert.Equal([("photo_GiftFlow1", 1), ("photo_GiftSweets1", 2), ("photo_GiftLing1", 3), ("photo_GiftCar1", 4)], book.BookGiftPhotos.Select(photo => (photo.Price, photo.Order)));
        Assert.Contains("nora_bow", book.ChapterBundlesResources[1].ChapterResourcesList);
        Assert.Contains("dinner_background", book.ChapterBundlesResources[0].ChapterResourcesList);

        static (float Gained, float Total) Sympathy(SympathyRewardData reward) => (reward.SympathyProgress, reward.SympathyTotal);
    }

    [Fact]
    public void A_date_choice_marks_silent_and_intimate_answers()
    {
        // The date itself is compiled although playsDates is off here; only the invitation to it
        // is left out.
        var date = Compile(SmallBook.Source()).Asset!.Book.GetDate("tower")!;

        var choice = date.ActionsList.OfType<DateMessageVariantsLists>().Single();
        Assert.Equal([(false, false), (true, false), (false, true)], choice.MessageVariantsList.Select(answer => (answer.IsSilent, answer.SexEffect)));

        // An action answer has no bubble.
        Assert.Equal(["DateCharacter"], choice.MessageVariantsList[1].ActionsList.Select(action => action.GetType().Name));
        Assert.Equal(("show_left", "joy"), date.ActionsList.OfType<DateCharacter>().Select(character => (character.CharacterAction, character.EmojiId)).First());
    }

    [Fact]
    public void Compiling_without_dates_leaves_out_their_invitations_and_sympathy()
    {
        var book = Compile(SmallBook.Source()).Asset!.Book;

        Assert.DoesNotContain(book.Chapters[0].ActionsList, action => action is Date);
        // Of the three steps the choice and the reward remain; the date's step goes with its
        // invitation.
        Assert.Equal(2, book.Chapters[0].SymapathyRaiseActionCount);
    }

    [Fact]
    public void Texts_differ_by_audience_and_language()
    {
        // A block has an id with the English line as it was when translated, then the translation,
        // then after ~ the variant for the other audience. The English kept for b999 is out of
        // date: the book now says "Eleven years or so".
        var source = SmallBook.Source(german: "b222  Sorry I'm late\n      Zu spät\n      ~ Wir sind zu spät\nb999  Twelve years\n      Zwölf Jahre\n");

        var ours = Compile(source);
        var theirs = Compile(source, otherAudience: true);

        Assert.Equal(("book_nora", "f"), (ours.Asset!.Book.BookName, ours.Asset.Book.ProfileData!.Gender));
        Assert.Equal(("book_nora_lgbt", "ma"), (theirs.Asset!.Book.BookName, theirs.Asset.Book.ProfileData!.Gender));
        Assert.Equal(["Sorry I'm late", "Zu spät"], Line(ours, 1));
        Assert.Equal(["Sorry we're late", "Wir sind zu spät"], Line(theirs, 1));

        // An outdated translation is still used, and a missing one falls back to English. Both are reported.
        Assert.Equal(["Eleven years or so", "Zwölf Jahre"], Line(ours, 7));
        Assert.Equal(["Is it yours?", "Is it yours?"], Line(ours, 5));
        Assert.Equal(["nora.de.txt:1: warning: 21 lines are not translated, the first is \"Repairs clocks.\"", "nora.de.txt:4: warning: the English line now says \"Eleven years or so\""],
            ours.Mistakes.Where(mistake => mistake.File == "nora.de.txt").Select(mistake => mistake.ToString()));
        Assert.Contains("nora.txt:1: warning: a character has a date and a room date, here is no \"== room x\"", ours.Mistakes.Select(mistake => mistake.ToString()));

        // A message holds no text but an index that serves all languages: looked up in each list
        // of texts, it gives English first and German second.
        static IEnumerable<string> Line(CompiledBook book, int position)
        {
            var index = ((Message)book.Asset!.Book.Chapters[0].ActionsList[position]).TranslationIndex;
            return book.Asset.Translations.Values.Select(texts => texts[index]);
        }
    }

    [Theory]
    [InlineData("drawing   amelie", "drawing   amelia", "3: unknown drawing \"amelia\"; did you mean \"amelie\"? (add new people to art/cast.mjs, then run art/build)")]
    [InlineData("sign      leo", "sing      leo", "5: unknown entry of the head \"sing\"; did you mean \"sign\"?")]
    [InlineData("^b444", "^b222", "15: the id ^b222 is already on line 11")]
    [InlineData("^b444", "", "15: 1 lines have no id yet; run ./books stamp nora")]
    [InlineData("    - Good ", "  - Good ", "16: uneven indentation: 4 blanks a level, here are 2")]
    [InlineData("{coins1}                 ^b666", "{coins9}  ^b666", "18: unknown price \"coins9\"; did you mean \"coins1\"?")]
    [InlineData("- Good ", "- Good {coins1} ", "16: an answer that stands alone is free")]
    [InlineData("- I kept it warm", "- I kept it warm {gift1}", "14: at least one answer is free")]
    [InlineData("[like smile_fire]", "- Again ^x222\n    - Or ^x333\n    - Never ^x444", "21: there are at most 2 answers in a chat")]
    [InlineData("[like smile_fire]", "Hm ^x222\n    [like smile_fire]", "20: [like] follows a line of the player, whichever way the reader came")]
    [InlineData("I came for the dog", "me: I came for the dog", "21: [smiles] follows a line of the character, whichever way the reader came")]
    [InlineData("[like smile_fire]", "[like smile_fier]", "19: unknown smile \"smile_fier\"; did you mean \"smile_fire\"?")]
    [InlineData("[reward]", "[reward coins1]", "13: [reward] has 0 words behind it, here are 1")]
    [InlineData("[reward]", "[reward]\nHm ^x222", "13: [reward] stands right above a choice: it comes with the player's answer")]
    [InlineData("[photo door]", "[photo dor]", "24: unknown photo \"dor\"; did you mean \"door\"?")]
    [InlineData("[date tower]", "[date towers]", "26: unknown date \"towers\"; did you mean \"tower\"?")]
    [InlineData("[keep lamp]", "[evening lamp]", "28: the chapter ends with a photo, but there is no [keep] before it")]
    [InlineData("[end delay2]", "", "30: the chapter has no [end delay1]")]
    [InlineData("[end delay2]", "[end delay9]", "33: unknown delay \"delay9\"; did you mean \"delay1\"?")]
    [InlineData("Back again", "me: Back again", "30: a chapter opens with a line of the character")]
    [InlineData("- And I am", "- * And I am", "32: only on a date can an answer be a deed")]
    [InlineData("Back again", "* Back again", "31: only a date has lines like this; a text that begins with a mark gets a \\ in front")]
    [InlineData("Back again", "Back :smile_jo: again", "31: unknown picture \"smile_jo\"; did you mean \"smile_joy\"?")]
    [InlineData("- And I am", "- And I am, too, although it was a very long way", "32: too long: 46 signs, at most 34")]
    [InlineData("shy    peppers=2", "shi    peppers=2", "48: unknown mood \"shi\"; did you mean \"shy\"?")]
    [InlineData("shy    peppers=2", "shy    light=dusc", "48: unknown light \"dusc\"; did you mean \"dusk\"?")]
    [InlineData("shy    peppers=2", "shy    glance pose=lounje", "48: unknown pose \"lounje\"; did you mean \"lounge\"?")]
    [InlineData("shy    peppers=2", "shy    beside=mug,candl", "48: unknown thing \"candl\"; did you mean \"candle\"?")]
    [InlineData("lamp      dinner", "lump      dinner", "49: nobody sends the photo \"lump\"")]
    [InlineData("    One more                                 ^aa44", "", "49: the photo \"lamp\" needs an indented line below it: what the character sends with it")]
    [InlineData(" prop=mantelpiece-clock:300", "\n    Tick ^x222", "48: only a gift photo, or one sent with [keep] or [evening], has a line of its own")]
    [InlineData("For your flowers", "One more", "52: another photo is sent with the same line")]
    [InlineData("== 2  Later", "== 3  Later", "30: chapter 3 stands where chapter 2 should be")]
    [InlineData("shy    peppers=2", "shy    peppers=4", "48: unknown number of peppers \"4\"; did you mean \"1\"?")]
    [InlineData("gift GiftCar", "event GiftCar", "51: the gift gallery has exactly 4 photos, here are 3")]
    [InlineData("gift GiftCar", "event GiftCar", "57: the event gallery begins with GiftFlow or GiftSweets")]
    [InlineData("gift GiftCar", "gift GiftFlow", "57: GiftFlow stands twice in the gift gallery")]
    [InlineData(" peppers=3", "", "57: the last two photos of the gift gallery are evening photos: peppers=1 to 3")]
    [InlineData("gift GiftCar", "gift GiftNecklace", "57: the present is in the picture: a necklace needs wear=chain or wear=silver")]
    [InlineData("gift GiftCar key home tee #7f9fb3 joy", "gift GiftNecklace key home tee #7f9fb3 joy pose=away wear=chain", "57: the necklace can't be seen from behind or under a coat")]
    [InlineData("* The tower is closed.", "* Her top button is open.", "37: the line names a button, but amelie wears \"gown\" here; see art/cast.mjs")]
    [InlineData("[face laugh]", "[dim]", "41: [dim] stands only in the {kiss} branch of a room date")]
    [InlineData("[face laugh]", "[face laugh 1]", "41: only the juice bar has a second partner")]
    [InlineData("[face laugh]", "[face laugh selery]", "41: unknown look of amelie \"selery\"; did you mean \"celery\"?")]
    [InlineData("Yes.  ", "@1 Yes.", "43: only the juice bar has a second partner")]
    public void A_mistake_is_reported_with_file_line_and_suggestion(string words, string instead, string expected)
    {
        // Replace does nothing when the words aren't found. This check tells a row that no longer
        // fits the sample text apart from a compiler that misses a mistake.
        Assert.Contains(words, SmallBook.Text);
        // One change can cause several mistakes, which is why the expected one is only looked for
        // among them: event GiftCar instead of gift GiftCar leaves the gift gallery with 3 photos
        // and also begins the event gallery with the wrong one.
        var compiled = Compile(SmallBook.Source(SmallBook.Text.Replace(words, instead)));

        // One error is enough to withhold the Asset; a warning alone would not do so.
        Assert.Null(compiled.Asset);
        Assert.Contains("nora.txt:" + expected, compiled.Mistakes.Select(mistake => mistake.ToString()));
    }

    [Theory]
    [InlineData("zoé", false)]
    [InlineData("zoe 2", false)]
    [InlineData("zoe-2_b", true)]
    public void A_book_whose_progress_cannot_be_saved_is_refused(string name, bool isAccepted)
    {
        // The name goes into the book's id and into the file name alike, since the message quotes
        // both.
        var source = SmallBook.Source(SmallBook.Text.Replace("book_nora", "book_" + name)) with { File = name + ".txt" };
        var mistakes = Compile(source).Mistakes.Where(static mistake => !mistake.IsWarning).Select(static mistake => mistake.ToString());

        // The whole list is compared, so the refusal has to be the only error, and an accepted
        // name may cause none.
        Assert.Equal(isAccepted ? [] : [$"{name}.txt:1: progress in book_{name} can't be saved; give this file a short name of unaccented letters, digits, _ and -"], mistakes);
    }

    [Fact]
    public void Stamping_adds_only_missing_ids()
    {
        // Two ids are taken out. A remark stands in the place of the first and has to survive the
        // stamping.
        var unstamped = SmallBook.Text.Replace("^b444", "# a remark").Replace("^e222", "");
        var source = SmallBook.Source(unstamped, german: "b222  Sorry I'm late\n      Zu spät\n");

        var (text, added) = BookStamp.Ids(source, new Random(1));
        Assert.Equal(2, added);
        Assert.Contains("# a remark", text);
        // A second run finds nothing to add, which shows that the new ids are recognised as ids.
        Assert.Equal(0, BookStamp.Ids(source with { Text = text }, new Random(2)).Added);

        // The translation is extended from the stamped text, because its blocks begin with an id
        // and the two new ones are needed there.
        var (german, lines) = BookStamp.Translation(source with { Text = text }, "de");
        // One more than the 21 untranslated lines in the test of the languages, because b999 has
        // no German here.
        Assert.Equal(22, lines);
        // The finished block is kept as it is; b333 follows with only its English line, left for
        // the translator.
        Assert.Contains("b222  Sorry I'm late\n      Zu spät\nb333  I kept it warm\n", german);
        // Blocks without a translation may cause warnings but no error, so a half translated book
        // still compiles.
        Assert.DoesNotContain(Compile(SmallBook.Source(text, german)).Mistakes, mistake => !mistake.IsWarning);
    }

    /// <summary>
    /// By default this builds the edition for the main audience, without invitations to dates.
    /// </summary>
    private static CompiledBook Compile(BookSource source, bool otherAudience = false, bool playsDates = false) =>
        new BookCompiler(Vocabulary, playsDates).Compile(source, otherAudience);
}
