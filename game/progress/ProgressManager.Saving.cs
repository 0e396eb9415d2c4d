namespace Kestrune.Manager;

/// <summary>When the progress is read, written and wiped.</summary>
public sealed partial class ProgressManager
{
    private const double SecondsBetweenSaves = 10;

    private int _loadNumber;
    private bool _isSaveDue;

    /// <summary>Progress has been loaded at least once and not been removed.</summary>
    public bool Initialized { get; set; }

    public bool LoadLeagueData { get; set; }

    /// <summary>A load has completed, and neither a reload nor a removal is under way.</summary>
    public bool IsProgressLoaded { get; private set; }

    /// <summary>While another state moves in, the old one on the disk stays whole.</summary>
    private bool CanSave => Initialized && IsProgressLoaded;

    /// <summary>Reads the player's record and loads everything that hangs on it.</summary>
    public Task LoadPlayerProgress()
    {
        var record = StorageManager.DeserializeCrypt<PlayerProgressData>(PlayerProgressFilename);

        // Whoever has lost the record is at least not left without what everybody starts with.
        if (record is null && StorageManager.HasFoundDamage)
            PreferencesManager.IsAppFirstLaunch = true;

        PlayerProgressData = record ?? new();
        return LoadAroundRecord();
    }

    /// <summary>Takes over what a cloud load has installed: writes it down and loads everything that hangs on it.</summary>
    public async Task ReloadData()
    {
        IsProgressLoaded = false;
        SaveProfileProgress();
        SaveBooksProgress();
        SaveLeagueBots();

        // The live record is not read back: a full disk would bring the old one.
        var load = LoadAroundRecord();
        LoadProfilesCards();
        if (_playersLeague is null)
            LoadLeagueBots();
        await load;
    }

    public void SaveProfileProgress()
    {
        if (_hasPlayerProgress)
            StorageManager.SerializeCrypt(_playerProgressData, PlayerProgressFilename);
    }

    /// <summary>Whoever leaves a chat or a date for three leaves it saved.</summary>
    public void SaveAndClose()
    {
        if (_currentBookProgressData is not null)
            _currentBookProgressData.NeedSave = true;
        SaveCurrentBookProgress();
    }

    /// <summary>Wipes what this installation knows of the player. A later pause saves nothing.</summary>
    public void RemoveAllData()
    {
        _loadNumber++;
        IsProgressLoaded = false;
        Initialized = false;
        _hasPlayerProgress = false;

        // By name: the data folder may hold files that are not the game's.
        string[] saves = [PlayerProgressFilename, LeagueBotsFilename, .. FindBookFileNames(), .. StorageManager.PlainFiles];
        foreach (var name in saves)
            Guard(() => StorageManager.RemoveData(name));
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

    /// <summary>The deck and the books of all matches. A later load takes over from an earlier one.</summary>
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

        // Progress with a hole in it must not be written over the account's save unasked.
        if (StorageManager.HasFoundDamage)
            AgreedCloudSave = null;
        OnProgressLoadedEvent();
    }

    /// <summary>
    /// Writes the progress down at the end of the frame, once for everything that happens in it:
    /// not even a crash takes away what the player has earned or bought.
    /// </summary>
    private void SaveSoon()
    {
        if (_isSaveDue || !CanSave)
            return;

        _isSaveDue = true;
        _frames.Run(async () =>
        {
            await _frames.End();
            _isSaveDue = false;
            SaveOpenProgress();
        });
    }

    /// <summary>What is earned is saved at once. Where the player is in a chat is not worth a write for every line, but a crash costs no more than a few.</summary>
    private async Task SaveRegularly()
    {
        string? savedMessage = null;
        while (await _frames.RealDelay(SecondsBetweenSaves))
        {
            if (_currentBookProgressData?.LastMessageId is not { } message || message == savedMessage)
                continue;

            savedMessage = message;
            SaveOpenProgress();
        }
    }

    private void SaveOpenProgress()
    {
        if (!CanSave)
            return;

        // A damaged book must not cost the player the rest.
        Guard(SaveCurrentBookProgress);
        Guard(SaveProfileProgress);
    }

    private void ApplicationPauseManagerOnApplicationPauseEvent(bool paused)
    {
        if (!paused || !CanSave)
            return;

        SaveOpenProgress();
        Guard(SaveLeagueBots);
        // The process may be gone after this.
        Guard(StorageManager.Flush);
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

    private static void Guard(Action save)
    {
        try
        {
            save();
        }
        catch (Exception error)
        {
            Log.Error("A part of the progress could not be saved", error);
        }
    }
}
