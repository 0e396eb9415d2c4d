namespace Kestrune.Manager;

/// <summary>
/// Finds out from where a player has come and reports what they do. Its local stand-in knows the device and the link that
/// the game was started with, and writes the reports down.
/// </summary>
public sealed class QuendraAppsFlyer(AnalyticsLog log, GameEnvironment environment, IFrames frames)
{
    private const string DeviceKey = "attribution_device_id";

    /// <summary>Is told in one of the next frames.</summary>
    public IAttributionListener Delegate
    {
        set => frames.Post(() =>
        {
            value.OnConversionDataSuccess(new Dictionary<string, object> { ["af_status"] = "Organic" });
            if (environment.StartLink.Length > 0)
                value.OnAppOpenAttribution(new Dictionary<string, object> { ["link"] = environment.StartLink });
        });
    }

    /// <summary>Stays the same for the life of the installation.</summary>
    public string GetAppsFlyerId()
    {
        if (!PreferencesWrapper.Exists(DeviceKey))
            PreferencesWrapper.SetString(DeviceKey, Guid.NewGuid().ToString("N"));
        return PreferencesWrapper.GetString(DeviceKey);
    }

    public void TrackEvent(string eventName, IReadOnlyDictionary<string, object> values) =>
        log.Write(AnalyticsType.QuendraAppsFlyer, eventName, values);
}
