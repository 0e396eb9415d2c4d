using Autofac;
using Kestrune.Controllers;
using Kestrune.Views;
using Kestrune.Views.Tabs;

namespace Kestrune;

/// <summary>How a feature adds to the main screen, in <see cref="Feature.MainScene"/>. See also <see cref="IMenuStartStep"/>.</summary>
public static class MainScreenBindings
{
    /// <summary>
    /// A page with its button in the tab bar, captioned with the text "loc_tab_{tab}". The container builds the view and
    /// hands it to controllers that ask for it. A later page for the same tab replaces the earlier one, which is then never built.
    /// </summary>
    public static void AddPage<TView>(this Bindings bindings, MenuTabs tab, string icon) where TView : BaseTabView
    {
        bindings.AddLazy<TView>();
        bindings.Add<PageBinding>(container => new(tab, icon, container.Resolve<Func<TView>>()));
    }

    public static void AddBadge<TBadge>(this Bindings bindings) where TBadge : MainScreenBadge
    {
        bindings.Add<TBadge>();
        bindings.Add<MainScreenBadge>(static container => container.Resolve<TBadge>());
    }
}
