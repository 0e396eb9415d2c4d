using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Announces the running holiday event. The player joins it when the popup opens.</summary>
public sealed class HolidayEventsUnLockController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<EventsUnLockSignal, HolidayEventsUnLockViewPopup>(signalBus, popupManager)
{
    protected override async void OnSignal(EventsUnLockSignal signal)
    {
        // Tested after the wait, so that several requests give one popup.
        if (await PopupManager.WaitForTurn() && progressManager.IsShowStartEvent)
            await Show(signal);
    }

    protected override void Prepare(HolidayEventsUnLockViewPopup view, EventsUnLockSignal signal)
    {
        view.InitTimer(progressManager.TimeFinishEvents);
        progressManager.PlayEvent();
        SignalBus.Fire<EventsUpdateStatusSignal>();
    }
}
