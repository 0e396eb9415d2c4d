using Kestrune.Views.Tabs;

namespace Kestrune.Views;

/// <summary>A page registered with <see cref="MainScreenBindings.AddPage"/>.</summary>
public sealed record PageBinding(MenuTabs Tab, string Icon, Func<BaseTabView> GetView);
