/*
 * Handles the tap on the tutorial's search button: it starts tracking, completes the step through
 * the signal's callback and closes the popup.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class ARTutorialFindCharacterPopupController(SignalBus signalBus, PopupManager popupManager, ARController arController)
    : PopupController<ShowARTutorialFindCharacterViewPopupSignal, ARTutorialFindCharacterViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ARTutorialFindCharacterViewPopup view, ShowARTutorialFindCharacterViewPopupSignal signal) =>
        view.SearchTapEvent += () => ViewPopupOnSearchTapEvent(view, signal);

    private void ViewPopupOnSearchTapEvent(ARTutorialFindCharacterViewPopup view, ShowARTutorialFindCharacterViewPopupSignal signal)
    {
        // Tracking starts before the callback, which marks the tutorial finished and lifts the
        // dimming.
        arController.StartTracking();
        signal.Callback?.Invoke();
        view.Close();
    }
}
