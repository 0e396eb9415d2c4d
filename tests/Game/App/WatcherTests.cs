namespace Kestrune.Tests.App;

public sealed class WatcherTests
{
    [Fact]
    public void Everybody_hears_of_a_pause_even_when_one_fails_and_a_pause_comes_before_the_end()
    {
        using var game = GameDriver.Start();
        game.ExpectError("A subscriber failed");
        var heard = new List<string>();
        var pauses = game.Get<ApplicationPauseManager>();
        pauses.ApplicationPauseEvent += _ => throw new IOException("The disk is full");
        pauses.ApplicationPauseEvent += paused => heard.Add($"pause {paused}");
        pauses.ApplicationQuit += () => heard.Add("quit");

        game.Resume();
        game.Pause();
        game.Pause();
        game.Resume();
        game.Quit();

        Assert.Equal(["pause True", "pause False", "pause True", "quit"], heard);
    }

    [Fact]
    public void A_change_of_the_network_is_told_once()
    {
        using var game = GameDriver.Start();
        var told = new List<NetworkReachability>();
        var network = game.Get<CheckNetworkReachability>();
        network.NetworkReachabilityChanged += told.Add;

        game.Online = false;
        Assert.False(network.IsNetworkAvailable);
        game.Advance(seconds: 1);
        Assert.Equal([NetworkReachability.NotReachable], told);

        // A change that is reverted within one frame is not noticed.
        game.Online = true;
        game.Online = false;
        game.Advance(seconds: 1);
        Assert.Single(told);
    }
}
