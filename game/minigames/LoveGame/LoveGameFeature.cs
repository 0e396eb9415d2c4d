using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>The love game's project-scope bindings. The scene itself is bound by <see cref="LoveGameSceneInstaller"/>.</summary>
internal sealed class LoveGameFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<LoveGameExit>();
        bindings.Add<FinishLoveGamePopupController>();
        bindings.Add<LoveGameExtensionOfferPopupController>();
    }
}
