using System.Globalization;

namespace Kestrune.Compiler;

/// <summary>The syntax tree of a book: parsed, but not yet validated or assembled.</summary>
internal sealed class BookScript
{
    public const string DatesType = "dates";

    /// <summary>The gift gallery ends in the totem, not in the room date.</summary>
    public const string TotemGallery = "totem";

    /// <summary>As <see cref="TotemGallery"/>, but the gallery opens only after the first room date.</summary>
    public const string LaterGallery = "later";

    /// <summary>The head's entries that players read.</summary>
    public static readonly string[] HeadTexts = ["card", "about"];

    public static readonly string[] HeadKeys =
        ["book", "name", "drawing", "gender", "sign", "speaks", "rarity", "marks", "gallery", .. HeadTexts, "type"];

    public sealed record Scene(int Line, string Name, List<Step> Steps);

    private readonly Dictionary<string, ScriptLine> _head = [];

    public required string File { get; init; }

    public List<Scene> Chapters { get; } = [];

    public List<Scene> Dates { get; } = [];

    public List<Scene> RoomDates { get; } = [];

    public List<PhotoLine> Photos { get; } = [];

    /// <summary>A book of dates with two partners has no chat.</summary>
    public bool IsBookOfDates => Head("type") == DatesType;

    public IEnumerable<Scene> AllScenes => [.. Chapters, .. Dates, .. RoomDates];

    public static BookScript Read(string file, string text, Mistakes mistakes)
    {
        var script = new BookScript { File = file };
        var (head, sections) = ScriptReader.Read(text, mistakes);
        foreach (var line in head)
        {
            var key = line.Text.Split(' ', 2)[0];
            if (mistakes.Knows(line.Number, "entry of the head", key, HeadKeys) && !script._head.TryAdd(key, line))
                mistakes.Add(line.Number, $"\"{key}\" stands twice in the head");
        }

        var steps = new StepReader(mistakes);
        foreach (var section in sections)
        {
            var words = section.Title.Split(' ', 2, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            switch (words)
            {
                case ["photos"]:
                    script.Photos.AddRange(section.Lines.Select(line => PhotoLine.Read(line, mistakes)).OfType<PhotoLine>());
                    break;
                case ["date", var id]:
                    script.Dates.Add(new Scene(section.Number, id, steps.Read(section.Lines, id)));
                    break;
                case ["room", var id]:
                    script.RoomDates.Add(new Scene(section.Number, id, steps.Read(section.Lines, id)));
                    break;
                case [var number, ..] when int.TryParse(number, CultureInfo.InvariantCulture, out var count):
                    if (count != script.Chapters.Count + 1)
                        mistakes.Add(section.Number, $"chapter {count} stands where chapter {script.Chapters.Count + 1} should be");
                    script.Chapters.Add(new Scene(section.Number, words.Length > 1 ? words[1] : "", steps.Read(section.Lines, $"chapter{script.Chapters.Count + 1}")));
                    break;
                default:
                    mistakes.Add(section.Number, $"unknown section \"{section.Title}\"; there are \"1  Title\", \"date x\", \"room x\" and \"photos\"");
                    break;
            }
        }

        return script;
    }

    /// <summary>The character's flags, from the header field "marks".</summary>
    public string[] Marks => Head("marks").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>One, or in a juice-bar book the left and the right partner.</summary>
    public string[] Drawings => Head("drawing").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The chapter that ends with [room], counted from 1; 0 if the character waits to be asked.</summary>
    public int VisitChapter => Chapters.FindIndex(static chapter => Nested(chapter.Steps).Any(static step => step.Direction == "room")) + 1;

    public string Head(string key) => HeadLine(key) is { } line ? line.Text[key.Length..].Trim() : "";

    public ScriptLine? HeadLine(string key) => _head.GetValueOrDefault(key);

    /// <summary>The book id without its prefix, as used in picture addresses.</summary>
    public string ShortName => Head("book").Replace(BookCompiler.IdPrefix, "", StringComparison.Ordinal);

    public BookText? HeadText(string key) => HeadLine(key) is not { } line
        ? null
        : new(line.Uid, line.Number, Head(key), line.OtherWords ?? Head(key), TextKind.Card);

    /// <summary>All displayed texts, in the order of their text indexes.</summary>
    public IEnumerable<BookText> Texts()
    {
        foreach (var text in HeadTexts.Select(HeadText).OfType<BookText>())
            yield return text;

        foreach (var step in AllScenes.SelectMany(scene => Nested(scene.Steps)).Concat(Photos.Select(photo => photo.Message).OfType<Step>()))
        {
            if (step.HasWords)
                yield return Text(step);
        }
    }

    public static BookText Text(Step step)
    {
        var kind = step.Kind != StepKind.Answer ? TextKind.Line : step.Price.Length > 0 ? TextKind.PaidAnswer : TextKind.Answer;
        return new(step.Uid, step.Source.Number, step.Words, step.OtherWords, kind);
    }

    /// <summary>Flattens the steps and their branches, in reading order.</summary>
    public static IEnumerable<Step> Nested(IEnumerable<Step> steps) =>
        steps.SelectMany(step => new[] { step }.Concat(step.Answers.SelectMany(answer => new[] { answer }.Concat(Nested(answer.Branch)))));
}
