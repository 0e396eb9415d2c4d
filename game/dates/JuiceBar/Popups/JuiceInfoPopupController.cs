using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class JuiceInfoPopupController(SignalBus signalBus, PopupManager popupManager, JuiceBarOffer juiceBar)
    : PopupController<ShowJuiceInfoPopupSignal, InfoJuiceViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(InfoJuiceViewPopup view, ShowJuiceInfoPopupSignal signal)
    {
        if (juiceBar.FindPair() is var (left, right))
            view.InitCards(left, right);
    }
}
