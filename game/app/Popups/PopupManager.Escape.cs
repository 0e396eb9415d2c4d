using Kestrune.Views.Popups;

namespace Kestrune.Manager;

/// <summary>Back key handling. The top popup gets the key; the behaviour without a popup is configurable.</summary>
public sealed partial class PopupManager
{
    private Action? _showEscapeWindow;

    /// <summary>Called on the back key while no popup is open. The scene gets the key as well, unless this opens a popup.</summary>
    public Action? OnEscape { get; set; }

    /// <summary>The back key opens the escape window while nothing else is open.</summary>
    public bool DefaultEscape { get; set; } = true;

    /// <summary>True if no popup is open and no screen fade is running.</summary>
    public bool BackAvailable => _tweener is null && _windows.Count == 0;

    public void SetEscapeWindow<TView>() where TView : BasePopupView, new() => _showEscapeWindow = () => OpenWindow<TView>();

    /// <summary>Does nothing unless an escape window has been set.</summary>
    public void ShowEscapeWindow() => _showEscapeWindow?.Invoke();

    /// <summary>Opens a view that needs no controller.</summary>
    public TView? OpenWindow<TView>() where TView : BasePopupView, new()
    {
        var view = OpenView<TView>();
        view?.ShowPopup(instant: false);
        return view;
    }

    /// <summary>Returns false if the key should go to the scene.</summary>
    public bool OnBackPressed()
    {
        // The second press of a pair must not leave the scene that is being loaded.
        if (_loaderActive)
            return true;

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
