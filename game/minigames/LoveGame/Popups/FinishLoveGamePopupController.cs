/*
 * Shows the finish notice when its turn comes, and sets the flag in ProgressManager only on
 * dismissal, so a notice that never got its turn leaves the flag as it was.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class FinishLoveGamePopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowFinishLoveGamePopupSignal, FinishLoveGameViewPopup>(signalBus, popupManager)
{
    protected override async void OnSignal(ShowFinishLoveGamePopupSignal signal)
    {
        if (await PopupManager.WaitForTurn())
            await Show(signal);
    }

    protected override void Prepare(FinishLoveGameViewPopup view, ShowFinishLoveGamePopupSignal signal) =>
        view.DismissEvent += () => progressManager.IsShowFinishLoveGamePopup = true;
}
