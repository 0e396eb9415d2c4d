/*
 * Registers the totem's controllers: those of its two popups for the project, the tab's controller
 * and the badge for the main scene.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class TotemFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<TotemPopupController>();
        bindings.Add<TotemRewardsPopupController>();
    }

    public override void MainScene(Bindings bindings)
    {
        bindings.AddBadge<TotemBadge>();
        bindings.Add<TotemTabController>();
    }
}
