/*
 * Builds a book step by step while tracking where the next action belongs. The top of one stack of
 * lists receives new actions, a second stack holds the open choices, and a running index path
 * numbers the actions as they are added. Opening a chapter or date starts a new list and path;
 * opening a choice lengthens the path by two numbers, and closing it takes them off again. Answers
 * that raise sympathy wait in a list until they are given their shares of one step.
 */
namespace Kestrune.Data;

/// <summary>
/// The builder API. Call it in reading order: open a chapter, set the next action's id, add the action, open a choice and each of its answers, close
/// them. Index paths, sympathy shares and markers are derived from the order of the calls.
/// </summary>
public abstract partial class BaseBook
{
    private static readonly string[] BuiltInBackgrounds =
        ["sex_background", "vip_date_background", "ar_sex_background", "taxi_background"];

    /// <summary>
    /// The top list receives the next action. Lists of a choice's earlier answers stay beneath the
    /// current answer's list until the choice closes.
    /// </summary>
    private readonly Stack<List<ChatAction>> chatActionsListStack = new();
    private readonly Stack<BaseVariantsList> variantsListStack = new();
    private readonly List<MessageVariant> _messagesVariantList = [];
    /// <summary>
    /// The path of the next action, its last number being the next free position. Empty while no
    /// chapter or date is open.
    /// </summary>
    private List<int> _actionIndex = [];
    /// <summary>
    /// Stays set after the chapter is closed, so sympathy and markers added later still count
    /// towards it.
    /// </summary>
    private Chapter? _currentChapter;
    private string _currentUid = "";

    public Chapter CurrentChapter => _currentChapter ?? throw new InvalidOperationException("No chapter was added yet.");

    public BaseVariantsList CurrentVariantsList => variantsListStack.Peek();

    public List<ChatAction> GetCurrentActionList() => chatActionsListStack.Peek();

    public void AddChapter(Chapter chapter)
    {
        // A path that isn't empty means that a chapter or date is still open.
        if (_actionIndex.Count > 0)
            throw new InvalidOperationException("Chapter Exception");

        _currentChapter = chapter;
        Chapters.Add(chapter);
        Open(chapter.ActionsList, Chapters.Count - 1);
    }

    public void CloseChapter()
    {
        if (variantsListStack.Count > 0)
            throw new InvalidOperationException("Not all variants closed");

        CloseDateChapter();
    }

    public void AddDateChapter(DateChapter date, string dateId)
    {
        Dates.Add(date);
        Open(date.ActionsList, Dates.Count - 1);
    }

    public void AddDateARChapter(DateChapter date, string dateId)
    {
        ARDates.Add(date);
        Open(date.ActionsList, ARDates.Count - 1);
    }

    public void CloseDateChapter()
    {
        // The emptied path is what lets AddChapter accept the next chapter.
        chatActionsListStack.Pop();
        _actionIndex = [];
    }

    public void SetDateChapter() => CurrentChapter.SetDateChapter();

    /// <summary>Sets the id of the next action added.</summary>
    public void SetUid(string uid) => _currentUid = uid;

    public string GetUid() => _currentUid;

    public void Add(ChatAction action)
    {
        GetCurrentActionList().Add(action);
        // The action needs its own copy of the path, because the running list is changed in place
        // right afterwards.
        action.SetIndex([.. _actionIndex], _currentUid);
        _actionIndex[^1]++;
    }

    /// <summary>Opens a choice. It is added to the story when it is closed.</summary>
    public void PrepareVariants(BaseVariantsList choice)
    {
        choice.SetIndex([.. _actionIndex], _currentUid);
        variantsListStack.Push(choice);
        // Makes room for an answer number and a position: a choice at [0, 3] turns the path into
        // [0, 3, 0, 0].
        _actionIndex.AddRange([0, 0]);
    }

    /// <summary>Adds an answer to the open choice. The following actions go into that answer's branch.</summary>
    public void AddVariant(BaseVariant answer)
    {
        var answers = CurrentVariantsList.VariantsList;
        answers.Add(answer);
        chatActionsListStack.Push(answer.ActionsList);

        // Position 0 is the answer itself, and its branch starts at 1. In a choice at [0, 3], the
        // second answer gets [0, 3, 1, 0] and its first action [0, 3, 1, 1].
        _actionIndex[^2] = answers.Count - 1;
        _actionIndex[^1] = 0;
        answer.SetIndex([.. _actionIndex], _currentUid);
        _actionIndex[^1] = 1;
    }

