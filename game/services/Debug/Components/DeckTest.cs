/*
 * Drives the real progress manager through a deck of cards, with the log as its only output.
 * StartTest deals the tutorial pack; Like and Dislike then take the first card from a local copy
 * of the deck, report it to the manager and check whether the tutorial is over. When the manager
 * raises its finished event, the leftover cards are dropped and a paid pack is dealt.
 */
namespace Kestrune.DebugTools;

/// <summary>Plays the player's real deck without a screen: the tutorial pack, then paid packs. Each step is logged.</summary>
internal sealed class DeckTest(ProgressManager progressManager) : IDisposable
{
    private const int TutorialMatches = 5;

    private List<ProfileData> _profiles = [];

    public void StartTest()
    {
        progressManager.SetGender(Genders.Male, option: 0);
        // Removing the handler first keeps a repeated start from subscribing twice.
        progressManager.TutorialFinishedEvent -= OnTutorialFinished;
        progressManager.TutorialFinishedEvent += OnTutorialFinished;
        Deal(MatchProfilePackType.tutorial_pack);
    }

    public void NextProfile() => DebugLog.Write(_profiles.Count > 0 ? $"next profile {_profiles[0].ProfileName}" : "empty");

    public void Like()
    {
        if (TakeFirst() is { } profile)
        {
            progressManager.AddMatchProfile(profile);
            DebugLog.Write($"Like {profile.ProfileName}");
            // The count is read after the match was added, so the fifth tutorial like hides the
            // tutorial deck and loads whatever cards are pending next.
            if (!progressManager.FirstTutorialFinished && progressManager.GetTutorialMatchedProfiles().Count == TutorialMatches)
            {
                progressManager.HideTutorialDeck();
                TakePendingDeck();
            }

            CheckTutorial();
        }

        NextProfile();
    }

    public void Dislike()
    {
        if (TakeFirst() is { } profile)
        {
            progressManager.RemovePendingProfile(profile);
            DebugLog.Write($"Dislike {profile.ProfileName}");
            // The tutorial deck is dealt again only once, and only if the player has no match, one
            // active card is left and no refresh has been used.
            if (progressManager is { FirstTutorialFinished: false, TutorialDeckRefreshUsed: false, DeckRefreshCount: 0 }
                && progressManager.GetMatchedProfiles().Count == 0 && progressManager.GetActiveMatchesCardsCount() == 1)
            {
                progressManager.GenerateProfilesDeck(MatchProfilePackType.tutorial_pack, raiseEvent: true);
                progressManager.TutorialDeckRefreshUsed = true;
                TakePendingDeck();
            }

            CheckTutorial();
        }

        NextProfile();
    }

    public void PurchasePack()
    {
        if (_profiles.Count == 0)
            Deal(MatchProfilePackType.paid_pack_multiple);
    }

    public void Dispose() => progressManager.TutorialFinishedEvent -= OnTutorialFinished;

    private void Deal(MatchProfilePackType pack)
    {
        progressManager.RequestProfileCards(pack, raiseEvent: true);
        TakePendingDeck();
        NextProfile();
    }

    /// <summary>
    /// This is a copy, so taking cards from it leaves the manager's own list alone.
    /// </summary>
    private void TakePendingDeck() => _profiles = [.. progressManager.GetProfileCards(raiseEvent: false)];

    /// <summary>
    /// Returns null on an empty deck, in which case a like or dislike only logs that it is empty.
    /// </summary>
    private ProfileData? TakeFirst()
    {
        if (_profiles is not [var first, ..])
            return null;

        _profiles.RemoveAt(0);
        return first;
    }

    private void CheckTutorial()
    {
        if (!progressManager.FirstTutorialFinished && progressManager.GetProfileCards(raiseEvent: true).Count <= 1)
            progressManager.CheckDeckTutorialFinished();
    }

    private void OnTutorialFinished()
    {
        // The list must be emptied first, since PurchasePack deals nothing while cards remain.
        _profiles.Clear();
        PurchasePack();
        NextProfile();
    }
}
