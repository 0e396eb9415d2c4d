/*
 * Connects the camera permission popup to the game each time it is prepared for a signal. Prepare
 * notes in the progress that the popup is shown and subscribes to its two buttons. The close
 * button runs the signal's callback, while the settings button leads to the settings without
 * running it.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class RequestCameraPermissionPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    PermissionChecker permissionChecker,
    ProgressManager progressManager,
    GameSceneManager sceneManager) : PopupController<ShowRequestCameraPermissionPopupSignal, RequestCameraPermissionViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(RequestCameraPermissionViewPopup view, ShowRequestCameraPermissionPopupSignal signal)
    {
        progressManager.IsShowNoPermissionCamera = true;
        view.SettingsButtonTapEvent += ViewPopupOnSettingsButtonTapEvent;
        view.CloseButtonTapEvent += () => ViewPopupOnCloseButtonTapEvent(view, signal);
    }

    private static void ViewPopupOnCloseButtonTapEvent(RequestCameraPermissionViewPopup view, ShowRequestCameraPermissionPopupSignal signal)
    {
        // The popup is told to close before the callback runs. Without a callback, closing is all
        // that happens.
        view.Close();
        signal.Callback?.Invoke();
    }

    private void ViewPopupOnSettingsButtonTapEvent()
    {
        // If the game is closed while the settings are open, the player may start the date again without its wait.
        if (sceneManager.GetCurrentScene() == GameScenes.AR)
            progressManager.SetResetArTimer(true);

        permissionChecker.GoToSettings();
    }
}
