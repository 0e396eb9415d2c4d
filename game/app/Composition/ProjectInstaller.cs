using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune;

/// <summary>Everything that lives for the whole run: services, watchers and the popup controllers of every feature.</summary>
internal static class ProjectInstaller
{
    // Who stands higher is initialised first and so hears of every event first. The popup controllers follow.
    private static readonly string[] Order =
    [
        nameof(ApplicationPauseManager),
        nameof(CheckNetworkReachability),
        nameof(GameTaskManager),
        nameof(AssetBundleManager),
        nameof(PopupManager),
        "ARDeviceSupport",
        nameof(FirebaseManager),
        nameof(CurrencyHeaderManager),
        nameof(ResourcesManager),
        "PermissionChecker",
        "PermissionManager",
        nameof(GameDataManager),
        nameof(GameSceneManager),
        nameof(ProgressManager),
        nameof(QuendraManager),
        nameof(AnalyticsManager),
        nameof(IronSourceAdsController),
        nameof(DidomiManager),
        "DebugMenu",
        nameof(NotificationManager),
        nameof(AuthenticationController),
        nameof(FirebaseRealtimeDatabaseController),
        nameof(DeepLinkController),
        nameof(TrophyManager),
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
