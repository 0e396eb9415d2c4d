/*
 * Plays eighty random steps against a rewards game and then checks that nothing was lost or paid
 * twice. Each step goes through Disturb, which may earn, spend, collect, push a popup away or
 * crash, followed by up to two seconds of play. Listen records the currency movements in one list,
 * and Promise adds up the coins put into the popups it feeds. At the end Sum replays the list for
 * each resource and Balance reads the matching stock from the progress.
 */
namespace Kestrune.Tests.Economy;

public sealed class LongSessionTests
{
    private readonly List<ResourceMovementData> _movements = [];
    private int _coinsPromised;

    /// <summary>Rewards come at any time; some are collected or doubled, some popups are pushed away, and now and then the game crashes.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_movements_add_up_to_the_balances_and_every_reward_is_paid_once(int seed)
    {
        using var player = new RewardsGame(seed: seed);
        var random = new Random(seed);
        Listen(player);
        for (var step = 0; step < 80; step++)
        {
            Disturb(player, random);
            player.Game.Advance(random.NextDouble() * 2);
        }

        // Asks again for level rewards whose popup was pushed away or lost in a crash, so that
        // CollectAll can empty everything before the counting starts.
        player.Progress.CheckLevelUpRewardsAvailable();
        player.CollectAll();

        // The resource name is part of both tuples, so a failure tells which balance is off. The
        // sum starts from zero, so this holds only for resources the player did not own before
        // Listen was called.
        foreach (var resource in _movements.Select(static movement => movement.ResourceId).Distinct())
            Assert.Equal((resource, Sum(resource)), (resource, Balance(player.Progress, resource)));
        var levels = _movements.Where(static movement => movement is { Placement: ResourceTargetPlacement.player_level_up, ResourceId: "Coins" });
        // Players start at level 1, so one who has reached level 4 must show three such coin
        // movements.
        Assert.Equal(player.Progress.PlayerLevel - 1, levels.Count(static movement => movement.Parameters!["p2"] is 1));
        Assert.Equal(_coinsPromised, _movements.Where(static movement => movement is { Placement: ResourceTargetPlacement.iap, ResourceId: "Coins" }).Sum(static movement => movement.Value));
    }

    private void Disturb(RewardsGame player, Random random)
    {
        // Next(8) yields 0 to 7. The values 6 and 7, and 4 while no popup is open, fall through to
        // the default and collect.
        switch (random.Next(8))
        {
            case 0:
                player.Progress.AddExperience(random.Next(200), ExperienceSource.Wheel, delayed: false);
                break;
            case 1:
                player.Fire(new ShowMultipleRewardsPopupSignal { RewardsList = [Promise(random), new(Currency.Tickets, 2), new(Currency.PhotoGiftsBox2, 1)] });
                break;
            case 2:
                player.Fire(new ShowRewardPopupSignal { RewardType = RewardType.OfferWall, CurrencyPrices = [Promise(random)] });
                break;
            case 3:
                // Integer division keeps the price within the balance; with two coins it is zero.
                player.Progress.SpendCurrency(Currency.Coins, player.Progress.CoinsCount / 3, ResourceTargetPlacement.chat_post);
                break;
            case 4 when player.Game.Popups.Count > 0:
                player.PushAway();
                break;
            case 5:
                player.Crash();
                // Progress is looked up anew after the restart, so the handlers must be attached
                // again or later movements would be missing from the list.
                Listen(player);
                break;
            default:
                foreach (var button in new[] { "Double", "Collect" }.Where(player.Game.Names.Contains))
                    player.Game.Tap(button);
                break;
        }
    }

    private CurrencyPrice Promise(Random random)
    {
        var coins = random.Next(1, 100);
        _coinsPromised += coins;
        return new(Currency.Coins, coins);
    }

    private void Listen(RewardsGame player)
    {
        player.Progress.OnCurrencyEarnedEvent += _movements.Add;
        player.Progress.OnCurrencySpendEvent += _movements.Add;
    }

    private int Sum(string resource) => _movements.Where(movement => movement.ResourceId == resource)
        .Sum(static movement => movement.MovementActionType == ResourceMovementActionType.income ? movement.Value : -movement.Value);

    /// <summary>
    /// The split stops after the first underscore, so "Tickets_book_amelie" gives "Tickets" and the
    /// whole id "book_amelie". A name without an underscore is parsed as a currency.
    /// </summary>
    private static int Balance(ProgressManager progress, string resource) => resource.Split('_', 2) switch
    {
        ["Tickets", var book] => progress.GetTicketsCount(book),
        ["PhotoGifts", var kind] => progress.GetPhotoGiftsCount(Enum.Parse<PhotoGiftsType>(kind)),
        [var currency] => progress.GetCurrencyCount(Enum.Parse<Currency>(currency)),
        _ => throw new ArgumentOutOfRangeException(nameof(resource), resource, "No such balance."),
    };
}
