namespace Kestrune.Tests.App;

/// <summary>Every other test believes what the driver says.</summary>
public sealed class DriverTests
{
    [Fact]
    public void A_closed_game_can_still_be_asked_what_happened()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        game.Get<IFrames>().Run(static () => throw new InvalidOperationException("A slip"));
        game.Tap("Agree and continue");
        game.Advance(seconds: 2);
        game.Quit();

        Assert.Contains("A slip", Assert.Single(game.Errors));
        Assert.Contains(game.Events, static line => line.Contains("funnel_gdpr_agreement"));

        game.Restart();
        Assert.Single(game.Errors);
    }

    [Fact]
    public void A_crash_reaches_nobody_and_a_pause_stops_the_games_time()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var heard = new List<string>();
        game.Get<ApplicationPauseManager>().ApplicationPauseEvent += paused => heard.Add($"pause {paused}");
        var delay = game.Get<IFrames>().Delay(1, TestContext.Current.CancellationToken);

        game.Pause();
        game.Advance(seconds: 5);
        Assert.False(delay.IsCompleted);
        game.Resume();
        game.Advance(seconds: 1.1);
        Assert.True(delay.IsCompleted);

        game.Kill();
        Assert.Equal(["pause True", "pause False"], heard);
    }

    [Fact]
    public void Writing_needs_a_field_and_shows_what_was_written()
    {
        using var game = GameDriver.Start();
        Assert.Throws<DriverException>(() => game.Type("Robin"));

        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Advance(seconds: 2);
        game.Type("Robin");
        Assert.True(game.Sees("Robin"));
        game.Type("\n");
        game.Advance(seconds: 1);
        Assert.Equal("Robin", game.Get<ProgressManager>().PlayerName);
    }
}
