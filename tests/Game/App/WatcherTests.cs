/*
 * Checks the events that report pauses, quitting and network changes. The driver plays the part of
 * the system by pausing, resuming, sleeping or going offline, and the subscribers record what they
 * hear. Sleep and network changes are followed by Advance, because it takes a frame to notice
 * them.
 */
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
        // Subscribed first on purpose: in a plain C# event call its exception would keep the later
        // subscribers from being called.
        pauses.ApplicationPauseEvent += _ => throw new IOException("The disk is full");
        pauses.ApplicationPauseEvent += paused => heard.Add($"pause {paused}");
        pauses.ApplicationQuit += () => heard.Add("quit");

        // Resuming a running game and pausing a paused one raise nothing. Quitting raises its own
        // pause, because the game was running again.
        game.Resume();
        game.Pause();
        game.Pause();
        game.Resume();
        game.Quit();

        Assert.Equal(["pause True", "pause False", "pause True", "quit"], heard);
    }

    [Fact]
    public void A_computer_that_slept_with_the_window_open_reports_a_pause_that_began_with_its_last_frame()
    {
        using var game = GameDriver.Start();
        var pauses = game.Get<ApplicationPauseManager>();
        var heard = new List<(bool, DateTimeOffset)>();
        pauses.ApplicationPauseEvent += paused => heard.Add((paused, pauses.PauseTime));
        game.Advance(seconds: 1);
        var lastFrame = game.Get<IClock>().Now;
        game.SleepComputer(TimeSpan.FromHours(8));
        game.Advance(seconds: 1);
        // Both events carry the time of the last frame before the sleep, not that of waking, so
        // the absence can be measured as eight hours.
        Assert.Equal([(true, lastFrame), (false, lastFrame)], heard);

        // The frames of a minimised window count as well, and a clock that is set back is no absence.
        heard.Clear();
        game.Pause();
        game.SleepComputer(TimeSpan.FromHours(8));
        game.Advance(seconds: 1);
        game.Resume();
        game.SleepComputer(TimeSpan.FromDays(-1));
        // A single short step, after which the pause time must equal the present. A pause time
        // left from before the clock went back would lie in the future.
        game.Advance(seconds: 1 / 60.0);
        Assert.Equal([true, false, true, false], heard.Select(static entry => entry.Item1));
        Assert.Equal(game.Get<IClock>().Now, pauses.PauseTime);
    }

    [Fact]
    public void A_network_change_is_reported_once()
    {
        using var game = GameDriver.Start();
        var told = new List<NetworkReachability>();
        var network = game.Get<CheckNetworkReachability>();
        network.NetworkReachabilityChanged += told.Add;

        game.Online = false;
        // The property is right at once, while the event waits for the next frame.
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
