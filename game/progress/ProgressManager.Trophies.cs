namespace Kestrune.Manager;

/// <summary>The trophies' records, and the totals that a new trophy starts from.</summary>
public sealed partial class ProgressManager
{
    public List<TrophyProgressData> GetTrophiesProgress() => _playerProgressData.TrophiesProgressList;

    /// <summary>Stores the trophy progress in the player's record.</summary>
    public void UpdateTrophiesProgress(List<TrophyProgressData> trophies) => _playerProgressData.TrophiesProgressList = trophies;

    public int GetDatesFinishedCount() => _booksProgressDictionary.Values.Sum(record =>
        Enumerable.Range(0, Math.Max(0, record.UnlockedChapterIndex)).Count(chapter => record.Book?.IsDateChapter(chapter) == true));

    public int GetMaxUnlockedChapterIndex() =>
        _booksProgressDictionary.Values.Select(record => record.UnlockedChapterIndex).DefaultIfEmpty().Max();

    /// <summary>Counts the books past their tenth chapter. The level is ignored.</summary>
    public int GetSympathyReachedCount(int level) =>
        _booksProgressDictionary.Values.Count(record => record.UnlockedChapterIndex > SympathyTrophyChapter);

    /// <summary>Photos bought in all books, by the currency of their price.</summary>
    public int GetPurchasesPhotoCount(Currency currency) =>
        _booksProgressDictionary.Values.SelectMany(record => record.UnlockedPhotos.Values).Count(photo =>
            photo is { IsPurchased: true, IsFree: false } && _gameDataManager.GetCurrencyPrice(photo.Price).CurrentCurrency == currency);
}
