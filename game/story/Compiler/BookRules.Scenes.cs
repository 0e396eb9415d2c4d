/*
 * Checks one scene at a time, a chapter of the chat or a date. CheckChapter and CheckDate look at
 * the scene as a whole, then pass its steps to CheckSteps and CheckEnd. CheckSteps and CheckChoice
 * call each other to reach nested branches, handing down whether the scene is a date, while
 * CheckEnd sees only the top level. Findings go to the shared list of mistakes, and checking goes
 * on after each one.
 */
namespace Kestrune.Compiler;

/// <summary>Validates chapters and dates: how they begin and end, and which steps they may contain.</summary>
internal sealed partial class BookRules
{
    private const int MostAnswersInChat = 2;
    private const int MostAnswersOnDate = 3;

    private void CheckChapter(BookScript.Scene chapter)
    {
        // The list patterns don't match an empty list either, so a chapter without steps gets this
        // mistake and the next.
        if (chapter.Steps is not [{ Kind: StepKind.Line }, ..])
            mistakes.Add(chapter.Line, "a chapter opens with a line of the character");
        if (chapter.Steps is not [.., { Direction: "end" }])
            mistakes.Add(chapter.Line, "the chapter has no [end delay1]");

        CheckSteps(chapter.Steps, onDate: false);
        CheckEnd(chapter.Steps);
        // The walk is made for the mistakes it reports, so its result is dropped. It starts with
        // Nobody, which makes a [like] or [smiles] before the first line a mistake.
        WalkSpeakers(chapter.Steps, Last.Nobody);

        var (shortest, longest) = PathLength(chapter.Steps);
        if (shortest < ShortestPath)
            mistakes.Warn(chapter.Line, $"the shortest way through the chapter has {shortest} lines, it should have {ShortestPath}");
        if (longest > LongestPath)
            mistakes.Warn(chapter.Line, $"the longest way through the chapter has {longest} lines, it should have at most {LongestPath}");
    }

    private void CheckDate(BookScript.Scene date)
    {
        if (date.Steps is not [.., { Direction: "end" }])
            mistakes.Add(date.Line, "the date has no [end]");
        CheckSteps(date.Steps, onDate: true);
        CheckEnd(date.Steps);

        // First finds the date itself unless an earlier one has its name, so only the later ones
        // are reported. Room dates come after dates here, wherever they stand in the script.
        if (script.Dates.Concat(script.RoomDates).First(other => other.Name == date.Name) != date)
            mistakes.Add(date.Line, $"there are two dates called \"{date.Name}\"");

        // Only the steps directly in a kiss branch are exempt; a [dim] in a further choice inside
        // it is still reported. For an ordinary date the list is empty, so any [dim] is a mistake.
        var kissBranches = script.RoomDates.Contains(date) ? Kisses(date).SelectMany(kiss => kiss.Branch).ToList() : [];
        foreach (var dim in BookScript.Nested(date.Steps).Where(step => step.Direction == "dim").Except(kissBranches))
            mistakes.Add(dim.Source.Number, "[dim] stands only in the {kiss} branch of a room date");
    }

    /// <summary>
    /// Looks at neighbours and order in the top-level list, and doesn't descend into branches.
    /// </summary>
    private void CheckEnd(List<Step> steps)
    {
        for (var i = 0; i < steps.Count; i++)
        {
            var step = steps[i];
            // Past the end ElementAtOrDefault gives null, so a [reward] as the last step is
            // reported too.
            if (step.Direction == Reward && steps.ElementAtOrDefault(i + 1)?.Kind != StepKind.Choice)
                mistakes.Add(step.Source.Number, "[reward] stands right above a choice: it comes with the player's answer");
            if (step.Direction == "end" && i < steps.Count - 1)
                mistakes.Add(step.Source.Number, "[end] is the last line of its chapter");
            if (step.Direction is "date" or "room" && steps.Skip(i + 1).Any(after => after.Direction is not ("keep" or "end")))
                mistakes.Add(step.Source.Number, "a date is the last thing before the end of its chapter");
            // This searches the whole list, but [end] has to be last, so in a valid scene a [keep]
            // found here stands before it.
            if (step.Direction == "end" && step.Arguments.Contains("photo") && !steps.Exists(before => before.Direction == "keep"))
                mistakes.Add(step.Source.Number, "the chapter ends with a photo, but there is no [keep] before it");
        }
    }

    private void CheckSteps(List<Step> steps, bool onDate, bool inBranch = false)
    {
        foreach (var step in steps)
        {
            var line = step.Source.Number;
            // The first matching case wins, so the order matters: in a chat a line of the other
            // person gets the message about dates, and only on a date is the kind of book
            // considered.
            switch (step.Kind)
            {
                case StepKind.Direction:
                    CheckDirection(step, onDate, inBranch);
                    break;
                case StepKind.Choice:
                    CheckChoice(step, onDate);
                    break;
                case StepKind.Answer when step.Price.Length > 0:
                    mistakes.Add(line, "an answer that stands alone is free");
                    break;
                case StepKind.Narration or StepKind.OtherPersonLine when !onDate:
                    mistakes.Add(line, "only a date has lines like this; a text that begins with a mark gets a \\ in front");
                    break;
                case StepKind.OtherPersonLine when !script.IsBookOfDates:
                    mistakes.Add(line, "only the juice bar has a second partner");
                    break;
                case StepKind.Line or StepKind.PlayerLine when Price().IsMatch(step.Words):
                    mistakes.Add(line, "only an answer has a price");
                    break;
            }

            if (step.IsDeed && !onDate)
                mistakes.Add(line, "only on a date can an answer be a deed");
        }
    }

    private void CheckChoice(Step choice, bool onDate)
    {
        var most = onDate ? MostAnswersOnDate : MostAnswersInChat;
        // The index is that of the first answer too many: with at most 2, Answers[2] is the third.
        if (choice.Answers.Count > most)
            mistakes.Add(choice.Answers[most].Source.Number, $"there are at most {most} answers {(onDate ? "on a date" : "in a chat")}");
        if (choice.Answers.TrueForAll(answer => answer.Price.Length > 0))
            mistakes.Add(choice.Source.Number, "at least one answer is free");

        foreach (var answer in choice.Answers)
        {
            // A kiss is a valid price only on a date; in a chat it is reported as an unknown
            // price.
            if (answer.Price.Length > 0)
                mistakes.Knows(answer.Source.Number, "price", answer.Price, onDate ? [.. Prices, Kiss] : Prices);
            if (answer.IsDeed && !onDate)
                mistakes.Add(answer.Source.Number, "only on a date can an answer be a deed");
            CheckSteps(answer.Branch, onDate, inBranch: true);
        }
    }
}
