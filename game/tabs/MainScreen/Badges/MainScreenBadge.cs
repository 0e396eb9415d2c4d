namespace Kestrune.Controllers;

/// <summary>
/// A feature's share of the badge on a tab or header button; the shares of one button are added up. They are read at the menu's start,
/// at each change of tab, on return from another scene or a pause, and after <see cref="Refresh"/>.
/// </summary>
public abstract class MainScreenBadge(MenuTabs button)
{
    public event Action<MenuTabs>? ChangedEvent;

    public MenuTabs Button => button;

    public virtual int Count => 0;

    /// <summary>A dot without a number. Only tabs have one.</summary>
    public virtual bool IsMarked => false;

    protected void Refresh() => ChangedEvent?.Invoke(button);
}
