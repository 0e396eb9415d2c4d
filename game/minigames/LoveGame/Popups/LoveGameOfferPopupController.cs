/*
 * Answers a signal by waiting for the popup's turn, finding the love game's pack among the special
 * offers and showing it. Prepare turns the offer into four rewards and connects the view's
 * buttons, and Buy charges the price, grants the rewards and plays the collect animation before it
 * closes the view. The field _isBought carries the outcome from Buy to the dismiss handler, which
 * hands it to the signal's callback.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Sells the pack that refills the lives. However the player closes the popup, the caller is answered exactly once.</summary>
public sealed class LoveGameOfferPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    SpecialOffersAsset specialOffersAsset,
    IFrames frames) : PopupController<ShowLoveGameOfferPopupPopupSignal, LoveGameOfferViewPopup>(signalBus, popupManager), ILateDisposable
{
    private const ResourceTargetPlacement Placement = ResourceTargetPlacement.flirt_gifts_conversion;

    private readonly Lifetime _lifetime = new();
    /// <summary>
    /// Reset by Prepare for each showing, set by Buy, and read only when the view is dismissed.
    /// </summary>
    private bool _isBought;

    /// <summary>
    /// Searched anew at each access, and null if no offer has the pack's product type.
    /// </summary>
    private SpecialOfferHardCurrency? Offer => specialOffersAsset.OfferHardCurrency.Find(static offer => offer.PProductType == PurchaseProductType.LoveAdventurePack);

    public void LateDispose() => _lifetime.Dispose();

    protected override async void OnSignal(ShowLoveGameOfferPopupPopupSignal signal)
    {
        if (!await PopupManager.WaitForTurn(_lifetime.Token))
            return;

        // Prepare relies on this check when it takes the offer as not null.
        if (Offer is not null)
        {
            await Show(signal);
            return;
        }

        Log.Error("The special offers lack the love game's pack.");
        // No view is shown on this path, so no dismiss handler could answer the caller.
        signal.Callback?.Invoke(false);
    }

    protected override void Prepare(LoveGameOfferViewPopup view, ShowLoveGameOfferPopupPopupSignal signal)
    {
        var offer = Offer!;
        // With IsBuyOfferLovegame set, the lives shown are the player's maximum; otherwise they
        // are the offer's own number.
        var lives = progressManager.IsBuyOfferLovegame ? new(Currency.Lives, progressManager.MaxLivesLoveGame) : Reward(Currency.Lives);
        CurrencyPrice[] rewards = [Reward(Currency.Coins), Reward(Currency.Gifts), Reward(Currency.Energy), lives];

        _isBought = false;
        view.InitPopup(rewards, offer.Price);
        view.CollectButtonTapEvent += () => frames.Run(() => Buy(view, offer.Price, rewards));
        view.CloseButtonTapEvent += view.Close;
        view.DismissEvent += () => signal.Callback?.Invoke(_isBought);

        // If a currency is listed twice, the last entry counts; if it is missing, the reward is 0
        // and still gets its place.
        CurrencyPrice Reward(Currency currency) => offer.Rewards.FindLast(reward => reward.CurrentCurrency == currency) ?? new(currency, 0);
    }

    private async Task Buy(LoveGameOfferViewPopup view, CurrencyPrice price, CurrencyPrice[] rewards)
    {
        if (!progressManager.CanSpendCurrency(price))
        {
            // The popup stays open behind this signal, with _isBought still false, so the player
            // can try again or close it.
            SignalBus.Fire(new ShowShopPopupSignal { ShopCallType = ShopCallTypes.ShowShop, Currency = price.CurrentCurrency, Placement = ShopPlacements.love_game_pack });
            return;
        }

        // Set before the animation is awaited, so a dismissal in the middle of it still reports
        // the purchase.
        _isBought = true;
        progressManager.SpendCurrency(price.CurrentCurrency, price.Price, Placement);
        // Has to run before the grant, since these are the numbers from which the animation counts
        // up.
        view.InitCountPlayerCurrency(Balances(rewards));
        foreach (var reward in rewards.Where(static reward => reward.CurrentCurrency != Currency.Lives))
            progressManager.AddCurrency(reward.CurrentCurrency, reward.Price, Placement);
        // Lives are left out of the loop above and are filled here instead, whatever number the
        // offer names.
        progressManager.SetMaxLiveLoveGame();

        await view.CollectRewards(Balances(rewards));
        view.Close();
    }

    /// <summary>
    /// The lives are written over the copied balances under the key "Lives", because their count
    /// comes from a property of its own.
    /// </summary>
    private Dictionary<string, int> Balances(CurrencyPrice[] rewards) =>
        new(progressManager.GetBalances(rewards)) { [nameof(Currency.Lives)] = progressManager.LivesLoveGameCount };
}
