using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks before the account is signed out.</summary>
public sealed class ShowConfirmationLogOutPopupController(SignalBus signalBus, PopupManager popupManager)
    : BasePopupController(signalBus, popupManager)
{
    private ShowConfirmationLogOutViewPopup? _viewPopup;
    private ShowConfirmationLogOutPopupSignal _signal = new();

    public override void Initialize() => SignalBus.Subscribe<ShowConfirmationLogOutPopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ConfirmTapEvent += ViewPopupOnConfirmTapEvent;
        _viewPopup.RefuseTapEvent += ViewPopupOnRefuseTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ConfirmTapEvent -= ViewPopupOnConfirmTapEvent;
        _viewPopup.RefuseTapEvent -= ViewPopupOnRefuseTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void ShowPopup(ShowConfirmationLogOutPopupSignal signal)
    {
        if (await GetView<ShowConfirmationLogOutViewPopup>() is null)
            return;

        _signal = signal;
        ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnConfirmTapEvent() => Answer(true);

    private void ViewPopupOnRefuseTapEvent() => Answer(false);

    private void Answer(bool answer)
    {
        _signal.Callback?.Invoke(answer);
        _viewPopup!.Close();
    }

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
