namespace Kestrune.Views;

/// <summary>The look of answer buttons, of the player's bubbles and of prices, by how a line is paid. The game draws these instead of loading pictures.</summary>
public static class ChatVariantResources
{
    public const BubbleKind FreeBackgroundSprite = BubbleKind.Yours;
    public const BubbleKind CoinsBackgroundSprite = BubbleKind.Coins;
    public const BubbleKind GiftsBackgroundSprite = BubbleKind.Gifts;
    public const BubbleKind NewChapterBackgroundSprite = BubbleKind.NewChapter;

    public const string CoinsPriceSprite = nameof(Currency.Coins);
    public const string GiftsPriceSprite = nameof(Currency.Gifts);
    public const string LivesPriceSprite = nameof(Currency.Lives);
    public const string EnergyPriceSprite = nameof(Currency.Energy);

    public static readonly SKColor CoinsPriceColor = Colors.Ink;
    public static readonly SKColor GiftsPriceColor = Colors.Ink;
    public static readonly SKColor LivesPriceColor = Colors.Ink;
    public static readonly SKColor EnergyPriceColor = Colors.Ink;

    public static Button FreeChatVariantButtonSprite() => new FreeAnswerButton();

    public static GameButton PaidCoinsChatVariantButtonSprite() => new GoldButton { ButtonSize = ButtonSize.Medium };

    public static GameButton PaidGiftsChatVariantButtonSprite() => new VioletButton { ButtonSize = ButtonSize.Medium };

    public static Button DisabledChatVariantButtonSprite() => new FreeAnswerButton { Enabled = false };

    /// <summary>The bubble of a line the player has said. One that was paid for shines, and so does one that opened a chapter.</summary>
    public static (BubbleKind Bubble, bool Shines) PlayerBubble(MessageBackground background) => background switch
    {
        MessageBackground.Coins => (CoinsBackgroundSprite, true),
        MessageBackground.Gifts => (GiftsBackgroundSprite, true),
        MessageBackground.NewChapter => (NewChapterBackgroundSprite, true),
        _ => (FreeBackgroundSprite, false),
    };

    /// <summary>Rich text: the currency's sprite, then the amount in the currency's colour.</summary>
    public static string PriceText(CurrencyPrice price)
    {
        var (sprite, color) = PriceLook(price.CurrentCurrency);
        return $"{RichText.Sprite(sprite)} <color=#{color.Red:X2}{color.Green:X2}{color.Blue:X2}>{price.Price}</color>";
    }

    /// <summary>The inline sprite's name and the amount's colour for a currency.</summary>
    public static (string Sprite, SKColor Color) PriceLook(Currency currency) => currency switch
    {
        Currency.Coins => (CoinsPriceSprite, CoinsPriceColor),
        Currency.Gifts => (GiftsPriceSprite, GiftsPriceColor),
        Currency.Lives => (LivesPriceSprite, LivesPriceColor),
        Currency.Energy => (EnergyPriceSprite, EnergyPriceColor),
        _ => (currency.ToString(), Colors.Ink),
    };
}
