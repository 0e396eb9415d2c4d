using Autofac;
using Kestrune.Controllers.Popups;
using Kestrune.Factory;

namespace Kestrune;

/// <summary>The project-wide bindings of adverts, consent, analytics and the other services.</summary>
internal static class ServicesBindings
{
    public static void Project(Bindings bindings)
    {
        // Needs a factory because the values come from a file in the data folder. Bound by type,
        // the object would just keep its defaults, which is also the result when the file is
        // missing or invalid.
        bindings.Add(static container => ServiceSettings.Read(container.Resolve<GameEnvironment>()));
        bindings.Add(static container => ServiceKeys.Read(container.Resolve<GameEnvironment>()));
        bindings.Add<QuendraDoOnMainThread>();
        bindings.Add<QuendraDidomi>();
        bindings.Add<DidomiManager>();
        bindings.Add<AdViewManager>();
        bindings.Add<QuendraService>();
        bindings.Add<QuendraUsers>();
        bindings.Add<QuendraManager>();
        bindings.Add<QuendraAppsFlyer>();
        bindings.Add<QuendraFirebase>();
        // QuendraAppsFlyer and QuendraFirebase write to this log and QuendraUsers clears it on
        // logout, so all three depend on this binding.
        bindings.Add<AnalyticsLog>();
        bindings.Add<AnalyticsServiceFactory>();
        bindings.Add<AnalyticsManager>();
        bindings.Add<ConsentPopupController>();
        bindings.Add<LocalAdNetwork>();
        bindings.Add<AdRevenue>();
        bindings.Add<LocalOfferwallProvider>();
        bindings.Add<TapjoyOfferwallAdapter>();
        bindings.Add<IronSourceAdsController>();
        bindings.Add<LoadingAdsController>();
        bindings.Add<LocalPermissions>();
        bindings.Add<QuendraNotificationCenter>();
        bindings.Add<NotificationManager>();
        bindings.Add<LocalReviewManager>();
        bindings.Add<CloudSettings>();
        bindings.Add<CloudWorker>();
        bindings.Add<LocalAccounts>();
        bindings.Add<QuendraAuthenticationGoogleSignIn>();
        bindings.Add<QuendraAuthenticationOrdwyn>();
        bindings.Add<CloudGate>();
        bindings.Add<LocalCloudDatabase>();
        bindings.Add<LocalCloudFiles>();
        bindings.Add<LocalCloudBackEnd>();
    }
}
