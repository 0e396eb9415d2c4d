/*
 * Adds the app-wide types to the Bindings it is given, among them translations, pause and network
 * checks, popups, scene loading and deep links. Project passes types only, with no instances or
 * arguments, so another app-wide type needs an Add line of its own here.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views;
using Kestrune.Views.Popups;

namespace Kestrune;

/// <summary>The app shell's project-wide bindings.</summary>
internal static class AppBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<Translations>();
        bindings.Add<StoryLanguage>();
        bindings.Add<ApplicationPauseManager>();
        bindings.Add<PlayerPresence>();
        bindings.Add<CheckNetworkReachability>();
        bindings.Add<GameTaskManager>();
        bindings.Add<SwipeChecker>();
        bindings.Add<ViewPictures>();
        bindings.Add<BasePopupView.PopupFactory>();
        bindings.Add<PopupManager>();
        bindings.Add<SceneLoader>();
        bindings.Add<GameSceneManager>();
        bindings.Add<ChatOpener>();
        bindings.Add<DeepLinkController>();
        bindings.Add<MessageInfoPopupController>();
    }
}
