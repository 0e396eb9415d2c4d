using Kestrune.DebugTools;

namespace Kestrune.Manager;

/// <summary>For developers: a throw-away book for the test chat and date, and direct changes to what the player owns.</summary>
public sealed partial class ProgressManager
{
    public const string DebugBookId = "book_debug";
    private const int DebugTickets = 20;

    /// <summary>Opens an empty book. Its record is not registered with the loaded books, so it is never saved.</summary>
    public void SetDebugProgress()
    {
        _bookPreparation++;
        var profile = new ProfileData { ProfilePic = "", ChatPic = "", BundleId = DebugBookId, ProfileName = "debug_profile_name" };
        var record = new BookProgressData { BookId = DebugBookId, Clock = _clock };
        var book = new Book { BookName = DebugBookId, ProfileData = profile };
        record.SetBookAndTranslations(book, []);
        OpenBookProgress(record, profile);
        CurrentBook = book;
    }

    public void CloseDebugProgress()
    {
        if (CurrentBookId == DebugBookId)
            OpenBookProgress(null, null);
    }

    /// <summary>Adds a text to the open book and returns the index by which an action shows it.</summary>
    public int AddDebugLocalization(string sentence)
    {
        CurrentTranslations.Add(sentence);
        CurrentBookTranslations[LanguageCode] = CurrentTranslations;
        return CurrentTranslations.Count - 1;
    }

    public void ResetPhotosDebug()
    {
        foreach (var record in _booksProgressDictionary.Values)
        {
            record.UnlockedPhotos.Clear();
            record.PurchasedPhotos.Clear();
            record.PurchasedChapterPhotos.Clear();
        }
    }

    public void SetCurrencyZeroDebug()
    {
        _playerProgressData.Coins = 0;
        _playerProgressData.Gifts = 0;
        foreach (var gifts in _playerProgressData.PhotoGifts)
            gifts.Count = 0;
        OnCurrencyValueChangedEvent(Currency.Coins, 0);
        OnCurrencyValueChangedEvent(Currency.Gifts, 0);
    }

    /// <summary>The next point of experience levels up.</summary>
    public void DebugAddExp() => _playerProgressData.CurrentExperience = _gameDataManager.GetPlayerLevelData(PlayerLevel).Experience - 1;

    public void DebugMenuAddTickets()
    {
        foreach (var tickets in _playerProgressData.Tickets)
            tickets.Count += DebugTickets;
    }

    public void DebugLogUserId()
    {
        DebugLog.Write(_playerProgressData.UserId);
        DebugLog.Write(_playerProgressData.UserUid);
        DebugLog.Write(_playerProgressData.AccountUserId);
    }
}
