namespace Kestrune;

/// <summary>The menu: the main screen and its tabs.</summary>
internal static class MainSceneInstaller
{
    private static readonly string[] Order =
    [
        "MainScreenView",
        "MainScreenController",
        "ProfileTabController",
        "VorrinTabController",
        "MessagesTabController",
        "GalleryTabController",
        "TutorialController",
        "JuiceInfoPopupController",
        "JuiceUnlockPopupController",
        "JuiceLevelRequiredPopupController",
        "BarPopupController",
    ];

    public static void InstallBindings(Bindings bindings)
    {
        TabsBindings.MainScene(bindings);
        MetaBindings.MainScene(bindings);
        DatesBindings.MainScene(bindings);
        bindings.Arrange(Order);
    }
}
