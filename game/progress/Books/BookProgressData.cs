using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kestrune.Data;

/// <summary>
/// The player's progress in one book: where the chat stands, which answers were picked, which photos are owned,
/// when the next chapter opens. Saved whole in a file named by the book, and in the cloud.
/// </summary>
public sealed partial class BookProgressData : IJsonOnDeserialized
{
    /// <summary>The wait between AR dates, which no wait for a chapter exceeds.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(1);

    /// <summary>Attached after loading, with its texts by language and the picture in the chat's header. Never saved.</summary>
    [JsonIgnore] public Book? Book;
    [JsonIgnore] public Dictionary<string, List<string>>? TranslationsDictionary;
    [JsonIgnore] public Sprite? BookAvatarSprite;

    public float SympathyProgress;
    public string? BookId;
    public string? LastChosenPhotoId;
    public int CurrentChapterIndex;
    public Dictionary<string, Photo> PurchasedPhotos = [];

    /// <summary>Every photo that the player has reached, with its purchase state, by photo id.</summary>
    public Dictionary<string, Photo> UnlockedPhotos = [];

    /// <summary>The ids of the photos bought at chapter ends. The key is made of "index_", the placement and the chapter.</summary>
    public Dictionary<string, string> PurchasedChapterPhotos = [];

    /// <summary>Only the purchases are the player's. Everything else is taken from the book whenever it is attached.</summary>
    public Dictionary<string, GiftsPhoto> GiftsPhotos = [];
    public Dictionary<string, GiftsPhoto> GiftsEventPhotos = [];

    /// <summary>The story has been played. Saving does not depend on it: every change is saved with its frame.</summary>
    public bool NeedSave { get; set; }

    /// <summary>Index path and key of the action shown last.</summary>
    public List<int>? LastMessageIndex;
    public string? LastMessageId;
    public string? LastMessageARId;

    /// <summary>The id of the action whose reward was collected last, so that each reward is paid exactly once.</summary>
    public string? LastRewardUid;

    /// <summary>The part of a reward that was given before it was collected.</summary>
    public StoryRewardState? RewardState;

    /// <summary>Keys of the lines that were paid for, by how they were paid.</summary>
    public List<string> CoinMessages = [];
    public List<string> GiftMessages = [];
    public List<string> NewChapterMessages = [];

    /// <summary>One entry for each answered choice, by chapter, then by position.</summary>
    public List<SelectVariantSaveData> SelectedVariants = [];

    /// <summary>When the next chapter opens, as <see cref="BinaryTimes"/> writes it; 0: no wait is running.</summary>
    public long NextChapterUnlockDateTimeBinary;

    /// <summary>The opening time that a bought skip replaced: the chapter after it keeps this schedule.</summary>
    public long FreeNextChapterUnlockDateTimeBinary;

    /// <summary>The full length of the last wait for a chapter; 0 in saves of earlier versions.</summary>
    public double ChapterWaitMinutes;

    /// <summary>Local time from which the next AR date can be played; the minimum: now. To compare it with the clock, use <see cref="ArDateUnlockDateTime"/>.</summary>
    public DateTime NextArDateTime { get; set; }

    /// <summary>See <see cref="Waits.EndOf"/>.</summary>
    public Dictionary<long, long> CorrectedWaits = [];

    /// <summary>The chat list's preview text, in every language of the book.</summary>
    public Dictionary<string, string> CurrentChatMessageText = [];
    public Dictionary<string, string> NextChatMessageText = [];

    public DateSaveData CurrentDateSave;
    public DateARSaveData CurrentDateARSave;

    /// <summary>An AR date was bought, or begun by the story, and not played to its end. See <see cref="IsArDateInterrupted"/>.</summary>
    public bool IsArDatePaid;

    /// <summary>The player left an AR date for the system's settings: the next opening of the chat frees the date again.</summary>
    public bool ResetArTimerAfterSettings;

    /// <summary>The number of chapters finished.</summary>
    public int UnlockedChapterIndex;

