using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

// The league's four notices. Each answers a tap, so it opens at once.

public sealed class DescriptionLeaguePopupController(SignalBus signalBus, PopupManager popupManager, LeagueData settings)
    : PopupController<ShowDescriptionLeaguePopupSignal, DescriptionLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DescriptionLeagueViewPopup view, ShowDescriptionLeaguePopupSignal signal) =>
        view.InitPopup(settings.PlaceLeagueUpdate, settings.PlaceLeagueDowngrade);
}

public sealed class DescriptionPointsLeaguePopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowDescriptionPointsLeaguePopupSignal, DescriptionPointsLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DescriptionPointsLeagueViewPopup view, ShowDescriptionPointsLeaguePopupSignal signal) => view.InitPopup();
}

public sealed class DidNotReachLevelLeaguePopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowDidNotReachLevelLeaguePopupSignal, DidNotReachLevelLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DidNotReachLevelLeagueViewPopup view, ShowDidNotReachLevelLeaguePopupSignal signal) =>
        view.InitPopup(progressManager.OpenLeagueLevel);
}

public sealed class WaitNextLeaguePopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowWaitNextLeaguePopupSignal, WaitNextLeagueViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(WaitNextLeagueViewPopup view, ShowWaitNextLeaguePopupSignal signal) => view.InitPopup();
}
