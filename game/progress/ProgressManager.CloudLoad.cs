namespace Kestrune.Manager;

/// <summary>Replaces the local progress with a cloud save, atomically.</summary>
public sealed partial class ProgressManager
{
    /// <inheritdoc cref="PlayerProgressData.CloudHistory"/>
    public SaveHistory CloudHistory
    {
        get => _playerProgressData.CloudHistory;
        set => _playerProgressData.CloudHistory = value;
    }

    /// <summary>The records in memory, and those that are only on the disk: removed chats, and juice-bar books that were not opened in this run.</summary>
    public Dictionary<string, BookProgressData> GetAllSavedBooks()
    {
        var books = new Dictionary<string, BookProgressData>(_booksProgressDictionary);
        foreach (var id in StorageManager.FindBooks().Except(_booksProgressDictionary.Keys))
        {
            if ((LoadBookProgressFromCache(id) ?? LoadBookProgressFromDisk(id)) is { } record)
                books[id] = record;
        }

        return books;
    }

    /// <summary>Reads the files that <see cref="ReplaceProgress"/> needs at once.</summary>
    public Task PrepareToReplace(SaveDataServer save) => AvatarPhotos.ReadAhead(from: PreferencesManager.UserUid, to: OwnerOf(save), _frames);

    /// <summary>The record is replaced before the first await. Returns false, with nothing changed, if the save could not be loaded.</summary>
    public async Task<bool> ReplaceProgress(SaveDataServer save, List<PlayerLeague>? roster)
    {
        var userUid = OwnerOf(save);
        var (oldRecord, oldRoster, oldUserUid) = (_playerProgressData, _playersLeague, PreferencesManager.UserUid);
        var oldBooks = new Dictionary<string, BookProgressData>(_booksProgressDictionary);

        // Not every book is in memory (a removed chat's is not), and a failed load has to bring all of them back.
        var oldBookFiles = StorageManager.FindBooks().ToDictionary(static name => name, StorageManager.DeserializeCrypt<BookProgressData>);
        try
        {
            PreferencesManager.UserUid = userUid;
            AvatarPhotos.ChangeOwner(from: oldUserUid, to: userUid);

            await InstallProgress(
                save.m_playerProgressData ?? oldRecord,
                save.m_booksProgressDictionary ?? oldBooks,
                roster ?? oldRoster,
                keptFiles: save.m_booksProgressDictionary is null ? oldBookFiles : []);
            save.m_savePrefs?.SetSafePrefs(_clock.Zone);
            return true;
        }
        catch (Exception error)
        {
            Log.Error("The cloud's save could not be loaded; the player goes on with the local one", error);
            AvatarPhotos.ChangeOwner(from: userUid, to: oldUserUid);
            PreferencesManager.UserUid = oldUserUid;
            await InstallProgress(oldRecord, oldBooks, oldRoster, keptFiles: oldBookFiles);
            return false;
        }
    }

    private static string OwnerOf(SaveDataServer save) => save.m_savePrefs?.UserId is { Length: > 0 } savedUid ? savedUid : PreferencesManager.UserUid;

    /// <param name="keptFiles">Book files that exist afterwards although they are not among <paramref name="books"/>. All others are deleted.</param>
    private async Task InstallProgress(
        PlayerProgressData record, Dictionary<string, BookProgressData> books, List<PlayerLeague>? roster, Dictionary<string, BookProgressData?> keptFiles)
    {
        // Blocks saving until the whole state is installed, so that a crash cannot leave a mix of both.
        IsProgressLoaded = false;

        // The signed-in account stays, and so does the language if the save names none.
        record.AccountName = _playerProgressData.AccountName;
        record.AccountEmail = _playerProgressData.AccountEmail;
        record.AccountUserId = _playerProgressData.AccountUserId;
        if (record.Language is null)
            (record.Language, record.LanguageCode) = (_playerProgressData.Language, _playerProgressData.LanguageCode);

        PlayerProgressData = record;
        _playersLeague = roster;
        await SetBooksProgress(books);

        // Before the reload, which would read a leftover file for any book that the save does not have.
        foreach (var name in FindBookFileNames().Union(keptFiles.Keys).Except(books.Keys))
        {
            if (keptFiles.TryGetValue(name, out var kept))
                SaveBookProgress(kept, name);
            else
                StorageManager.RemoveData(name);
        }

        // A record that was looked up during the load came from the old files.
        _unlistedBooks.Clear();
        foreach (var profile in _gameDataManager.GetProfilesCardsList().Where(profile => !IsMatched(profile) && !IsMatchRewardsAvailable(profile)))
            UnlistBook(profile);

        await ReloadData();
    }
}
