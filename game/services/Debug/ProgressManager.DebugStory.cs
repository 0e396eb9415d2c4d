/*
 * Changes the open book's saved position on a developer's request. DebugAction picks the
 * operation, and most of them end in SetPosition, which writes an index and the matching id
 * together. FromEnd finds an index near the chapter's end, and SkipChapter chooses between that
 * and the next chapter. DebugBreakProgress stands apart and writes a position that is wrong on
 * purpose. These methods change data only and do not redraw the chat.
 */
namespace Kestrune.Manager;

/// <summary>For developers: moves the open story's position.</summary>
public sealed partial class ProgressManager
{
    public async Task DebugAction(DebugMenuActions debugMenuAction)
    {
        if (_currentBookProgressData is not { } record || _currentBook is not { } book)
            return;

        switch (debugMenuAction)
        {
            case DebugMenuActions.ResetChapter:
                // Clears the choices of the whole record, not only those of this chapter.
                record.SelectedVariants.Clear();
                SetPosition(record, book, [record.CurrentChapterIndex, 0]);
                break;
            case DebugMenuActions.ResetBook:
                ResetBook(record);
                break;
            case DebugMenuActions.SkipChapter:
                await SkipChapter(record, book);
                break;
            case DebugMenuActions.SkipChapterEnd:
                SetPosition(record, book, FromEnd(record, book, 1));
                break;
            case DebugMenuActions.SetPenultMessageChapter:
                SetPosition(record, book, FromEnd(record, book, 2));
                break;
            // Moves nothing, but needs a case of its own, because the default throws.
            case DebugMenuActions.SpeedTyping:
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(debugMenuAction), debugMenuAction, "This does not concern a story.");
        }
    }

    /// <summary>Points the open book's record at actions and choices that do not exist, to try how the chat recovers.</summary>
    public void DebugBreakProgress()
    {
        // The profile is needed too, since its name is moved within the matches below.
        if (_currentBookProgressData is not { } record || _currentBook?.ProfileData is not { } profile)
            return;

        (string Uid, List<int> Index)[] choices =
        [
            ("23453563456457", [2, 2, 2, 2]),
            ("234535634564572", [2, 4, 2, 2]),
            ("234535634564573", [2, 7, 2, 2]),
            ("234535634564574", [2, 10, 2, 2]),
        ];
        // Copied, so the record does not share its list with the choice that is saved below.
        record.LastMessageIndex = [.. choices[0].Index];
        record.LastMessageId = choices[0].Uid;
        record.NeedSave = true;
        // Removing before inserting moves the name to the front without leaving a second entry.
        _playerProgressData.MatchedProfiles.Remove(profile.ProfileName);
        _playerProgressData.MatchedProfiles.Insert(0, profile.ProfileName);
        foreach (var (uid, index) in choices)
            SaveSelectedVariant(index, variant: 0, uid);
    }

    private static void ResetBook(BookProgressData record)
    {
        record.CurrentChapterIndex = 0;
        record.LastMessageIndex = [0, 0];
        // The id is cleared and not looked up, as this method is not given the book.
        record.LastMessageId = null;
        record.CurrentDateSave = default;
        record.SelectedVariants.Clear();
        foreach (var photo in record.GetGiftsPhotos)
            (photo.IsBlurred, photo.IsPurchased) = (true, false);
    }

    /// <summary>Goes to the next chapter if its pictures are downloaded; otherwise to the end of this one, which starts the download.</summary>
    private async Task SkipChapter(BookProgressData record, Book book)
    {
        // A preload that is still running counts as not downloaded, even if no download size is
        // reported.
        if (await _assetBundleManager.GetDownloadSizeAsync(book.GetAllBundlesId()) > 0 || _assetBundleManager.PreloadBundlesInProgress(book.BookName))
        {
            SetPosition(record, book, FromEnd(record, book, 1));
            return;
        }

        // In the last chapter the index stays as it is, so the skip leads back to that chapter's
        // start.
        if (record.HasNextChapter)
            record.CurrentChapterIndex++;
        SetPosition(record, book, [record.CurrentChapterIndex, 0]);
    }

    /// <summary>
    /// Position counts from 1 at the end: with ten actions, 2 gives the ninth. A chapter with fewer
    /// actions than that gives its start, so a single action with position 2 leads to [chapter, 0].
    /// </summary>
    private static List<int> FromEnd(BookProgressData record, Book book, int position)
    {
        var actions = book.GetChapter(record.CurrentChapterIndex).ActionsList;
        return actions.Count >= position ? actions[^position].Index : [record.CurrentChapterIndex, 0];
    }

    private static void SetPosition(BookProgressData record, Book book, List<int> index)
    {
        // FromEnd can pass the list that belongs to an action of the book. The copy keeps later
        // changes to the record out of the book.
        record.LastMessageIndex = [.. index];
        record.LastMessageId = book.GetIdWithIndex(index);
    }
}
