using Kestrune.Controllers;
using Kestrune.Controllers.Popups;

namespace Kestrune;

/// <summary>What outlives the scene. The scene itself is bound by <see cref="LoveGameSceneInstaller"/>.</summary>
internal sealed class LoveGameFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<LoveGameExit>();
        bindings.Add<FinishLoveGamePopupController>();
        bindings.Add<LoveGameExtensionOfferPopupController>();
    }
}
