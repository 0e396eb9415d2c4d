using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>
/// Connects the deck to the tutorial's card steps while the first deck is played. For a player who has passed everybody else,
/// its last card is the tutorial card, which can only be liked.
/// </summary>
public sealed class CardTutorialController(
    MatchTabController deck, MatchTabView view, TutorialController tutorial, MainScreenView mainScreenView, ProgressManager progressManager)
    : IInitializable
{
    private const int PassesBeforeLastCard = 5;

    private int _passes;

    private bool IsFirstDeck => progressManager.CurrentProfilesPackType == MatchProfilePackType.tutorial_pack;

    public void Initialize()
    {
        deck.ShowCardEvent += DeckOnShowCardEvent;
        deck.LikeEvent += DeckOnLikeEvent;
        deck.DislikeEvent += DeckOnDislikeEvent;

        // The overlay takes every tap. Without a card to like, nothing would close it.
        view.TabDeactivateEvent += mainScreenView.HandTutorialOverlayView.CloseTutorial;
        view.OutOfCardsEvent += mainScreenView.HandTutorialOverlayView.CloseTutorial;
    }

    private void DeckOnShowCardEvent(ProfileData profile)
    {
        profile.IsTutorialCard = IsFirstDeck && _passes >= PassesBeforeLastCard && progressManager.GetMatchedProfiles().Count == 0;
        tutorial.MatchTabControllerOnShowCardEvent(profile);
        if (profile.IsTutorialCard)
            mainScreenView.HandTutorialOverlayView.ShowHand(view.GetLikeButtonTransform());
    }

    private void DeckOnLikeEvent()
    {
        if (IsFirstDeck)
            tutorial.MatchTabControllerOnLikeEvent();
    }

    private void DeckOnDislikeEvent()
    {
        if (!IsFirstDeck)
            return;

        _passes++;
        tutorial.MatchTabControllerOnDislikeEvent();
    }
}
