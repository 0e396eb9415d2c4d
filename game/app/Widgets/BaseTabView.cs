namespace Kestrune.Views.Tabs;

/// <summary>A page of the main screen. Its controller subscribes to its activation events.</summary>
public abstract class BaseTabView : Container
{
    public event Action? TabActivateEvent;

    public event Action? TabDeactivateEvent;

    /// <summary>Asks the controller to refill the page.</summary>
    public event Action? RequestTabRefreshEvent;

    /// <summary>The button that the tutorial's hand points at, if the page has one.</summary>
    public virtual Node? MainButton => null;

    /// <summary>The page's header.</summary>
    protected Node? Header { get; init; }

    protected BaseTabView()
    {
        Width = Length.Fill;
        Height = Length.Fill;
    }

    public virtual void Activate() => OnTabActivateEvent();

    public void Deactivate() => OnTabDeactivateEvent();

    public virtual void TabRefresh() => OnRequestTabRefreshEvent();

    /// <summary>A screen inside the page that the back key leaves first; null if none is open.</summary>
    public virtual Node? InnerPage => null;

    /// <summary>True if the page has used the back key itself, for example to leave a screen inside it.</summary>
    public virtual bool HandleBack() => false;

    public void ShowHeader(bool state) => Header?.Active = state;

    protected virtual void OnTabActivateEvent() => TabActivateEvent?.Invoke();

    protected virtual void OnTabDeactivateEvent() => TabDeactivateEvent?.Invoke();

    protected virtual void OnRequestTabRefreshEvent() => RequestTabRefreshEvent?.Invoke();
}
