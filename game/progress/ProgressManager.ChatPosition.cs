namespace Kestrune.Manager;

/// <summary>Saves the position and the answers of the open chat, so that it can be restored exactly.</summary>
public sealed partial class ProgressManager
{
    private SessionData? _sessionData;

    /// <summary>Saves the position. Called for every action that the chat reaches.</summary>
    public void ChatActionUnlockSave(ChatAction action)
    {
        var id = action.ChatActionUid;
        if (_currentBookProgressData is not { IsAheadOfBook: false } record || string.IsNullOrEmpty(id) || id == record.LastMessageId)
            return;

        record.LastMessageIndex = action.Index;
        record.LastMessageId = id;
        record.NeedSave = true;
    }

    /// <summary>Sets the chat list's preview text.</summary>
    public void SetCurrentMessage(int textIndex)
    {
        if (_currentBookProgressData is not null)
            _currentBookProgressData.CurrentChatMessageText = GetTextInAllLanguages(CurrentBookTranslations, textIndex);
    }

    /// <summary>Sets the preview text to the next chapter's first message, for the wait before that chapter.</summary>
    public void SetNextChapterMessage(List<int> indexPath)
    {
        if (_currentBookProgressData is { } record && _currentBook is { } book)
            SetNextChapterMessage(record, book, CurrentBookTranslations, indexPath);
    }

    /// <summary>Saves the answer at a choice. A second answer to the same choice is ignored.</summary>
    public void SaveSelectedVariant(List<int> indexPath, int variant, string uid)
    {
        if (_currentBookProgressData is not { IsAheadOfBook: false } record || string.IsNullOrEmpty(uid))
            return;

        if (!record.SelectedVariants.Exists(saved => saved.Uid == uid))
        {
            var answer = (_currentBook?.FindSavedAction(uid) as MessageVariantsLists)?.MessageVariantsList.ElementAtOrDefault(variant);
            record.SelectedVariants.Add(new() { Uid = uid, MessageIndex = indexPath, VariantNumber = variant, AnswerUid = answer?.UID });
            record.NeedSave = true;
        }

        record.SelectedVariants =
        [
            .. record.SelectedVariants
                .OrderBy(saved => saved.MessageIndex.ElementAtOrDefault(0))
                .ThenBy(saved => saved.MessageIndex.ElementAtOrDefault(1)),
        ];
    }

    /// <summary>A small animation celebrates the first special answer, once in chats and once on dates.</summary>
    public bool CheckReaction(ChapterType chapterType) => chapterType switch
    {
        ChapterType.Chat => _currentBookProgressData?.ChatReactionComplete == true,
        ChapterType.Date => _currentBookProgressData?.DateReactionComplete == true,
        _ => false,
    };

    public void SaveReaction(ChapterType chapterType)
    {
        if (_currentBookProgressData is not { } record)
            return;

        if (chapterType == ChapterType.Chat)
            record.ChatReactionComplete = true;
        else if (chapterType == ChapterType.Date)
            record.DateReactionComplete = true;
    }

    /// <summary>Starts tracking the spending of this chat or date. The label is "Chat", "Date", "DateAr" or "Triple Date".</summary>
    public void SessionStart(string label)
    {
        if (_currentBookProgressData is { } record)
            _sessionData = new SessionData(record.BookId ?? "", record.CurrentChapterIndex, label, _clock);
    }

    public void SessionFinish(bool chapterFinished)
    {
        if (_sessionData is not null)
            _sessionData.IsChapterFinished = chapterFinished;
        _sessionData = null;
    }

    private void CountSpending(Currency currency, int amount)
    {
        if (_sessionData is not { } session)
            return;

        var name = currency.ToString();
        session.CurrencySpent[name] = session.CurrencySpent.GetValueOrDefault(name) + amount;
    }

    private static void SetNextChapterMessage(BookProgressData record, Book book, Dictionary<string, List<string>> translations, List<int>? place)
    {
        if (place is [>= 0 and var chapter, ..] && book.HasChapter(chapter + 1) && book.GetChapter(chapter + 1).ActionsList is [_, Message message, ..])
            record.NextChatMessageText = GetTextInAllLanguages(translations, message.TranslationIndex);
    }

    /// <summary>Languages that lack the line are left out.</summary>
    private static Dictionary<string, string> GetTextInAllLanguages(Dictionary<string, List<string>> translations, int textIndex) =>
        translations
            .Where(texts => textIndex >= 0 && textIndex < texts.Value.Count)
            .ToDictionary(texts => texts.Key, texts => texts.Value[textIndex]);
}
