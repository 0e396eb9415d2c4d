using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks a new player for a name. None is refused; who leaves the field empty gets one.</summary>
public sealed class SelectNamePopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, TutorialParams tutorialParams, AuthenticationController authenticationController)
    : PopupController<ShowSelectNamePopupSignal, SelectNameViewPopup>(signalBus, popupManager)
{
    /// <summary>What a fresh save calls everybody.</summary>
    private const string UnnamedPlayer = "Player";

    private string _currentPlayerName = "";

    protected override void Prepare(SelectNameViewPopup view, ShowSelectNamePopupSignal signal)
    {
        view.PopupStartFinishedEvent += () =>
        {
            if (progressManager.PlayerName == UnnamedPlayer && authenticationController.IsLogin)
                _currentPlayerName = progressManager.AccountName;

            view.SetDefaultName(_currentPlayerName);
            view.Init();
        };
        view.EndEditEvent += playerName => _currentPlayerName = playerName;
        view.ConfirmButtonTapEvent += () =>
        {
            KeepName();
            view.Close();
        };
    }

    private void KeepName()
    {
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_enter_name);
        progressManager.SetPlayerName(_currentPlayerName);
        if (_currentPlayerName.Length > 0)
            return;

        progressManager.SetPlayerName(Localization.Get(tutorialParams.TutorialDefaultUserName));
    }
}
