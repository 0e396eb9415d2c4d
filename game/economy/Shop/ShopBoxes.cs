using System.Globalization;

namespace Kestrune.Manager;

/// <summary>The loot boxes on sale. The prize is rolled at the purchase and saved as pending until it is collected.</summary>
public sealed class ShopBoxes(ProgressManager progressManager, GameDataManager gameDataManager, Random random)
{
    private const int Rolls = 101;

    /// <summary>Event boxes only while the event pays points and there are photos left to spend them on.</summary>
    public List<ShopPhotoGifts> OnSale => gameDataManager.ShopPhotoGiftsItems.ShopPhotoGiftsItems.FindAll(box =>
        box.IsActive && (!box.LootboxType.IsEventBox() || progressManager is { IsGetRewardsEventPoint: true, AreAllEventPhotosBought: false }));

    public bool CanBuy(ShopPhotoGifts box) => progressManager.CanSpendCurrency(PriceOf(box));

    /// <summary>Returns the prize. An empty roll costs nothing.</summary>
    public List<PhotoGiftsData> Buy(ShopPhotoGifts box)
    {
        var kind = box.LootboxType;
        var prize = gameDataManager.GetRewardLootBox(kind, progressManager.CountAttemptLootBox(kind), random.Next(Rolls));
        if (prize.Count == 0)
            return prize;

        progressManager.KeepLootBox(kind, prize);
        progressManager.SpendCurrency(
            box.Currency,
            PriceOf(box).Price,
            kind.IsEventBox() ? ResourceTargetPlacement.bank_event_conversion : ResourceTargetPlacement.bank_gifts_conversion,
            "",
            [kind.ToString()]);
        progressManager.LootBoxBuy(kind, prize[0].Count);
        return prize;
    }

    private static CurrencyPrice PriceOf(ShopPhotoGifts box) => new(box.Currency, int.Parse(box.Price, CultureInfo.InvariantCulture));
}
