namespace Kestrune.Manager;

/// <summary>Opens books, and holds the open book and its language.</summary>
public sealed partial class ProgressManager
{
    private Book? _currentBook;
    private BookProgressData? _currentBookProgressData;

    /// <summary>Incremented by each preparation, so that an older one can see after an await that it is obsolete.</summary>
    private int _bookPreparation;

    /// <summary>The character whose book is open.</summary>
    public ProfileData? CurrentProfile { get; set; }

    /// <summary>The open book's texts in the language it is read in.</summary>
    public List<string> CurrentTranslations { get; private set; } = [];

    /// <summary>The open book's texts in all its languages, by language code.</summary>
    public Dictionary<string, List<string>> CurrentBookTranslations { get; private set; } = [];

    public Book? CurrentBook
    {
        get => _currentBook;
        set
        {
            _currentBook = value;
            if (value is null)
                return;

            value.FillActionsDictionary();
            _resourcesManager.SetCurrentBook(value);
        }
    }

    public string? CurrentBookId => _currentBook?.BookName;

    /// <summary>The language code chosen for the open book; null until it is first opened.</summary>
    public string? CurrentBookLanguage => _currentBookProgressData?.SelectedLanguage;

    /// <summary>The game's language by its English name.</summary>
    public string? Language
    {
        get => _playerProgressData.Language;
        set
        {
            _playerProgressData.Language = value;
            _playerProgressData.LanguageCode = _gameLanguages.GetLanguageCode(value ?? "");
        }
    }

    public string LanguageCode => _playerProgressData.LanguageCode;

    public Book? GetCurrentBook() => _currentBook;

    public BookProgressData? GetCurrentBookProgress() => _currentBookProgressData;

    public Sprite? GetCurrentBookAvatarSprite() => _currentBookProgressData?.BookAvatarSprite;

    public void UpdateBookAvatar(Sprite? avatar)
    {
        if (_currentBookProgressData is not null)
            _currentBookProgressData.BookAvatarSprite = avatar;
    }

    /// <summary>Opens a character's book. False if it does not exist, or if another book was requested meanwhile.</summary>
    public async Task<bool> PrepareBookProgressForGame(ProfileData profile)
    {
        var preparation = ++_bookPreparation;
        var record = LoadOrCreateBookProgress(profile);
        KeepBookProgress(record);
        UnlockPhoto(record, profile, CreateProfilePhoto(profile));

        if (profile.BundleId.Length == 0)
        {
            OpenBookProgress(record, profile);
            return false;
        }

        var hadBook = record.HasBook();
        var (book, translations) = hadBook ? await record.GetBookInfo() : await LoadBook(profile.BundleId);
        if (preparation != _bookPreparation)
            return false;

        OpenBookProgress(record, profile);
        if (!await LoadBookData(book, translations) || preparation != _bookPreparation)
            return false;

        if (!hadBook)
            AttachBook(record, book!, translations);

        LastOpenedProfile = profile.ProfileName;
        return true;
    }

    /// <summary>Opens the book of a date for three.</summary>
    public async Task<bool> PrepareBookProgressForGame(string bundleId)
    {
        var preparation = ++_bookPreparation;
        var record = LoadBookProgressFromCache(bundleId);
        var hadBook = record?.HasBook() == true;
        var (book, translations) = hadBook ? await record!.GetBookInfo() : await LoadDateBook(bundleId);
        if (preparation != _bookPreparation)
            return false;

        if (record is null)
        {
            if (book?.ProfileData is not { } profile)
                return false;

            record = LoadOrCreateBookProgress(profile, bundleId);
        }

        KeepBookProgress(record);
        OpenBookProgress(record, book?.ProfileData ?? CurrentProfile);
        if (!await LoadBookData(book, translations) || preparation != _bookPreparation)
            return false;

        if (!hadBook)
        {
            record.SetBookAndTranslations(book, translations);
            ResolvePhotoPrices(record);
        }

        return true;
    }

    /// <summary>Makes a loaded book the open one, with its texts and the picture for the chat's header.</summary>
    public async Task<bool> LoadBookData(Book? book, Dictionary<string, List<string>>? translations)
    {
        if (book is null)
            return false;

        CurrentBook = book;
        CurrentBookTranslations = translations ?? [];
        CurrentTranslations = CurrentBookTranslations.GetValueOrDefault(LanguageCode)
            ?? CurrentBookTranslations.GetValueOrDefault(GameLanguages.DefaultCode)
            ?? [];
        ResetLastBookTempProgressData();
        ResetLastBookTempProgressDataAR();

        // Captured before the await: another book may be open when the picture arrives.
        if (_currentBookProgressData is { } record && CurrentProfile is { ChatPic.Length: > 0 } profile)
            record.BookAvatarSprite = await _assetBundleManager.GetSprite(profile.ChatPic);
        return true;
    }

    /// <summary>Switches the open book's language, if the book has that translation.</summary>
    public void UpdateBookSelectedLanguage(string languageCode, bool notify)
    {
        ChangeOpenBook(record => record.SelectedLanguage = languageCode);
        if (_gameLanguages.LanguageDataByCode(languageCode) is not null
            && CurrentBookTranslations.TryGetValue(languageCode, out var translations))
        {
            CurrentTranslations = translations;
        }

        if (notify)
            _signalBus.Fire<SwitchBookLanguageSignal>();
    }

    /// <summary>Changes the open book's record. Does nothing while no book is open.</summary>
    private void ChangeOpenBook(Action<BookProgressData> change)
    {
        if (_currentBookProgressData is not { } record)
            return;

        change(record);
        record.NeedSave = true;
    }

    // Sets record, character and book together, so that progress is never saved to another character's file.
    private void OpenBookProgress(BookProgressData? record, ProfileData? profile)
    {
        if (record != _currentBookProgressData)
        {
            CurrentBook = null;
            CurrentBookTranslations = [];
            CurrentTranslations = [];
        }

        _currentBookProgressData = record;
        CurrentProfile = profile;
    }
}
