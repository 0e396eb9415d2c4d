namespace Kestrune.Manager;

/// <summary>Finds out from where a player has come. Its local stand-in only knows the device.</summary>
public sealed class QuendraAppsFlyer
{
    private const string DeviceKey = "attribution_device_id";

    /// <summary>Stays the same for the life of the installation.</summary>
    public string GetAppsFlyerId()
    {
        if (!PreferencesWrapper.Exists(DeviceKey))
            PreferencesWrapper.SetString(DeviceKey, Guid.NewGuid().ToString("N"));
        return PreferencesWrapper.GetString(DeviceKey);
    }
}
