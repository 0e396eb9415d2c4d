using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Signs in, and asks before it signs out or has everything deleted.</summary>
public sealed class AccountMenuController(
    MainScreenView mainScreenView,
    AuthenticationController authenticationController,
    ProgressManager progressManager,
    CheckNetworkReachability network,
    SignalBus signalBus) : IInitializable
{
    private readonly AccountMenuView _view = mainScreenView.ProfileTab.Account;

    public void Initialize()
    {
        signalBus.Subscribe<CompletedAuthentication>(_ => ShowAccount());
        signalBus.Subscribe<LogOutAuthentication>(_ => ShowAccount());
        mainScreenView.ProfileTab.TabActivateEvent += ShowAccount;
        _view.SignInTapEvent += authenticationController.Login;
        _view.SignOutTapEvent += AskBeforeSigningOut;
        _view.DeleteTapEvent += AskBeforeDeleting;
    }

    private void ShowAccount() => _view.Show(authenticationController.IsLogin, progressManager.AccountName);

    private void AskBeforeSigningOut() => signalBus.Fire(new ShowConfirmationLogOutPopupSignal
    {
        Callback = isSure =>
        {
            if (isSure)
                authenticationController.LogoutUser();
        },
    });

    private void AskBeforeDeleting()
    {
        if (!network.IsNetworkAvailable)
        {
            signalBus.ShowNoInternetPopup();
            return;
        }

        signalBus.Fire(new ShowMessagePopupSignal
        {
            InfoMessageType = InfoMessageType.DeleteUserData,
            Callback = isSure =>
            {
                if (isSure)
                    signalBus.Fire<ShowConfirmDeleteUserDataSignal>();
            },
        });
    }
}
