using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Sells a room date and opens its scene. A date that was bought and interrupted is opened again for free.</summary>
public sealed class PurchaseArDatePopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameSceneManager sceneManager,
    ChatOpener chatOpener,
    IFrames frames) : PopupController<ShowPurchaseArDatePopupSignal, PurchaseArDateViewPopup>(signalBus, popupManager)
{
    protected override void Prepare(PurchaseArDateViewPopup view, ShowPurchaseArDatePopupSignal signal)
    {
        var profile = signal.ProfileData ?? throw new ArgumentException("The offer names no character.", nameof(signal));
        var offer = progressManager.FindRoomDate(profile);
        view.SetCharacter(profile, progressManager.LoadOrCreateBookProgress(profile).ChatStatus);
        view.CloseButtonTapEvent += view.Close;
        view.PurchaseButtonTapEvent += () => frames.Run(() => ViewPopupOnPurchaseButtonTapEvent(view, signal, profile));
        if (offer.Way == RoomDateWay.Return)
        {
            view.ShowAsPaid();
            return;
        }

        view.SetPrice(offer.Price);
        progressManager.InitXpView(view.XpView);
        view.ShowExperience();
    }

    private async Task ViewPopupOnPurchaseButtonTapEvent(PurchaseArDateViewPopup view, ShowPurchaseArDatePopupSignal signal, ProfileData profile)
    {
        var offer = progressManager.FindRoomDate(profile);
        var mustPay = offer.Way != RoomDateWay.Return;
        if (mustPay && !progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, offer.Price)))
        {
            SignalBus.Fire(new ShowShopPopupSignal { Currency = Currency.Gifts, Placement = ShopPlacements.ar_date_purchase });
            return;
        }

        // The scene plays the open book, and the gallery also sells dates outside the character's chat.
        view.Interactable = false;
        var isOpen = progressManager.CurrentBookId == profile.BundleId && progressManager.CurrentBook is not null;
        if (!(isOpen || await chatOpener.LoadBook(() => progressManager.PrepareBookProgressForGame(profile))) || view.Closing)
        {
            view.Close();
            return;
        }

        if (mustPay)
            Pay(view, offer.Price);
        signal.PurchaseCallback?.Invoke();
        view.Close();
        try
        {
            await sceneManager.StartArScene();
        }
        catch
        {
            if (mustPay)
                Refund(offer.Price);
            signal.RefundCallback?.Invoke();
            throw;
        }

        // The wait counts from the purchase, not from the return into an interrupted date.
        if (mustPay)
            progressManager.SetArDateTimer();

        // Popups of the scenes that are gone, such as the gallery.
        foreach (var popup in PopupManager.Windows.Where(popup => popup != view).ToArray())
            PopupManager.Close(popup);
    }

    /// <summary>The spend and the mark are saved in one frame, so that no crash can take the date away.</summary>
    private void Pay(PurchaseArDateViewPopup view, int price)
    {
        progressManager.AddExperience(view.XpView, delayed: false);
        progressManager.SpendCurrency(Currency.Gifts, price, ResourceTargetPlacement.purchase_ar_date);
        progressManager.SetArDatePaid(true);
    }

    private void Refund(int price)
    {
        progressManager.AddCurrency(Currency.Gifts, price, ResourceTargetPlacement.purchase_ar_date);
        progressManager.SetArDatePaid(false);
    }
}
