/*
 * Binds the special-week rules and the popup controller that depends on them.
 */
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class DailyRewardsFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<DailySpecials>();
        bindings.Add<DailyRewardsPopupController>();
    }
}
