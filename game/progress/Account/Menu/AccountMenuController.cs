/*
 * Connects three events of the settings view to account actions once Initialize has run. Sign-in
 * goes straight to the authentication controller. Signing out and deleting data first fire a popup
 * signal, whose callback goes on only when the answer is true.
 */
using Kestrune.Views;

namespace Kestrune.Controllers;

/// <summary>Handles sign-in, and asks for confirmation before a sign-out or the deletion of all data.</summary>
public sealed class AccountMenuController(
    MainScreenView mainScreenView,
    AuthenticationController authenticationController,
    CheckNetworkReachability network,
    SignalBus signalBus) : IInitializable
{
    public void Initialize()
    {
        var view = mainScreenView.ProfileTab.SettingsView;
        view.SignButtonTapEvent += SignTapEvent;
        view.SignOutButtonTapEvent += SignOutTapEvent;
        view.DeleteUserDataTapEvent += DeleteUserDataTapEvent;
    }

    private void SignTapEvent() => authenticationController.Login();

    private void SignOutTapEvent() => signalBus.Fire(new ShowConfirmationLogOutPopupSignal
    {
        Callback = isSure =>
        {
            if (isSure)
                authenticationController.LogoutUser();
        },
    });

    private void DeleteUserDataTapEvent()
    {
        // Checked before the question, so that an offline player gets the no-internet popup
        // instead of being asked.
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
                // A yes deletes nothing here: it only fires the next signal.
                if (isSure)
                    signalBus.Fire<ShowConfirmDeleteUserDataSignal>();
            },
        });
    }
}
