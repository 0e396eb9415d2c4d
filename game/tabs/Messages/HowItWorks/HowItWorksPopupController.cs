using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Explains matches and chats when the Messages tab is opened without any.</summary>
public sealed class HowItWorksPopupController(SignalBus signalBus, PopupManager popupManager, GameSceneManager gameSceneManager)
    : PopupController<ShowHowItWorksPopupSignal, HowItWorksViewPopup>(signalBus, popupManager)
{
    private bool _isWaiting;

    /// <summary>Waits its turn, because not only a tap opens the Messages tab: a link or a loaded cloud save does too.</summary>
    protected override async void OnSignal(ShowHowItWorksPopupSignal signal)
    {
        if (_isWaiting)
            return;

        _isWaiting = true;
        var hasTurn = await PopupManager.WaitForTurn();
        _isWaiting = false;
        if (hasTurn && gameSceneManager.GetCurrentScene() == GameScenes.Menu)
            await Show(signal);
    }

    protected override void Prepare(HowItWorksViewPopup view, ShowHowItWorksPopupSignal signal) => view.OkButtonTapEvent += () => ViewPopupOnOkButtonTapEvent(view);

    private static void ViewPopupOnOkButtonTapEvent(HowItWorksViewPopup view)
    {
        AnalyticsManager.MatchTutorialClose();
        view.Close();
    }
}
