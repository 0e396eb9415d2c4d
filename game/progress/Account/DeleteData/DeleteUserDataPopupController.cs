using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Deletes all of the player's data and quits. The cloud data is deleted first; if that fails, the local data stays untouched and the player can
/// retry.
/// </summary>
public sealed class DeleteUserDataPopupController(
    ProgressManager progressManager,
    FirebaseRealtimeDatabaseController databaseController,
    IAccounts accounts,
    LocalDataEraser eraser,
    QuendraUsers users,
    QuendraNotificationCenter notificationCenter,
    CheckNetworkReachability network,
    GameTaskManager gameTask,
    IDevice device,
    IFrames frames,
    SignalBus signalBus,
    PopupManager popupManager) : PopupController<ShowConfirmDeleteUserDataSignal, DeleteUserDataViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(DeleteUserDataViewPopup view, ShowConfirmDeleteUserDataSignal signal)
    {
        view.ConfirmButtonTapEvent += ViewPopupOnConfirmButtonTapEvent;
        view.CancelButtonTapEvent += ViewPopupOnCloseButtonTapEvent;

        void ViewPopupOnConfirmButtonTapEvent()
        {
            if (network.IsNetworkAvailable)
            {
                frames.Run(() => DeleteEverything(view));
                return;
            }

            view.Close();
            SignalBus.ShowNoInternetPopup();
        }

        void ViewPopupOnCloseButtonTapEvent() => view.Close();
    }

    private async Task DeleteEverything(DeleteUserDataViewPopup view)
    {
        // Blocks a second tap and the back key while the deletion runs.
        PopupManager.LockEventSystem(true);
        PopupManager.ShowShopLoader();
        var isDeleted = await databaseController.DeleteUserData();
        PopupManager.HideShopLoader();
        PopupManager.LockEventSystem(false);
        if (!isDeleted)
        {
            view.ShowFailure();
            return;
        }

        SignalBus.Dispose();
        gameTask.CancelAll();
        accounts.Logout();
        notificationCenter.DisableQuendraNotifications(QuendraNotificationsType.All);
        progressManager.RemoveAllData();
        users.LogoutCurrentUser();
        eraser.EraseAtExit();
        view.Close();
        device.Quit();
    }
}
