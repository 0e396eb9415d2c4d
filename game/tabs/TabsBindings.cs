using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views;

namespace Kestrune;

/// <summary>What the menu and its tabs add to the run and to the menu.</summary>
internal static class TabsBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<SelectNamePopupController>();
        bindings.Add<SelectInterestsPopupController>();
        bindings.Add<HowItWorksPopupController>();
        bindings.Add<RemoveChatPopupController>();
    }

    public static void MainScene(Bindings bindings)
    {
        bindings.Add<MainScreenView>();
        bindings.Add<MainScreenController>();
        bindings.Add<ProfileTabController>();
        bindings.Add<MessagesTabController>();
        bindings.Add<TutorialController>();
    }
}
