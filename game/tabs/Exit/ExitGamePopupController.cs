using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Opens the exit dialog for the back key on the main screen, and quits on confirmation.</summary>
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
