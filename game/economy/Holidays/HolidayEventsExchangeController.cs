using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Ends the player's holiday event and turns the remaining points into experience. Without points, the event ends in silence.</summary>
public sealed class HolidayEventsExchangeController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<EventsFinishSignal, HolidayEventsExchangeViewPopup>(signalBus, popupManager)
{
    protected override async void OnSignal(EventsFinishSignal signal)
    {
        // Tested after the wait, so that several requests give one popup.
        if (!await PopupManager.WaitForTurn() || !progressManager.IsShowStopEvent)
            return;

        if (progressManager.EventPointsCount > 0)
            await Show(signal);
        else
            StopEvent();
    }

    protected override void Prepare(HolidayEventsExchangeViewPopup view, EventsFinishSignal signal)
    {
        var countXp = progressManager.GetExchangeValue().Price;
        view.SettingsPopup($"{progressManager.EventPointsCount}", $"{countXp}");

        // Saved as delayed experience in the frame that clears the points, so quitting with the popup open loses nothing.
        progressManager.AddExperience(countXp, view.XpView.ExperienceSource, delayed: true);
        StopEvent();
        view.RequestCloseEvent += () => progressManager.CollectDelayedExperience(countXp, view.XpView);
    }

    private void StopEvent()
    {
        progressManager.StopEvent();
        SignalBus.Fire<EventsUpdateStatusSignal>();
    }
}
