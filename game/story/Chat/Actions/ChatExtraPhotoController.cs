using Kestrune.Data.Settings;
using Kestrune.Manager;
using Kestrune.Views;

namespace Kestrune.Controllers.ChatControllers;

/// <summary>An evening photo at a price of its own, in whatever currency that is. The stories sell theirs like all other photos so far.</summary>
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
    private readonly SignalBus _signalBus = signalBus;

    protected override bool IsFree => Price.Price < 1;

    protected override bool HasEveningEffect => false;

    private CurrencyPrice Price => gameDataManager.GetCurrencyPrice(((Photo)ChatAction).Price);

    protected override IReadOnlyList<GameButton> Offers(Photo photo)
    {
        var price = Price;
        GameButton button = price.CurrentCurrency == Currency.Coins ? new GoldButton() : new VioletButton();
        button.Name = "Buy the evening photo";
        button.ButtonSize = ButtonSize.Small;
        button.Text = "";
        button.Price = $"{RichText.Sprite(price.CurrentCurrency.ToString())} {price.Price}";
        button.Experience = GainOf(SourceOf(photo));
        button.ClickEvent += () => UnlockImage(photo, price);
        return [button];
    }

    private void UnlockImage(Photo photo, CurrencyPrice price)
    {
        if (!_progressManager.CanSpendCurrency(price))
        {
            _signalBus.Fire(new ShowShopPopupSignal { Placement = ShopPlacements.chat_sympathy_photo_purchase, Currency = price.CurrentCurrency });
            return;
        }

        Buy(photo, price, SourceOf(photo), () => _progressManager.PurchasePhoto(Profile, photo, PhotoUnlockSourceType.Chat, price.CurrentCurrency));
    }
}
