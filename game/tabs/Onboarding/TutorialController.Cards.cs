namespace Kestrune.Controllers;

/// <summary>The tutorial's steps on the swipe deck, which make sure that the first deck ends with a match.</summary>
public sealed partial class TutorialController
{
    private const int TutorialMatches = 5;

    /// <summary>A card of the tutorial can only be liked.</summary>
    public void MatchTabControllerOnShowCardEvent(ProfileData profile)
    {
        if (profile.IsTutorialCard)
            mainScreenView.HandTutorialOverlayView.InitTutorialOverlay(LikeShownCard);
    }

    public void MatchTabControllerOnLikeEvent()
    {
        if (progressManager.GetMatchedProfiles().Count == 1)
            progressManager.GetProfileCards(raiseEvent: true);
        if (progressManager.GetTutorialMatchedProfiles().Count == TutorialMatches)
            progressManager.HideTutorialDeck();
        CheckLastCard();
    }

    /// <summary>A player who has passed all cards but the last is dealt the deck once more, and shown the like button.</summary>
    public void MatchTabControllerOnDislikeEvent()
    {
        var isDeckWasted = progressManager is { TutorialDeckRefreshUsed: false, DeckRefreshCount: 0 }
            && progressManager.GetMatchedProfiles().Count == 0
            && progressManager.GetProfileCards(raiseEvent: true).Count == 1;
        if (isDeckWasted)
        {
            if (mainScreenView.FindPage(MenuTabs.Match)?.MainButton is { } button)
                mainScreenView.HandTutorialOverlayView.ShowHand(button);
            progressManager.GenerateProfilesDeck(MatchProfilePackType.tutorial_pack, raiseEvent: true);
            progressManager.TutorialDeckRefreshUsed = true;
        }

        CheckLastCard();
    }

    private void LikeShownCard()
    {
        AnalyticsManager.TutorialForcedMatchEvent();
        signalBus.Fire(new SelectMatchSignal { SelectLike = true });
    }

    private void CheckLastCard()
    {
        if (progressManager.GetActiveMatchesCardsCount() < 2)
            progressManager.CheckDeckTutorialFinished();
    }

    private void OnShowMatchPopup(ShowMatchPopupSignal signal) => mainScreenView.HandTutorialOverlayView.CloseTutorial();
}
