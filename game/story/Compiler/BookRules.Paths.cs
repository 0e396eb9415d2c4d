/*
 * Follows a list of steps through its choices, recursing into the branch of each answer and
 * merging the results afterwards. WalkSpeakers carries the set of possible previous speakers
 * forward and reports directions that don't fit it. PathLength only counts, and its caller
 * compares the counts with the two limits.
 */
namespace Kestrune.Compiler;

/// <summary>Checks the rules that must hold on every path through a book's branches.</summary>
internal sealed partial class BookRules
{
    private const int ShortestPath = 30;
    private const int LongestPath = 45;

    /// <summary>The possible previous speakers of a step, over all paths that lead to it.</summary>
    [Flags]
    private enum Last
    {
        Nobody = 1,
        Character = 2,
        Player = 4,
    }

    private Last WalkSpeakers(List<Step> steps, Last last)
    {
        foreach (var step in steps)
        {
            var line = step.Source.Number;
            // Equality with a single flag means that all paths agree. After a choice whose
            // branches end in Character and in Player the set is 2 | 4 = 6, which fails both this
            // check and the next.
            if (step.Direction == "like" && last != Last.Player)
                mistakes.Add(line, "[like] follows a line of the player, whichever way the reader came");
            if (step.Direction == "smiles" && last != Last.Character)
                mistakes.Add(line, "[smiles] follows a line of the character, whichever way the reader came");

            // An answer with an empty branch leaves Player, as the walk of that branch returns its
            // start value.
            last = step switch
            {
                { Kind: StepKind.Line } => Last.Character,
                { Kind: StepKind.PlayerLine or StepKind.Answer } => Last.Player,
                { Kind: StepKind.Choice } => step.Answers.Aggregate((Last)0, (all, answer) => all | WalkSpeakers(answer.Branch, Last.Player)),
                { Direction: "snap" or "photo" or "evening" } => Last.Nobody,
                _ => last,
            };
        }

        return last;
    }

    private static (int Shortest, int Longest) PathLength(List<Step> steps)
    {
        var (shortest, longest) = (0, 0);
        foreach (var step in steps)
        {
            if (step.Kind == StepKind.Choice)
            {
                var ways = step.Answers.ConvertAll(answer => PathLength(answer.Branch));
                // The 1 is the answer itself: branches of 2 and 5 lines add 3 to the shortest way
                // and 6 to the longest. Min and Max throw on an empty list, so a choice needs an
                // answer.
                shortest += 1 + ways.Min(way => way.Shortest);
                longest += 1 + ways.Max(way => way.Longest);
            }
            else if (step.HasWords)
            {
                shortest++;
                longest++;
            }
        }

        return (shortest, longest);
    }
}
