namespace Kestrune.Tests.App;

public sealed class WatcherTests
{
    [Fact]
    public void A_failing_subscriber_does_not_stop_the_others_and_pause_is_raised_before_quit()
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
    public void A_network_change_is_reported_once()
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
