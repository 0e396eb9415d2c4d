namespace Kestrune.Manager;

/// <summary>Stands in for the system: a desktop says yes without asking anybody, unless the settings play one that says no.</summary>
public sealed class LocalPermissions(ServiceSettings settings) : IPermissions
{
    private const string KeyStart = "permission_";

    public bool IsGranted(Permission permission) => PreferencesWrapper.GetBool(KeyStart + permission);

    public Task<bool> Ask(Permission permission)
    {
        var isGranted = IsGranted(permission) || !settings.RefusedPermissions.Contains(permission);
        PreferencesWrapper.SetBool(KeyStart + permission, isGranted);
        return Task.FromResult(isGranted);
    }
}
