using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// The base of popup controllers. For the usual case of one signal and one view, derive from <see cref="PopupController{TSignal, TView}"/>.
/// </summary>
public abstract class BasePopupController(SignalBus signalBus, PopupManager popupManager) : IInitializable
{
    private BasePopupView? _basePopupView;

    protected SignalBus SignalBus => signalBus;

    protected PopupManager PopupManager => popupManager;

    /// <summary>Subscribe to the show signal here.</summary>
    public abstract void Initialize();

    /// <summary>Creates the view for the caller to fill and show. Returns null if the popup is already open, opening or closing.</summary>
    protected async Task<TView?> GetView<TView>() where TView : BasePopupView, new()
    {
        // Check first: a second, unfilled view would stay on the stack invisibly.
        if (_basePopupView is not null || await popupManager.GetView<TView>() is not { } view)
            return null;

        _basePopupView = view;
        view.CloseEvent += BasePopupViewOnCloseEvent;
        return view;
    }

    /// <summary>Subscribes the controller now and unsubscribes it when the view begins to close. For handlers on objects that outlive the view.</summary>
    protected void SubscribePopup(BasePopupView view)
    {
        (this as ISubscribable)?.Subscribe();
        if (this is IUnsubscribable controller)
            view.RequestCloseEvent += controller.Unsubscribe;
    }

    private void BasePopupViewOnCloseEvent() => _basePopupView = null;
}
