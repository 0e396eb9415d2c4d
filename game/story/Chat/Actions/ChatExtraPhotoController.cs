/*
 * Replaces the offer of the base class with a single purchase button, priced by looking up the
 * action's price id. A tap runs UnlockImage, which checks the balance and leaves the spending,
 * recording and opening of the viewer to Buy.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>Sells an evening photo at the price of its own price id, in any currency. The factory uses <see cref="ChatPhotoController"/> instead.</summary>
public sealed class ChatExtraPhotoController(
    ChatAction chatAction,
    ProgressManager progressManager,
    GameDataManager gameDataManager,
    ResourcesManager resourcesManager,
    TicketsBalanceData ticketsBalanceData,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : ChatPhotoController(chatAction, progressManager, resourcesManager, ticketsBalanceData, signalBus, chatView, frames)
{
    private readonly ProgressManager _progressManager = progressManager;

    /// <summary>
    /// At price 0 the base draws the photo open and skips ShowOffers; at price 1 the button
    /// appears.
    /// </summary>
    protected override bool IsFree => Price.Price < 1;

    /// <summary>
    /// Changes only the look: an extra photo still earns PhotoHot experience.
    /// </summary>
    protected override bool HasEveningEffect => false;

    private CurrencyPrice Price => gameDataManager.GetCurrencyPrice(((Photo)ChatAction).Price);

    protected override void ShowOffers(ChatPhotoView view, Photo photo) => ShowPurchaseButton(view, photo, Price, UnlockImage);

    private void UnlockImage()
    {
        // Read once, so the check, the spend and the record agree on one price.
        var price = Price;
        if (PhotoData is { IsPurchased: false } photo && CheckBalance(price, ShopPlacements.chat_sympathy_photo_purchase))
            Buy(photo, price, () => _progressManager.PurchasePhoto(Profile, photo, PhotoUnlockSourceType.Chat, price.CurrentCurrency));
    }
}
