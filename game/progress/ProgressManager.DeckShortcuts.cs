namespace Kestrune.Manager;

/// <summary>Debug operations on the deck.</summary>
public sealed partial class ProgressManager
{
    /// <summary>Puts everybody into the deck who is not matched yet.</summary>
    public void ShowAllProfilesCards()
    {
        _pendingProfiles = _gameDataManager.GetProfilesCardsList().FindAll(profile => !IsMatched(profile));
        _pendingProfiles.Shuffle(_random);
        RememberPendingProfiles();
        InitProfilesLists();
        if (_pendingProfiles.Count > 0)
            OnNewPendingProfilesEvent(_pendingProfiles);
    }

    /// <summary>The spinner looks again whether there is a new deck.</summary>
    public void ResetMatchTabTimer() => OutOfCardsEvent?.Invoke();

    /// <summary>Takes the last card away, with which a match would be certain.</summary>
    public void DisableForceMatchWithLastCard()
    {
        StartProfileTimerWhenDue();
        if (_pendingProfiles.Count == 0)
            return;

        _pendingProfiles.RemoveAt(_pendingProfiles.Count - 1);
        RememberPendingProfiles();
    }
}
