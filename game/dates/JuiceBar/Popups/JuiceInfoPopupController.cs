/*
 * Fills the locked-bar notice with the offered pair, and changes its text when only one of the two
 * is matched.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class JuiceInfoPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, JuiceBarOffer juiceBar)
    : PopupController<ShowJuiceInfoPopupSignal, InfoJuiceViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(InfoJuiceViewPopup view, ShowJuiceInfoPopupSignal signal)
    {
        if (juiceBar.FindPair() is not var (left, right))
            return;

        view.InitCards(left, right);
        // True only when exactly one is matched: with left matched, the text asks for right.
        // AskFor replaces the text that InitCards wrote, so it must come second.
        if (progressManager.IsMatched(left) != progressManager.IsMatched(right))
            view.AskFor(progressManager.IsMatched(left) ? right : left);
    }
}
