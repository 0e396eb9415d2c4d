namespace Kestrune.Manager;

/// <summary>
/// The attribution service, which tracks where installs come from. The stand-in reports an organic install and the start-up link, and
/// writes its events to the analytics log.
/// </summary>
public sealed class QuendraAppsFlyer(AnalyticsLog log, GameEnvironment environment, QuendraDoOnMainThread mainThread)
{
    private const string DeviceKey = "attribution_device_id";

    /// <summary>Setting it queues its callbacks for a later frame.</summary>
    public IAttributionListener Delegate
    {
        set => mainThread.Execute(() =>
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
