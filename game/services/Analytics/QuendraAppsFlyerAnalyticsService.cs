namespace Kestrune.Manager;

public sealed class QuendraAppsFlyerAnalyticsService(QuendraAppsFlyer appsFlyer) : IAnalyticsService, IAttributionListener
{
    public AnalyticsType AnalyticsType => AnalyticsType.QuendraAppsFlyer;

    public void Initialize() => appsFlyer.Delegate = this;

    public void CustomEvent(string name, IReadOnlyDictionary<string, object> parameters) => appsFlyer.TrackEvent(name, parameters);

    // What they are told stays out of the log: it may say who the player is.
    public void OnConversionDataSuccess(IReadOnlyDictionary<string, object> conversionData) => Log.Info(nameof(OnConversionDataSuccess));

    public void OnAppOpenAttribution(IReadOnlyDictionary<string, object> attributionData) => Log.Info(nameof(OnAppOpenAttribution));
}
