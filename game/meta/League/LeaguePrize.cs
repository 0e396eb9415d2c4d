namespace Kestrune.Views;

/// <summary>What a place wins. The league pays only the coins and gifts of a reward.</summary>
internal static class LeaguePrize
{
    public static CurrencyPrice[] Of(CurrencyReward reward) => [new(Currency.Coins, reward.Coins), new(Currency.Gifts, reward.Presents)];

    /// <summary>One view for each amount that is not zero.</summary>
    public static IEnumerable<PriceView> Entries(CurrencyReward reward, SKColor textColor)
    {
        foreach (var prize in Of(reward).Where(static prize => prize.Price != 0))
        {
            var entry = new PriceView();
            entry.Init(RichText.Sprite(prize.SpriteName), $"{prize.Price}", textColor);
            yield return entry;
        }
    }
}
