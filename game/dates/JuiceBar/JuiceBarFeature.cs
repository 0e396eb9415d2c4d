/*
 * Registers the controllers of the juice bar's popups, the bar itself and its three side popups,
 * for the main scene.
 */
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class JuiceBarFeature : Feature
{
    public override void MainScene(Bindings bindings)
    {
        bindings.Add<BarPopupController>();
        bindings.Add<JuiceInfoPopupController>();
        bindings.Add<JuiceUnlockPopupController>();
        bindings.Add<JuiceLevelRequiredPopupController>();
    }
}
