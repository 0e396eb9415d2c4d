namespace Kestrune.Controllers.Popups;

/// <summary>The wheel is the only way into the love game: by its button, or by winning lives.</summary>
public sealed partial class WheelGamePopupController
{
    /// <summary>Until the extension has been offered this often, the love game's scene offers it instead of the wheel.</summary>
    private const int OffersInLoveGame = 4;

    private bool _isEnteringLoveGame;

    private void SettingsLoveGameButton()
    {
        var isOffer = progressManager.IsShowOfferLoveGame;
        var warningHours = gameDataManager.LoveGameData.WarningTimer;
        OpenView?.InitLoveGameButton(isNormal: !isOffer);
        if (isOffer)
            OpenView?.InitTimerLoveGameOffer(progressManager.FinishShowOfferLovegame, warningHours);
        else
            OpenView?.InitTimerLoveGame(progressManager.FinishLoveGameDate, warningHours);
    }

    private void RewardActionLoveGame()
    {
        if (progressManager.IsShowOfferLoveGame && progressManager.CountShowOfferLovegame >= OffersInLoveGame)
            SignalBus.Fire(new ShowLoveGameExtensionOfferPopupPopupSignal { Callback = BuyOfferLoveGame });
        else
            EnterLoveGame();
    }

    private void BuyOfferLoveGame(bool isBought)
    {
        if (!isBought && progressManager.IsLastChanceBuyOffer())
            progressManager.RestartLoveGame();

        SettingsLoveGameButton();
        if (isBought)
            EnterLoveGame();
        else
            ShowNextReward();
    }

    private void EnterLoveGame()
    {
        if (!_isEnteringLoveGame)
            frames.Run(LoadLoveGame);
    }

    private async Task LoadLoveGame()
    {
        _isEnteringLoveGame = true;
        var leavesChat = gameSceneManager.GetCurrentScene() == GameScenes.Chat;
        GrantPendingRewards();
        progressManager.SetStartLoveGame();
        PopupManager.ShowSceneLoader();
        try
        {
            await gameSceneManager.LoadSceneSingle(GameScenes.LoveGame);
            if (leavesChat)
                CloseBook();
            OpenView?.Close();
        }
        finally
        {
            await PopupManager.HideSceneLoader();
            _isEnteringLoveGame = false;
        }
    }

    /// <summary>The chat scene was replaced without its back button, which normally ends the reading session.</summary>
    private void CloseBook()
    {
        progressManager.SessionFinish(chapterFinished: false);
        progressManager.SaveAndClose();
    }
}
