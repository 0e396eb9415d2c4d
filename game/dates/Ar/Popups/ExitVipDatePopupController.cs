/*
 * Fills the exit question and wires its events so that they all end in Answer, which passes the
 * choice to the signal's callback and then closes the view.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks before a room date is left. The callback is answered once; closing the popup in any other way means "stay".</summary>
public sealed class ExitVipDatePopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowExitVipDatePopupSignal, ExitVipDateViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ExitVipDateViewPopup view, ShowExitVipDatePopupSignal signal)
    {
        view.SetPhoto(progressManager.CurrentProfile?.ChatPic ?? "");
        // Without book progress the comparison gives false, the same as having no saved answer.
        view.SetResumePoint(progressManager.GetCurrentBookProgress()?.CurrentDateARSave.NeedToLoadSave == true);
        view.CancelButtonTapEvent += ViewPopupOnCloseButtonTapEvent;
        view.RequestCloseEvent += ViewPopupOnCloseButtonTapEvent;
        view.ConfirmButtonTapEvent += ViewPopupOnConfirmButtonTapEvent;

        void ViewPopupOnCloseButtonTapEvent() => Answer(isExit: false);

        void ViewPopupOnConfirmButtonTapEvent() => Answer(isExit: true);

        void Answer(bool isExit)
        {
            // Comes before the callback and Close, so that a close request raised by either cannot
            // add a "stay" after the answer.
            view.RequestCloseEvent -= ViewPopupOnCloseButtonTapEvent;
            signal.Callback?.Invoke(isExit);
            // On "leave", the date's callback closes all popups, so this one may already be
            // closing.
            if (!view.Closing)
                view.Close();
        }
    }
}
