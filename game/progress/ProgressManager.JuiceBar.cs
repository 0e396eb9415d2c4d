using System.Globalization;

namespace Kestrune.Manager;

/// <summary>The juice bar with its dates for three, and what the player knows of dates in their own room.</summary>
public sealed partial class ProgressManager
{
    private const int BarDateCharacters = 2;

    /// <summary>Two matches who would go there together open the bar.</summary>
    public bool IsBarUnlocked() =>
        _playerProgressData.MatchedProfiles.Count(name => _gameDataManager.GetProfileData(name)?.HasBarDate == true) >= BarDateCharacters;

    /// <summary>The player's progress in a bar book; begun when there is none yet.</summary>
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

    /// <summary>All dates can be played again, with the same company.</summary>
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

    public bool IsTutorialARFinished() => _playerProgressData.ARTutotialStep == ARTutorialSteps.Finished;

    public ARTutorialSteps GetARTutorialStep() => _playerProgressData.ARTutotialStep;

    public void CompleteARTutorialStep(ARTutorialSteps step)
    {
        _playerProgressData.ARTutotialStep = step;
    }

    public bool IsShowUnSupportARMessage
    {
        get => _playerProgressData.IsShowUnSupportARMessage;
        set => _playerProgressData.IsShowUnSupportARMessage = value;
    }

    public bool IsShowNoPermissionCamera
    {
        get => _playerProgressData.IsShowNoPermissionCamera;
        set => _playerProgressData.IsShowNoPermissionCamera = value;
    }

    public void RemovePendingArProfile() => _playerProgressData.PendingArProfile = null;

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
