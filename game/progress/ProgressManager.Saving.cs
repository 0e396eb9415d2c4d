namespace Kestrune.Manager;

/// <summary>Loads and wipes the progress. <see cref="AutoSave"/> writes it.</summary>
public sealed partial class ProgressManager
{
    private int _loadNumber;

    /// <summary>Progress has been loaded at least once and not been removed.</summary>
    public bool Initialized { get; set; }

    public bool LoadLeagueData { get; set; }

    /// <summary>A load has completed, and neither a reload nor a removal is under way.</summary>
    public bool IsProgressLoaded { get; private set; }

    /// <summary>A record is installed, but not yet everything that belongs to it. Nothing is written meanwhile.</summary>
    public bool IsLoading => _hasPlayerProgress && !IsProgressLoaded;

    /// <summary>Every record in memory with the name of its save. All changes to them are saved at the end of their frame.</summary>
    public IEnumerable<(string Name, object Record)> GetSavedRecords()
    {
        if (!IsProgressLoaded)
            yield break;

        yield return (PlayerProgressFilename, _playerProgressData);
        if (_playersLeague is not null)
            yield return (LeagueBotsFilename, _playersLeague);
        foreach (var (id, record) in _booksProgressDictionary)
            yield return (id, record);
        foreach (var (id, record) in _unlistedBooks)
            yield return (id, record);
    }

    /// <summary>Reads the player's record and loads the deck, the books and the avatar.</summary>
    public Task LoadPlayerProgress()
    {
        var record = StorageManager.DeserializeCrypt<PlayerProgressData>(PlayerProgressFilename);

        // A player who has lost the record gets the starting currencies again.
        if (record is null && StorageManager.HasFoundDamage)
            PreferencesManager.IsAppFirstLaunch = true;

        PlayerProgressData = record ?? new();
        return LoadAroundRecord();
    }

    /// <summary>Saves what a cloud load has installed, and loads the deck, the books and the avatar.</summary>
    public async Task ReloadData()
    {
        IsProgressLoaded = false;
        SaveProfileProgress();
        SaveBooksProgress();
        SaveLeagueBots();

        // Keep the record in memory instead of reading it back: with a full disk the file would still be the old one.
        var load = LoadAroundRecord();
        LoadProfilesCards();
        if (_playersLeague is null)
            LoadLeagueBots();
        await load;
    }

    /// <summary>Adds the record to this frame's commit. Not needed after a change: <see cref="AutoSave"/> finds changes by itself.</summary>
    public void SaveProfileProgress()
    {
        if (_hasPlayerProgress)
            StorageManager.SerializeCrypt(_playerProgressData, PlayerProgressFilename);
    }

    /// <summary>Adds the open book to this frame's commit, when the player leaves a chat or a date for three.</summary>
    public void SaveAndClose()
    {
        if (_currentBookProgressData is not null)
            _currentBookProgressData.NeedSave = true;
        SaveCurrentBookProgress();
    }

    /// <summary>Deletes all saves and preferences. Nothing is saved afterwards.</summary>
    public void RemoveAllData()
    {
        _loadNumber++;
        IsProgressLoaded = false;
        Initialized = false;
        _hasPlayerProgress = false;

        // By name: the data folder may hold files that are not the game's.
        _saveFiles.RemoveAll([PlayerProgressFilename, LeagueBotsFilename, .. FindBookFileNames(), .. StorageManager.PlainFiles]);
        PreferencesWrapper.Clear();
        ClearPendingProfiles();
    }

    private void DataManagerOnGameDataInitializedEvent() => _frames.Run(LoadFirstTime);

    private async Task LoadFirstTime()
    {
        await LoadPlayerProgress();
        LoadProfilesCards();
        LoadLeagueBots();
    }

    /// <summary>Loads the deck and the books of all matches. A later load supersedes an earlier one.</summary>
    private async Task LoadAroundRecord()
    {
        var load = ++_loadNumber;
        LoadPendingProfiles();

        await Task.WhenAll(_playerProgressData.MatchedProfiles.ToArray().Select(LoadMatchedProfileSafely));
        if (load != _loadNumber)
            return;

        LoadPlayerAvatar();
        ApplyLanguage();
        IsProgressLoaded = true;
        Initialized = true;
        SetUserId(PreferencesManager.UserUid);

        // After a lost record, ask before overwriting the account's save.
        if (StorageManager.HasFoundDamage)
            CloudHistory = new();
        OnProgressLoadedEvent();
    }

    private void ApplyLanguage()
    {
        if (Language is { } language && _gameLanguages.HasLanguage(language))
            _translations.CurrentLanguage = language;
    }

    private async Task LoadMatchedProfileSafely(string profileName)
    {
        try
        {
            await LoadMatchedProfileAsync(profileName);
        }
        catch (Exception error)
        {
            Log.Error($"The book of {profileName} could not be loaded", error);
        }
    }
}
