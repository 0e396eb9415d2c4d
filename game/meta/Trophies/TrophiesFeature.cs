/*
 * Binds the trophy manager and popup controller in Project, and in MainScene the badge that reads
 * the manager's state.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class TrophiesFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<TrophyManager>();
        bindings.Add<TrophyPopupController>();
    }

    public override void MainScene(Bindings bindings) => bindings.AddBadge<TrophyBadge>();
}
