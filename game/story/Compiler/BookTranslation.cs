/*
 * Reads a translation file into entries by line id, and serves or checks them against the English
 * script. An entry begins with an unindented line of id and English text; the indented lines below
 * hold the translation, with "~ " before the words for the other audience. Read collects mistakes
 * of form, while Check needs the script and finds gaps, outdated entries and ids the book lacks.
 * Text works on incomplete files too, since it falls back to English.
 */
namespace Kestrune.Compiler;

/// <summary>A book's translation file. Each entry has the English line as it was when translated, and the translation below it.</summary>
internal sealed class BookTranslation
{
    public sealed class Entry(int line, string original)
    {
        public int Line { get; } = line;

        /// <summary>
        /// Check compares this with the present English words to notice that a line has changed
        /// since it was translated.
        /// </summary>
        public string Original { get; } = original;

        /// <summary>Null while the line is untranslated.</summary>
        public string? Words { get; set; }

        /// <summary>
        /// Null if the other audience reads the same translation; Text then falls back to Words.
        /// </summary>
        public string? OtherWords { get; set; }

        /// <summary>
        /// Moves down as Read finds translations. BookStamp inserts new entries after this line, so
        /// a wrong value would split an entry.
        /// </summary>
        public int LastLine { get; set; } = line;
    }

    public Dictionary<string, Entry> Entries { get; } = [];

    public static BookTranslation Read(string text, Mistakes mistakes)
    {
        var translation = new BookTranslation();
        Entry? open = null;
        var number = 0;
        foreach (var raw in text.ReplaceLineEndings("\n").Split('\n'))
        {
            // Counted before blank lines are skipped, so that mistakes and BookStamp get true line
            // numbers, from 1.
            number++;
            var line = ScriptReader.WithoutRemark(raw).TrimEnd();
            if (line.Length == 0)
                continue;

            var words = line.TrimStart();
            if (words.Length == line.Length)
            {
                // "k7bd  Good morning" gives "k7bd" and "Good morning", however many spaces are
                // between. An id alone gets an empty original.
                var parts = line.Split(' ', 2, StringSplitOptions.TrimEntries);
                open = new Entry(number, StepReader.Words(parts.ElementAtOrDefault(1) ?? ""));
                // If the id is a duplicate, the first entry stays. The new one is still open, so
                // the lines below it don't end up in the first.
                if (!translation.Entries.TryAdd(parts[0], open))
                    mistakes.Add(number, $"\"{parts[0]}\" is translated twice");
            }
            else if (open is null)
            {
                mistakes.Add(number, "a translation stands under its English line");
            }
            else if (words.StartsWith("~ ", StringComparison.Ordinal) && open.OtherWords is null)
            {
                open.OtherWords = StepReader.Words(words[2..]);
                open.LastLine = number;
            }
            else if (open.Words is null)
            {
                open.Words = StepReader.Words(words);
                open.LastLine = number;
            }
            else
            {
                mistakes.Add(number, "this line has its translation already");
            }
        }

        return translation;
    }

    /// <summary>The texts in the order of their indexes.</summary>
    public List<string> Texts(BookScript script, bool otherAudience) =>
        [.. script.Texts().Select(text => Text(text, otherAudience))];

    /// <summary>The translated text, or the English one as a fallback.</summary>
    public string Text(BookText text, bool otherAudience)
    {
        var english = otherAudience ? text.OtherWords : text.Words;
        if (!Entries.TryGetValue(text.Uid, out var entry))
            return english;
        // For the other audience the order is its own translation, the common one, then English.
        return (otherAudience ? entry.OtherWords : null) ?? entry.Words ?? english;
    }

    /// <param name="script">The English script.</param>
    /// <param name="vocabulary">The valid inline sprites.</param>
    /// <param name="mistakes">Collects the errors of the translation file.</param>
    public void Check(BookScript script, BookVocabulary? vocabulary, Mistakes mistakes)
    {
        // ToDictionary throws on equal keys, so repeated ids are reduced to their first text and
        // lines without an id are left out.
        var texts = script.Texts().Where(text => text.Uid.Length > 0).DistinctBy(text => text.Uid).ToDictionary(text => text.Uid);
        var missing = new List<string>();
        foreach (var text in texts.Values)
        {
            // An entry with only a "~ " line counts as missing too, as Words is still null.
            if (!Entries.TryGetValue(text.Uid, out var entry) || entry.Words is null)
            {
                missing.Add(text.Words);
                continue;
            }

            if (entry.Original != text.Words)
                mistakes.Warn(entry.Line, $"the English line now says \"{text.Words}\"");
            // Without words for the other audience the same text is passed twice, and CheckText
            // drops the repetition.
            BookRules.CheckText(mistakes, vocabulary, text.Kind, entry.Line + 1, entry.Words, entry.OtherWords ?? entry.Words);
        }

        if (missing.Count > 0)
            mistakes.Warn(1, $"{missing.Count} lines are not translated, the first is \"{missing[0]}\"");
        foreach (var (uid, entry) in Entries.Where(entry => !texts.ContainsKey(entry.Key)))
            mistakes.Add(entry.Line, $"the book has no line ^{uid}");
    }
}
