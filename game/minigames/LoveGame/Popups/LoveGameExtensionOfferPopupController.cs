/*
 * Sets up the offer each time its signal arrives: it counts the showing, gives the popup a
 * deadline unless this is the last chance, and wires the events. A finished video grants the
 * extension and sets a local flag, which the dismiss handler passes to the signal's callback.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Offers more time with the current person for a video. However the player closes the popup, the caller is answered exactly once.</summary>
public sealed class LoveGameExtensionOfferPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    IAdsController adsController,
    CheckNetworkReachability checkNetworkReachability,
    IFrames frames,
    IClock clock) : PopupController<ShowLoveGameExtensionOfferPopupPopupSignal, LoveGameExtensionOfferViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(LoveGameExtensionOfferViewPopup view, ShowLoveGameExtensionOfferPopupPopupSignal signal)
    {
        // Only the first showing stamps the start, so the test has to come before the count goes
        // up.
        if (progressManager.CountShowOfferLovegame == 0)
            progressManager.StartOfferLovegame = clock.Utc();
        progressManager.CountShowOfferLovegame++;

        // The extension is stored in hours and shown in days: 48 gives 2.
        var amount = Localization.Get("loc_lovegame_extend_days", gameDataManager.LoveGameData.GameExtensionTime / 24);
        if (progressManager.IsLastChanceBuyOffer())
            view.InitPopup(amount);
        else
            view.InitPopup(amount, progressManager.FinishShowOfferLovegame);

        var isTaken = false;
        view.DismissEvent += () => signal.Callback?.Invoke(isTaken);
        view.CloseButtonTapEvent += view.Close;
        view.TimeUpEvent += () => frames.Run(() => CloseAfterVideo(view));
        view.CollectButtonTapEvent += () => ShowVideo(() =>
        {
            progressManager.BuyOfferLoveGame();
            // Set before the close, because the dismiss handler reads it. If the popup is closing
            // already, the extension is still granted and no second close is asked for.
            isTaken = true;
            if (!view.Closing)
                view.Close();
        });
    }

    private void ShowVideo(Action onFinished)
    {
        if (!checkNetworkReachability.IsNetworkAvailable)
        {
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoInternet });
        }
        else if (!adsController.IsRewardVideoAvailable)
        {
            SignalBus.Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });
        }
        else
        {
            adsController.ShowRewardedVideo(result =>
            {
                if (result == ShowResult.Finished)
                    onFinished();
            }, "ad_reward_achievements", new AdRequestData { Advtype = AdvType.reward, Placement = AdPlacement.flirt_extend });
        }
    }

    /// <summary>A video that began in time still counts, so the offer does not expire underneath it.</summary>
    private async Task CloseAfterVideo(LoveGameExtensionOfferViewPopup view)
    {
        // Closing is checked again after the wait, because a video finished in the meantime closes
        // the popup itself.
        if (await PopupManager.WaitForTurnOnTop(() => PopupManager.GetCurrentPopupView() == view, view.Lifetime.Token) && !view.Closing)
            view.Close();
    }
}
