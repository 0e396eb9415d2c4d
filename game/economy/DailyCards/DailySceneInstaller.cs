using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune.Helpers.DailyPrototype;

/// <summary>The switch `cards`: the daily reward is a pick of three cards instead of the calendar.</summary>
internal sealed class DailySceneInstaller : Feature
{
    public override string Switch => "cards";

    public override void Project(Bindings bindings)
    {
        bindings.Remove<DailyRewardsPopupController>();
        bindings.Add<DailyWindowController>();
        bindings.Add<DailyResetPopupController>();
    }
}
