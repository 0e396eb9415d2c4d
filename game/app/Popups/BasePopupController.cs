using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Opens one kind of popup on its signal and decides what happens in it. A showing goes: signal, <see cref="GetView{TView}"/>,
/// <see cref="ShowPopup{TView}"/>, which calls <see cref="ShowPopupWindow"/>: subscribe, fill, show. While the view lives, further signals show nothing.
/// </summary>
public abstract class BasePopupController(SignalBus signalBus, PopupManager popupManager) : IInitializable
{
    private BasePopupView? _basePopupView;

    protected SignalBus SignalBus => signalBus;

    protected PopupManager PopupManager => popupManager;

    /// <summary>The place to subscribe to the show signal.</summary>
    public abstract void Initialize();

    protected virtual void ShowPopupWindow()
    {
    }

    /// <summary>Follows the view's events.</summary>
    protected abstract void Subscribe();

    /// <summary>The mirror of <see cref="Subscribe"/>.</summary>
    protected abstract void Unsubscribe();

    /// <summary>A view of its own to fill, or none when the popup is open, closing or being made.</summary>
    protected async Task<TView?> GetView<TView>() where TView : BasePopupView, new()
    {
        // Asked first: a second view that nobody fills would lie over the game unseen.
        if (_basePopupView is not null || await popupManager.GetView<TView>() is not { } view)
            return null;

        _basePopupView = view;
        view.CloseEvent += BasePopupViewOnCloseEvent;
        return view;
    }

    protected void ShowPopup<TView>(out TView? popupView) where TView : BasePopupView
    {
        popupView = _basePopupView as TView;
        if (popupView is not null)
            ShowPopupWindow();
    }

    private void BasePopupViewOnCloseEvent()
    {
        _basePopupView!.CloseEvent -= BasePopupViewOnCloseEvent;
        _basePopupView = null;
    }
}
