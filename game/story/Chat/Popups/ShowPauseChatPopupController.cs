using Kestrune.Manager;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Makes sure before a chat is paused. It waits at the end of the list then.</summary>
public sealed class ShowPauseChatPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager)
    : PopupController<ShowPauseChatPopupSignal, ShowPauseChatViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(ShowPauseChatViewPopup view, ShowPauseChatPopupSignal signal)
    {
        view.ConfirmTapEvent += () =>
        {
            progressManager.SetPauseStatusChat(signal.ProfileData!, isPause: true);
            Answer(true);
        };
        view.RefuseTapEvent += () => Answer(false);

        void Answer(bool isPaused)
        {
            signal.Callback?.Invoke(isPaused);
            view.Close();
        }
    }
}
