using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Opened by the ad card's info button when the day's videos are used up.</summary>
public sealed class NoAdsPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowNoAdsPopupSignal, NoAdsViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(NoAdsViewPopup view, ShowNoAdsPopupSignal signal) => view.ButtonTapEvent += view.Close;
}
