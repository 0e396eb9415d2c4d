namespace Kestrune.Manager;

/// <summary>Finds, loads and caches the progress records of all books.</summary>
public sealed partial class ProgressManager
{
    private const string FreePriceId = "free";

    private readonly Dictionary<string, BookProgressData> _booksProgressDictionary = [];

    /// <summary>
    /// Records that were only looked up, or whose chat was removed. They count for no trophy,
    /// but stay in memory so that a change to them is saved like any other.
    /// </summary>
    private readonly Dictionary<string, BookProgressData> _unlistedBooks = [];

    /// <summary>The records in memory, by book id.</summary>
    public Dictionary<string, BookProgressData> GetBooksProgress => _booksProgressDictionary;

    /// <summary>The character's record: from memory, else from its file, else a new one.</summary>
    public BookProgressData LoadOrCreateBookProgress(ProfileData profile) => LoadOrCreateBookProgress(profile, profile.BundleId);

    /// <summary>A book and its texts by language; both null when there is no such book.</summary>
    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> LoadBook(string bookId) =>
        _assetBundleManager.GetBook(bookId);

    public Task<(Book? Book, Dictionary<string, List<string>>? Translations)> LoadDateBook(string bookId) =>
        _assetBundleManager.GetDateBook(bookId);

    /// <summary>Called at start-up for every match, because the chat list shows each one's state.</summary>
    public async Task LoadMatchedProfileAsync(string profileName)
    {
        if (_gameDataManager.GetProfileData(profileName) is not { } profile)
            return;

        var record = LoadOrCreateBookProgress(profile);
        if (!record.HasBook())
            await LoadBookOf(record);

        if (profile is { IsGifts: true, IsARDate: false }
            && record.UnlockedOrCurrentChapterIndex >= _gameDataManager.ProfilesBalanceData.GiftsOpen)
        {
            _playerProgressData.IsOpenTotem = true;
        }

        KeepBookProgress(record);
    }

    /// <summary>Replaces all book records with those of a cloud save.</summary>
    public async Task SetBooksProgress(Dictionary<string, BookProgressData> records)
    {
        // Cancels a running preparation, which belongs to the old records.
        _bookPreparation++;
        _booksProgressDictionary.Clear();
        _unlistedBooks.Clear();
        foreach (var (id, record) in records)
        {
            record.Clock = _clock;
            record.UseLocalTimes(_clock.Zone);
            _booksProgressDictionary[id] = record;
        }

        // An open chat must continue in the restored record, not in the discarded one.
        var openId = _currentBookProgressData?.BookId;
        OpenBookProgress(openId is null ? null : _booksProgressDictionary.GetValueOrDefault(openId), CurrentProfile);

        foreach (var record in _booksProgressDictionary.Values.ToArray())
            await LoadBookOf(record);

        // Rebuild the open chat's state from the restored record.
        if (_currentBookProgressData is { } open)
            await LoadBookData(open.Book, open.TranslationsDictionary);
    }

    public void SaveBookProgress(BookProgressData? record, string? fileName)
    {
        // A character without a story has no file.
        if (record is not null && !string.IsNullOrEmpty(fileName))
            StorageManager.SerializeCrypt(record, fileName);
    }

    public void SaveCurrentBookProgress()
    {
        if (_currentBookProgressData is { NeedSave: true } record)
            SaveBookProgress(record, record.BookId);
    }

    public void SaveBooksProgress()
    {
        foreach (var record in _booksProgressDictionary.Values)
            SaveBookProgress(record, record.BookId);
    }

    /// <summary>Every name that a book's progress may be saved under, whether or not its file exists or can be read.</summary>
    private List<string> FindBookFileNames() =>
    [
        .. _gameDataManager.GetProfilesCardsList().Select(static profile => profile.BundleId)
            .Union(_booksProgressDictionary.Keys)
            .Union(StorageManager.FindBooks())
            .Where(static name => SaveName.IsFor(name, typeof(BookProgressData))),
    ];

    private BookProgressData LoadOrCreateBookProgress(ProfileData profile, string bookId)
    {
        if (LoadBookProgressFromCache(bookId) is { } cached)
            return cached;

        var record = LoadBookProgressFromDisk(bookId) ?? CreateNewBookProgress(profile, bookId);

        // A character without a story has no file.
        if (bookId.Length > 0)
            _unlistedBooks[bookId] = record;
        return record;
    }

    /// <summary>Searches all records in memory, so that a book never gets a duplicate record.</summary>
    private BookProgressData? LoadBookProgressFromCache(string bookId)
    {
        if (_booksProgressDictionary.TryGetValue(bookId, out var record) || _unlistedBooks.TryGetValue(bookId, out record))
            return record;

        return _currentBookProgressData?.BookId == bookId ? _currentBookProgressData : null;
    }

    private BookProgressData? LoadBookProgressFromDisk(string bookId)
    {
        var record = StorageManager.DeserializeCrypt<BookProgressData>(bookId);
        record?.Clock = _clock;
        return record;
    }

    private void UnlistBook(ProfileData profile)
    {
        if (_booksProgressDictionary.Remove(profile.BundleId, out var record))
            _unlistedBooks[profile.BundleId] = record;
    }

    private void KeepBookProgress(BookProgressData record)
    {
        if (!string.IsNullOrEmpty(record.BookId) && _booksProgressDictionary.TryAdd(record.BookId, record))
            _unlistedBooks.Remove(record.BookId);
    }

    private BookProgressData CreateNewBookProgress(ProfileData profile, string bookId)
    {
        var photo = CreateProfilePhoto(profile);
        var record = new BookProgressData { BookId = bookId, UnlockedPhotos = { [photo.PhotoId] = photo }, Clock = _clock };
        _saveFiles.SaveOnlyIfChanged(record, bookId);
        return record;
    }

    private Photo CreateProfilePhoto(ProfileData profile) => new(profile.ProfilePic, FreePriceId, order: 0)
    {
        CurrencyPrice = _gameDataManager.GetCurrencyPrice(FreePriceId),
        IsFree = true,
        IsProfilePhoto = profile.BundleId.Length > 0,
    };

    /// <summary>If the book is missing or broken, the record is left unchanged.</summary>
    private async Task LoadBookOf(BookProgressData record)
    {
        try
        {
            if (!string.IsNullOrEmpty(record.BookId) && await LoadBook(record.BookId) is ({ } book, var translations))
                AttachBook(record, book, translations);
        }
        catch (Exception error)
        {
            Log.Error($"The book {record.BookId} could not be loaded", error);
        }
    }

    /// <summary>Attaches the book to its record and syncs the record's photos with it.</summary>
    private void AttachBook(BookProgressData record, Book book, Dictionary<string, List<string>>? translations)
    {
        record.SetBookAndTranslations(book, translations);
        record.UpdatePhotosPrice();
        ResolvePhotoPrices(record);

        // A finished story may have gone on since, or begin its next chapter with other words.
        if (translations is not null && record.NextChapterUnlockDateTimeBinary != 0)
            SetNextChapterMessage(record, book, translations, record.LastMessageIndex);
    }

    // Only the ids of the prices are saved.
    private void ResolvePhotoPrices(BookProgressData record)
    {
        foreach (var photo in record.UnlockedPhotos.Values)
            photo.CurrencyPrice = _gameDataManager.GetCurrencyPrice(photo.Price);
    }
}
