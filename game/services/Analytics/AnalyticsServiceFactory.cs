using Kestrune.Manager;

namespace Kestrune.Factory;

/// <summary>Makes the outlets, in the order in which they hear of an event.</summary>
public sealed class AnalyticsServiceFactory(AnalyticsLog log, QuendraAppsFlyer appsFlyer, QuendraFirebase firebase)
{
    public IReadOnlyList<IAnalyticsService> Create() =>
    [
        new FlurryAnalyticsService(log),
        new FacebookAnalyticsService(log),
        new QuendraAppsFlyerAnalyticsService(appsFlyer),
        new FirebaseAnalyticsService(firebase),
        new EngineAnalyticsService(log),
    ];
}
