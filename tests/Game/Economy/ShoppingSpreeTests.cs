/*
 * Plays the shop at random and then checks the event log against the player's balances. Act makes
 * one random move per step, and Crash kills and restarts the game both among the moves and once at
 * the end. Balances and Movements use the same resource names, so each balance can be compared
 * with the sum of its logged changes.
 */
using System.Text.Json;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Economy;

public sealed class ShoppingSpreeTests
{
    /// <summary>
    /// Act taps nothing outside this list, so a new shop button stays untested until its name is
    /// added here.
    /// </summary>
    private static readonly string[] Buttons =
    [
        "Get it free", "Watch", "Coins", "Gifts", "Buy Lootbox1", "Buy Lootbox2", "Buy Lootbox3", "Info", "Box", "Collect", "Double", "Show me", "Got it", "Close", "Back",
    ];

    /// <summary>Random taps in the shop, with level-ups, popups closed early and occasional crashes.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_event_log_adds_up_to_the_balances_and_every_paid_box_opens_once(int seed)
    {
        using var game = MenuPlayer.Start(new GameOptions { Seed = seed });
        var random = new Random(seed);
        // Taken before the grant, so the 1200 coins must appear in the log as well.
        var before = Balances(game);
        game.Get<ProgressManager>().AddCurrency(Currency.Coins, 1200, ResourceTargetPlacement.bank_adv);
        game.Advance(0.1);

        for (var step = 0; step < 300; step++)
        {
            Act(game, random);
            game.Advance(random.NextDouble());
        }

        // A last kill and restart makes the balances below the ones that survived a crash, not
        // those held in memory.
        Crash(game);
        var movements = Movements(game);
        var after = Balances(game);
        // A resource missing from the earlier balances counts from 0. With 100 coins before and
        // 1250 after, the logged changes must sum to 1150.
        foreach (var (resource, balance) in after)
            Assert.Equal((resource, balance - before.GetValueOrDefault(resource)), (resource, movements.Where(movement => movement.Resource == resource).Sum(static movement => movement.Value)));

        // Each of these boxes holds two kinds of gifts.
        var boxes = movements.Where(static movement => movement.Placement == nameof(ResourceTargetPlacement.bank_gifts_conversion)).ToLookup(static movement => movement.Value < 0);
        // The lower bound keeps the next check from passing with no boxes at all, as 0 * 2 equals
        // 0.
        Assert.InRange(boxes[true].Count(), 3, 30);
        Assert.Equal(boxes[true].Count() * 2, boxes[false].Count());
    }

    private static void Act(GameDriver game, Random random)
    {
        // Of 24 equally likely values, 0 to 2 are a crash, a long sleep and experience, 3 to 5 go
        // back, and the other 18 open the shop or tap a button.
        var action = random.Next(24);
        if (action == 0)
            Crash(game);
        else if (action == 1)
            game.Sleep(TimeSpan.FromHours(8));
        else if (action == 2)
            game.Get<ProgressManager>().AddExperience(150, ExperienceSource.Wheel, delayed: false);
        else if (action <= 5)
            game.Back();
        else if (game.Popups.Count == 0)
            game.Get<SignalBus>().Fire(new ShowShopPopupSignal { Currency = Currency.Gifts });
        else if (game.Names.Intersect(Buttons).ToArray() is { Length: > 0 } buttons)
            game.Tap(buttons[random.Next(buttons.Length)]);
    }

    private static void Crash(GameDriver game)
    {
        game.Kill();
        game.Restart();
        MenuPlayer.EnterMenu(game);
    }

    private static Dictionary<string, int> Balances(GameDriver game)
    {
        var progress = game.Get<ProgressManager>();
        // The key joins the currency and the kind of gift, which has to match the item_id in the
        // log.
        var balances = progress.PlayerProgressData.PhotoGifts.ToDictionary(static gifts => $"{Currency.PhotoGifts}_{gifts.TypeGifts}", static gifts => gifts.Count);
        balances[nameof(Currency.Coins)] = progress.CoinsCount;
        balances[nameof(Currency.Gifts)] = progress.GiftsCount;
        return balances;
    }

    private static List<Movement> Movements(GameDriver game) =>
    [
        .. from line in game.Events
           let report = JsonDocument.Parse(line).RootElement
           where report.GetProperty("event").GetString() == "bq_resource_movement"
           let parameters = report.GetProperty("parameters")
           let value = parameters.GetProperty("value").GetInt32()
           select new Movement(
               parameters.GetProperty("item_id").GetString()!,
               parameters.GetProperty("direction").GetString() == nameof(ResourceMovementActionType.income) ? value : -value,
               parameters.GetProperty("item_type").GetString()!),
    ];

    /// <summary>
    /// Value is signed: income is positive and every other direction is negative.
    /// </summary>
    private sealed record Movement(string Resource, int Value, string Placement);
}
