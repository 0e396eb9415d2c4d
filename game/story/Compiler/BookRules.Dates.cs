/*
 * Walks the steps of a room date or juice-bar evening and adds what it finds to the shared
 * mistakes, where an error stops the compilation and a warning does not. CheckRoomDates covers the
 * opening, the sides, the guest's presence and the kiss; CheckJuiceBar covers what such a book may
 * not contain. Both hand their scenes to CheckSize, which measures them with PathLength and only
 * warns.
 */
namespace Kestrune.Compiler;

/// <summary>Validates the structure of room dates and juice-bar evenings.</summary>
internal sealed partial class BookRules
{
    private const int ChoicesOnDate = 3;
    private const int EveningsInJuiceBar = 3;
    private const int MostLinesInDimLight = 3;

    /// <summary>
    /// Both ends are allowed. They bound the shortest and the longest way through the choices, so a
    /// date must fit whichever answers are given.
    /// </summary>
    private static readonly (int Shortest, int Longest) RoomDateLines = (35, 50);
    private static readonly (int Shortest, int Longest) EveningLines = (40, 55);

    /// <summary>
    /// Searches the branches too, so a kiss nested deep in an answer is still counted.
    /// </summary>
    private static IEnumerable<Step> Kisses(BookScript.Scene date) => BookScript.Nested(date.Steps).Where(step => step.Price == Kiss);

    private void CheckRoomDates()
    {
        // The game only plays the first room date.
        foreach (var extra in script.RoomDates.Skip(1))
            mistakes.Add(extra.Line, "a book has one room date");

        // The extra dates reported above are checked as well, so their other mistakes show in the
        // same run.
        foreach (var date in script.RoomDates)
        {
            if (date.Steps is not [{ Direction: "place", Arguments: ["home", ..] }, ..])
                mistakes.Add(date.Line, "a room date opens with [place home]");

            foreach (var step in BookScript.Nested(date.Steps))
            {
                // A [leave] without a side passes, since the pattern needs a first word;
                // CheckDateDirection takes center for it.
                if (step is { Direction: "enter" or "leave", Arguments: [not "center", ..] })
                    mistakes.Add(step.Source.Number, "in a room date center is the only side");
                if (step is { Kind: StepKind.Choice, AtMargin: false } && step.Answers.Exists(answer => answer.Price.Length > 0))
                    mistakes.Add(step.Source.Number, "in a room date a choice with a price stands at the margin: an interrupted date goes on there");
            }

            CheckGuestIsThere(date.Steps, isThere: false);
            CheckRoomKiss(date);
            CheckSize(date, RoomDateLines);
        }
    }

    /// <returns>Whether the guest is in the room after these steps, on every path.</returns>
    private bool CheckGuestIsThere(List<Step> steps, bool isThere)
    {
        foreach (var step in steps)
        {
            if (step.Direction == "face" && !isThere)
                mistakes.Add(step.Source.Number, "[face] needs the guest in the room: [enter center] comes first");

            var before = isThere;
            // Each branch starts from the state before the choice, and the guest counts as there
            // afterwards only if no branch ends without them. If the guest is there and one of two
            // answers has a [leave], the results are false and true, so a later [face] is a
            // mistake. ConvertAll visits all branches before Contains looks, so the mistakes in
            // each are reported.
            isThere = step switch
            {
                { Direction: "enter" } => true,
                { Direction: "leave" } => false,
                { Kind: StepKind.Choice } => !step.Answers.ConvertAll(answer => CheckGuestIsThere(answer.Branch, before)).Contains(false),
                _ => before,
            };
        }

        return isThere;
    }

    private void CheckRoomKiss(BookScript.Scene date)
    {
        var lastChoice = date.Steps.FindLast(step => step.Kind == StepKind.Choice);
        // No kiss, two kisses, or one in a choice inside a branch all fail here: lastChoice comes
        // from the margin, and the kiss must be one of its own answers.
        if (Kisses(date).ToList() is not [var kiss] || lastChoice?.Answers.Contains(kiss) != true)
        {
            mistakes.Add(date.Line, "a room date has one {kiss}, in its last choice");
            return;
        }

        if (kiss.IsDeed)
            mistakes.Add(kiss.Source.Number, "a kiss is asked for aloud, it is never a deed");

        var fromDim = kiss.Branch.SkipWhile(step => step.Direction != "dim").ToList();
        var dimmed = fromDim.TakeWhile(step => step.Direction != "place").ToList();
        // Equal counts mean that no [place] follows the [dim], or that there is no [dim] and both
        // lists are empty. For line, dim, line, line, place the counts are 3 and 4, so the length
        // is checked next.
        if (dimmed.Count == fromDim.Count)
            mistakes.Add(kiss.Source.Number, "the {kiss} branch has a [dim], and a [place] after it");
        else if (PathLength(dimmed).Longest > MostLinesInDimLight)
            mistakes.Add(dimmed[0].Source.Number, $"at most {MostLinesInDimLight} lines stand between [dim] and [place]");
    }

    private void CheckJuiceBar()
    {
        foreach (var scene in script.Chapters.Concat(script.RoomDates))
            mistakes.Add(scene.Line, "a juice-bar book has only evenings, written \"== date x\"");
        // Take(1) reports this once, however many photos there are.
        foreach (var photo in script.Photos.Take(1))
            mistakes.Add(photo.Source.Number, "a juice-bar book has no photos");
        if (script.Dates.Count != EveningsInJuiceBar)
            mistakes.Warn(1, $"a juice-bar book has {EveningsInJuiceBar} evenings, this one has {script.Dates.Count}");

        foreach (var evening in script.Dates)
        {
            foreach (var kiss in Kisses(evening))
                mistakes.Add(kiss.Source.Number, "there is no {kiss} in the juice bar");
            CheckSize(evening, EveningLines);
        }
    }

    private void CheckSize(BookScript.Scene date, (int Shortest, int Longest) allowed)
    {
        var (shortest, longest) = PathLength(date.Steps);
        if (shortest < allowed.Shortest || longest > allowed.Longest)
            mistakes.Warn(date.Line, $"the ways through the date have {shortest} to {longest} lines, they should have {allowed.Shortest} to {allowed.Longest}");

        // Counts only the steps at the margin; a choice inside a branch is left out.
        var choices = date.Steps.Count(step => step.Kind == StepKind.Choice);
        if (choices != ChoicesOnDate)
            mistakes.Warn(date.Line, $"the date has {choices} choices at the margin, it should have {ChoicesOnDate}");
    }
}
