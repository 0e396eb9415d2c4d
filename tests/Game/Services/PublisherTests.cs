/*
 * Covers the publisher services: server time, user id, access tokens and the start-up log line.
 * Each test starts its own game and reads the service directly, using Online and Advance to decide
 * when the server can be reached.
 */
namespace Kestrune.Tests.Services;

public sealed class PublisherTests
{
    [Fact]
    public void The_server_time_is_0_until_the_server_is_reached_and_then_runs_offline()
    {
        using var game = GameDriver.Start(new() { Online = false });
        game.Advance(seconds: 1);
        Assert.Equal(0, game.Get<QuendraService>().ServerTime);

        game.Online = true;
        game.Advance(seconds: 1);
        game.Online = false;
        game.Advance(seconds: 1);
        // One second online is enough to learn the time. After that it has to keep up with the
        // game clock without a connection.
        Assert.Equal(game.Get<IClock>().Now.ToUnixTimeSeconds(), game.Get<QuendraService>().ServerTime);
    }

    [Fact]
    public void The_publishers_user_id_survives_a_restart()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var id = game.Get<QuendraUsers>().UserId;
        // Without this check, two empty ids would pass as the same id.
        Assert.NotEmpty(id);

        game.Restart();
        game.Advance(seconds: 1);
        Assert.Equal(id, game.Get<QuendraUsers>().UserId);
    }

    [Theory]
    [InlineData(null, false)]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    [InlineData(60, false)]
    public void A_token_expires_after_its_last_second_unless_it_has_no_expiration_time(int? secondsLeft, bool isExpired)
    {
        using var game = GameDriver.Start();
        var clock = game.Get<IClock>();

        // The addition binds tighter than the ?? operator, so null seconds make the whole sum null
        // and the token gets 0, which means no expiration time. With -1 the token ended a second
        // ago, and with 0 it is in its last valid second.
        var token = new QuendraAuthenticationAccessToken(clock.Now.ToUnixTimeSeconds() + secondsLeft ?? 0, clock);

        Assert.Equal(isExpired, token.IsExpired);
    }

    [Fact]
    public void The_start_up_parameters_are_logged_without_their_keys()
    {
        using var game = GameDriver.Start();

        game.Get<QuendraService>().Initialize(new("sesame", "sesame"), [new QuendraGoogleSignInParams("sesame"), new QuendraAppsFlyerParams("sesame", "sesame")]);

        var line = game.Get<GameLog>().RecentLines[^1].Text;
        Assert.Contains(nameof(QuendraGoogleSignInParams), line);
        Assert.DoesNotContain("sesame", line);
    }
}
