namespace Kestrune.Manager;

/// <summary>Debug operations on the deck.</summary>
public sealed partial class ProgressManager
{
    /// <summary>Puts all unmatched characters into the deck.</summary>
    public void ShowAllProfilesCards()
    {
        _pendingProfiles = _gameDataManager.GetProfilesCardsList().FindAll(profile => !IsMatched(profile));
        _pendingProfiles.Shuffle(_random);
        RememberPendingProfiles();
        InitProfilesLists();
        if (_pendingProfiles.Count > 0)
            OnNewPendingProfilesEvent(_pendingProfiles);
    }

    /// <summary>Makes the spinner check again for a new deck.</summary>
    public void ResetMatchTabTimer() => OutOfCardsEvent?.Invoke();

    /// <summary>Removes the last card, which would be a guaranteed match.</summary>
    public void DisableForceMatchWithLastCard()
    {
        StartProfileTimerWhenDue();
        if (_pendingProfiles.Count == 0)
            return;

        _pendingProfiles.RemoveAt(_pendingProfiles.Count - 1);
        RememberPendingProfiles();
    }
}
