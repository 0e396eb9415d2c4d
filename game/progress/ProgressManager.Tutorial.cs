namespace Kestrune.Manager;

/// <summary>The first session's tutorial, and small queries for other features.</summary>
public sealed partial class ProgressManager
{
    public bool FirstTutorialFinished => _playerProgressData.FirstTutorialFinished;

    public bool MigrateTutorial => _playerProgressData.MigrateTutorial;

    /// <summary>Local midnight of the next daily reset.</summary>
    public DateTime NextDayDate => _playerProgressData.ResetActivitiesDateTime;

    public bool PlayerIsMaleAndStraight => _playerProgressData is { Gender: Genders.Male, PreferMatchGender: Genders.Female };

    /// <summary>The love game's offer was taken, and its window is over.</summary>
    public bool IsLastChanceBuyOffer() =>
        _playerProgressData is { CountShowOfferLovegame: not 0, IsBuyOfferLovegame: true }
        && _playerProgressData.StartShowOfferLovegame.AddHours(_gameDataManager.LoveGameData.OfferShowTime) < _clock.Utc();

    public bool FirstTutorialStepFinished(int step) => step < _playerProgressData.FirstTutorialStepFinishedList.Count;

    /// <summary>Steps are done in order: only the next one counts, and only once.</summary>
    public void CompleteTutorialStep(int step)
    {
        if (step != _playerProgressData.FirstTutorialStepFinishedList.Count)
            return;

        _playerProgressData.FirstTutorialStepFinishedList.Add(true);
    }

    public void SetFirstTutorialFinished()
    {
        _playerProgressData.FirstTutorialFinished = true;
        StartProfileTimerWhenDue();

        PreferencesManager.AppOutOfProfilesNotificationButtonState = true;
        OnTutorialFinishedEvent();
    }

    public bool IsSpecialFinished(string campaignId) => (_playerProgressData.FinishedDailySpecials ??= []).Contains(campaignId);

    /// <summary>There is a match, or a card in the deck.</summary>
    public bool HaveAnyActiveProfiles() => _playerProgressData.MatchedProfiles.Count > 0 || _playerProgressData.PendingProfiles.Count > 0;

    /// <summary>A story has been begun.</summary>
    public bool HasProgress() => _booksProgressDictionary.Count > 0;

    public List<TrophyProgressData> GetTrophiesProgress() => _playerProgressData.TrophiesProgressList;

    public Dictionary<string, long> GetAllCurrenciesDictionary() =>
        Enum.GetValues<Currency>().ToDictionary(currency => currency.ToString(), currency => (long)GetCurrencyCount(currency));
}
