using Kestrune.Views.Tabs;

namespace Kestrune.Views;

/// <summary>A page of the main screen with its button in the tab bar.</summary>
internal sealed class MainScreenPage
{
    public MainScreenPage(MenuTabs tab, string icon, BaseTabView view)
    {
        Tab = tab;
        View = view;
        View.Active = false;
        Button = new TabButton(icon) { Name = $"{tab} tab", Text = Localization.Get($"loc_tab_{tab}") };
    }

    public MenuTabs Tab { get; }

    public BaseTabView View { get; }

    public TabButton Button { get; }
}
