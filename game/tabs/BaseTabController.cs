using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>Decides what happens on one page of the main screen. What it follows only while the page is open, it leaves with the page.</summary>
public abstract class BaseTabController(BaseTabView tab) : IInitializable, ILateDisposable
{
    protected bool IsTabOpen { get; private set; }

    public virtual void Initialize()
    {
        tab.TabActivateEvent += TabOnTabActivateEvent;
        tab.TabDeactivateEvent += TabOnTabDeactivateEvent;
        tab.RequestTabRefreshEvent += OnTabRefresh;
    }

    public virtual void LateDispose()
    {
        TabOnTabDeactivateEvent();
        tab.TabActivateEvent -= TabOnTabActivateEvent;
        tab.TabDeactivateEvent -= TabOnTabDeactivateEvent;
        tab.RequestTabRefreshEvent -= OnTabRefresh;
    }

    /// <summary>The player has opened the page, or come back to it from a chat.</summary>
    protected abstract void OnTabActivate();

    protected virtual void OnTabDeactivate()
    {
    }

    /// <summary>Another save has been loaded: nothing that the page shows may be true any longer.</summary>
    protected virtual void OnTabRefresh()
    {
    }

    private void TabOnTabActivateEvent()
    {
        IsTabOpen = true;
        OnTabActivate();
    }

    private void TabOnTabDeactivateEvent()
    {
        if (!IsTabOpen)
            return;

        IsTabOpen = false;
        OnTabDeactivate();
    }
}
