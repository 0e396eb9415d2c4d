namespace Kestrune.Tests.Services;

public sealed class PublisherTests
{
    [Fact]
    public void The_servers_time_is_unknown_until_it_was_reached_and_then_runs_on()
    {
        using var game = GameDriver.Start(new() { Online = false });
        game.Advance(seconds: 1);
        Assert.Equal(0, game.Get<QuendraService>().ServerTime);

        game.Online = true;
        game.Advance(seconds: 1);
        game.Online = false;
        game.Advance(seconds: 1);
        Assert.Equal(game.Get<IClock>().Now.ToUnixTimeSeconds(), game.Get<QuendraService>().ServerTime);
    }

    [Fact]
    public void The_publisher_knows_a_player_by_the_same_id_in_every_run()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var id = game.Get<QuendraUsers>().UserId;
        Assert.NotEmpty(id);

        game.Restart();
        game.Advance(seconds: 1);
        Assert.Equal(id, game.Get<QuendraUsers>().UserId);
    }
}
