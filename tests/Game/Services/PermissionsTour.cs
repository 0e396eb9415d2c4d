/*
 * Walks through the permission screens for a feature tour, refusing a prompt for each Permission
 * value and then opening the camera popup and its settings page.
 */
namespace Kestrune.Tests.Services;

public sealed class PermissionsTour : FeatureTour
{
    protected override string[] Texts => ["permissions.json"];

    protected override void Walk(TourGuide guide)
    {
        var permissions = guide.Game.Get<LocalPermissions>();
        foreach (var permission in Enum.GetValues<Permission>())
        {
            // Resetting the state lets each prompt start as if never asked.
            permissions.Set(permission, PermissionState.NotAsked);
            _ = permissions.Ask(permission);
            guide.Tap("loc_permission_refuse");
            guide.Look();
        }

        guide.Fire(new ShowRequestCameraPermissionPopupSignal());
        guide.Tap("loc_camera_permission_settings");
        guide.Look();
    }
}