    /// <summary>The number of chapters that the book had when the player was told that there are no more yet.</summary>
    public int KnownStoryEnd;

    public bool IsPauseChat;

    /// <summary>One more than the waits skipped since the last one that ran out by itself.</summary>
    public int SkipPurchasedCount = 1;

    /// <summary>Skips bought in this book after the first one of the game; they raise the price.</summary>
    public int NewSkipPurchasedCount;

    public int TicketPurchasesCount;
    public int PurchasedSexCount;
    public bool DateArSexPurchased;
    public bool IsOpenGiftsGallery;
    public bool IsOpenGiftsEventGallery;

    /// <summary>The first chapter was finished in a version in which some characters come unasked and take presents later. See <see cref="KeepsEarlierOffers"/>.</summary>
    public bool KnowsVisits;

    public int CountArDateCompleted;
    public bool IsGetUpdateTotem;
    public bool IsGetUpdateTotemEvent;

    /// <summary>The language code chosen for this story; null until the chat is first opened.</summary>
    public string? SelectedLanguage;

    public bool ChatReactionComplete;
    public bool DateReactionComplete;

    /// <summary>What a newer version of the game has saved, and this one does not know. It is kept for the newer one.</summary>
    [JsonExtensionData]
    public Dictionary<string, JsonElement>? SavedByNewerVersion { get; set; }

    /// <summary>Attached after loading. Needed to convert the waits to the player's local time.</summary>
    [JsonIgnore]
    public IClock? Clock { get; set; }

    /// <summary>
    /// Begun in an earlier version, in which every character could be asked over and took presents after the first chapter. What was open then stays open.
    /// </summary>
    [JsonIgnore]
    public bool KeepsEarlierOffers => !KnowsVisits && UnlockedChapterIndex > 0;

    /// <summary>
    /// An AR date has begun and isn't over: it can be entered again for free, and without a wait. Earlier versions took the payment from players who left
    /// by the arrow. Their date is recognised by its last paid answer, or by the story's visit, whose start they stored like an answer.
    /// </summary>
    [JsonIgnore]
    public bool IsArDateInterrupted => IsArDatePaid || CurrentDateARSave.NeedToLoadSave
        || (CountArDateCompleted == 0 && SelectedVariants.Exists(answer => Book?.FindSavedAction(answer.Uid) is DateAR));

    [JsonIgnore]
    public Chapter? CurrentChapter =>
        Book is { Chapters.Count: > 0 } book ? book.Chapters[Math.Clamp(CurrentChapterIndex, 0, book.Chapters.Count - 1)] : null;

    public int UnlockedOrCurrentChapterIndex => Math.Max(UnlockedChapterIndex, CurrentChapterIndex);

    /// <summary>Local; the minimum: no wait is running.</summary>
    public DateTime NextChapterUnlockDateTime => EndOfChapterWait(NextChapterUnlockDateTimeBinary);

    /// <summary>The opening time that a skip replaced, in local time; the minimum if there is none.</summary>
    [JsonIgnore]
    public DateTime FreeNextChapterUnlockDateTime => EndOfChapterWait(FreeNextChapterUnlockDateTimeBinary);

    /// <summary>Local time from which the next AR date can be played, also if the clock was ahead when the wait began.</summary>
    [JsonIgnore]
    public DateTime ArDateUnlockDateTime => EndOfWait(NextArDateTime, LongestWait);

    /// <summary>The character is online: no wait is running, or it is over and there is a chapter to go on with.</summary>
    public bool ChatStatus
    {
        get
        {
            if (IsAheadOfBook)
                return false;

            var unlockTime = NextChapterUnlockDateTime;
            if (unlockTime == DateTime.MinValue)
                return true;
            if (Clock is null)
                throw new InvalidOperationException($"The record of {BookId} has no clock: it did not come from the progress manager.");
            return unlockTime <= Clock.Local() && HasNextChapter;
        }
    }

