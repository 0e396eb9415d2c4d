namespace Kestrune.Controllers.ChatControllers;

/// <summary>Finds the place in a date's tree of actions where the last paid answer was given.</summary>
internal static class DateResume
{
    /// <summary>
    /// What is left to play: the saved answer's branch, then the rest of each enclosing list, outward.
    /// Null when the date no longer has that answer.
    /// </summary>
    public static List<ChatAction>? ExtractBranch(List<ChatAction> actions, DateSaveData save) => Split(actions, save)?.After;

    /// <summary>The last action of each partner who is on stage at the saved choice, with their look. Empty on a date with one character.</summary>
    public static IEnumerable<DateCharacter> PartnersPresent(List<ChatAction> actions, DateSaveData save) =>
        (Split(actions, save)?.Before ?? [])
            .OfType<DateCharacter>()
            .Where(static character => !string.IsNullOrWhiteSpace(character.PersonId))
            .GroupBy(static character => character.PersonNumber)
            .Where(static person => !person.Last().CharacterAction.Contains("hide"))
            .Select(static person =>
            {
                var last = (DateCharacter)person.Last().Clone();
                last.Look = person.Select(static character => character.Look).LastOrDefault(static look => look is not null);
                return last;
            });

    private static (List<ChatAction> Before, List<ChatAction> After)? Split(List<ChatAction> actions, DateSaveData save)
    {
        for (var i = 0; i < actions.Count; i++)
        {
            if (SplitAt(actions[i], save) is var (before, after))
                return ([.. actions.Take(i), .. before], [.. after, .. actions.Skip(i + 1)]);
        }

        return null;
    }

    private static (List<ChatAction> Before, List<ChatAction> After)? SplitAt(ChatAction action, DateSaveData save)
    {
        if (action is not DateMessageVariantsLists choice)
            return action.UID == save.Uid ? ([], [action]) : null;

        var branches = choice.GetAllActionsVariants();
        if (choice.FindAnswer(save.Uid, save.VariantNumber, save.AnswerUid) is >= 0 and var answer)
            return ([], branches[answer]);

        return branches.Select(branch => Split(branch, save)).FirstOrDefault(static found => found is not null);
    }
}
