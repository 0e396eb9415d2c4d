using Kestrune.Manager;

namespace Kestrune.Factory;

/// <summary>Makes the outlets, in the order in which they hear of an event.</summary>
public sealed class AnalyticsServiceFactory(AnalyticsLog log)
{
    public IReadOnlyList<IAnalyticsService> Create() =>
    [
        new FlurryAnalyticsService(log),
        new LocalAnalyticsService(AnalyticsType.Facebook, log),
        new LocalAnalyticsService(AnalyticsType.QuendraAppsFlyer, log),
        new LocalAnalyticsService(AnalyticsType.FireBase, log),
        new LocalAnalyticsService(AnalyticsType.Engine, log),
    ];
}
