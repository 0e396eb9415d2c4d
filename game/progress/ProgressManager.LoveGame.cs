namespace Kestrune.Manager;

/// <summary>The love game's state: its character, deadline, score and lives.</summary>
public sealed partial class ProgressManager
{
    private const int LoveGameLives = 3;

    /// <summary>The number of lives in an extended game.</summary>
    private const int ExtendedLoveGameLives = 6;

    /// <summary>The character of the current game. A saved name that the content no longer has is replaced, as is anybody whose game has not begun.</summary>
    public string CurentPersonLoveGame
    {
        get
        {
            if (_playerProgressData.LoveGamePersonActive is not { } name || !HasLoveGameBegun || !_gameDataManager.LoveGameData.Persons.Exists(person => person.PersonTemplate == name))
                _playerProgressData.LoveGamePersonActive = name = FindNextLoveGamePerson("");
            return name;
        }
    }

    /// <summary>UTC end of the time to play.</summary>
    public DateTime FinishLoveGameDate =>
        EndOfUtcWait(_playerProgressData.StartLoveGameDateTime, TimeSpan.FromHours(_gameDataManager.LongTimeLoveGame(CurentPersonLoveGame)));

    /// <summary>The time is up, or there is nothing left to win.</summary>
    public bool IsFinishLoveGame => FinishLoveGameDate < _clock.Utc() || IsMaxProgress();

    public float ProgressLoveGame => _playerProgressData.ProgressLoveGame;

    /// <summary>Never below zero.</summary>
    public int LivesLoveGameCount
    {
        get => _playerProgressData.LivesLoveGame;
        set => _playerProgressData.LivesLoveGame = Math.Max(0, value);
    }

    public bool IsBuyOfferLovegame => _playerProgressData.IsBuyOfferLovegame;

    /// <summary>UTC: when the extension was first offered for this game.</summary>
    public DateTime StartOfferLovegame
    {
        get => _playerProgressData.StartShowOfferLovegame;
        set => _playerProgressData.StartShowOfferLovegame = value;
    }

    public int CountShowOfferLovegame
    {
        get => _playerProgressData.CountShowOfferLovegame;
        set => _playerProgressData.CountShowOfferLovegame = value;
    }

    public DateTime FinishShowOfferLovegame => EndOfUtcWait(StartOfferLovegame, TimeSpan.FromHours(_gameDataManager.LoveGameData.OfferShowTime));

    /// <summary>The time ran out before the last stage, and the extension can still be offered.</summary>
    public bool IsShowOfferLoveGame
    {
        get
        {
            if (!HasLoveGameBegun || IsMaxProgress() || FinishLoveGameDate >= _clock.Utc())
                return false;

            return IsLastChanceBuyOffer()
                || (!IsBuyOfferLovegame && (CountShowOfferLovegame == 0 || FinishShowOfferLovegame > _clock.Utc()));
        }
    }

    public bool IsTutorialLoveGamePassed
    {
        get => _playerProgressData.IsTutorialLoveGamePassed;
        set => _playerProgressData.IsTutorialLoveGamePassed = value;
    }

    /// <summary>The popup that ends the game has been shown.</summary>
    public bool IsShowFinishLoveGamePopup
    {
        set => _playerProgressData.IsShowFinishLoveGane = value;
    }

    /// <summary>Prizes of this game that were collected.</summary>
    public int CountPrizeLoveGame
    {
        get => _playerProgressData.CountPrizeLoveGame;
        set => _playerProgressData.CountPrizeLoveGame = value;
    }

    /// <summary>Saved, so that a watched video still counts if the application ends before the prize is collected.</summary>
    public bool IsPrizeDoubledLoveGame
    {
        get => _playerProgressData.IsPrizeDoubledLoveGame;
        set => _playerProgressData.IsPrizeDoubledLoveGame = value;
    }

    public int MaxLivesLoveGame => IsBuyOfferLovegame ? ExtendedLoveGameLives : LoveGameLives;

    private bool HasLoveGameBegun => _playerProgressData.StartLoveGameDateTime != DateTime.MinValue;

    public bool IsMaxProgress() => ProgressLoveGame >= MaxScoreLoveGame();

    /// <summary>The love game's offer was taken, and its window is over.</summary>
    public bool IsLastChanceBuyOffer() =>
        _playerProgressData is { CountShowOfferLovegame: not 0, IsBuyOfferLovegame: true }
        && FinishShowOfferLovegame < _clock.Utc();

