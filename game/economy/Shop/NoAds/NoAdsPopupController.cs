using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Answers whoever asks where the videos have gone.</summary>
public sealed class NoAdsPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowNoAdsPopupSignal, NoAdsViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(NoAdsViewPopup view, ShowNoAdsPopupSignal signal) => view.ButtonTapEvent += view.Close;
}
