/*
 * Handles the offer of another card deal and reports the answer with DailyPopupResetSignal.
 * Prepare forgets the previous answer and subscribes to the view. A finished video or spent coins
 * accept the offer, the close button declines it, and Answer records the choice and closes the
 * view. The signal is fired from the view's DismissedEvent, so a popup that goes away unanswered
 * counts as declined.
 */
using Kestrune.Controllers.Popups;
using Kestrune.Views.Popups;

namespace Kestrune.Controllers;

/// <summary>Offers one more deal for a video or for coins. The answer is fired once the offer has left the screen.</summary>
public sealed class DailyResetPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    ShopAdsBalanceData shopAdsBalanceData,
    CheckNetworkReachability checkNetworkReachability,
    IAdsController adsController) : PopupController<ShowDailyTryAgainPopupSignal, DailyMoreCardsViewPopup>(signalBus, popupManager)
{
    /// <summary>
    /// Null until the player has answered; ViewPopupOnCloseEvent turns null into a refusal.
    /// </summary>
    private DailyPopupResetSignal? _popupResetSignal;

    private CurrencyPrice Price => new(Currency.Coins, shopAdsBalanceData.ResetDailyCoinsPrice);

    protected override void Prepare(DailyMoreCardsViewPopup view, ShowDailyTryAgainPopupSignal signal)
    {
        // The field outlasts a single popup, and an old answer must not be reported for this one.
        _popupResetSignal = null;
        view.CloseButtonTapEvent += () => ViewPopupOnCloseButtonTapEvent(view);
        view.ConfirmButtonTapEvent += isVideo => ViewPopupOnConfirmButtonTapEvent(view, isVideo);
        view.DismissedEvent += ViewPopupOnCloseEvent;
        view.Init($"{Price.Price}", checkNetworkReachability, adsController.IsRewardVideoAvailable);
    }

    private void ViewPopupOnCloseButtonTapEvent(DailyMoreCardsViewPopup view) => Answer(view, isAccepted: false);

    private void ViewPopupOnCloseEvent() => SignalBus.Fire(_popupResetSignal ?? new() { Reset = false });

    private void ViewPopupOnConfirmButtonTapEvent(DailyMoreCardsViewPopup view, bool isVideo)
    {
        if (isVideo)
        {
            adsController.ShowRewardedVideo(
                result => AdsController_OnRewardedShowed(view, result), "ad_reward_cards_daily", new() { Advtype = AdvType.reward, Placement = AdPlacement.luck_card_adv });
        }
        else if (progressManager.CanSpendCurrency(Price))
        {
            progressManager.SpendCurrency(Currency.Coins, Price.Price, ResourceTargetPlacement.luck_card_roll_purchase);
            Answer(view, isAccepted: true);
        }
        else
        {
            // The offer is neither answered nor closed here, so the player can confirm again after
            // a visit to the shop.
            SignalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Coins, Placement = ShopPlacements.daily_reward_reset_purchase });
        }
    }

    private void AdsController_OnRewardedShowed(DailyMoreCardsViewPopup view, ShowResult result)
    {
        // Tested before Closing, because a video watched to its end earns the deal even if the
        // view is on its way out. After a failed video the offer changes to coins if the player
        // has enough; otherwise it is declined.
        if (result == ShowResult.Finished)
            Answer(view, isAccepted: true);
        else if (view.Closing)
            return;
        else if (result == ShowResult.Failed && progressManager.CanSpendCurrency(Price))
            view.Init($"{Price.Price}");
        else
            Answer(view, isAccepted: false);
    }

    private void Answer(DailyMoreCardsViewPopup view, bool isAccepted)
    {
        // Saved in one commit with the payment, so that closing the game before the pick loses nothing.
        PreferencesManager.IsDailyDealOwed = isAccepted;
        // Must be set before Close, since the dismissal reads it. A disposed view is not closed
        // again, so the signal is then fired directly.
        _popupResetSignal = new() { Reset = isAccepted };

        // The session can restart during the video.
        if (view.Disposed)
            ViewPopupOnCloseEvent();
        else
            view.Close();
    }
}
