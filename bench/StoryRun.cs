/*
 * Loads the generated story, then times how long it takes to work through all its actions. The
 * outer Play reads the book before the clock starts and writes the marks and results. The inner
 * Play runs a queue: it records each action's position, looks up message texts, and puts the
 * chosen branch of a choice at the front.
 */
using System.Diagnostics;
using Kestrune.Data;

namespace Kestrune.Bench;

/// <summary>
/// Plays a whole story without display or waiting: the queue, the branches and the records of the game's chat,
/// but not its screen.
/// </summary>
internal static class StoryRun
{
    public static void Play()
    {
        var story = StoryBook.Read(Path.Combine(Workload.Data, "story.ink"));
        Marks.Add("ready");
        Thread.Sleep(50);

        Marks.Add("story_begin");
        var start = Stopwatch.GetTimestamp();
        var (steps, letters) = Play(story, new BookProgressData());
        var time = Stopwatch.GetElapsedTime(start);
        Marks.Write($"steps {steps}");
        Marks.WriteTimes("story", [time.TotalMilliseconds]);
        Marks.Add("story_end");
        Thread.Sleep(50);
        Marks.Add("quit");
        Debug.Assert(letters > 0, "The texts were read.");
    }

    private static (int Steps, long Letters) Play(StoryBook story, BookProgressData record)
    {
        var queue = new LinkedList<ChatAction>();
        // Queues clones, because the loop writes MessageText into the messages it takes out.
        foreach (var action in story.Book.Chapters.SelectMany(static chapter => chapter.ActionsList))
            queue.AddLast(action.Clone());

        var (steps, choices, letters) = (0, 0, 0L);
        while (queue.First?.Value is { } action)
        {
            queue.RemoveFirst();
            steps++;
            record.LastMessageIndex = action.Index;
            record.LastMessageId = action.ChatActionUid;

            if (action is Message line)
            {
                line.MessageText = story.Texts[line.TranslationIndex];
                letters += line.MessageText.Length;
            }
            else if (action is MessageVariantsLists choice)
            {
                // Gives a fixed cycle of answers, so each run takes the same path: (0 * 7 + 3) % 3
                // = 0, then 10 % 3 = 1, then 17 % 3 = 2, then 0 again.
                var answer = ((choices++ * 7) + 3) % 3;
                record.SelectedVariants.Add(new() { Uid = choice.UID, MessageIndex = choice.Index, VariantNumber = answer });
                var next = choice.GetAllActions(answer);
                // Inserts backwards to keep the order: for a, b, c it adds c, then b, then a, so a
                // is played next and the rest of the story follows c.
                for (var i = next.Count - 1; i >= 0; i--)
                    queue.AddFirst(next[i]);
            }
        }

        return (steps, letters);
    }
}
