/*
 * Shows a guide the swipe deck with its hint, then the card of each character, and at last the
 * notice that everybody has been met.
 */
using Kestrune.Views.Tabs;

namespace Kestrune.Tests.Tabs;

public sealed class SwipeDeckTour : FeatureTour
{
    protected override string[] Texts => ["swipe.json"];

    protected override string[] With => ["swipe"];

    protected override void Walk(TourGuide guide)
    {
        var deck = guide.Game.Find<MatchTabView>();
        // Long enough for the hint, which comes after three seconds.
        guide.Look(after: 4);
        guide.Amelie.IsNew = true;
        foreach (var profile in guide.Game.Get<GameDataManager>().GetProfilesCardsList())
        {
            deck.InitCards([profile]);
            guide.Look(after: 0.1);
        }

        deck.HideCards();
        deck.CardTutorialOverlayView.CancelTutorial(hide: true);
        deck.ShowOutOfProfiles(isEverybodyMet: true);
        guide.Look();
    }
}
