/*
 * Swaps the Match tab's bindings for the card deck's and adds a trophy to the project scope.
 */
using Kestrune.Controllers;
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune;

/// <summary>Replaces the spinner on the Match tab with a deck of cards.</summary>
internal sealed class SwipeDeckFeature : Feature
{
    public override string Switch => "swipe";

    public override void Project(Bindings bindings) => bindings.Add<MismatchTrophy>();

    public override void MainScene(Bindings bindings)
    {
        // TabsBindings.MainScene adds this controller, so its bindings must be there before this
        // removal can take effect.
        bindings.Remove<VorrinTabController>();
        bindings.AddLazy<CardView.Pool>();
        bindings.AddPage<MatchTabView>(MenuTabs.Match, Icons.Heart);
        bindings.Add<MatchTabController>();
        bindings.Add<CardTutorialController>();
    }
}
