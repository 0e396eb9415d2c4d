/*
 * Leads from the announcement to the wheel: a tap on continue fires the wheel popup's signal and
 * then closes the announcement, while the view handles cancelling itself.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class WheelUnlockedPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowWheelUnlockedPopupSignal, WheelUnlockedViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(WheelUnlockedViewPopup view, ShowWheelUnlockedPopupSignal signal) => view.ContinueTapEvent += () =>
    {
        SignalBus.Fire<ShowWheelPopupSignal>();
        view.Close();
    };
}
