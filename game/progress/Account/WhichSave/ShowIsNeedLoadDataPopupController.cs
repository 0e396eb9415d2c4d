using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Lets the player choose between the cloud's save and the local one. However the popup goes, the asker hears of it once.</summary>
public sealed class ShowIsNeedLoadDataPopupController(SignalBus signalBus, PopupManager popupManager)
    : BasePopupController(signalBus, popupManager)
{
    private ShowIsNeedLoadDataViewPopup? _viewPopup;
    private ShowIsNeedLoadDataPopupSignal _signal = new();
    private bool _answered;

    public override void Initialize() => SignalBus.Subscribe<ShowIsNeedLoadDataPopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ConfirmTapEvent += ViewPopupOnConfirmTapEvent;
        _viewPopup.CancelTapEvent += ViewPopupOnCancelTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ConfirmTapEvent -= ViewPopupOnConfirmTapEvent;
        _viewPopup.CancelTapEvent -= ViewPopupOnCancelTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void ShowPopup(ShowIsNeedLoadDataPopupSignal signal)
    {
        if (await GetView<ShowIsNeedLoadDataViewPopup>() is null)
        {
            signal.CloseCallback?.Invoke();
            return;
        }

        _signal = signal;
        _answered = false;
        ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnConfirmTapEvent() => Answer(true);

    private void ViewPopupOnCancelTapEvent() => Answer(false);

    private void Answer(bool answer)
    {
        _answered = true;
        _signal.Callback?.Invoke(answer);
        _viewPopup!.Close();
    }

    private void ViewPopupOnRequestCloseEvent()
    {
        Unsubscribe();
        if (!_answered)
            _signal.CloseCallback?.Invoke();
    }
}
