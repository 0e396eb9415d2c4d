namespace Kestrune.Manager;

/// <summary>Dates in the room (AR dates): their resume point, their cooldown, the price of an intimate answer, and the camera's tutorial.</summary>
public sealed partial class ProgressManager
{
    private const int DaysBetweenArDates = 1;

    // The running date's current scene. It is saved to the book's record when an answer is bought.
    private DateARCharacter? _lastCharacterARData;
    private DateARBackground? _lastBackgroundARData;
    private DateARBackgroundSex? _lastBackgroundSexARData;

    /// <summary>
    /// The way to the character's date in the room: the one answer for the chat, the gift galleries and the popup that sells the date.
    /// </summary>
    public RoomDateOffer FindRoomDate(ProfileData profile)
    {
        var record = LoadOrCreateBookProgress(profile);
        if (record.IsArDateInterrupted)
            return new(RoomDateWay.Return);

        var way = IsRoomDateGalleryFilled(profile) ? RoomDateWay.Invitation
            : profile.IsGifts ? RoomDateWay.Presents
            : !IsReadyForInvitation(profile, record) ? RoomDateWay.Visit
            : record.UnlockedOrCurrentChapterIndex < _gameDataManager.ProfilesBalanceData.DatesArUnlockChapter ? RoomDateWay.Chapters
            : RoomDateWay.Invitation;
        return new(way, _vipParams.ResetArTimerGiftsPrice, way == RoomDateWay.Invitation ? record.ArDateUnlockDateTime : DateTime.MinValue);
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

    /// <summary>An ordinary background ends the intimate one, which a resumed date must then not bring back.</summary>
    public void SaveDateARBackgroundAction(DateARBackground background) => (_lastBackgroundARData, _lastBackgroundSexARData) = (background, null);

    public void SaveDateARBackgroundSexAction(DateARBackgroundSex background) => _lastBackgroundSexARData = background;

    public void SaveDateARCharacterAction(DateARCharacter character) =>
        _lastCharacterARData = IsLeaving(character.CharacterAction) ? null : character;

    /// <summary>Saves a bought answer of an AR date as the date's resume point.</summary>
    public void SaveDateARSelectedVariant(int variant, string uid, bool sexVariant, bool silent, string? answerUid = null) => ChangeOpenBook(record => record.CurrentDateARSave = new()
    {
        DateCharacterAction = _lastCharacterARData,
        DateBackgroundAction = _lastBackgroundARData,
        DateBackgroundSexAction = _lastBackgroundSexARData,
        Uid = uid,
        VariantNumber = variant,
        AnswerUid = answerUid,
        NeedToLoadSave = true,
        SexVariant = sexVariant,
        Silent = silent,
    });

    public void ClearArDateSave() => ChangeOpenBook(static record => record.CurrentDateARSave = default);

    public void ResetLastBookTempProgressDataAR()
    {
        _lastCharacterARData = null;
        _lastBackgroundARData = null;
        _lastBackgroundSexARData = null;
    }

    /// <summary>Counts the open book's AR date. If the chat has stopped at a visit of the story, that visit is over, and the story goes on.</summary>
    public void FinishArDate() => ChangeOpenBook(record =>
    {
        _isShowFullProgressGifts = record.CountArDateCompleted == 0 || _isShowFullProgressGifts;
        record.CountArDateCompleted++;
        if (_currentBook?.FindSavedAction(record.LastMessageId) is DateAR visit)
            SaveSelectedVariant(visit.Index, 0, visit.UID);
    });

    /// <summary>Marks the open book's AR date as begun, or as over. A player who leaves in between can come back for free.</summary>
    public void SetArDatePaid(bool isPaid) => ChangeOpenBook(record => record.IsArDatePaid = isPaid);

    /// <summary>Starts the one-day cooldown before the next AR date with this character.</summary>
    public void SetArDateTimer()
    {
        ChangeOpenBook(record => record.NextArDateTime = _clock.Local().AddDays(DaysBetweenArDates));
        OnBookArDateUpdateTimerEvent();
    }

    /// <summary>Clears the cooldown: after a purchase, or after the player left the date for the system settings.</summary>
    public void ResetArTimer(ProfileData profile)
    {
        var record = LoadOrCreateBookProgress(profile);
        record.ResetArTimerAfterSettings = false;
        record.NextArDateTime = DateTime.MinValue;
        OnBookArDateUpdateTimerEvent();
    }

    /// <summary>While set, the next opening of the chat clears the cooldown: the player has left the date for the system settings.</summary>
    public void SetResetArTimer(bool reset) => ChangeOpenBook(record => record.ResetArTimerAfterSettings = reset);

    /// <summary>The price in gifts of an intimate answer on an AR date. The first one in a book has a price of its own.</summary>
    public int GetDateArSexPrice(ProfileData profile)
    {
        var prices = _gameDataManager.PricesData;
        return LoadBookProgressFromCache(profile.BundleId)?.DateArSexPurchased == true ? prices.DateArSexNormalPrice : prices.DateArSexBasePrice;
    }

    public void SetDateArSexPurchased()
    {
        if (LoadBookProgressFromCache(CurrentProfile?.BundleId ?? "") is not { } record)
            return;

        record.DateArSexPurchased = true;
        record.NeedSave = true;
    }

    public bool IsTutorialARFinished() => _playerProgressData.ARTutotialStep == ARTutorialSteps.Finished;

    public ARTutorialSteps GetARTutorialStep() => _playerProgressData.ARTutotialStep;

    public void CompleteARTutorialStep(ARTutorialSteps step) => _playerProgressData.ARTutotialStep = step;

    public void RemovePendingArProfile() => _playerProgressData.PendingArProfile = null;

    /// <summary>A character who comes unasked can be invited only afterwards.</summary>
    private static bool IsReadyForInvitation(ProfileData profile, BookProgressData record) => profile.IsARDate
        || (profile.VisitChapter > 0 && (record.KeepsEarlierOffers || record.CountArDateCompleted > 0 || record.UnlockedChapterIndex >= profile.VisitChapter));
}