    public void CloseVariant()
    {
        var choice = variantsListStack.Pop();
        choice.Cast();
        // AddVariant pushed one list for each answer, so as many must be popped before the
        // enclosing list is on top again.
        foreach (var _ in choice.VariantsList)
            chatActionsListStack.Pop();

        // Leaves the choice and moves past it: [0, 3, 1, 4] becomes [0, 3] and then [0, 4].
        _actionIndex.RemoveRange(_actionIndex.Count - 2, 2);
        _actionIndex[^1]++;
        GetCurrentActionList().Add(choice);
        ShareOutSympathy();
    }

    /// <summary>Counts a step of sympathy, or gives it to an answer. Answers of one choice share theirs when it closes.</summary>
    public float AddSympathyRaiseAction(MessageVariant? answer = null)
    {
        // Within an open choice the answer only waits and the count stays as it is, since the
        // answers divide a single step between them.
        if (answer is not null && variantsListStack.Count > 0)
        {
            _messagesVariantList.Add(answer);
            return CurrentChapter.SymapathyRaiseActionCount;
        }

        CurrentChapter.SymapathyRaiseActionCount++;
        if (answer is not null)
        {
            answer.SympathyProgress = 1;
            answer.SympathyTotal = CurrentChapter.SymapathyRaiseActionCount;
        }

        return CurrentChapter.SymapathyRaiseActionCount;
    }

    public void AddMessageVariant(MessageVariant answer)
    {
        // Settles the answers that are already waiting, so that the new one starts a group of its
        // own.
        ShareOutSympathy();
        _messagesVariantList.Add(answer);
    }

    /// <summary>
    /// The marker takes the count at the moment of the call, so add it after the steps that should
    /// precede it.
    /// </summary>
    public void AddSympathyDateMarker(string icon) => CurrentChapter.SympathyMarkers.Add(new SympathyMarkerData
    {
        MarkerIcon = icon,
        MarkerIndex = CurrentChapter.SymapathyRaiseActionCount,
    });

    public void AddSympathyCurrencyMarker(string priceId) => AddSympathyDateMarker("Coins");

    public void AddPhotoGifts(GiftsPhoto photo) => BookGiftPhotos.Add(photo);

    public void AddChatGalleryImageResource(string imageId, bool remote, bool hasThumbnail)
    {
        // The first registration decides: a repeated id is ignored even if its flags differ.
        if (ChapterAndGalleryImageResources.Contains(imageId))
            return;

        ChapterAndGalleryImageResources.Add(imageId);
        if (hasThumbnail)
            ChapterAndGalleryImageResourcesMini.Add(Photo.MiniIdOf(imageId));
        (remote ? ChapterAndGalleryImageResourcesRemote : ChapterAndGalleryImageResourcesLocal).Add(imageId);
    }

    public void AddDateCharacterAtlasId(string id) => AddOnce(DateCharAtlasImageRecources, id);

    public void AddArDateCharacterAtlasId(string id) => AddOnce(DateArCharAtlasImageRecources, id);

    public void AddBackgroundResourceId(string id)
    {
        if (!string.IsNullOrWhiteSpace(id) && !BuiltInBackgrounds.Contains(id))
            AddOnce(DateBackImageResources, id);
    }

    /// <summary>
    /// The list can be null after loading from JSON, so it is created when needed.
    /// </summary>
    public void AddError(string page, string error) => (Errors ??= []).Add($"Page: {page}  Error: {error}");

    private static void AddOnce(List<string> ids, string id)
    {
        if (!ids.Contains(id))
            ids.Add(id);
    }

    private void Open(List<ChatAction> actions, int number)
    {
        chatActionsListStack.Push(actions);
        _actionIndex = [number, 0];
    }

    private void ShareOutSympathy()
    {
        // Four waiting answers get 0.25 each. With none waiting, the float division gives infinity
        // instead of throwing, and the loop doesn't run.
        var share = 1f / _messagesVariantList.Count;
        for (var i = 0; i < _messagesVariantList.Count; i++)
        {
            _messagesVariantList[i].SympathyProgress = share;
            _messagesVariantList[i].SympathyTotal = share * i + CurrentChapter.SymapathyRaiseActionCount;
        }

        _messagesVariantList.Clear();
    }
}
