using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Opens its popup when its signal comes; while it is open, further signals show nothing. A view lives for one showing and reacts
/// to nothing once it closes: what follows its events needs no undoing, and what belongs to the showing can stay in <see cref="Prepare"/>.
/// </summary>
public abstract class PopupController<TSignal, TView>(SignalBus signalBus, PopupManager popupManager) : BasePopupController(signalBus, popupManager)
    where TView : BasePopupView, new()
{
    public override void Initialize() => SignalBus.Subscribe<TSignal>(OnSignal);

    /// <summary>Follows the view's events and fills it. It is shown right after.</summary>
    protected abstract void Prepare(TView view, TSignal signal);

    /// <summary>For those who do not always show it.</summary>
    protected virtual async void OnSignal(TSignal signal) => await Show(signal);

    /// <summary>False when it is open already.</summary>
    protected async Task<bool> Show(TSignal signal)
    {
        if (await GetView<TView>() is not { } view)
            return false;

        try
        {
            Prepare(view, signal);
        }
        catch
        {
            // Left unseen on the stack, it would swallow the back key and keep every reward waiting.
            PopupManager.Close(view);
            throw;
        }

        view.ShowPopup(instant: false);
        return true;
    }
}
