namespace Kestrune.Controllers.ChatControllers;

/// <summary>Charges for an answer in a chat, on a date or on a date in the room. The answer's price must have been set.</summary>
public sealed class AnswerPayment(ProgressManager progressManager, PopupManager popupManager, SignalBus signalBus)
{
    /// <summary>True when the answer is free or the player can pay for it. Otherwise opens the shop.</summary>
    public bool CheckBalance(MessageVariant answer, AnalyticsChapterType place)
    {
        var price = answer.CurrencyPrice;
        if (price.Price <= 0 || progressManager.CanSpendCurrency(price))
            return true;

        signalBus.Fire(new ShowShopPopupSignal
        {
            Currency = price.CurrentCurrency,
            Placement = place switch
            {
                AnalyticsChapterType.date => ShopPlacements.date_message_purchase,
                AnalyticsChapterType.date_ar => ShopPlacements.ar_message_purchase,
                _ => default,
            },
        });
        return false;
    }

    /// <summary>For a priced answer that passed <see cref="CheckBalance"/>: spends, grants its experience, plays the effect and reports it.</summary>
    public void Pay(MessageVariant answer, AnalyticsChapterType place)
    {
        progressManager.SpendCurrency(
            answer.CurrencyPrice.CurrentCurrency,
            answer.CurrencyPrice.Price,
            ResourceTargetPlacement.chat_post,
            "",
            progressManager.StoryParameters(progressManager.GetCurrentChapterIndex(), place.ToString(), answer.UID));
        progressManager.AddExperience(answer.ExpCount, answer.ExperienceSource, delayed: false);
        popupManager.Effects.PlayReaction();
        AnalyticsManager.MessageSpentEvent(progressManager.CurrentProfile, answer, place);
    }
}
