namespace Kestrune.Compiler;

/// <summary>Adds ids to new lines, and adds new lines to the translation files. Existing ids and translations are kept.</summary>
public static class BookStamp
{
    private const int IdColumn = 76;
    private const int IdLength = 4;

    // No vowels, so that an id never spells a word, and no look-alike characters.
    private const string Signs = "23456789bcdfghjkmnpqrstvwxyz";

    /// <summary>Returns the script with an id on every line that has text.</summary>
    public static (string Text, int Added) Ids(BookSource source, Random random)
    {
        var ignored = new Mistakes(source.File);
        var script = BookScript.Read(source.File, source.Text, ignored);

        // Ids of deleted lines may still be in the translations, and must not be reused.
        var taken = source.Translations.Values
            .SelectMany(file => BookTranslation.Read(file.Text, ignored).Entries.Keys)
            .Concat(script.Texts().Select(text => text.Uid))
            .ToHashSet();

        var lines = source.Text.ReplaceLineEndings("\n").Split('\n');
        var added = 0;
        foreach (var number in script.Texts().Select(text => text.Line))
        {
            var written = lines[number - 1];
            var content = ScriptReader.WithoutRemark(written);
            if (ScriptReader.SplitUid(content.TrimEnd()).Uid.Length > 0)
                continue;

            var remark = written[content.Length..];
            lines[number - 1] = $"{content.TrimEnd().PadRight(IdColumn - 2)}  ^{NewId(taken, random)}{(remark.Length > 0 ? "  " + remark : "")}";
            added++;
        }

        return (string.Join('\n', lines), added);
    }

    /// <summary>A translation with an entry for every line of the book, in the order of the book.</summary>
    public static (string Text, int Added) Translation(BookSource source, string language)
    {
        var ignored = new Mistakes(source.File);
        var script = BookScript.Read(source.File, source.Text, ignored);
        var file = source.Translations[language];
        var entries = BookTranslation.Read(file.Text, ignored).Entries;
        var lines = file.Text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n').ToList();

        var titles = script.Chapters.Select((chapter, i) => (chapter.Line, Title: $"# {i + 1}  {chapter.Name}"))
            .Concat(script.Dates.Concat(script.RoomDates).Select(date => (date.Line, Title: $"# {date.Name}")))
            .OrderBy(title => title.Line)
            .ToList();
        var isNew = entries.Count == 0;
        var (at, added) = (lines.Count, 0);
        if (entries.Count > 0)
            at = entries.Values.Min(entry => entry.Line) - 1;
        foreach (var text in script.Texts().OrderBy(text => text.Line))
        {
            if (entries.TryGetValue(text.Uid, out var entry))
            {
                at = entry.LastLine + added;
                continue;
            }

            while (titles.Count > 0 && titles[0].Line < text.Line)
            {
                if (isNew)
                    lines.InsertRange(at, ["", titles[0].Title]);
                at += isNew ? 2 : 0;
                titles.RemoveAt(0);
            }

            lines.Insert(at++, $"{text.Uid}  {StepReader.AsWritten(text.Words)}");
            added++;
        }

        return (string.Join('\n', lines).TrimStart('\n') + "\n", added);
    }

    private static string NewId(HashSet<string> taken, Random random)
    {
        string id;
        do
        {
            id = string.Concat(Enumerable.Range(0, IdLength).Select(_ => Signs[random.Next(Signs.Length)]));
        }
        while (!taken.Add(id));

        return id;
    }
}
