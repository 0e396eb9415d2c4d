/*
 * Checks the prizes of the gift boxes and of the totem. Box tests read or replace the odds in the
 * running game's data and pass the attempt and the roll themselves, so nothing is left to chance.
 * Draws that need a random source get one with a fixed seed, which makes a failure repeatable.
 */
namespace Kestrune.Tests;

public sealed class RewardRollTests
{
    /// <summary>
    /// The first box (attempt 0) ignores the roll. After that the best prize starts at roll 99 -
    /// attempt, which is 98 for attempt 1 and 94 for attempt 5, and attempt 10 reaches the maximum
    /// and wins with any roll.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3)]
    [InlineData(0, 100, 3)]
    [InlineData(1, 10, 2)]
    [InlineData(1, 60, 3)]
    [InlineData(1, 97, 3)]
    [InlineData(1, 98, 9)]
    [InlineData(5, 93, 3)]
    [InlineData(5, 94, 9)]
    [InlineData(10, 0, 9)]
    public void The_chance_of_the_best_prize_grows_with_every_box(int attempt, int roll, int gifts)
    {
        using var game = GameDriver.Start();
        var data = game.Get<GameDataManager>();
        var odds = data.ShopPhotoGiftsItems.StagePhotoGifts.Find(static odds => odds.LootboxType == LootboxType.Lootbox5)!;
        // The bound of 101 lies above the highest roll, so the 9 gifts can come only from the
        // growing chance or the attempt limit.
        odds.IssuingRranges =
        [
            new() { CountPrize = 2, ProbabilityGetting = 0 },
            new() { CountPrize = 3, ProbabilityGetting = 50 },
            new() { CountPrize = 9, ProbabilityGetting = 101 },
        ];
        (odds.FirstPrizeIndex, odds.PresentStart, odds.IncrementPresrnt, odds.AttemptNumberMax) = (1, 1, 1, 10);

        var prize = data.GetRewardLootBox(LootboxType.Lootbox5, attempt, roll);

        Assert.Equal(PhotoGiftKinds.Single.Select(kind => (kind, gifts)), prize.Select(static gift => (gift.TypeGifts, gift.Count)));
        // Three prizes for each of the five kinds.
        Assert.Equal(15, data.GetPossibleRewards(LootboxType.Lootbox5).Count);
    }

    [Fact]
    public void A_box_without_odds_holds_one_gift_of_each_kind()
    {
        using var game = GameDriver.Start();
        var data = game.Get<GameDataManager>();
        data.ShopPhotoGiftsItems.StagePhotoGifts.Clear();

        Assert.Equal(5, data.GetRewardLootBox(LootboxType.Lootbox1, 3, 50).Sum(static gift => gift.Count));
        // Without odds there is no attempt limit to reach.
        Assert.False(data.IsMaxAttemptNumberLootBox(LootboxType.Lootbox1, 100));
    }

    [Fact]
    public void Each_authored_box_can_be_opened_with_any_roll()
    {
        using var game = GameDriver.Start();
        var data = game.Get<GameDataManager>();

        foreach (var box in Enum.GetValues<LootboxType>())
        {
            // Pairs of kind and count are compared, because a right kind with a wrong count is an
            // error too.
            var possible = data.GetPossibleRewards(box).Select(static gift => (gift.TypeGifts, gift.Count)).ToHashSet();
            for (var attempt = 0; attempt < 10; attempt++)
            {
                // Both ends count: 0 and 100 are valid rolls.
                for (var roll = 0; roll <= 100; roll++)
                    Assert.All(data.GetRewardLootBox(box, attempt, roll), gift => Assert.Contains((gift.TypeGifts, gift.Count), possible));
            }
        }
    }

    [Fact]
    public void The_totem_pays_each_currency_once_per_round()
    {
        using var game = GameDriver.Start();
        var totem = game.Get<TotemBalanceData>();
        var random = new Random(7);
        // The second entry is paid as event points although its currency says coins, so the three
        // entries are three different rewards.
        totem.TotemRewards =
        [
            new() { Currency = Currency.Coins },
            new() { Currency = Currency.Coins, IsEventPoint = true },
            new() { Currency = Currency.Gifts },
        ];

        Assert.Equal((Currency.Coins, 10), Paid(totem.GetRewardForOpen(3, [], isFirstReward: true, random)));

        for (var round = 0; round < 50; round++)
        {
            // Each draw is told what was already taken. A repeated currency would fill the list
            // early and leave another one out.
            var taken = new List<Currency>();
            while (taken.Count < totem.CountRewards)
                taken.Add(totem.GetRewardForOpen(0, taken, isFirstReward: false, random).CurrentCurrency);
            Assert.Equal([Currency.Coins, Currency.Gifts, Currency.EventPoints], taken.Order());
        }
    }

    [Fact]
    public void Totem_upgrades_shorten_the_wait_and_raise_the_reward()
    {
        var totem = new TotemBalanceData
        {
            BaseReward = new CurrencyPrice(Currency.Coins, 10),
            UpdateTotemsSettings = [new() { UpdateTime = 30 }, new() { CountAddReward = 4 }, new() { UpdateTime = 20, CountAddReward = 1 }],
        };

        // The first upgrade takes 30 from 240, the second leaves the time alone and the third
        // takes 20. Stage 4 lies past the last upgrade and keeps its values. Rewards add up in the
        // same way: 10, then 14, then 15.
        Assert.Equal([240, 210, 210, 190, 190], Enumerable.Range(0, 5).Select(totem.GetTimeForOpen));
        Assert.Equal([10, 10, 14, 15, 15], Enumerable.Range(0, 5).Select(totem.GetCountRewardForOpen));
        // The third upgrade changes both time and reward, and counts as a reward upgrade.
        Assert.Equal([false, true, false, false], Enumerable.Range(0, 4).Select(totem.IsUpdateTime));
        Assert.Equal([1, 0, 4, 1], Enumerable.Range(0, 4).Select(totem.GetCountUpdateReward));
    }

    [Fact]
    public void A_random_gift_is_never_a_combination_of_kinds()
    {
        var random = new Random(3);
        // With 200 draws, each of the five kinds is practically certain to appear, so the check
        // also covers kinds that are never drawn.
        var drawn = Enumerable.Range(0, 200).Select(_ => new PhotoGiftsData(PhotoGiftsType.All, 1).GetRandomGiftType(random)).Distinct().Order();

        Assert.Equal(PhotoGiftKinds.Single, drawn);
    }

    private static (Currency, int) Paid(CurrencyPrice price) => (price.CurrentCurrency, price.Price);
}
