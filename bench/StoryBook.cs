/*
 * Turns a story file into a Book, line by line. Read sorts lines by their prefix into block
 * starts, answers, ends of a choice and plain texts, and skips other jumps. Texts go into a list,
 * and the book's messages hold only their index there.
 */
using Kestrune.Data;
using Kestrune.Data.Enums;

namespace Kestrune.Bench;

/// <summary>The generated story as one of the game's books, with its texts beside it as the game keeps them.</summary>
internal sealed class StoryBook
{
    private const int BlocksInChapter = 10;

    /// <summary>
    /// Set by a block's first answer and cleared only by the next block, so all answers within a
    /// block share one list.
    /// </summary>
    private bool _inChoice;

    public Book Book { get; } = new();

    public List<string> Texts { get; } = [];

    public static StoryBook Read(string path)
    {
        var story = new StoryBook();
        var block = 0;
        foreach (var line in File.ReadLines(path))
        {
            if (line.StartsWith("===", StringComparison.Ordinal))
                story.BeginBlock(block++);
            else if (line.StartsWith('*'))
                story.AddAnswer(line[3..^1]);
            else if (line.StartsWith("- ->", StringComparison.Ordinal))
                story.Book.CloseVariant();
            else if (!line.StartsWith("->", StringComparison.Ordinal))
                story.AddLine(line.Trim());
        }

        // BeginBlock closes a chapter only when the next one starts, so the last is closed here.
        // With 25 blocks, chapters start at blocks 0, 10 and 20.
        story.Book.CloseChapter();
        return story;
    }

    private void BeginBlock(int block)
    {
        _inChoice = false;
        if (block % BlocksInChapter != 0)
            return;

        if (block > 0)
            Book.CloseChapter();
        Book.AddChapter(new(ChapterType.Chat));
    }

    private void AddLine(string text)
    {
        NameNext();
        Book.Add(new Message(Keep(text), rightSide: false));
    }

    private void AddAnswer(string text)
    {
        NameNext();
        if (!_inChoice)
            Book.PrepareVariants(new MessageVariantsLists());
        _inChoice = true;
        Book.AddVariant(new MessageVariant(Keep(text), "free"));
    }

    /// <summary>
    /// Must run before Keep, so that the id is the hexadecimal index of the text about to be added:
    /// 1a for index 26.
    /// </summary>
    private void NameNext() => Book.SetUid($"{Texts.Count:x}");

    private int Keep(string text)
    {
        Texts.Add(text);
        return Texts.Count - 1;
    }
}
