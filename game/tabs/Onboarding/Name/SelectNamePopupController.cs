/*
 * Connects the name popup to the saved progress. Prepare subscribes to the view; once the popup
 * has opened, a starting name goes into the field, each end of editing replaces the held name, and
 * Confirm stores it, raises SelectNameEvent and closes the view.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks a new player for a name. Any text is accepted; an empty field gives the default name.</summary>
public sealed class SelectNamePopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, TutorialParams tutorialParams, AuthenticationController authenticationController)
    : PopupController<ShowSelectNamePopupSignal, SelectNameViewPopup>(signalBus, popupManager)
{
    /// <summary>The name in a fresh save.</summary>
    private const string UnnamedPlayer = "Player";

    /// <summary>
    /// Confirm stores this copy and does not read the field, so both must be given the same text.
    /// </summary>
    private string _currentPlayerName = "";

    /// <summary>Raised when the name has been stored.</summary>
    public event Action? SelectNameEvent;

    protected override void Prepare(SelectNameViewPopup view, ShowSelectNamePopupSignal signal)
    {
        view.PopupStartFinishedEvent += ViewPopupOnPopupStartFinishedEvent;
        view.EndEditEvent += ViewPopupOnEndEditEvent;
        view.ConfirmButtonTapEvent += ViewPopupOnConfirmButtonTapEvent;
    }

    private void ViewPopupOnPopupStartFinishedEvent()
    {
        // The account's name is suggested only to a logged-in player whose save still has the
        // default; otherwise the field gets the text last held, which is empty at first.
        if (progressManager.PlayerName == UnnamedPlayer && authenticationController.IsLogin)
            _currentPlayerName = progressManager.AccountName;

        View.SetDefaultName(_currentPlayerName);
        View.Init();
    }

    private void ViewPopupOnEndEditEvent(string playerName) => _currentPlayerName = playerName;

    private void ViewPopupOnConfirmButtonTapEvent()
    {
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_enter_name);
        progressManager.SetPlayerName(_currentPlayerName);
        if (_currentPlayerName.Length == 0)
            progressManager.SetPlayerName(Localization.Get(tutorialParams.TutorialDefaultUserName));
        // Raised before Close, so subscribers run while the popup is still open.
        OnSelectNameEvent();
        View.Close();
    }

    private void OnSelectNameEvent() => SelectNameEvent?.Invoke();
}
