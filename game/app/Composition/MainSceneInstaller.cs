using Kestrune.Controllers;
using Kestrune.Views;

namespace Kestrune;

/// <summary>The bindings of the menu scene: the main screen and its tabs.</summary>
internal static class MainSceneInstaller
{
    private static readonly Type[] Order =
    [
        typeof(MainScreenView),
        typeof(MainScreenController),
        typeof(ProfileTabController),
        typeof(VorrinTabController),
        typeof(MessagesTabController),
        typeof(TutorialController),
    ];

    public static void InstallBindings(Bindings bindings)
    {
        TabsBindings.MainScene(bindings);
        bindings.StartFirst(Order);
    }
}
