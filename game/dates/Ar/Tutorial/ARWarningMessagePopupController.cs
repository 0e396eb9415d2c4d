/*
 * Completes the tutorial's warning step when the player taps its button: the signal's callback
 * runs first, then the popup closes. A signal without a callback just closes the popup.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class ARWarningMessagePopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowARWarningMessageViewPopupSignal, ARWarningMessageViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ARWarningMessageViewPopup view, ShowARWarningMessageViewPopupSignal signal) =>
        view.OkButtonTapEvent += () => ViewPopupOnSettingsButtonTapEvent(view, signal);

    private static void ViewPopupOnSettingsButtonTapEvent(ARWarningMessageViewPopup view, ShowARWarningMessageViewPopupSignal signal)
    {
        signal.Callback?.Invoke();
        view.Close();
    }
}
