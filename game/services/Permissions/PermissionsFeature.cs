/*
 * Registers the permission checker, the permission manager and the camera popup's controller in
 * the project's bindings.
 */
using Kestrune.Controllers.Popups;

namespace Kestrune;

internal sealed class PermissionsFeature : Feature
{
    public override void Project(Bindings bindings)
    {
        bindings.Add<PermissionChecker>();
        bindings.Add<PermissionManager>();
        bindings.Add<RequestCameraPermissionPopupController>();
    }
}
