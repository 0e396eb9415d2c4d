namespace Kestrune.Manager;

/// <summary>The chat list, and counts over all chats.</summary>
public sealed partial class ProgressManager
{
    /// <summary>The chat that is being played moves to the top of the list.</summary>
    public void UpdateChatPersonPosition()
    {
        if (_currentBook?.ProfileData is { ProfileName.Length: > 0 } profile)
            MoveChat(profile, toTop: true);
    }

    /// <summary>A paused chat moves to the end of the list.</summary>
    public void SetPauseStatusChat(ProfileData profile, bool isPause)
    {
        var record = LoadOrCreateBookProgress(profile);
        record.IsPauseChat = isPause;
        MoveChat(profile, toTop: !isPause);
    }

    /// <summary>Takes the chat off the list. Its file stays, so the story goes on after a new match.</summary>
    public void RemoveChat(ProfileData profile)
    {
        UnlistBook(profile);

        _playerProgressData.MatchedProfiles.Remove(profile.ProfileName);
        _playerProgressData.VisitedProfiles.Remove(profile.ProfileName);
        _playerProgressData.VisitedProfiles.Add(profile.ProfileName);

        var removed = _playerProgressData.RemovedChatsProfiles ??= [];
        if (!removed.Contains(profile.ProfileName))
            removed.Add(profile.ProfileName);
    }

    /// <summary>A story has been begun.</summary>
    public bool HasProgress() => _booksProgressDictionary.Count > 0;

    /// <summary>A juice-bar book has a record too, but no row in the list of chats.</summary>
    public int GetActiveChatsCount() =>
        _booksProgressDictionary.Count(book => book.Value.ChatStatus && _gameDataManager.GetProfileDataWithBundleId(book.Key) is not null);

    /// <summary>The story of a match goes on, now or after a wait.</summary>
    public bool HasStoryToRead => GetMatchedProfiles().Exists(profile => profile.BundleId.Length > 0 && !LoadOrCreateBookProgress(profile).IsStoryOver);

    public int GetFinishedChaptersCount() => 1 + _booksProgressDictionary.Values.Sum(record => record.UnlockedOrCurrentChapterIndex);

    private void MoveChat(ProfileData profile, bool toTop)
    {
        var chats = _playerProgressData.MatchedProfiles;
        chats.Remove(profile.ProfileName);
        chats.Insert(toTop ? 0 : chats.Count, profile.ProfileName);
    }
}
