namespace Kestrune.Manager;

/// <summary>The current deck of characters, and its refresh timer.</summary>
public sealed partial class ProgressManager
{
    private const int FullDeck = 6;
    private const string OutOfCardsKey = "oof";

    private List<ProfileData> _pendingProfiles = [];

    /// <summary>Cards added to decks that were not full, in this run.</summary>
    private int _topUpSteps;

    public int DeckRefreshCount => _playerProgressData.DeckRefreshCount;

    public bool HasRunOutOfCards => PreferencesWrapper.Exists(OutOfCardsKey);

    /// <summary>The player has used the one refresh of the tutorial deck.</summary>
    public bool TutorialDeckRefreshUsed
    {
        get => _playerProgressData.FirstTutorDeckRefresh;
        set => _playerProgressData.FirstTutorDeckRefresh = value;
    }

    public MatchProfilePackType CurrentProfilesPackType => _playerProgressData.CurrentProfilePackType;

    public bool SingleCharPackMatched
    {
        get => _playerProgressData.SingleCharPackMatched;
        set => _playerProgressData.SingleCharPackMatched = value;
    }

    public bool ProfileSingleOfferPurchased
    {
        get => _playerProgressData.ProfileSingleOfferPurchased;
        set => _playerProgressData.ProfileSingleOfferPurchased = value;
    }

    public bool ProfilePackOfferPurchased
    {
        get => _playerProgressData.ProfilePackOfferPurchased;
        set => _playerProgressData.ProfilePackOfferPurchased = value;
    }

    /// <summary>The character waits in the deck.</summary>
    public bool IsPending(ProfileData profile) => _playerProgressData.PendingProfiles.Contains(profile.ProfileName);

    public int GetActiveMatchesCardsCount() => _pendingProfiles.Count;

    public int UnmatchedProfilesCount() => (_storyProfilesList?.Count ?? 0) + _pendingProfiles.Count;

    /// <summary>
    /// No spin can bring somebody new. The deck may still hold old matches, who are dealt again for tickets, and a special week may have promised somebody.
    /// </summary>
    public bool IsEverybodyMet
    {
        get
        {
            var (cast, promised) = (StoryPool.Suiting(_playerProgressData, _gameDataManager.GetProfilesCardsList()), FindPromisedMatch());
            return cast.Count > 0 && cast.TrueForAll(profile => profile == promised || IsMatched(profile));
        }
    }

    /// <summary>Deals a new deck at once. The one-card deck does not count as a refresh.</summary>
    public void RequestProfileCards(MatchProfilePackType packType, bool raiseEvent)
    {
        if (packType == MatchProfilePackType.paid_pack)
        {
            DealDeck(packType, [new() { ProfileType = ProfileType.RandomStory }]);
            OnNewPendingProfilesEvent(_pendingProfiles);
            OnMatchProfilesUpdateEventEvent();
            return;
        }

        _playerProgressData.TutorialMatchedProfiles.Clear();
        _playerProgressData.DeckRefreshCount++;
        GenerateProfilesDeck(packType, raiseEvent);
    }

    /// <summary>Deals the timed deck when it is due.</summary>
    public void RequestProfiles(bool raiseEvent)
    {
        if (_clock.Local() <= GetNextCardsRequestTimer())
        {
            InitProfilesLists();
            return;
        }

        RequestProfileCards(MatchProfilePackType.normal_pack, raiseEvent);
        ProfileSingleOfferPurchased = false;
        ProfilePackOfferPurchased = false;
        SetNextProfileUpdateTimer();
    }

    /// <summary>Returns the current deck. An empty one is requested again, and a small one is topped up.</summary>
    public List<ProfileData> GetProfileCards(bool raiseEvent)
    {
        if (_storyProfilesList is null)
            InitProfilesLists();

        // Earlier versions dealt every old match, and the player may have bought photos since the deck was dealt.
        _pendingProfiles.RemoveAll(profile => IsMatched(profile) && !NeedsTickets(profile));
        if (_pendingProfiles.Count == 0)
            RequestProfiles(raiseEvent);

        for (var steps = Math.Min(FullDeck - _pendingProfiles.Count, _storyProfilesList!.Count); steps > 0; steps--)
        {
            var type = _topUpSteps % FullDeck == 0 ? ProfileType.RandomPaidStory : ProfileType.RandomStory;
            AddPendingProfile(new() { ProfileType = type }, _pendingProfiles);
            _topUpSteps++;
        }

        // The added cards too: otherwise the next start would find no deck and deal the first one again, in which everybody is matched.
        // While a cloud save is being loaded, the deck is still that of the replaced one.
        if (IsProgressLoaded)
            RememberPendingProfiles();
        return [.. _pendingProfiles];
    }

