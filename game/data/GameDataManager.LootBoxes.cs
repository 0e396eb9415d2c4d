/*
 * Draws and lists loot box contents from two tables: the shop entry tells which gift kinds a box
 * holds, the odds entry which amounts. For a draw, Range picks one amount and every kind of the
 * box receives it. When a record or a range is missing, the result is one gift of each single
 * kind. The attempt count comes from the caller.
 */
namespace Kestrune.Manager;

public sealed partial class GameDataManager
{
    /// <summary>Draws the contents of a loot box.</summary>
    /// <param name="attempt">Boxes of this kind bought since the counter was last reset.</param>
    /// <param name="roll">From 0 to 100.</param>
    public List<PhotoGiftsData> GetRewardLootBox(LootboxType box, int attempt, int roll)
    {
        if (ShopBox(box) is not { } shopBox || Odds(box) is not { } odds || Range(odds, attempt, roll) is not { } range)
            return OneOfEach();

        var kinds = shopBox.PhotoGiftsType.SingleKinds();
        return kinds.Count == 0
            ? [new PhotoGiftsData(range.CountPrize)]
            : [.. kinds.Select(kind => new PhotoGiftsData(kind, range.CountPrize))];
    }

    public PhotoGiftsType GetPhotoGiftsTypeByLootBox(LootboxType box) =>
        ShopBox(box)?.PhotoGiftsType ?? PhotoGiftsType.GiftSweets;

    public bool IsMaxAttemptNumberLootBox(LootboxType box, int attempts) =>
        Odds(box) is { } odds && attempts >= odds.AttemptNumberMax;

    /// <summary>All possible contents of a box, for its info popup.</summary>
    public List<PhotoGiftsData> GetPossibleRewards(LootboxType box)
    {
        if (ShopBox(box) is not { } shopBox || Odds(box) is not { } odds)
            return OneOfEach();

        if (box.IsEventBox())
            return [.. odds.IssuingRranges.Select(range => new PhotoGiftsData(range.CountPrize))];

        return
        [
            .. from kind in shopBox.PhotoGiftsType.SingleKinds()
               from range in odds.IssuingRranges
               select new PhotoGiftsData(kind, range.CountPrize),
        ];
    }

    private static IssuingRranges? Range(StagePhotoGifts odds, int attempt, int roll)
    {
        var ranges = odds.IssuingRranges;
        // The first box ignores the roll. An index outside the list gives null, and so one of each
        // kind.
        if (attempt == 0)
            return ranges.ElementAtOrDefault(odds.FirstPrizeIndex);

        // Each attempt lowers the roll needed for the last range: with a start of 5 and an
        // increment of 2, attempt 3 needs 100 - 5 - 6 = 89.
        var best = roll >= 100 - odds.PresentStart - attempt * odds.IncrementPresrnt || attempt == odds.AttemptNumberMax;
        // The ranges must be sorted by rising threshold: with 0, 50 and 80, a roll of 60 takes the
        // second.
        return best ? ranges.LastOrDefault() : ranges.FindLast(range => range.ProbabilityGetting <= roll);
    }

    private static List<PhotoGiftsData> OneOfEach() => [.. PhotoGiftKinds.Single.Select(kind => new PhotoGiftsData(kind, 1))];

    private ShopPhotoGifts? ShopBox(LootboxType box) =>
        ShopPhotoGiftsItems.ShopPhotoGiftsItems.Find(item => item.LootboxType == box);

    private StagePhotoGifts? Odds(LootboxType box) =>
        ShopPhotoGiftsItems.StagePhotoGifts.Find(item => item.LootboxType == box);
}
