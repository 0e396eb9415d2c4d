using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// The base of popup controllers, which holds the open view. For the usual case of one signal, derive from <see cref="PopupController{TSignal, TView}"/>.
/// </summary>
public abstract class BasePopupController<TView>(SignalBus signalBus, PopupManager popupManager) : IInitializable
    where TView : BasePopupView, new()
{
    private TView? _basePopupView;

    protected SignalBus SignalBus => signalBus;

    protected PopupManager PopupManager => popupManager;

    /// <summary>
    /// The view that this controller has prepared, until it has left the screen. For handlers of the view's own events; keep it in a local across an
    /// <c>await</c>. Elsewhere use <see cref="OpenView"/>.
    /// </summary>
    protected TView View => _basePopupView ?? throw new InvalidOperationException($"{GetType().Name} has no view: its popup is not on the screen.");

    /// <summary>The view, or null if the popup is not open or has begun to close. For whatever may happen while it is closed.</summary>
    protected TView? OpenView => _basePopupView is { Closing: false } view ? view : null;

    /// <summary>Subscribe to the show signal here.</summary>
    public abstract void Initialize();

    /// <summary>Creates the view for the caller to fill and show. Returns null if the popup is already open, opening or closing.</summary>
    protected async Task<TView?> GetView()
    {
        // Check first: a second, unfilled view would stay on the stack invisibly.
        if (_basePopupView is not null || await popupManager.GetView<TView>() is not { } view)
            return null;

        _basePopupView = view;
        view.CloseEvent += BasePopupViewOnCloseEvent;
        return view;
    }

    /// <summary>Subscribes the controller now and unsubscribes it when the view begins to close. For handlers on objects that outlive the view.</summary>
    protected void SubscribePopup(TView view)
    {
        (this as ISubscribable)?.Subscribe();
        if (this is IUnsubscribable controller)
            view.RequestCloseEvent += controller.Unsubscribe;
    }

    private void BasePopupViewOnCloseEvent() => _basePopupView = null;
}
