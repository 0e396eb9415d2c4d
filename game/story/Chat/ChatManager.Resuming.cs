using Kestrune.Controllers.ChatControllers;

namespace Kestrune.Manager;

/// <summary>Resuming: everything before the saved position is shown at once, the rest is queued.</summary>
public sealed partial class ChatManager
{
    private void LoadSavedChat()
    {
        progressManager.UpdateSkipChapterMessageNumber();
        if (Progress.ResetArTimerAfterSettings)
            progressManager.ResetArTimer(Profile);

        var book = _book = progressManager.CurrentBook!;
        PrepareBookLanguage(book);

        var seen = new List<ChatAction>();
        var place = Progress.FindPlace(book)?.Index ?? [];
        if (place.Count > 0)
        {
            for (var chapter = 0; chapter < place[0]; chapter++)
                seen.AddRange(book.Chapters[chapter].ActionsList.SelectMany(LoadSavedAction));
            Split(book.Chapters[place[0]].ActionsList, place, 1, seen);

            // This action had already started, so it plays without its delay.
            if (Loop.Queue.FirstOrDefault() is { } first && !IsAtVeryStart(place))
                first.NoDelayFinished = true;
        }

        for (var chapter = place.Count > 0 ? place[0] + 1 : 0; chapter < book.Chapters.Count; chapter++)
            Enqueue(book.Chapters[chapter].ActionsList);

        Replay(seen);
        InitSympathyBar(place.Count > 0 ? place[0] : 0);
    }

    private static bool IsAtVeryStart(List<int> place) => place is [_, 0];

    /// <summary>
    /// Splits a list at the saved position. If that is inside a branch, the branch is split too, and its remainder is queued before the actions after
    /// the choice.
    /// </summary>
    private void Split(IReadOnlyList<ChatAction> actions, List<int> place, int depth, List<ChatAction> seen)
    {
        var position = Math.Min(place[depth], actions.Count);
        if (depth > 1)
            position = Math.Max(0, position - 1);

        seen.AddRange(actions.Take(position).SelectMany(LoadSavedAction));
        if (depth + 2 < place.Count && position < actions.Count)
        {
            seen.Add(actions[position].Clone());
            Split(actions[position].GetAllActions(place[depth + 1]), place, depth + 2, seen);
            position++;
        }

        Enqueue(actions.Skip(position));
    }

    private void Enqueue(IEnumerable<ChatAction> actions) => Loop.Enqueue(actions.Select(static action => action.Clone()));

    /// <summary>Rebuilds the list items only: nothing is asked, paid or started again.</summary>
    private void Replay(List<ChatAction> seen)
    {
        var items = new List<BaseChatActionController>();
        foreach (var action in seen)
        {
            var previous = items.LastOrDefault();
            if (LoadChatAction(action, previous) is not { } item)
                continue;

            previous?.ShowAvatar = !item.HidePreviousAvatar;
            items.Add(item);
        }

        _lastAvatarSupportActionController = _lastActionController = items.LastOrDefault();
        chatView.AddControllersList(items);
    }

    /// <summary>Uses the language chosen for this story, else the player's, else English, else any that the book has.</summary>
    private void PrepareBookLanguage(Book book)
    {
        var wanted = new[] { progressManager.CurrentBookLanguage, progressManager.LanguageCode, GameLanguages.DefaultCode };
        var code = wanted.FirstOrDefault(language => language is not null && book.Language.Contains(language)) ?? book.Language.FirstOrDefault();
        if (code is null)
            return;

        progressManager.UpdateBookSelectedLanguage(code, notify: false);
        chatView.SetLanguage(gameLanguages.LanguageDataByCode(code)?.LanguageDisplayCode ?? code.ToUpperInvariant());
        storyLanguage.Use(code);
    }

    private void InitSympathyBar(int chapter)
    {
        if (_book is not { } book || !book.HasChapter(chapter))
            return;

        chatView.SympathyProgressBarView.InitSympathyBar(
            book.Chapters[chapter].SymapathyRaiseActionCount, progressManager.CurrentSympathyProgress, chapter + 1);
        chatView.InitSympathyMarkers(Markers(book, chapter), Markers(book, chapter + 1));
    }

    private static List<SympathyMarkerData> Markers(Book book, int chapter)
    {
        if (!book.HasChapter(chapter))
            return [];

        var goal = Math.Max(1, book.Chapters[chapter].SymapathyRaiseActionCount);
        foreach (var marker in book.Chapters[chapter].SympathyMarkers)
            marker.MarkerPercentPosition = (float)marker.MarkerIndex / goal;
        return book.Chapters[chapter].SympathyMarkers;
    }
}