    public void IncrementProgressLoveGame(float score)
    {
        _playerProgressData.ProgressLoveGame += score;
    }

    /// <summary>Sets the score to the last stage's end.</summary>
    public void FinishLoveGame() => _playerProgressData.ProgressLoveGame = MaxScoreLoveGame();

    /// <summary>The time runs from the first visit.</summary>
    public void SetStartLoveGame()
    {
        if (!HasLoveGameBegun)
            _playerProgressData.StartLoveGameDateTime = _clock.Utc();
        _playerProgressData.IsShowFinishLoveGane = false;
    }

    /// <summary>The next character's game begins, or another one with the only character who suits the player.</summary>
    public void RestartLoveGame()
    {
        _playerProgressData.LoveGamePersonActive = FindNextLoveGamePerson(CurentPersonLoveGame);
        _playerProgressData.IsBuyOfferLovegame = false;
        _playerProgressData.ProgressLoveGame = 0;
        _playerProgressData.StartShowOfferLovegame = DateTime.MinValue;
        _playerProgressData.CountShowOfferLovegame = 0;
        if (_playerProgressData.LivesLoveGame != LoveGameLives)
            _playerProgressData.LivesLoveGame = 0;
        _playerProgressData.StartLoveGameDateTime = _clock.Utc();
        _playerProgressData.CountPrizeLoveGame = 0;
        _playerProgressData.IsShowFinishLoveGane = false;
    }

    /// <summary>Puts the lives aside until the application is resumed or started again.</summary>
    public void PauseLoveGame()
    {
        // Closing a hidden game pauses it a second time.
        ReturnLoveGameLives();
        (_playerProgressData.PausedLivesLoveGame, _playerProgressData.LivesLoveGame) = (_playerProgressData.LivesLoveGame, 0);
    }

    public void SetMaxLiveLoveGame() => _playerProgressData.LivesLoveGame = MaxLivesLoveGame;

    /// <summary>Refills the lives, but only from below three.</summary>
    public void AddLiveLoveGame()
    {
        if (_playerProgressData.LivesLoveGame >= LoveGameLives)
            return;

        SetMaxLiveLoveGame();
        OnCurrencyValueChangedEvent(Currency.Lives, _playerProgressData.LivesLoveGame);
    }

    /// <summary>Moves the deadline so that the extension's hours are left to play.</summary>
    public void BuyOfferLoveGame()
    {
        var hoursPlayed = _gameDataManager.LongTimeLoveGame(CurentPersonLoveGame) - _gameDataManager.LoveGameData.GameExtensionTime;
        _playerProgressData.StartLoveGameDateTime = _clock.Utc().AddHours(-hoursPlayed);
        _playerProgressData.IsBuyOfferLovegame = true;
        SetMaxLiveLoveGame();
    }

    private void ApplicationPauseEvent(bool isPause)
    {
        if (!isPause)
            ReturnLoveGameLives();
    }

    /// <summary>Does nothing if none were put aside. The higher number counts, because an earlier version on another computer may have sold new ones.</summary>
    private void ReturnLoveGameLives()
    {
        _playerProgressData.LivesLoveGame = Math.Max(_playerProgressData.LivesLoveGame, _playerProgressData.PausedLivesLoveGame);
        _playerProgressData.PausedLivesLoveGame = 0;
    }

    /// <summary>The next character in the cycle who suits the player; simply the next if nobody does.</summary>
    private string FindNextLoveGamePerson(string current)
    {
        var cast = StoryPool.Suiting(_playerProgressData, _gameDataManager.GetProfilesCardsList()).ConvertAll(static profile => profile.BundleId);
        var persons = _gameDataManager.LoveGameData.Persons;
        var suiting = persons.FindAll(person => cast.Contains(person.BookId) || cast.Contains(person.BookId + OwnGenderSuffix));

        var next = _gameDataManager.GetNextPerson(current);
        for (var passed = 0; passed < persons.Count && !suiting.Exists(person => person.PersonTemplate == next); passed++)
            next = _gameDataManager.GetNextPerson(next);
        return next;
    }

    private int MaxScoreLoveGame() =>
        _gameDataManager.GetStageBalanceLoveGame(CurentPersonLoveGame).MaxBy(stage => stage.Stage)?.CountScore ?? 0;
}