    /// <summary>The deck without matched and excluded characters.</summary>
    public List<ProfileData> GetProfileCardsUnlimited(IReadOnlyCollection<ProfileData> excluded, bool raiseEvent)
    {
        RequestProfiles(raiseEvent);
        _pendingProfiles = [.. _pendingProfiles.Distinct().Where(profile => !IsMatched(profile) && !excluded.Contains(profile))];
        RememberPendingProfiles();
        return [.. _pendingProfiles];
    }

    /// <summary>After the first match only the last card stays; the others are dealt again later.</summary>
    public void HideTutorialDeck()
    {
        if (_pendingProfiles.Count > 0)
        {
            _playerProgressData.VisitedProfiles.RemoveAll(name => _pendingProfiles.Exists(profile => profile.ProfileName == name));
            _pendingProfiles = [_pendingProfiles[^1]];
            RememberPendingProfiles();
            InitProfilesLists();
            OnNewPendingProfilesEvent(_pendingProfiles);
            OnMatchProfilesUpdateEventEvent();
        }

        CheckDeckTutorialFinished();
    }

    public void CheckDeckTutorialFinished()
    {
        if (_gameDataManager.ProfilesBalanceData.TutorialDecksCount == _playerProgressData.DeckRefreshCount + 1)
            SetFirstTutorialFinished();
    }

    /// <summary>Raises the out-of-cards event if the deck is empty.</summary>
    public void CheckPendingProfiles()
    {
        if (_pendingProfiles.Count > 0)
            return;

        StartProfileTimerWhenDue();
        PreferencesManager.AppOutOfProfilesNotificationButtonState = true;
        OnNoPendingProfilesEvent();
        OutOfCardsEvent?.Invoke();
    }

    /// <summary>Records permanently that the cards have run out at least once.</summary>
    public void SetOutOfCardsState()
    {
        if (!HasRunOutOfCards)
            PreferencesWrapper.SetInt(OutOfCardsKey, 1);
    }

    /// <summary>Local time from which a new deck can be requested.</summary>
    public DateTime GetNextCardsRequestTimer()
    {
        var balance = _gameDataManager.ProfilesBalanceData;
        var longest = TimeSpan.FromMinutes(Math.Max(balance.ProfilesFirstRefreshTime, balance.ProfilesNextRefreshTime));
        return EndOfLocalWait(_playerProgressData.ProfileCardsNextRequestDateTime, longest);
    }

    /// <summary>The day's first wait has a different length from the later ones.</summary>
    public void SetNextProfileUpdateTimer()
    {
        var now = _clock.Local();
        var balance = _gameDataManager.ProfilesBalanceData;
        var isFirstToday = _playerProgressData.LastProfileRefreshDateTime.Date < now.Date;
        var minutes = isFirstToday ? balance.ProfilesFirstRefreshTime : balance.ProfilesNextRefreshTime;

        _playerProgressData.ProfileCardsNextRequestDateTime = now.AddMinutes(minutes);
        _playerProgressData.LastProfileRefreshDateTime = now.Date;
    }

    public void ClearPendingProfiles() => _pendingProfiles = [];

    private void StartProfileTimerWhenDue()
    {
        if (_clock.Local() >= GetNextCardsRequestTimer())
            SetNextProfileUpdateTimer();
    }

    private void RememberPendingProfiles() =>
        _playerProgressData.PendingProfiles = [.. _pendingProfiles.Select(profile => profile.ProfileName)];

    /// <summary>Rebuilds the deck from the saved profile names.</summary>
    private void LoadPendingProfiles()
    {
        _storyProfilesList = null;
        _vorrinRewardsProfiles = [];
        _pendingProfiles = [.. _playerProgressData.PendingProfiles.Select(_gameDataManager.GetProfileData).OfType<ProfileData>()];

        // Preload the pictures of the two top cards.
        foreach (var profile in _pendingProfiles.Take(2))
            _frames.Run(() => _resourcesManager.GetSprite(profile.ProfilePic));
    }
}
