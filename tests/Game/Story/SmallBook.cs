/*
 * Holds the text of a small book and two ways to use it. Publish writes a text into a content
 * folder, where a running game reads it as a book; Source wraps it in memory as a BookSource, with
 * a German translation if one is given. StoryUpdateTests publishes changed copies of Text to
 * imitate new versions of the book.
 */
using Kestrune.Compiler;

namespace Kestrune.Tests.Story;

/// <summary>A minimal book that uses every feature once.</summary>
internal static class SmallBook
{
    /// <summary>
    /// The marks after ^ identify the lines, and tests name places by them, such as "b888" or
    /// "b999+end", so they must stay stable. StoryUpdateTests also finds passages by their exact
    /// wording and spacing, so realigning a column here means changing it there too. The
    /// indentation of the closing quotes is cut from each line, which puts the headings at the
    /// margin and keeps the nesting of answers.
    /// </summary>
    public const string Text = """
        book      book_nora
        name      Nora
        drawing   amelie
        gender    f
        sign      leo
        speaks    en de
        rarity    0
        card      Repairs clocks.                    ^aa22
        about     Ask me how.                        ^aa33
        == 1  Late
        Sorry I'm late                               ^b222
        ~ Sorry we're late
        [reward]
        - I kept it warm                             ^b333
            Then I'm staying                         ^b444
            - Good                                   ^b555
                Isn't it                             ^b5aa
        - My dog sits there {coins1}                 ^b666
            [like smile_fire]
            I came for the dog                       ^b777
        [smiles smile_joy smile_devil{coins1}]
        [snap clock]
        me: Is it yours?                             ^b888
        [photo door]
        Eleven years or so                           ^b999
        [date tower]
        [keep lamp]
        [end delay1 photo]

        == 2  Later
        Back again                                   ^c222
        - And I am                                   ^c333
        [end delay2]

        == date tower
        [place dinner left]
        * The tower is closed.                       ^d222
        [enter left joy]
        - Climb                                      ^d333
        - * Ring the bell {coins1}                   ^d444
            [face laugh]
        - May I? {kiss}                              ^d555
            Yes.                                     ^d666
        [end]

        == photos
        clock     books   shirt #7f9fb3     wink   left=hold prop=mantelpiece-clock:300
        door      home    tee #7f9fb3       shy    peppers=2
        lamp      dinner  gown #7c2d8f      flirt  zoom=1.1
            One more                                 ^aa44
        gift GiftFlow bow home tee #7f9fb3 joy
            For your flowers                         ^e222
        gift GiftSweets box home tee #7f9fb3 joy
            For your sweets                          ^e333
        gift GiftLing knot home tee #7f9fb3 joy peppers=1
            For your ribbon                          ^e444
        gift GiftCar key home tee #7f9fb3 joy peppers=3
            For your car                             ^e555
        """;

    /// <summary>Adds the book to a copy of the content, for a running game. Its id is "book_nora".</summary>
    /// <param name="content">Made by <see cref="TestContent.Copy"/>.</param>
    public static void Publish(string text, string content) => File.WriteAllText(Path.Combine(content, "books", "nora.txt"), text);

    /// <summary>
    /// Without a German text the dictionary of translations is empty rather than null. Both sources
    /// carry file names, but nothing is written to disk.
    /// </summary>
    public static BookSource Source(string text = Text, string? german = null) =>
        new("nora.txt", text, german is null ? new Dictionary<string, BookSource.Translation>() : new Dictionary<string, BookSource.Translation> { ["de"] = new("nora.de.txt", german) });
}
