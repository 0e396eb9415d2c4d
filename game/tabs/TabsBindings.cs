/*
 * Registers the menu's classes in two groups, by how long they are needed. Project takes the popup
 * controllers, with the pastimes and the rewards dealer, for the project scope. MainScene takes
 * the main screen, the tab pages with their controllers, and the chats badge for the menu scene.
 */
using Kestrune.Controllers;
using Kestrune.Controllers.Popups;
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune;

/// <summary>The menu's and its tabs' bindings, for the project scope and the menu scene.</summary>
internal static class TabsBindings
{
    public static void Project(Bindings bindings)
    {
        bindings.Add<Pastimes>();
        bindings.Add<MatchRewardsDealer>();
        bindings.Add<MatchViewPopupController>();
        bindings.Add<ExitGamePopupController>();
        bindings.Add<RateUsPopupController>();
        bindings.Add<SocialsPopupController>();
        bindings.Add<SelectNamePopupController>();
        bindings.Add<SelectGenderPopupController>();
        bindings.Add<SelectInterestsPopupController>();
        bindings.Add<HowItWorksPopupController>();
        bindings.Add<RemoveChatPopupController>();
        bindings.Add<ShowPauseChatPopupController>();
        bindings.Add<SelectAvatarPopupController>();
        bindings.Add<SelectBookLanguagePopupController>();
        bindings.Add<SelectLanguagePopupController>();
    }

    public static void MainScene(Bindings bindings)
    {
        bindings.Add<MainScreenView>();
        bindings.Add<MainScreenController>();
        bindings.Add<MainScreenAlerts>();
        bindings.AddPage<ProfileTabView>(MenuTabs.Profile, Icons.Profile);
        // SwipeDeckFeature adds its own page under this same tab key, so a change of key here has
        // to be made there too.
        bindings.AddPage<VorrinTabView>(MenuTabs.Match, Icons.Heart);
        bindings.AddPage<MessagesTabView>(MenuTabs.Messages, Icons.Chat);
        bindings.AddBadge<ChatsBadge>();
        bindings.Add<ProfileTabController>();
        bindings.Add<AccountMenuController>();
        bindings.Add<MessagesTabController>();
        // SwipeDeckFeature.MainScene removes this binding by its type. If it is replaced or moved
        // to the project scope, that removal must follow.
        bindings.Add<VorrinTabController>();
        bindings.Add<OutOfProfilesController>();
        bindings.Add<TutorialController>();
    }
}
