using System.Globalization;

namespace Kestrune.Manager;

/// <summary>The juice bar with its dates for three.</summary>
public sealed partial class ProgressManager
{
    private const int BarDateCharacters = 2;

    /// <summary>The bar unlocks when the player has matched two characters who have bar dates.</summary>
    public bool IsBarUnlocked() =>
        _playerProgressData.MatchedProfiles.Count(name => _gameDataManager.GetProfileData(name)?.HasBarDate == true) >= BarDateCharacters;

    /// <summary>The player's progress in a bar book, created on first use.</summary>
    public MultipleDatesSave GetTripleDateSave(MultipleDatesData book)
    {
        if (FindTripleDate(book) is { } save)
            return save;

        save = new()
        {
            BookId = book.BookId,
            ChosenPersonsId = [.. book.PersonsBundleId.Take(BarDateCharacters)],
            DatesData = CreateDateBoxes(book),
        };
        _playerProgressData.TripleDateSaves.Add(save);
        return save;
    }

    /// <summary>Resets the book's dates, so that they can be replayed with the same partners.</summary>
    public void RestartTripleDate(MultipleDatesData book)
    {
        if (FindTripleDate(book) is { } save)
            save.DatesData = CreateDateBoxes(book);
    }

    public void UpdateTripleDate(MultipleDatesData book, string dateId)
    {
        if (FindTripleDate(book)?.DatesData.Find(box => box.DateId == dateId) is not { } box)
            return;

        box.IsFinished = true;
    }

    private MultipleDatesSave? FindTripleDate(MultipleDatesData book) =>
        _playerProgressData.TripleDateSaves.Find(save => save.BookId == book.BookId);

    private static List<DateBoxData> CreateDateBoxes(MultipleDatesData book) =>
    [
        .. book.LevelReq.Select((level, index) => new DateBoxData
        {
            LevelReq = level,
            DateId = (index + 1).ToString(CultureInfo.InvariantCulture),
            DateIndex = index,
        }),
    ];
}
