using Kestrune.Views.Popups;

namespace Kestrune.Manager;

/// <summary>The back key: it belongs to the popup on top, and what happens without one can be chosen here.</summary>
public sealed partial class PopupManager
{
    private Action? _showEscapeWindow;

    /// <summary>The back key while no popup is open. The scene hears of it too, unless a popup opens.</summary>
    public Action? OnEscape { get; set; }

    /// <summary>The back key opens the escape window while nothing else is open.</summary>
    public bool DefaultEscape { get; set; } = true;

    /// <summary>Nothing lies over the scene, and nothing is about to.</summary>
    public bool BackAvailable => _tweener is null && _windows.Count == 0;

    public void SetEscapeWindow<TView>() where TView : BasePopupView, new() => _showEscapeWindow = () => OpenWindow<TView>();

    /// <summary>Does nothing before there is one.</summary>
    public void ShowEscapeWindow() => _showEscapeWindow?.Invoke();

    /// <summary>Opens a view that needs nobody to fill it.</summary>
    public TView? OpenWindow<TView>() where TView : BasePopupView, new()
    {
        var view = OpenView<TView>();
        view?.ShowPopup(instant: false);
        return view;
    }

    /// <summary>False: no popup has to do with the key, it is the scene's.</summary>
    public bool OnBackPressed()
    {
        if (LockControls)
            return _windows.Count > 0;

        if (GetCurrentPopupView() is { } top)
        {
            top.OnEscape.SafeInvoke();
            return true;
        }

        OnEscape.SafeInvoke();
        if (DefaultEscape && _windows.Count == 0)
            ShowEscapeWindow();
        return _windows.Count > 0;
    }
}
