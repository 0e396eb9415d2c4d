/*
 * Makes the extended match info popup available by binding its controller.
 */
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class ExtendedProfileFeature : Feature
{
    public override void Project(Bindings bindings) => bindings.Add<ExtendedMatchInfoPopupController>();
}
