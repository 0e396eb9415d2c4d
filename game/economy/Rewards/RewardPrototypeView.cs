namespace Kestrune.Views;

/// <summary>A reward in one line: its picture and how many.</summary>
public sealed class RewardPrototypeView : PriceView
{
    public void Init(CurrencyPrice price) => Init(price, Colors.Ink);

    public void Init(CurrencyPrice price, SKColor colorText) => Init(RichText.Sprite(price.SpriteName), $"{price.Price}", colorText);
}
