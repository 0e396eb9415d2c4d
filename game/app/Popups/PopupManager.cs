using Kestrune.Views.Popups;

namespace Kestrune.Manager;

/// <summary>
/// Creates, stacks and closes popup views and routes the back key to them. Popups are opened by firing their signal; the controller then gets its
/// view here.
/// </summary>
public sealed partial class PopupManager : IInitializable
{
    private readonly BasePopupView.PopupFactory _popupFactory;
    private readonly Stage _stage;
    private readonly IFrames _frames;
    private readonly IClock _clock;
    private readonly List<BasePopupView> _windows = [];
    private readonly HashSet<Type> _loadPopupList = [];

    /// <summary>Raised with the view's type after it has opened.</summary>
    public event Action<Type>? PopupOpenEvent;

    public event Action? PopupCloseEvent;

    /// <summary>False with every popup that opens, true when the last one has closed.</summary>
    public event Action<bool>? FocusChangeEvent;

    public PopupManager(BasePopupView.PopupFactory popupFactory, Stage stage, IFrames frames, IClock clock)
    {
        _popupFactory = popupFactory;
        _stage = stage;
        _frames = frames;
        _clock = clock;
    }

    /// <summary>The open popups, top last.</summary>
    public IReadOnlyList<BasePopupView> Windows => _windows;

    /// <summary>A popup or the scene loader is shown. To decide whether to open one, use <see cref="CanOpenPopup"/>.</summary>
    public bool IsPopupOpened => _windows.Count > 0 || _loadPopupList.Count > 0 || _loaderActive;

    /// <summary>The size of the popup layer, with its scale applied.</summary>
    public Vector2 GameScreenSize => _stage.Popups.Size * _stage.Popups.Scale;

    /// <summary>The size of the whole canvas, in units.</summary>
    public Vector2 CanvasSize => _stage.Size;

    /// <summary>While set, the back key does not reach popups and no popup gets its turn.</summary>
    public bool LockControls { get; set; }

    public void Initialize() => AddCovers();

    public int GetOpenedWindowsCount() => _windows.Count;

    public BasePopupView? GetCurrentPopupView() => _windows.Count > 0 ? _windows[^1] : null;

    public bool Contains<TView>() where TView : BasePopupView => _windows.Exists(static window => window.GetType() == typeof(TView));

    /// <summary>
    /// Returns the top view if it is of this type, otherwise pushes a new one; null while one is being pushed. The caller fills and shows it.
    /// </summary>
    public Task<TView?> GetView<TView>() where TView : BasePopupView, new() => Task.FromResult(OpenView<TView>());

    /// <summary>Closes a view at any position in the stack.</summary>
    public void Close(BasePopupView? window)
    {
        if (window is null || window.Disposed)
            return;

        if (!_windows.Contains(window))
        {
            Log.Error("no popup found");
            return;
        }

        AnalyticsManager.PopupClose(window.GetType().Name);
        window.OnExit.SafeInvoke();
        _windows.Remove(window);
        ReactivateTop();
        window.PopupManagerRequestCloseEvent -= Close;
        window.CloseAndDestroy();
        OnPopupCloseEvent();
        if (!IsPopupOpened)
            OnFocusChangeEvent(true);
    }

    /// <summary>Removes the top view without analytics or the manager's events.</summary>
    public void Close1()
    {
        if (GetCurrentPopupView() is not { } window)
            return;

        _windows.Remove(window);
        window.OnExit.SafeInvoke();
        window.CloseAndDestroy();
        ReactivateTop();
    }

    /// <summary>Removes all views without analytics or the manager's events.</summary>
    public void CloseAll() => CloseAll(static window => window.CloseAndDestroy());

    /// <summary>Like <see cref="CloseAll()"/>, but when the session restarts: that is not the player's answer to any of the popups.</summary>
    public void AbandonAll() => CloseAll(static window => window.Abandon());

    /// <summary>Blocks all taps, and the back key for popups. A plain flag, not a counter.</summary>
    public void LockEventSystem(bool state)
    {
        _stage.Input.Locked = state;
        LockControls = state;
    }

    private void CloseAll(Action<BasePopupView> close)
    {
        while (GetCurrentPopupView() is { } window)
        {
            _windows.Remove(window);
            close(window);
        }
    }

    private TView? OpenView<TView>() where TView : BasePopupView, new()
    {
        if (_loadPopupList.Contains(typeof(TView)))
            return null;

        if (GetCurrentPopupView() is { } top && top.GetType() == typeof(TView))
            return (TView)top;

        var view = _popupFactory.Create<TView>();

        // Guard against re-entry: closing the previous popup may request this same type.
        _loadPopupList.Add(typeof(TView));
        try
        {
            view.PopupManagerRequestCloseEvent += Close;
            _stage.Popups.Add(view);
            AnalyticsManager.PopupShow(typeof(TView).Name);
            Push(view);
        }
        finally
        {
            _loadPopupList.Remove(typeof(TView));
        }

        OnPopupOpenEvent(typeof(TView));
        OnFocusChangeEvent(false);
        return view;
    }

    private void Push(BasePopupView window)
    {
        if (GetCurrentPopupView() is { } top && (top.hideOnNewPopupOpen || window.hidePreviosWindow))
            Close(top);

        window.indexInStack = _windows.Count;
        _windows.Add(window);
    }

    private void ReactivateTop()
    {
        if (GetCurrentPopupView() is not { } top)
            return;

        top.Active = true;
        top.OnOpenBack.SafeInvoke();
    }

    private void OnPopupOpenEvent(Type type) => PopupOpenEvent?.Invoke(type);

    private void OnPopupCloseEvent() => PopupCloseEvent?.Invoke();

    private void OnFocusChangeEvent(bool state) => FocusChangeEvent?.Invoke(state);
}
