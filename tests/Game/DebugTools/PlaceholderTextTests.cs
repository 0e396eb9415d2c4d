/*
 * Checks the generator of filler text. Its source text is static, so each test object remembers
 * the text it found and puts it back in Dispose; xUnit creates a new object for each case.
 */
using PlaceholderText;

namespace Kestrune.Tests;

/// <summary>Only this class changes the first text; the harnesses read the other three.</summary>
public sealed class PlaceholderTextTests : IDisposable
{
    private readonly string _text = Source.Text;

    public void Dispose() => Source.Update(_text);

    [Theory]
    [InlineData("soup", "Soup.")]
    [InlineData("soup,", "Soup.")]
    [InlineData("soup.", "Soup")]
    public void The_last_word_decides_the_final_full_stop(string word, string sentence)
    {
        Source.Update(word);

        // There is no text number 7, so the word comes from the first text, which was just
        // replaced. The upper word count is exclusive: 1 and 2 give one word.
        Assert.Equal(sentence, Generate.Sentence(1, 2, source: 7));
    }

    [Fact]
    public void Generated_values_respect_their_arguments()
    {
        Source.Update("soup, soup");
        var start = new DateTime(2026, 5, 12);

        Assert.Equal(["Soup. Soup", "Soup. Soup", "Soup. Soup"], Generate.Paragraphs(wordCount: 1, sentenceCount: 2, paragraphCount: 3));
        Assert.Equal("soup@soup.com", Generate.Email());
        Assert.Equal((true, false), (Generate.Chance(1, 1), Generate.Chance(0, 1)));
        // The end is exclusive and the steps are minutes, so an hour from midnight reaches 00:59
        // at the latest.
        Assert.InRange(Generate.DateTime(start, start.AddHours(1)), start, start.AddMinutes(59));
    }

    [Fact]
    public void Word_counts_stay_below_their_maximum_and_numbers_reach_both_bounds()
    {
        // With 300 draws, missing one of three equally likely values is practically impossible.
        var draws = Enumerable.Range(0, 300).ToList();

        Assert.Equal([2, 3, 4], draws.Select(static _ => Generate.Sentence(2, 5, source: 2).Split(' ').Length).Distinct().Order());
        Assert.Equal([-1, 0, 1], draws.Select(static _ => Generate.Number(-1, 1)).Distinct().Order());
        Assert.Matches("^[0-9A-F]{5}$", Generate.HexNumber(5));
        Assert.Equal("", Generate.Paragraph(wordCount: 3, sentenceCount: 0));
    }
}
