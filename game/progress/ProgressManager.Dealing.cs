namespace Kestrune.Manager;

/// <summary>Fills decks, with the named characters of an authored deck and with the next ones of the story pool.</summary>
public sealed partial class ProgressManager
{
    private const string OwnGenderSuffix = "_lgbt";

    /// <summary>The story pool: the characters that can still be dealt, in dealing order. Null until first needed.</summary>
    private List<ProfileData>? _storyProfilesList;

    /// <summary>Characters without a story. The game ships none so far.</summary>
    private readonly List<ProfileData> _singlesList = [];

    private List<ProfileData> _profilesMyGenderStory = [];

    /// <summary>Finds the character whom a special week promises as a new match. No deck deals them before.</summary>
    public Func<ProfileData?> FindPromisedMatch { get; set; } = static () => null;

    /// <summary>Shuffles the story characters that suit the player.</summary>
    public void LoadProfilesCards()
    {
        _profilesMyGenderStory = StoryPool.Suiting(_playerProgressData, _gameDataManager.GetProfilesCardsList());
        _profilesMyGenderStory.Shuffle(_random);
    }

    public List<ProfileData> GetProfilesMyGenderStory() => _profilesMyGenderStory.FindAll(profile => !IsMatched(profile));

    /// <summary>A random story character that suits the player; null when all are excluded.</summary>
    public ProfileData? GetRandomStoryMatch(params IReadOnlyCollection<string> excludedBookIds)
    {
        // No preference has been chosen yet.
        if (MatchGenderString.Length == 0)
            return _gameDataManager.GetRandomProfileWithGender(GenderString, excludedBookIds, "", ignoreSecondGender: true);

        var candidates = StoryPool.Suiting(_playerProgressData, _gameDataManager.GetProfilesCardsList())
            .FindAll(profile => !excludedBookIds.Contains(profile.BundleId));
        return candidates.Count > 0 ? candidates[_random.Next(candidates.Count)] : null;
    }

    /// <summary>A random character without a story that suits the player; null when there is none.</summary>
    public ProfileData? GetRandomGenderMatchProfile() => _gameDataManager.GetProfilesCardsList()
        .FindAll(profile => profile.BundleId.Length == 0
            && profile.Gender.TrimEnd('a') == MatchGenderString
            && StoryPool.IsSuiting(_playerProgressData, profile))
        .GetRandomValue(_random);

    /// <summary>Rebuilds the story pool.</summary>
    public void InitProfilesLists()
    {
        _playerProgressData.VisitedProfiles.RemoveAll(_playerProgressData.MatchedProfiles.Contains);

        var popular = _tutorialDecks.GetPopularityUidList(GenderString);

        // Filtered by preference before removing matches; otherwise the fallback to the other gender would start once all are matched.
        var unmatched = StoryPool.Suiting(_playerProgressData, _gameDataManager.GetProfilesCardsList()).FindAll(profile => !IsMatched(profile));
        _storyProfilesList = StoryPool.Order(unmatched, popular, _playerProgressData.VisitedProfiles);

        // Cards in the current deck must not be dealt again.
        _storyProfilesList.RemoveAll(_pendingProfiles.Contains);
        if (FindPromisedMatch() is { } promised)
            _storyProfilesList.Remove(promised);
    }

    /// <summary>Deals the authored deck of the player's gender.</summary>
    public void GenerateProfilesDeck(MatchProfilePackType packType, bool raiseEvent)
    {
        var family = IsLgbt ? ReverseGenderString : GenderString;
        var deck = _tutorialDecks.GetTutorialDecks(family).LastOrDefault()?.DeckWithAffinity ?? [];
        DealDeck(packType, deck);

        if (raiseEvent)
            OnNewPendingProfilesEvent(_pendingProfiles);
        OnMatchProfilesUpdateEventEvent();
    }

    /// <summary>Fills one slot of a deck. The slot stays empty if no character fits.</summary>
    public void AddPendingProfile(ProfileTypeWithAffinity slot, List<ProfileData> deck)
    {
        var profile = Choose(slot);
        if (profile is null || deck.Contains(profile) || IsMatched(profile) || profile == FindPromisedMatch())
            return;

        // The story pool is already filtered by the player's preference; authored slots are not.
        if (slot.ProfileType != ProfileType.RandomStory && !StoryPool.IsSuiting(_playerProgressData, profile))
            return;

        deck.Add(profile);
        _storyProfilesList?.Remove(profile);

        if (profile.BundleId.Length == 0)
        {
            MoveToEnd(_singlesList, profile);
            MoveToEnd(_playerProgressData.VisitedProfilesSingles, profile.ProfileName);
        }
        else
        {
            MoveToEnd(_playerProgressData.VisitedProfiles, profile.ProfileName);
        }
    }

    private void DealDeck(MatchProfilePackType packType, List<ProfileTypeWithAffinity> slots)
    {
        ClearPendingProfiles();
        InitProfilesLists();

        List<ProfileData> deck = [];
        foreach (var slot in slots)
            AddPendingProfile(slot, deck);

        _playerProgressData.CurrentProfilePackType = packType;
        _pendingProfiles = deck;

        // Old matches come again, for tickets, only when nobody new is left.
        if (UnmatchedProfilesCount() == 0)
            _pendingProfiles.AddRange(GetMatchedProfiles().Where(NeedsTickets));
        RememberPendingProfiles();
    }

    private ProfileData? Choose(ProfileTypeWithAffinity slot) => slot.ProfileType switch
    {
        _ when slot.BookId is not null => FindForAudience(slot.BookId, slot.IsLgbt),
        ProfileType.RandomMale or ProfileType.RandomFemale or ProfileType.RandomSingle => _singlesList.FirstOrDefault(),
        // A special week that was won after the pool was built makes the next one promise somebody who is still in it.
        ProfileType.RandomStory => _storyProfilesList?.Find(profile => profile != FindPromisedMatch()),
        ProfileType.RandomLgbtStory or ProfileType.RandomPaidStory => null,
        var type => FindForAudience(type.GetEnumMemberValue(), slot.IsLgbt),
    };

    private ProfileData? FindForAudience(string? bookId, bool isLgbt) =>
        _gameDataManager.GetProfileDataWithBundleId(bookId + (IsLgbt != isLgbt ? OwnGenderSuffix : ""));

    private static void MoveToEnd<T>(List<T> list, T item)
    {
        list.Remove(item);
        list.Add(item);
    }
}
