/*
 * Forwards custom events to the AppsFlyer wrapper and receives its attribution callbacks, of which
 * only the method name is logged. Initialize registers this object as the listener, so callbacks
 * reach it only after that call.
 */
namespace Kestrune.Manager;

public sealed class QuendraAppsFlyerAnalyticsService(QuendraAppsFlyer appsFlyer) : IAnalyticsService, IAttributionListener
{
    public AnalyticsType AnalyticsType => AnalyticsType.QuendraAppsFlyer;

    public void Initialize() => appsFlyer.Delegate = this;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters) => appsFlyer.TrackEvent(name, parameters);

    // The data is not logged, because it may identify the player.
    public void OnConversionDataSuccess(IReadOnlyDictionary<string, object> conversionData) => Log.Info(nameof(OnConversionDataSuccess));

    public void OnAppOpenAttribution(IReadOnlyDictionary<string, object> attributionData) => Log.Info(nameof(OnAppOpenAttribution));
}
