using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Lets the player choose between the cloud's save and the local one. One of the signal's two callbacks is called, or neither if the question is closed by
/// anything but the player.
/// </summary>
public sealed class ShowIsNeedLoadDataPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowIsNeedLoadDataPopupSignal, ShowIsNeedLoadDataViewPopup>(signalBus, popupManager)
{
    private ShowIsNeedLoadDataPopupSignal? _open;

    protected override async void OnSignal(ShowIsNeedLoadDataPopupSignal signal)
    {
        if (!await Show(signal))
            signal.CloseCallback?.Invoke();
    }

    protected override void Prepare(ShowIsNeedLoadDataViewPopup view, ShowIsNeedLoadDataPopupSignal signal)
    {
        _open = signal;
        view.ShowSaves(signal.InTheCloud, signal.OnTheDevice);
        view.ConfirmTapEvent += () => Answer(view, true);
        view.CancelTapEvent += () => Answer(view, false);
        view.EscapeEvent += ViewPopupOnEscapeEvent;
    }

    private void Answer(ShowIsNeedLoadDataViewPopup view, bool answer)
    {
        var signal = _open;
        _open = null;
        signal?.Callback?.Invoke(answer);
        view.Close();
    }

    private void ViewPopupOnEscapeEvent()
    {
        _open?.CloseCallback?.Invoke();
        _open = null;
    }
}
