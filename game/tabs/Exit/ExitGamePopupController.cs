using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>The back key on the main screen: whoever means it leaves the game.</summary>
public sealed class ExitGamePopupController(SignalBus signalBus, PopupManager popupManager, IDevice device, IFrames frames)
    : BasePopupController(signalBus, popupManager)
{
    private ExitGameViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowExitPopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.CloseButtonTapEvent += _viewPopup.Close;
        _viewPopup.CancelButtonTapEvent += _viewPopup.Close;
        _viewPopup.ConfirmButtonTapEvent += device.Quit;
        _viewPopup.RequestCloseEvent += Unsubscribe;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.CloseButtonTapEvent -= _viewPopup.Close;
        _viewPopup.CancelButtonTapEvent -= _viewPopup.Close;
        _viewPopup.ConfirmButtonTapEvent -= device.Quit;
        _viewPopup.RequestCloseEvent -= Unsubscribe;
    }

    private void ShowPopup(ShowExitPopupSignal signal) => frames.Run(async () =>
    {
        if (await GetView<ExitGameViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    });
}
