using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>Where the player stands in the book, which may be another version than the one that was played last.</summary>
public sealed partial class BookProgressData
{
    /// <summary>
    /// The player has already read on in a newer version of the game, in a chapter that this version's book does not have.
    /// The position is then left alone, for the newer version to find.
    /// </summary>
    [JsonIgnore]
    public bool IsAheadOfBook => Book is { Chapters.Count: > 0 } && CurrentChapterIndex >= Book.Chapters.Count;

    /// <summary>Updates the saved place and answers to this version of the book.</summary>
    /// <returns>The action to resume from; null if nothing has been played yet.</returns>
    public ChatAction? FindPlace(Book book)
    {
        FindAnswers(book);
        if (book.FindSavedAction(LastMessageId) is { } known)
            CurrentChapterIndex = known.ChapterIndex;
        var place = book.GetLastActionWithProgress(this);
        if (place is null || IsAheadOfBook)
            return place;

        // Otherwise the reward of this place would be paid again.
        if (LastRewardUid == LastMessageId)
            LastRewardUid = place.UID;
        else if (book.FindSavedAction(LastRewardUid) is { } rewarded)
            LastRewardUid = rewarded.UID;
        if (RewardState?.Uid == LastMessageId)
            RewardState?.Uid = place.UID;

        (LastMessageId, LastMessageIndex) = (place.ChatActionUid, place.Index);
        return place;
    }

    /// <summary>An answer that this version of the book does not have is kept, but answers no other choice.</summary>
    private void FindAnswers(Book book)
    {
        var answers = book.ListAnswers();
        foreach (var saved in SelectedVariants)
        {
            if (answers[saved.AnswerUid ?? ""].FirstOrDefault() is ({ } choice, var number))
            {
                (saved.Uid, saved.MessageIndex, saved.VariantNumber) = (choice.UID, choice.Index, number);
            }
            else if ((saved.AnswerUid is null ? book.FindSavedAction(saved.Uid) : book.GetActionWithId(saved.Uid)) is { } found)
            {
                (saved.Uid, saved.MessageIndex) = (found.UID, found.Index);
                saved.AnswerUid ??= (found as MessageVariantsLists)?.MessageVariantsList.ElementAtOrDefault(saved.VariantNumber)?.UID;
            }
        }
    }
}
