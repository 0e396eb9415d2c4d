/*
 * Builds placeholder text in layers: Words takes words from Source, Sentence adds a capital and a
 * full stop, Paragraph joins sentences and Paragraphs collects paragraphs in a list. Shorter
 * overloads pass one count as both bounds, and RandomHelper.Next returns the minimum for such an
 * empty range, so that count is exact. The remaining methods make single values such as numbers
 * and dates. Randomness outside Source comes from RandomHelper.
 */
namespace PlaceholderText;

/// <summary>Random words, sentences and paragraphs from the texts of <see cref="Source"/>. The maximum of a count is never reached.</summary>
public static class Generate
{
    public static string Words(int wordCountMin, int wordCountMax, bool uppercaseFirstLetter, bool includePunctuation, int source)
    {
        // The count is drawn once for each call. A count of zero gives an empty string, and Take
        // gives fewer words if the list runs out.
        var words = string.Join(' ', Source.WordList(includePunctuation, source).Take(RandomHelper.Next(wordCountMin, wordCountMax)));
        return uppercaseFirstLetter ? words.UppercaseFirst() : words;
    }

    public static string Words(int wordCount, bool uppercaseFirstLetter, bool includePunctuation) =>
        Words(wordCount, wordCount, uppercaseFirstLetter, includePunctuation, source: 0);

    /// <summary>If the last word brings a full stop of its own, the sentence ends without one.</summary>
    public static string Sentence(int wordCountMin, int wordCountMax, int source) =>
        $"{Words(wordCountMin, wordCountMax, uppercaseFirstLetter: true, includePunctuation: true, source)}.".Replace(",.", ".").Remove("..");

    public static string Sentence(int wordCount) => Sentence(wordCount, wordCount, source: 0);

    /// <summary>The sentences, without the last character.</summary>
    public static string Paragraph(int wordCountMin, int wordCountMax, int sentenceCountMin, int sentenceCountMax)
    {
        var text = string.Join(' ', Repeat(sentenceCountMin, sentenceCountMax, () => Sentence(wordCountMin, wordCountMax, source: 0)));
        // The length check is needed because cutting the last character off an empty string
        // throws. That happens when the sentence count is 0.
        return text.Length > 0 ? text[..^1] : text;
    }

    public static string Paragraph(int wordCountMin, int wordCountMax, int sentenceCount) => Paragraph(wordCountMin, wordCountMax, sentenceCount, sentenceCount);

    public static string Paragraph(int wordCount, int sentenceCount) => Paragraph(wordCount, wordCount, sentenceCount);

    /// <summary>
    /// The function runs once for each paragraph, so each draws its own number of sentences.
    /// </summary>
    public static List<string> Paragraphs(int wordCountMin, int wordCountMax, int sentenceCountMin, int sentenceCountMax, int paragraphCountMin, int paragraphCountMax) =>
        Repeat(paragraphCountMin, paragraphCountMax, () => Paragraph(wordCountMin, wordCountMax, sentenceCountMin, sentenceCountMax));

    public static List<string> Paragraphs(int wordCountMin, int wordCountMax, int sentenceCountMin, int sentenceCountMax, int paragraphCount) =>
        Paragraphs(wordCountMin, wordCountMax, sentenceCountMin, sentenceCountMax, paragraphCount, paragraphCount);

    public static List<string> Paragraphs(int wordCountMin, int wordCountMax, int sentenceCount, int paragraphCount) =>
        Paragraphs(wordCountMin, wordCountMax, sentenceCount, sentenceCount, paragraphCount);

    public static List<string> Paragraphs(int wordCount, int sentenceCount, int paragraphCount) => Paragraphs(wordCount, wordCount, sentenceCount, paragraphCount);

    /// <summary>
    /// Punctuation is switched off to keep commas and full stops out of the address.
    /// </summary>
    public static string Email() => $"{Words(1, false, false)}@{Words(1, false, false)}.com";

    public static string HexNumber(int digits) => RandomHelper.Instance.GetHexString(digits);

    /// <summary>Both bounds can occur.</summary>
    public static long Number(long min, long max)
    {
        // Reads eight random bytes as a signed number. Its remainder by the width of the range can
        // be negative, and Abs brings it to 0 up to width - 1. For 1 to 6 the width is 6, so -8
        // leaves -2, becomes 2 and gives 3. max must not be below min: at min - 1 the width is 0
        // and the division throws.
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        RandomHelper.Instance.NextBytes(bytes);

        // 128 bits: the width of the range need not fit into 64.
        return (long)(min + Int128.Abs(BitConverter.ToInt64(bytes) % ((Int128)max - min + 1)));
    }

    /// <summary>
    /// Draws from 1 to attempts, so Chance(1, 4) is true only for a 1. Zero successes never pass,
    /// and attempts must be at least 1.
    /// </summary>
    public static bool Chance(int successes, int attempts) => successes >= Number(1, attempts);

    /// <summary>
    /// Moves in whole minutes and keeps the seconds of min. The last whole minute is not reached,
    /// and a range of less than a minute, or a reversed one, returns min.
    /// </summary>
    public static DateTime DateTime(DateTime min, DateTime max) => min.AddMinutes(RandomHelper.Next(0, (int)(max - min).TotalMinutes));

    /// <summary>Up to the clock's local time.</summary>
    public static DateTime DateTime(DateTime min, IClock clock) => DateTime(min, clock.Now.DateTime);

    public static DateTime DateTime(int year, int month, int day, IClock clock) => DateTime(new DateTime(year, month, day), clock);

    private static List<string> Repeat(int min, int max, Func<string> make) => [.. Enumerable.Range(0, RandomHelper.Next(min, max)).Select(_ => make())];
}
