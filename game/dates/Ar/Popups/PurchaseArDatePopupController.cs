using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Sells a room date and opens its scene.</summary>
public sealed class PurchaseArDatePopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    VipParams vipParams,
    GameSceneManager sceneManager,
    ChatOpener chatOpener,
    IFrames frames) : PopupController<ShowPurchaseArDatePopupSignal, PurchaseArDateViewPopup>(signalBus, popupManager)
{
    private int Price => vipParams.ResetArTimerGiftsPrice;

    protected override void Prepare(PurchaseArDateViewPopup view, ShowPurchaseArDatePopupSignal signal)
    {
        var profile = signal.ProfileData ?? throw new ArgumentException("The offer names no character.", nameof(signal));
        view.SetCharacter(profile, progressManager.LoadOrCreateBookProgress(profile).ChatStatus);
        view.SetPrice(Price);
        progressManager.InitXpView(view.XpView);
        view.CloseButtonTapEvent += view.Close;
        view.PurchaseButtonTapEvent += () => frames.Run(() => Purchase(view, signal, profile));
    }

    private async Task Purchase(PurchaseArDateViewPopup view, ShowPurchaseArDatePopupSignal signal, ProfileData profile)
    {
        if (!progressManager.CanSpendCurrency(new CurrencyPrice(Currency.Gifts, Price)))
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

        progressManager.AddExperience(view.XpView, delayed: false);
        progressManager.SpendCurrency(Currency.Gifts, Price, ResourceTargetPlacement.purchase_ar_date);
        signal.PurchaseCallback?.Invoke();
        view.Close();
        try
        {
            await sceneManager.StartArScene();
        }
        catch
        {
            progressManager.AddCurrency(Currency.Gifts, Price, ResourceTargetPlacement.purchase_ar_date);
            signal.RefundCallback?.Invoke();
            throw;
        }

        progressManager.SetArDateTimer();

        // Popups of the scenes that are gone, such as the gallery.
        foreach (var popup in PopupManager.Windows.Where(popup => popup != view).ToArray())
            PopupManager.Close(popup);
    }
}
