using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Opens its popup on its signal and ignores further signals while it is open. Each showing gets a new view, so handlers attached in
/// <see cref="Prepare"/> need no unsubscribing.
/// </summary>
public abstract class PopupController<TSignal, TView>(SignalBus signalBus, PopupManager popupManager) : BasePopupController<TView>(signalBus, popupManager)
    where TView : BasePopupView, new()
{
    public override void Initialize() => SignalBus.Subscribe<TSignal>(OnSignal);

    /// <summary>Subscribes to the view's events and fills it. The view is shown immediately afterwards.</summary>
    protected abstract void Prepare(TView view, TSignal signal);

    /// <summary>Override to show the popup conditionally.</summary>
    protected virtual async void OnSignal(TSignal signal) => await Show(signal);

    /// <summary>Returns false if the popup is already open.</summary>
    protected async Task<bool> Show(TSignal signal)
    {
        if (await GetView() is not { } view)
            return false;

        try
        {
            Prepare(view, signal);
        }
        catch
        {
            // An invisible view left on the stack would swallow the back key and block every queued popup.
            PopupManager.Close(view);
            throw;
        }

        view.ShowPopup(instant: false);
        return true;
    }
}
