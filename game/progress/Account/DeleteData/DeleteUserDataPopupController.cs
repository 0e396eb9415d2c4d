using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>
/// Deletes everything that the game knows of the player and ends the game. The cloud comes first:
/// as long as something is left there, nothing is touched here, and the player can try again.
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
        // Neither a second tap nor the back key may come between.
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
