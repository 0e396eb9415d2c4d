/*
 * Turns a tap on either button of the sign-out question into true or false for the signal's
 * callback, then closes the popup.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks before the account is signed out.</summary>
public sealed class ShowConfirmationLogOutPopupController(SignalBus signalBus, PopupManager popupManager)
    : PopupController<ShowConfirmationLogOutPopupSignal, ShowConfirmationLogOutViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ShowConfirmationLogOutViewPopup view, ShowConfirmationLogOutPopupSignal signal)
    {
        view.ConfirmTapEvent += ViewPopupOnConfirmTapEvent;
        view.RefuseTapEvent += ViewPopupOnRefuseTapEvent;

        void ViewPopupOnConfirmTapEvent() => Answer(true);

        void ViewPopupOnRefuseTapEvent() => Answer(false);

        void Answer(bool answer)
        {
            // The answer goes out before the popup closes. Without a callback, the tap only closes
            // it.
            signal.Callback?.Invoke(answer);
            view.Close();
        }
    }
}
