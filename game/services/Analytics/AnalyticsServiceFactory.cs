namespace Kestrune.Factory;

/// <summary>Creates the analytics services, in the order in which they receive events.</summary>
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
