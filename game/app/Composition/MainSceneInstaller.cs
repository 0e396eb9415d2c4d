using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune;

/// <summary>The menu: the main screen and its tabs.</summary>
internal static class MainSceneInstaller
{
    private static readonly string[] Order =
    [
        nameof(MainScreenView),
        nameof(MainScreenController),
        nameof(ProfileTabController),
        nameof(VorrinTabController),
        nameof(MessagesTabController),
        "GalleryTabController",
        nameof(TutorialController),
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
