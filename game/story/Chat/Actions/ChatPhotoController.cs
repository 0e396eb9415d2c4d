/*
 * Offers a gallery photo in the chat and carries out its purchase. ShowOffers connects the coin
 * button to UnlockImage and the ticket button to UnlockImageWithTickets, and both pass the actual
 * purchase to Buy as a callback. Prices and ticket counts are read from the progress manager on
 * each use, so a tap works with current values and not with those from when the buttons were
 * drawn.
 */
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>A photo for the gallery, sold here for coins, or for tickets of the character. The story does not wait for it.</summary>
public class ChatPhotoController(
    ChatAction chatAction,
    ProgressManager progressManager,
    ResourcesManager resourcesManager,
    TicketsBalanceData ticketsBalanceData,
    SignalBus signalBus,
    ChatView chatView,
    IFrames frames) : BasePhotoController(chatAction, progressManager, resourcesManager, signalBus, chatView, frames)
{
    private const double PauseSeconds = 1;

    private readonly ProgressManager _progressManager = progressManager;
    private readonly SignalBus _signalBus = signalBus;
    private readonly IFrames _frames = frames;

    /// <summary>
    /// A normal price of 0 makes the photo free, a price of 1 does not.
    /// </summary>
    protected override bool IsFree => CoinPrice.Price < 1;

    private CurrencyPrice CoinPrice => new(Currency.Coins, _progressManager.GetNormalPhotoPrice(Profile));

    private int TicketPrice => _progressManager.GetPhotoTicketsPrice(Profile.BundleId);

    private int Tickets => _progressManager.GetTicketsCount(Profile.BundleId);

    public override void Initialize() => _progressManager.PhotoUnlock((Photo)ChatAction);

    public override async Task<List<ChatAction>> WaitForAction(CancellationToken stop)
    {
        if (!ChatAction.NoDelayFinished)
            await _frames.Delay(PauseSeconds, stop);
        return [];
    }

    protected override Photo FindPhoto()
    {
        var photo = (Photo)ChatAction;
        // Passing by ref lets GetPhoto put another instance in the variable, so the variable is
        // returned and not ChatAction.
        _progressManager.GetPhoto(Profile, ref photo);
        return photo;
    }

    protected override void ShowOffers(ChatPhotoView view, Photo photo)
    {
        ShowPurchaseButton(view, photo, CoinPrice, UnlockImage);
        // With a limit of 3, the ticket button appears at 2 ticket purchases and no longer at 3.
        // Without book progress the comparison with null is false, so only coins are offered.
        if (_progressManager.GetCurrentBookProgress()?.TicketPurchasesCount < ticketsBalanceData.PurchasePhotoTicketsLimit)
            ShowTicketsButton(view, photo, Tickets, TicketPrice, UnlockImageWithTickets);
    }

    private void UnlockImage()
    {
        // Read once, so that the balance check and the purchase use the same price.
        var price = CoinPrice;
        // The purchased test comes first, so a further tap on a photo already bought neither
        // checks the balance nor buys again.
        if (PhotoData is { IsPurchased: false } photo && CheckBalance(price, ShopPlacements.chat_photo_purchase))
            Buy(photo, price, () => _progressManager.PurchasePhoto(Profile, photo, PhotoUnlockSourceType.Chat, Currency.Coins));
    }

    private void UnlockImageWithTickets()
    {
        if (PhotoData is not { IsPurchased: false } photo)
            return;

        var price = new CurrencyPrice(Currency.Tickets, TicketPrice);
        // With 2 tickets and a price of 3 nothing is bought. The signal carries UnlockImage, so
        // its receiver can offer the same photo for coins.
        if (Tickets < price.Price)
        {
            _signalBus.Fire(new ShowNotEnoughTicketsSignal { ProfileData = Profile, PriceCoins = CoinPrice.Price, PurchaseAction = UnlockImage });
            return;
        }

        Buy(photo, price, () => _progressManager.PurchasePhoto(Profile, photo, PhotoUnlockSourceType.Chat, Currency.Tickets));
        _signalBus.Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_unlock_photo_coupons, TrophyValue = 1 });
    }
}
