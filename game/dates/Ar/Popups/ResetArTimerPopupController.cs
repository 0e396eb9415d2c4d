/*
 * Sells the rest of the wait for the next room date for gifts. Prepare fills the popup and
 * connects its events; the popup then closes on the cross, when the countdown ends or after a
 * purchase. Gifts are spent in the tap handler alone.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

public sealed class ResetArTimerPopupController(SignalBus signalBus, PopupManager popupManager, ProgressManager progressManager, VipParams vipParams)
    : PopupController<ShowResetArTimerPopupSignal, ResetVipTimerViewPopup>(signalBus, popupManager)
{
    private int Price => vipParams.ResetArTimerGiftsPrice;

    protected override void Prepare(ResetVipTimerViewPopup view, ShowResetArTimerPopupSignal signal)
    {
        var profile = signal.ProfileData ?? throw new ArgumentException("The offer names no character.", nameof(signal));
        var record = progressManager.LoadOrCreateBookProgress(profile);
        view.SetCharacter(profile, record.ChatStatus);
        view.SetPrice(Price);
        view.InitTimer(record.ArDateUnlockDateTime);
        view.CloseButtonTapEvent += view.Close;
        view.TimerFinishedEvent += () => ViewPopupOnTimerFinishedEvent(view);
        view.PurchaseButtonTapEvent += () => ViewPopupOnPurchaseButtonTapEvent(view, signal, profile);
    }

    /// <summary>
    /// The wait has ended by itself here, so nothing is paid and the signal's callback is not
    /// called.
    /// </summary>
    private static void ViewPopupOnTimerFinishedEvent(ResetVipTimerViewPopup view) => view.Close();

    private void ViewPopupOnPurchaseButtonTapEvent(ResetVipTimerViewPopup view, ShowResetArTimerPopupSignal signal, ProfileData profile)
    {
        // Checked at the tap, since Prepare does not look at the balance. With too few gifts the
        // shop is asked for and this popup stays open for another try.
        if (!progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, Price)))
        {
            SignalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Gifts, Placement = ShopPlacements.reset_ar_date_purchase });
            return;
        }

        progressManager.SpendCurrency(Currency.Gifts, Price, ResourceTargetPlacement.purchase_ar_date);
        progressManager.ResetArTimer(profile);
        signal.Callback?.Invoke();
        view.Close();
    }
}
