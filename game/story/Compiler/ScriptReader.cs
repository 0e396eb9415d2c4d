/*
 * Turns the raw text of a book into trees of ScriptLine in one pass. Read strips remarks, starts a
 * section at each "==" on the margin, attaches "~" lines to the line they reword and splits the id
 * off the rest. Wrong indentation is reported and then rounded to a usable level, so that the
 * lines after it still nest.
 */
using System.Text.RegularExpressions;

namespace Kestrune.Compiler;

/// <summary>Splits a book's file into its header and its sections, and nests the lines by their indentation.</summary>
internal static partial class ScriptReader
{
    public const int Indentation = 4;

    public sealed record Section(int Number, string Title, List<ScriptLine> Lines);

    public static (List<ScriptLine> Head, List<Section> Sections) Read(string text, Mistakes mistakes)
    {
        var head = new List<ScriptLine>();
        var sections = new List<Section>();
        // The path to the last line read: open[d] is the latest line at depth d, and the count is
        // the deepest level that the next line may have.
        var open = new List<ScriptLine>();
        var lines = head;
        var number = 0;

        foreach (var raw in text.ReplaceLineEndings("\n").Split('\n'))
        {
            number++;
            var content = WithoutRemark(raw).TrimEnd();
            if (content.Length == 0)
                continue;

            if (content.StartsWith("==", StringComparison.Ordinal))
            {
                // Assigning lines here sends the following margin lines into this section.
                // Clearing open keeps them from nesting under a line of the section before.
                sections.Add(new Section(number, content[2..].Trim(), lines = []));
                open.Clear();
                continue;
            }

            var words = content.TrimStart();
            var blanks = content.Length - words.Length;
            if (content[..blanks].Contains('\t') || blanks % Indentation != 0)
            {
                mistakes.Add(number, $"uneven indentation: {Indentation} blanks a level, here are {blanks}");
                // Rounds down to a full level: 6 blanks count as 4, which is depth 1.
                blanks -= blanks % Indentation;
            }

            var depth = blanks / Indentation;
            if (words.StartsWith("~ ", StringComparison.Ordinal))
            {
                // A "~" line is not added to open, so a second one finds OtherWords filled and is
                // reported.
                if (open.Count > depth && open[depth].OtherWords is null)
                    open[depth].OtherWords = words[2..].Trim();
                else
                    mistakes.Add(number, "\"~\" stands under the line whose words it replaces, at the same indentation");
                continue;
            }

            if (depth > open.Count)
            {
                mistakes.Add(number, "uneven indentation: this is deeper than one level below the line above");
                depth = open.Count;
            }

            var (rest, uid) = SplitUid(words);
            var line = new ScriptLine { Number = number, Depth = depth, Text = rest, Uid = uid };
            (depth == 0 ? lines : open[depth - 1].Children).Add(line);
            // Closes the previous line at this depth and those below it, before the new line takes
            // its place.
            open.RemoveRange(depth, open.Count - depth);
            open.Add(line);
        }

        return (head, sections);
    }

    /// <summary>Strips a comment: "#" followed by a space, at the start of a line or after a space.</summary>
    public static string WithoutRemark(string line)
    {
        for (var at = line.IndexOf('#'); at >= 0; at = line.IndexOf('#', at + 1))
        {
            // A colour such as #7f9fb3 survives, because no blank follows its "#".
            var opens = at == 0 || char.IsWhiteSpace(line[at - 1]);
            var ends = at == line.Length - 1 || char.IsWhiteSpace(line[at + 1]);
            if (opens && ends)
                return line[..at];
        }

        return line;
    }

    /// <summary>
    /// "Hello ^a1" gives "Hello" and "a1". Without a blank before it, as in "x^2", the caret stays
    /// text.
    /// </summary>
    public static (string Text, string Uid) SplitUid(string text)
    {
        var match = Uid().Match(text);
        return match.Success ? (text[..match.Index].TrimEnd(), match.Groups[1].Value) : (text, "");
    }

    [GeneratedRegex(@"(?:^|\s)\^(\S+)$")]
    private static partial Regex Uid();
}
