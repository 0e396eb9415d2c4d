using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player choose between the cloud's save and the local one. Exactly one of the signal's two callbacks is called.</summary>
public sealed class ShowIsNeedLoadDataPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowIsNeedLoadDataPopupSignal, ShowIsNeedLoadDataViewPopup>(signalBus, popupManager)
{
    protected override async void OnSignal(ShowIsNeedLoadDataPopupSignal signal)
    {
        if (!await Show(signal))
            signal.CloseCallback?.Invoke();
    }

    protected override void Prepare(ShowIsNeedLoadDataViewPopup view, ShowIsNeedLoadDataPopupSignal signal)
    {
        var answered = false;
        view.ShowSaves(signal.InTheCloud, signal.OnTheDevice);
        view.ConfirmTapEvent += ViewPopupOnConfirmTapEvent;
        view.CancelTapEvent += ViewPopupOnCancelTapEvent;
        view.RequestCloseEvent += ViewPopupOnRequestCloseEvent;

        void ViewPopupOnConfirmTapEvent() => Answer(true);

        void ViewPopupOnCancelTapEvent() => Answer(false);

        void ViewPopupOnRequestCloseEvent()
        {
            if (!answered)
                signal.CloseCallback?.Invoke();
        }

        void Answer(bool answer)
        {
            answered = true;
            signal.Callback?.Invoke(answer);
            view.Close();
        }
    }
}
