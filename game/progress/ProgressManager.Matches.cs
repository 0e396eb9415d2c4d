namespace Kestrune.Manager;

/// <summary>Likes, dislikes, matches, and the faces on the spinner.</summary>
public sealed partial class ProgressManager
{
    /// <summary>The cached faces of the spinner.</summary>
    private List<ProfileData> _vorrinRewardsProfiles = [];

    public bool IsMatched(ProfileData profile) => _playerProgressData.MatchedProfiles.Contains(profile.ProfileName);

    /// <summary>In the order of the chats.</summary>
    public List<ProfileData> GetMatchedProfiles() =>
        [.. _playerProgressData.MatchedProfiles.Select(_gameDataManager.GetProfileData).OfType<ProfileData>()];

    /// <summary>The match's photo gifts are still to be paid, when its chat is opened for the first time.</summary>
    public bool IsUnansweredMatch(ProfileData profile) => _playerProgressData.UnansweredMatches.Contains(profile.ProfileName);

    public void AddUnansweredMatch(ProfileData profile)
    {
        if (!IsUnansweredMatch(profile))
            _playerProgressData.UnansweredMatches.Add(profile.ProfileName);
    }

    public void RemoveUnansweredMatch(ProfileData profile) => _playerProgressData.UnansweredMatches.RemoveAll(name => name == profile.ProfileName);

    /// <summary>There is a match, or a card in the deck.</summary>
    public bool HaveAnyActiveProfiles() => _playerProgressData.MatchedProfiles.Count > 0 || _playerProgressData.PendingProfiles.Count > 0;

    public List<string> GetTutorialMatchedProfiles() => _playerProgressData.TutorialMatchedProfiles;

    public ProfileData? GetProfileCard(string profileName) => _gameDataManager.GetProfileData(profileName);

    /// <summary>False for a character whose chat was removed: a second match pays nothing.</summary>
    public bool IsMatchRewardsAvailable(ProfileData profile) =>
        !(_playerProgressData.RemovedChatsProfiles ??= []).Contains(profile.ProfileName);

    /// <summary>Matches the character. False: matched before, or without a story to begin.</summary>
    public bool AddMatchProfile(ProfileData profile)
    {
        RemovePendingProfile(profile);

        var isNewMatch = !IsMatched(profile) && profile.BundleId.Length > 0;
        if (isNewMatch)
        {
            _playerProgressData.MatchedProfiles.Add(profile.ProfileName);
            _playerProgressData.TutorialMatchedProfiles.Add(profile.ProfileName);
            OnProfileUnlockEvent(profile);

            // Load the record now, so that the new chat counts as active without a restart.
            _frames.Run(() => LoadMatchedProfileSafely(profile.ProfileName));
        }

        CheckPendingProfiles();
        return isNewMatch;
    }

    public void DislikeRemoveProfile(ProfileData profile)
    {
        RemovePendingProfile(profile);
        CheckPendingProfiles();
    }

    public void RemovePendingProfile(ProfileData profile)
    {
        _playerProgressData.PendingProfiles.Remove(profile.ProfileName);
        _pendingProfiles.Remove(profile);
        _vorrinRewardsProfiles.Remove(profile);
        _storyProfilesList?.Remove(profile);

        if (_pendingProfiles.Count > 0)
            OnCurrentPendingProfileUpdateEvent(_pendingProfiles[0]);
        OnMatchProfilesUpdateEventEvent();
    }

    /// <summary>The faces on the spinner: the deck, and others to fill the wheel. Cached until a card leaves the deck.</summary>
    public List<ProfileData> GetVorrinRewardsProfiles(int count, bool shuffle)
    {
        var unmatched = UnmatchedProfilesCount();
        if (_vorrinRewardsProfiles.Count == count || (unmatched < count && _vorrinRewardsProfiles.Count == unmatched))
            return _vorrinRewardsProfiles;

        List<ProfileData> faces = [.. _pendingProfiles];
        var others = (_storyProfilesList ?? []).Where(profile => !faces.Exists(face => face.BundleId == profile.BundleId));
        faces.AddRange(others.Take(Math.Max(0, count - faces.Count)).ToArray());

        if (shuffle)
            faces.Shuffle(_random);
        return _vorrinRewardsProfiles = faces;
    }

    /// <summary>Whether there is something to play with the character now.</summary>
    public bool GetProfileStatus(ProfileData profile) =>
        !_booksProgressDictionary.TryGetValue(profile.BundleId, out var book) || book.ChatStatus;

    /// <summary>Like <see cref="GetProfileStatus"/>, for the open book.</summary>
    public bool GetCurrentProfileStatus2() => _currentBookProgressData?.ChatStatus ?? true;

    /// <summary>The open book's wait is over, whether or not a chapter follows.</summary>
    public bool GetCurrentProfileStatus() =>
        _currentBookProgressData is not { } book || book.NextChapterUnlockDateTime <= _clock.Local();
}
