/*
 * Opens the league's notices, each controller answering its own signal and filling its view in
 * Prepare. Where a text needs numbers, they are read from the league settings or the player's
 * progress at that moment, so the wording follows the rules in force. The shared base class adds
 * the wait for a free turn before Show.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>A notice that waits until no other popup is open.</summary>
public abstract class QueuedLeagueNoticeController<TSignal, TView>(SignalBus signalBus, PopupManager popupManager)
    : PopupController<TSignal, TView>(signalBus, popupManager)
    where TView : LeagueNoticeViewPopup, new()
{
    /// <summary>
    /// The method is async void, so whoever fires the signal goes on at once and does not learn
    /// when the notice opens.
    /// </summary>
    protected override async void OnSignal(TSignal signal)
    {
        // If the wait ends with false, the signal is dropped and the notice is not shown later.
        if (await PopupManager.WaitForTurn())
            await Show(signal);
    }
}

public sealed class DescriptionLeaguePopupController(SignalBus signalBus, PopupManager popupManager, LeagueData settings)
    : QueuedLeagueNoticeController<ShowDescriptionLeaguePopupSignal, DescriptionLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DescriptionLeagueViewPopup view, ShowDescriptionLeaguePopupSignal signal) =>
        view.InitPopup(settings.PlaceLeagueUpdate, settings.PlaceLeagueDowngrade);
}

public sealed class DescriptionPointsLeaguePopupController(SignalBus signalBus, PopupManager popupManager)
    : QueuedLeagueNoticeController<ShowDescriptionPointsLeaguePopupSignal, DescriptionPointsLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DescriptionPointsLeagueViewPopup view, ShowDescriptionPointsLeaguePopupSignal signal) => view.InitPopup();
}

public sealed class DidNotReachLevelLeaguePopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : QueuedLeagueNoticeController<ShowDidNotReachLevelLeaguePopupSignal, DidNotReachLevelLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DidNotReachLevelLeagueViewPopup view, ShowDidNotReachLevelLeaguePopupSignal signal) =>
        view.InitPopup(progressManager.OpenLeagueLevel);
}

/// <summary>
/// Derives from PopupController directly and keeps its OnSignal, so this notice does not go through
/// the wait that the other notices share.
/// </summary>
public sealed class WaitNextLeaguePopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowWaitNextLeaguePopupSignal, WaitNextLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(WaitNextLeagueViewPopup view, ShowWaitNextLeaguePopupSignal signal) => view.InitPopup();
}
