/*
 * Compiles each book of the content folder once per audience and passes the results to an
 * inspector, whose fault list must stay empty.
 */
using Kestrune.Compiler;

namespace Kestrune.Tests;

public sealed class BooksTests
{
    private static readonly string Folder = Path.Combine(Checkout.Content, "books");
    private static readonly BookVocabulary Vocabulary = BookVocabulary.Load(Path.Combine(Checkout.Root, "art", "vocabulary.json"));

    public static TheoryData<string> Names => [.. BookSource.Names(Folder)];

    /// <summary>Checks both audiences, all languages and the dates.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_way_through_a_book_can_be_read_seen_and_paid(string name)
    {
        // One inspector serves both audiences, so its faults are asserted after the loop.
        using var inspector = new BookInspector();
        foreach (var otherAudience in new[] { false, true })
        {
            var compiled = new BookCompiler(Vocabulary, playsDates: true, playsRoomDates: true).Compile(BookSource.Load(Folder, name), otherAudience);
            // This has to come first: the Asset is used as non-null on the next line.
            Assert.Empty(compiled.Mistakes);
            inspector.Inspect(compiled.Asset!);
        }

        Assert.Empty(inspector.Faults);
    }
}
