namespace Kestrune.Data;

/// <summary>Finds actions, chapters and dates.</summary>
public abstract partial class BaseBook
{
    private readonly Dictionary<string, ChatAction> _allActionsDictionary = [];

    /// <summary>True if the book has chapters after the first, whose content is downloaded.</summary>
    public bool IsRemoteChapter => Chapters.Count > 1;

    /// <summary>Builds the id index when the book is opened. It excludes dates, and actions nested in a smile choice or a chapter's end.</summary>
    public void FillActionsDictionary()
    {
        if (_allActionsDictionary.Count > 0)
            return;

        foreach (var action in Chapters.SelectMany(chapter => chapter.ActionsList).SelectMany(action => action.GetAllActions()))
            AddOnce(_allActionsDictionary, action);
    }

    /// <summary>A copy of the action, or null.</summary>
    public ChatAction? GetActionWithId(string? id) =>
        !string.IsNullOrEmpty(id) && _allActionsDictionary.TryGetValue(id, out var action) ? action.Clone() : null;

    public bool HasActionWithId(string? id) => !string.IsNullOrEmpty(id) && _allActionsDictionary.ContainsKey(id);

    /// <summary>
    /// The book's own action for an id in a save. A direction or choice is named after the line above it, as in "b222+end". When a new version of the
    /// book has added a line in between, it is the next one of its kind in the same branch.
    /// </summary>
    public ChatAction? FindSavedAction(string? id)
    {
        if (string.IsNullOrEmpty(id))
            return null;
        if (_allActionsDictionary.TryGetValue(id, out var action))
            return action;

        var kind = id.LastIndexOf('+');
        if (kind < 0 || !_allActionsDictionary.TryGetValue(id[..kind], out var lineAbove))
            return null;

        return Chapters[lineAbove.ChapterIndex].ActionsList.SelectMany(static next => next.GetAllActions())
            .SkipWhile(next => next != lineAbove)
            .FirstOrDefault(next => next.UID.EndsWith(id[kind..], StringComparison.Ordinal) && next.Index.SkipLast(1).SequenceEqual(lineAbove.Index.SkipLast(1)));
    }

    /// <summary>Every answer in the chat by its id, with its choice and its number there.</summary>
    public ILookup<string, (MessageVariantsLists Choice, int Number)> ListAnswers() =>
        _allActionsDictionary.Values.OfType<MessageVariantsLists>()
            .SelectMany(static choice => choice.MessageVariantsList.Select((answer, number) => (answer.UID, Place: (choice, number))))
            .Where(static answer => answer.UID.Length > 0)
            .ToLookup(static answer => answer.UID, static answer => answer.Place);

    /// <summary>The action that the player saw last; null if nothing has been played yet.</summary>
    public ChatAction? GetLastActionWithProgress(BookProgressData progress)
    {
        if (string.IsNullOrWhiteSpace(progress.LastMessageId))
            return null;

        if ((FindSavedAction(progress.LastMessageId) ?? GetActionWithId(progress.LastMessageId.Split('+')[0])) is { } saved)
            return saved;

        // A removed action restarts its chapter, unless the player has finished that or has read on in a newer version of the book.
        var chapter = Math.Min(progress.CurrentChapterIndex, Chapters.Count - 1);
        return progress.UnlockedOrCurrentChapterIndex > chapter ? Chapters.ElementAtOrDefault(chapter)?.ActionsList.LastOrDefault() : FirstAction(chapter);
    }

    /// <summary>The index path to resume from. If the saved action is gone, that of the furthest chapter's first action.</summary>
    public List<int>? GetMessageIndexWithProgress(BookProgressData progress)
    {
        if (string.IsNullOrWhiteSpace(progress.LastMessageId))
            return null;

        return (FindSavedAction(progress.LastMessageId) ?? FirstAction(progress.UnlockedOrCurrentChapterIndex))?.Index;
    }

    /// <summary>The id of the action with this index path, or null.</summary>
    public string? GetIdWithIndex(IReadOnlyList<int> index) =>
        _allActionsDictionary.Values.FirstOrDefault(action => action.Index.SequenceEqual(index))?.UID;

    /// <summary>Every action of exactly these classes, in the order of the story.</summary>
    public List<ChatAction> GetActionDictionary(params Type[] types) =>
        [.. Chapters.SelectMany(chapter => Flatten(chapter.ActionsList)).Where(action => types.Contains(action.GetType()))];

    public bool HasChapter(int index) => index >= 0 && index < Chapters.Count;

    public Chapter GetChapter(int index) => Chapters[index];

    public bool IsDateChapter(int index) => HasChapter(index) && Chapters[index].IsDateChapter;

    public bool IsDateChapter(List<int>? index) => index is { Count: > 0 } && IsDateChapter(index[0]);

    public DateChapter? GetDate(string dateId) => Dates.Find(date => date.DateChapterId == dateId);

    public DateChapter? GetDateAR()
    {
        if (ARDates.Count > 0)
            return ARDates[0];

        Log.Warning($"{BookName} has no date in the player's room");
        return null;
    }

    /// <summary>The given actions and all that is nested in them, each key once.</summary>
    protected static List<ChatAction> Flatten(List<ChatAction> actions)
    {
        var found = new Dictionary<string, ChatAction>();
        return [.. actions.SelectMany(action => action.GetAllActions()).Where(action => AddOnce(found, action))];
    }

    private static bool AddOnce(Dictionary<string, ChatAction> actions, ChatAction action)
    {
        if (actions.TryAdd(action.ChatActionUid, action))
            return true;

        Log.Error($"{action.ChatActionUid}   {action.GetType().Name}");
        return false;
    }

    private ChatAction? FirstAction(int chapter) => HasChapter(chapter) ? Chapters[chapter].ActionsList.FirstOrDefault() : null;
}
