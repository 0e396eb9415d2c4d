namespace Kestrune.AuthoredAssets;

/// <summary>One book as content: the story, and its texts by language code in the order of their indexes.</summary>
public class BooksCollectionAsset
{
    public string tableId { get; set; } = "";

    public string ResourcesUrl { get; set; } = "";

    public Book Book { get; set; } = new();

    public Dictionary<string, List<string>> Translations { get; set; } = [];

    /// <summary>For authors: logs the actions that follow this action of the first date.</summary>
    public void FindChatAction(string uid)
    {
        if (Book.Dates.Count == 0 || ExtractBranch(Book.Dates[0].ActionsList, uid) is not { } branch)
            return;

        Log.Error($"{branch.Count} actions from {uid} on: {string.Join(", ", branch.Select(action => action.UID))}");
    }

    /// <summary>The action with this id and all that can follow it, in its own list and in the enclosing ones; null if there is no such action.</summary>
    public static List<ChatAction>? ExtractBranch(IReadOnlyList<ChatAction> actions, string uid)
    {
        var branch = new List<ChatAction>();
        var found = false;
        foreach (var action in actions)
        {
            found |= action.UID == uid;
            if (found)
                branch.Add(action);
            if (!action.ContainsActionsList)
                continue;

            foreach (var inner in action.GetAllActionsVariants())
            {
                if (ExtractBranch(inner, uid) is not { } rest)
                    continue;

                branch.AddRange(rest);
                found = true;
            }
        }

        return found ? branch : null;
    }
}
