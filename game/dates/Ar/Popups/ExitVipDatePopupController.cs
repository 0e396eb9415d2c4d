using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks before a room date is left. The callback is answered once; closing the popup in any other way means "stay".</summary>
public sealed class ExitVipDatePopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowExitVipDatePopupSignal, ExitVipDateViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ExitVipDateViewPopup view, ShowExitVipDatePopupSignal signal)
    {
        view.SetPhoto(progressManager.CurrentProfile?.ChatPic ?? "");
        view.CancelButtonTapEvent += view.Close;
        view.RequestCloseEvent += Stay;
        view.ConfirmButtonTapEvent += () =>
        {
            view.RequestCloseEvent -= Stay;
            signal.Callback?.Invoke(true);
            view.Close();
        };

        void Stay() => signal.Callback?.Invoke(false);
    }
}
