using Kestrune.Views.Tabs;

namespace Kestrune.Controllers;

/// <summary>The base of the controllers of the main screen's pages. It reports when the page opens, closes or needs a refresh.</summary>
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

    /// <summary>Called after another save has been loaded: refill the whole page.</summary>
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