    /// <summary>The photos of the gift gallery, in the book's order. The record may also hold purchases that only another version of the book knows.</summary>
    [JsonIgnore]
    public List<GiftsPhoto> GetGiftsPhotos => ListedIn(Book?.BookGiftPhotos, GiftsPhotos);

    [JsonIgnore]
    public List<GiftsPhoto> GetGiftsEventPhotos => ListedIn(Book?.BookGiftEventPhotos, GiftsEventPhotos);

    /// <summary>Whether a chapter follows the one of the last shown action.</summary>
    [JsonIgnore]
    public bool HasNextChapter
    {
        get
        {
            if (Book is null)
                return false;
            if (LastMessageIndex is null)
                return Book.Chapters.Count > 0;
            return LastMessageIndex.Count > 0 && LastMessageIndex[0] + 1 < Book.Chapters.Count;
        }
    }

    /// <summary>The player has finished the last chapter that the book has so far.</summary>
    [JsonIgnore]
    public bool IsStoryOver => Book is { Chapters.Count: > 0 and var chapters } && UnlockedChapterIndex >= chapters;

    public bool HasBook() => Book is not null;

    public Book? GetBook() => Book;

    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> GetBookInfo() =>
        Task.FromResult((Book, TranslationsDictionary));

    public void SetBookAndTranslations(Book? book, Dictionary<string, List<string>>? translations)
    {
        Book = book;
        TranslationsDictionary = translations;
        SkipPurchasedCount = Math.Max(1, SkipPurchasedCount);
    }

    public string GetCurrentChatMessage(string? languageCode) => Preview(CurrentChatMessageText, languageCode);

    public string GetNextChatMessage(string? languageCode) => Preview(NextChatMessageText, languageCode);

    void IJsonOnDeserialized.OnDeserialized() => OnDeserialization();

    /// <summary>Fills in fields that are null or missing, as in saves of earlier versions.</summary>
    public void OnDeserialization()
    {
        PurchasedPhotos ??= [];
        UnlockedPhotos ??= [];
        PurchasedChapterPhotos ??= [];
        GiftsPhotos ??= [];
        GiftsEventPhotos ??= [];
        CoinMessages ??= [];
        GiftMessages ??= [];
        NewChapterMessages ??= [];
        SelectedVariants ??= [];
        CurrentChatMessageText ??= [];
        NextChatMessageText ??= [];
        CorrectedWaits ??= [];

        DropMissing(PurchasedPhotos);
        DropMissing(UnlockedPhotos);
        DropMissing(GiftsPhotos);
        DropMissing(GiftsEventPhotos);
        SelectedVariants.RemoveAll(variant => variant?.MessageIndex is null);
    }

    /// <summary>The cloud keeps every time as UTC; the next AR date is compared with the player's local time.</summary>
    public void UseLocalTimes(TimeZoneInfo zone) => NextArDateTime = NextArDateTime.ToLocal(zone);

    public DateSaveData GetDateSave() => CurrentDateSave;

    public DateARSaveData GetDateARSave() => CurrentDateARSave;

    private DateTime EndOfChapterWait(long binary) => EndOfWait(
        BinaryTimes.Read(binary, Clock?.Zone ?? TimeZoneInfo.Local),
        ChapterWaitMinutes > 0 && ChapterWaitMinutes < LongestWait.TotalMinutes ? TimeSpan.FromMinutes(ChapterWaitMinutes) : LongestWait);

    private DateTime EndOfWait(DateTime end, TimeSpan length) => Clock is null ? end : CorrectedWaits.EndOf(end, length, Clock.Local());

    private static string Preview(Dictionary<string, string>? lines, string? languageCode) =>
        lines?.GetValueOrDefault(string.IsNullOrEmpty(languageCode) ? "en" : languageCode) ?? "";

    private static void DropMissing<TPhoto>(Dictionary<string, TPhoto> photos) where TPhoto : Photo
    {
        foreach (var (id, photo) in photos.ToArray())
        {
            if (photo is null)
                photos.Remove(id);
        }
    }
}
