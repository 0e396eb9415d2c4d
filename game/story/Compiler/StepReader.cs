/*
 * Turns nested ScriptLine lists into story steps. The private Read walks one list and sorts each
 * line into a direction, a spoken line or an answer. A lone answer and the lines below it continue
 * the same step list, while neighbouring answers form a choice whose branches the public Read
 * parses into lists of their own. The value "above" carries the id of the latest step with words
 * through this walk, and directions and choices build their ids on it.
 */
using System.Text.RegularExpressions;

namespace Kestrune.Compiler;

/// <summary>
/// Parses the lines of one chapter or date into steps. A step without text derives its id from the line above it in the same list, so that saved
/// positions stay valid when lines are added elsewhere.
/// </summary>
internal sealed partial class StepReader(Mistakes mistakes)
{
    private const string PlayerMark = "me:";

    /// <param name="lines">The lines of the section.</param>
    /// <param name="opening">The base id for steps before the first line with text.</param>
    public List<Step> Read(List<ScriptLine> lines, string opening)
    {
        var steps = new List<Step>();
        Read(lines, steps, opening);
        return steps;
    }

    /// <summary>Converts source text to display text: removes the escape character and turns :name: into a sprite tag.</summary>
    public static string Words(string text)
    {
        text = text.Trim();
        if (text.StartsWith('\\'))
            text = text[1..];
        return Picture().Replace(text, "<sprite name=\"$1\">");
    }

    /// <summary>Turns sprite tags back into :name:, for writing source files.</summary>
    public static string AsWritten(string words) => SpriteTag().Replace(words, ":$1:");

    /// <summary>
    /// Returns the id that a step after these lines builds on, so that the caller can go on from
    /// the last line below a lone answer.
    /// </summary>
    private string Read(List<ScriptLine> lines, List<Step> steps, string above)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (!IsAnswer(line))
            {
                // Indented lines under anything but an answer are reported and not read.
                if (line.Children.Count > 0)
                    mistakes.Add(line.Children[0].Number, "only an answer has indented lines below it");

                var step = line.Text.StartsWith('[') ? Direction(line, above) : Spoken(line);
                if (step is null)
                    continue;
                steps.Add(step);
                above = step.HasWords ? step.Uid : above;
                continue;
            }

            // Answers at the same depth form one group until another kind of line interrupts them.
            // Their own indented lines are children and do not break the group.
            var answers = lines.Skip(i).TakeWhile(IsAnswer).ToList();
            if (answers.Count == 1)
            {
                var answer = Answer(line, []);
                steps.Add(answer);
                above = Read(line.Children, steps, answer.Uid);
                continue;
            }

            // A choice leaves "above" unchanged: below a line with the id a1, the choice gets
            // a1+choice and an [enter] after it gets a1+enter.
            steps.Add(new Step
            {
                Kind = StepKind.Choice,
                Source = line,
                Uid = above + "+choice",
                Answers = [.. answers.Select(answer => Answer(answer, Read(answer.Children, Id(answer))))],
            });
            i += answers.Count - 1;
        }

        return above;
    }

    private static bool IsAnswer(ScriptLine line) => line.Text.StartsWith("- ", StringComparison.Ordinal);

    /// <summary>
    /// The fallback, such as line12, shifts as soon as a line is added or removed higher up in the
    /// file.
    /// </summary>
    private static string Id(ScriptLine line) => line.Uid.Length > 0 ? line.Uid : $"line{line.Number}";

    private static Step Spoken(ScriptLine line)
    {
        // A leading backslash matches none of the marks, so "\* text" becomes a line of the
        // character, and Words then removes the backslash.
        var (kind, mark) = line.Text switch
        {
            ['*', ' ', ..] => (StepKind.Narration, 1),
            ['@', '1', ' ', ..] => (StepKind.OtherPersonLine, 2),
            _ when line.Text.StartsWith(PlayerMark, StringComparison.Ordinal) => (StepKind.PlayerLine, PlayerMark.Length),
            _ => (StepKind.Line, 0),
        };
        var words = Words(line.Text[mark..]);
        return new Step
        {
            Kind = kind,
            Source = line,
            Uid = Id(line),
            Words = words,
            OtherWords = line.OtherWords is null ? words : Words(line.OtherWords),
        };
    }

    private static Step Answer(ScriptLine line, List<Step> branch)
    {
        var text = line.Text[2..].Trim();
        // The price is cut first because it is matched at the end of the text: "- * wave {p1}"
        // yields the price p1, a deed and the words "wave".
        var price = PriceMark().Match(text);
        if (price.Success)
            text = text[..price.Index];
        var isDeed = text.StartsWith("* ", StringComparison.Ordinal);
        var words = Words(isDeed ? text[2..] : text);
        return new Step
        {
            Kind = StepKind.Answer,
            Source = line,
            Uid = Id(line),
            Words = words,
            OtherWords = line.OtherWords is null ? words : Words(line.OtherWords),
            Price = price.Groups[1].Value,
            IsDeed = isDeed,
            Branch = branch,
        };
    }

    private Step? Direction(ScriptLine line, string above)
    {
        // Without a closing bracket, or with nothing inside, the array is empty and the line is
        // dropped with a mistake.
        var words = line.Text.EndsWith(']') ? line.Text[1..^1].Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];
        if (words.Length == 0)
        {
            mistakes.Add(line.Number, "a direction stands alone on its line, in brackets");
            return null;
        }

        if (line.Uid.Length > 0)
            mistakes.Add(line.Number, $"a direction has no id of its own; take away \"^{line.Uid}\"");

        return new Step
        {
            Kind = StepKind.Direction,
            Source = line,
            Uid = $"{above}+{words[0]}",
            Direction = words[0],
            Arguments = words[1..],
        };
    }

    [GeneratedRegex(@"\s*\{([A-Za-z]\w*)\}$")]
    private static partial Regex PriceMark();

    /// <summary>
    /// Needs a letter and at least one more character between the colons, so 10:30:45 stays as it
    /// is.
    /// </summary>
    [GeneratedRegex(@":([A-Za-z]\w+):")]
    private static partial Regex Picture();

    [GeneratedRegex("<sprite name=\"([^\"]*)\">")]
    public static partial Regex SpriteTag();
}
