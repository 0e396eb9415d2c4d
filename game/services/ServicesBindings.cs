using Kestrune.Factory;

namespace Kestrune;

/// <summary>What adverts, consent, analytics and the other services add to the run.</summary>
internal static class ServicesBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<QuendraDidomi>();
        bindings.Add<DidomiManager>();
        bindings.Add<QuendraAppsFlyer>();
        bindings.Add<AnalyticsLog>();
        bindings.Add<AnalyticsUserData>();
        bindings.Add<AnalyticsServiceFactory>();
        bindings.Add<AnalyticsManager>();
        bindings.Add<IronSourceAdsController>();
        bindings.Add<AdvertSettings>();
        bindings.Add<NotificationManager>();
        bindings.Add<CloudSettings>();
        bindings.Add<LocalAccounts>();
        bindings.Add<CloudGate>();
        bindings.Add<LocalCloudDatabase>();
        bindings.Add<LocalCloudFiles>();
        bindings.Add<LocalCloudBackEnd>();
    }
}
