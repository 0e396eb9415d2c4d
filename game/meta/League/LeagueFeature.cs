/*
 * Registers the league's classes in two sets of bindings, both belonging to the switch "league".
 * Project takes the manager, the trophy and most popup controllers, while MainScene takes the tab
 * page and what works with it.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune;

/// <summary>The weekly league against bots.</summary>
internal sealed class LeagueFeature : Feature
{
    public override string Switch => "league";

    public override void Project(Bindings bindings)
    {
        bindings.Add<LeagueManager>();
        bindings.Add<LeagueTrophy>();
        bindings.Add<UpdateLeaguePopupController>();
        bindings.Add<RewardsPopupController>();
        bindings.Add<DescriptionLeaguePopupController>();
        bindings.Add<DescriptionPointsLeaguePopupController>();
        bindings.Add<DidNotReachLevelLeaguePopupController>();
        bindings.Add<WaitNextLeaguePopupController>();
    }

    /// <summary>
    /// FinishLeaguePopupController takes PlayerLeagueView.Pool in its constructor, so it is bound
    /// here next to the pool.
    /// </summary>
    public override void MainScene(Bindings bindings)
    {
        bindings.AddPage<TournamentTabView>(MenuTabs.League, Icons.Trophy);
        bindings.Add<PlayerLeagueView.Pool>();
        bindings.Add<TournamentTabController>();
        bindings.Add<ProfileLeagueController>();
        bindings.Add<FinishLeaguePopupController>();
    }
}
