using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Asks a new player for a name. None is refused; who leaves the field empty gets one.</summary>
public sealed class SelectNamePopupController(
    SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, TutorialParams tutorialParams, AuthenticationController authenticationController)
    : BasePopupController(signalBus, popupManager)
{
    /// <summary>What a fresh save calls everybody.</summary>
    private const string UnnamedPlayer = "Player";

    private SelectNameViewPopup? _viewPopup;
    private string _currentPlayerName = "";

    public override void Initialize() => SignalBus.Subscribe<ShowSelectNamePopupSignal>(ShowPopup);

    protected override void ShowPopupWindow()
    {
        Subscribe();
        _viewPopup!.ShowPopup(instant: false);
    }

    protected override void Subscribe()
    {
        _viewPopup!.EndEditEvent += ViewPopupOnEndEditEvent;
        _viewPopup.ConfirmButtonTapEvent += ViewPopupOnConfirmButtonTapEvent;
        _viewPopup.RequestCloseEvent += ViewPopupOnRequestCloseEvent;
        _viewPopup.PopupStartFinishedEvent += ViewPopupOnPopupStartFinishedEvent;
    }

    protected override void Unsubscribe()
    {
        _viewPopup!.EndEditEvent -= ViewPopupOnEndEditEvent;
        _viewPopup.ConfirmButtonTapEvent -= ViewPopupOnConfirmButtonTapEvent;
        _viewPopup.RequestCloseEvent -= ViewPopupOnRequestCloseEvent;
        _viewPopup.PopupStartFinishedEvent -= ViewPopupOnPopupStartFinishedEvent;
    }

    private async void ShowPopup(ShowSelectNamePopupSignal signal)
    {
        if (await GetView<SelectNameViewPopup>() is not null)
            ShowPopup(out _viewPopup);
    }

    private void ViewPopupOnPopupStartFinishedEvent()
    {
        if (progressManager.PlayerName == UnnamedPlayer && authenticationController.IsLogin)
            _currentPlayerName = progressManager.AccountName;

        _viewPopup!.SetDefaultName(_currentPlayerName);
        _viewPopup.Init();
    }

    private void ViewPopupOnEndEditEvent(string playerName) => _currentPlayerName = playerName;

    private void ViewPopupOnConfirmButtonTapEvent()
    {
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_enter_name);
        progressManager.SetPlayerName(_currentPlayerName);
        if (_currentPlayerName.Length == 0)
        {
            progressManager.SetPlayerName(tutorialParams.TutorialDefaultUserName);

            // The first session has just been saved with the empty name.
            progressManager.SaveProfileProgress();
        }

        _viewPopup!.Close();
    }

    private void ViewPopupOnRequestCloseEvent() => Unsubscribe();
}
