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
    QuendraUsers users,
    CheckNetworkReachability network,
    GameTaskManager gameTask,
    IDevice device,
    IFrames frames,
    SignalBus signalBus,
    PopupManager popupManager) : BasePopupController(signalBus, popupManager)
{
    private DeleteUserDataViewPopup? _viewPopup;

    public override void Initialize() => SignalBus.Subscribe<ShowConfirmDeleteUserDataSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.ConfirmButtonTapEvent += ViewPopupOnConfirmButtonTapEvent;
        _viewPopup.CancelButtonTapEvent += ViewPopupOnCloseButtonTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.ConfirmButtonTapEvent -= ViewPopupOnConfirmButtonTapEvent;
        _viewPopup.CancelButtonTapEvent -= ViewPopupOnCloseButtonTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
    }

    private async void ShowPopup(ShowConfirmDeleteUserDataSignal signal)
    {
        if (await GetView<DeleteUserDataViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnConfirmButtonTapEvent()
    {
        if (network.IsNetworkAvailable)
        {
            frames.Run(DeleteEverything);
            return;
        }

        _viewPopup!.Close();
        SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoInternet });
    }

    private async Task DeleteEverything()
    {
        // Neither a second tap nor the back key may come between.
        PopupManager.LockEventSystem(true);
        PopupManager.ShowShopLoader();
        var isDeleted = await databaseController.DeleteUserData();
        PopupManager.HideShopLoader();
        PopupManager.LockEventSystem(false);
        if (!isDeleted)
        {
            _viewPopup!.ShowFailure();
            return;
        }

        SignalBus.Dispose();
        gameTask.CancelAll();
        accounts.Logout();
        progressManager.RemoveAllData();
        users.LogoutCurrentUser();
        _viewPopup!.Close();
        device.Quit();
    }

    private void ViewPopupOnCloseButtonTapEvent() => _viewPopup!.Close();

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
