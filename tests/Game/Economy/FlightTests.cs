/*
 * Checks the copies that fly from a coin to a balance: how many there are on screen, when arrivals
 * are reported, and what happens when the target moves or the screen closes. Each test builds the
 * same small scene, starts a flight and then moves game time on by hand, so the counts depend on
 * simulated seconds.
 */
using System.Numerics;
using Kestrune.Views;

namespace Kestrune.Tests.Economy;

public sealed class FlightTests
{
    /// <summary>
    /// With three copies, reporting both ends gives 2 calls and reporting only the last gives 1. A
    /// single copy is first and last at once, yet reports once. Zero copies complete without a
    /// report.
    /// </summary>
    [Theory]
    [InlineData(1, true, true, 1)]
    [InlineData(3, true, true, 2)]
    [InlineData(3, false, true, 1)]
    [InlineData(0, true, true, 0)]
    [InlineData(3, true, true, 2, false)]
    public async Task A_stream_reports_its_first_and_its_last_arrival(int count, bool first, bool last, int reports, bool useProjectile = true)
    {
        using var player = new RewardsGame();
        var (screen, coin, balance) = Stage(player);
        var reported = 0;
        var flight = new FromToVFX { From = coin, To = balance, Parent = screen, Count = count, RunActionOnFirstComplete = first, RunActionOnLastComplete = last };

        var arrival = flight.TaskPlay(() => reported++, useProjectile);
        player.Game.Advance(0.05);
        // The coin and the balance make 2. Just one copy has started after 0.05 seconds, so a
        // count of 3 gives 3 children and a count of 0 gives 2.
        Assert.Equal(2 + Math.Min(count, 1), screen.Children.Count);
        player.Game.Advance(2);

        Assert.True(arrival.IsCompleted);
        Assert.True(await arrival);
        Assert.Equal(reports, reported);
        Assert.Equal(2, screen.Children.Count);
        Assert.Equal(Vector2.One, balance.Scale);
    }

    [Fact]
    public void The_first_copy_is_visible_during_the_delay()
    {
        using var player = new RewardsGame();
        var (screen, coin, balance) = Stage(player);
        new FromToVFX().Init(coin, balance, screen, coin, count: 5, spawnRate: 0.2, delay: 0.25);
        coin.Active = false;

        // Counted before any time passes: the third child must exist although the delay has not
        // begun to run and the coin itself is hidden.
        Assert.Equal(3, screen.Children.Count);
        player.Game.Advance(0.5);
        Assert.Equal(4, screen.Children.Count);
        player.Game.Advance(2);
        Assert.Equal([coin, balance], screen.Children);
    }

    [Fact]
    public void A_flight_follows_a_moving_target()
    {
        using var player = new RewardsGame();
        var (screen, coin, balance) = Stage(player);
        _ = new FromToVFX { From = coin, To = balance, Parent = screen }.PlayTween();
        _ = balance.MoveXTo(-100, seconds: 0.5);
        player.Game.Advance(0.95);

        // The flight must still be under way here, or there would be no projectile to find. The
        // target stopped moving at 0.5 seconds, so a copy aimed at its old place would miss it.
        var prize = screen.Find<VfxProjectile>()!.CanvasRect;
        Assert.True(balance.CanvasRect.Contains(prize.MidX, prize.MidY));
    }

    [Fact]
    public async Task Closing_the_screen_stops_its_flights()
    {
        using var player = new RewardsGame();
        var (screen, coin, balance) = Stage(player);
        var reported = 0;
        var flight = new FromToVFX { From = coin, To = balance, Parent = screen };
        var single = flight.PlayTween();
        flight.SetMainParam(coin, balance, screen, coin, count: 5);
        flight.Play(() => reported++);
        player.Game.Advance(0.15);

        screen.Dispose();
        player.Game.Advance(2);

        // A flight that is cut short still ends, so whoever awaits it is released, but with false
        // instead of true.
        Assert.True(single.Ended);
        Assert.False(await single);
        Assert.Equal(0, reported);
    }

    /// <summary>
    /// The coin and the balance are the only children at first, which is the 2 that the tests count
    /// from.
    /// </summary>
    private static (Container Screen, Node Coin, Node Balance) Stage(RewardsGame player)
    {
        var coin = new Label { Text = "<sprite name=Coins> 5", Margin = new(40, 500, 0, 0) };
        var balance = new Box { Width = 30, Height = 30, Margin = new(300, 20, 0, 0) };
        var screen = new Container { Width = Length.Fill, Height = Length.Fill, Children = [coin, balance] };
        player.Game.Get<Stage>().Scenes.Add(screen);
        return (screen, coin, balance);
    }
}
