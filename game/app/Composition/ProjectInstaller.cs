using Kestrune.Controllers;

namespace Kestrune;

/// <summary>The project-wide bindings: services, watchers and every feature's popup controllers.</summary>
internal static class ProjectInstaller
{
    // Initialised in this order, so their event handlers run in this order too. All others follow; a feature moves its own with StartAfter.
    private static readonly Type[] Order =
    [
        typeof(ApplicationPauseManager),
        typeof(CheckNetworkReachability),
        typeof(GameTaskManager),
        typeof(AssetBundleManager),
        typeof(PopupManager),
        typeof(FirebaseManager),
        typeof(CurrencyHeaderManager),
        typeof(ResourcesManager),
        typeof(GameDataManager),
        typeof(GameSceneManager),
        typeof(ProgressManager),
        typeof(QuendraManager),
        typeof(AnalyticsManager),
        typeof(IronSourceAdsController),
        typeof(DidomiManager),
        typeof(NotificationManager),
        typeof(AuthenticationController),
        typeof(FirebaseRealtimeDatabaseController),
        typeof(DeepLinkController),
        typeof(TrophyManager),
    ];

    public static void InstallBindings(Bindings bindings)
    {
        AppBindings.Project(bindings);
        ProgressBindings.Project(bindings);
        DataBindings.Project(bindings);
        StoryBindings.Project(bindings);
        TabsBindings.Project(bindings);
        EconomyBindings.Project(bindings);
        MinigamesBindings.Project(bindings);
        MetaBindings.Project(bindings);
        ServicesBindings.Project(bindings);
        bindings.StartFirst(Order);
    }
}
