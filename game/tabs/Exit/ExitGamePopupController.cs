using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>The back key on the main screen: whoever means it leaves the game.</summary>
public sealed class ExitGamePopupController(SignalBus signalBus, PopupManager popupManager, IDevice device)
    : PopupController<ShowExitPopupSignal, ExitGameViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ExitGameViewPopup view, ShowExitPopupSignal signal)
    {
        view.CloseButtonTapEvent += view.Close;
        view.CancelButtonTapEvent += view.Close;
        view.ConfirmButtonTapEvent += device.Quit;
    }
}
