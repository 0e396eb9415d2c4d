/*
 * Picks one reward when the popup is prepared and books it when the player collects. The view and
 * the collect handler share the same reward object, so the prize on the card is the one that is
 * paid. Collect books first, then lets the view animate, and closes the popup last.
 */
using Kestrune.Views.Popups;

namespace Kestrune.Controllers.Popups;

/// <summary>Draws the totem's reward and grants it on collect. Nothing changes before that, so an interrupted popup leaves the totem ready.</summary>
public sealed class TotemRewardsPopupController(
    SignalBus signalBus,
    PopupManager popupManager,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    CurrencyHeaderManager currencyHeaderManager,
    Stage stage) : PopupController<ShowTotemRewardsPopupSignal, TotemRewardsViewPopup>(signalBus, popupManager)
{
    public override void Initialize()
    {
        base.Initialize();
        foreach (var fault in gameDataManager.TotemBalanceData.FindFaults())
            Log.Error($"The totem's table is broken: {fault}");
    }

    protected override void Prepare(TotemRewardsViewPopup view, ShowTotemRewardsPopupSignal signal)
    {
        var reward = gameDataManager.TotemBalanceData.GetRewardForOpen(
            progressManager.StageTotem, progressManager.TotemGetRewards, !progressManager.IsShowTotemTutorial, stage.Random);
        // The book is picked once, here, so that the card and the later booking name the same one.
        if (reward.CurrentCurrency == Currency.Tickets)
            reward.TicketData = new TicketsData { BookId = progressManager.GetRandomTicketsBookId(), Count = reward.Price };

        view.CollectButtonTapEvent += () => stage.Frames.Run(() => Collect(view, reward));
        currencyHeaderManager.UpdatePlayerInfo(progressManager.PlayerLevel, progressManager.PlayerLevelProgress);
        currencyHeaderManager.SetAvatar(progressManager.PlayerAvatarSprite);
        view.InitPopup(reward);
    }

    private async Task Collect(TotemRewardsViewPopup view, CurrencyPrice reward)
    {
        var currency = reward.CurrentCurrency;
        // Must be read before AddCurrency, because the header counts up from the old balance: 120
        // with a prize of 30 runs from 120 to 150.
        var before = progressManager.GetCurrencyCount(currency);
        var bookId = currency == Currency.Tickets ? reward.TicketData?.BookId : null;
        progressManager.AddCurrency(currency, reward.Price, ResourceTargetPlacement.totem_loot, bookId ?? "", ["0", progressManager.StageTotem]);
        // Both bookings come before the first await, so a popup that goes away during the
        // animation does not cost the player the reward.
        progressManager.CollectTotemReward(currency);

        await view.CollectRewards(new CurrencySpanData { Currency = currency, BaseValue = before, NewValue = before + reward.Price });
        if (!view.Disposed)
            view.Close();
    }
}
