namespace Kestrune;

/// <summary>Everything that lives for the whole run: services, watchers and the popup controllers of every feature.</summary>
internal static class ProjectInstaller
{
    // Who stands higher is initialised first and so hears of every event first. The popup controllers follow.
    private static readonly string[] Order =
    [
        "ApplicationPauseManager",
        "CheckNetworkReachability",
        "GameTaskManager",
        "AssetBundleManager",
        "PopupManager",
        "ARDeviceSupport",
        "FirebaseManager",
        "CurrencyHeaderManager",
        "ResourcesManager",
        "PermissionChecker",
        "PermissionManager",
        "GameDataManager",
        "GameSceneManager",
        "ProgressManager",
        "QuendraManager",
        "AnalyticsManager",
        "IronSourceAdsController",
        "DidomiManager",
        "DebugMenu",
        "NotificationManager",
        "AuthenticationController",
        "FirebaseRealtimeDatabaseController",
        "DeepLinkController",
        "TrophyManager",
    ];

    public static void InstallBindings(Bindings bindings)
    {
        AppBindings.Project(bindings);
        ProgressBindings.Project(bindings);
        DataBindings.Project(bindings);
        StoryBindings.Project(bindings);
        DatesBindings.Project(bindings);
        TabsBindings.Project(bindings);
        EconomyBindings.Project(bindings);
        MinigamesBindings.Project(bindings);
        MetaBindings.Project(bindings);
        ServicesBindings.Project(bindings);
        bindings.Arrange(Order);
    }
}
