/*
 * Checks that a request for an interstitial lets the game continue exactly once, whether an advert
 * opens, fails or is held back. AdvertPlayer makes the requests and counts the continuations, and
 * the reports tell which adverts counted as seen. Most tests end with CheckThatTheGameGoesOn,
 * which proves that time and input work again.
 */
namespace Kestrune.Tests.Services;

public sealed class InterstitialTests
{
    [Theory]
    [InlineData("ready", 0, 1)]
    [InlineData("closed early", 0, 1)]
    [InlineData("fail", 0, 0)]
    [InlineData("none", 0, 0)]
    [InlineData("ready", 1, 0)]
    public void The_continuation_runs_once_whether_or_not_the_advert_is_shown(string adverts, int graceMinutes, int seen)
    {
        using var player = new AdvertPlayer(adverts, graceMinutes: graceMinutes);
        player.AskForInterstitial();
        // True for "fail" as well: that advert opens but is not counted as seen. If none comes,
        // the continuation runs within the request itself.
        var comes = adverts != "none" && graceMinutes == 0;
        Assert.Equal(comes ? 0 : 1, player.Continuations);

        player.Game.Advance(seconds: 2.8);
        Assert.Equal(comes, player.SeesAdvert);
        Assert.Equal(seen, player.Reports.Count(static name => name == "bq_advertising"));
        Assert.DoesNotContain("ad_placements", player.Reports);
        // The continuation has run although the advert is still open. At this point bq_advertising
        // is already reported, while ad_placements follows only after the advert.
        Assert.Equal(1, player.Continuations);

        // The loading overlay must not reappear after the advert.
        player.Game.Advance(seconds: 0.4);
        Assert.Empty(player.Game.Popups);
        Assert.Equal(comes ? 0 : 1, player.Game.Get<IClock>().TimeScale);
        player.Game.Advance(seconds: 10);

        Assert.Equal(1, player.Continuations);
        Assert.Equal(seen, player.Reports.Count(static name => name == "bq_advertising"));
        Assert.Equal(seen, player.Reports.Count(static name => name == "ad_placements"));
        Assert.Empty(player.Game.Popups);
        player.CheckThatTheGameGoesOn();
    }

    [Fact]
    public void Two_overlapping_requests_both_continue_and_show_one_advert()
    {
        using var player = new AdvertPlayer();
        player.AskForInterstitial();
        player.Game.Advance(seconds: 1);
        player.AskForInterstitial();
        // This one belongs to the second request, which continues at once because the first is
        // still loading its advert.
        Assert.Equal(1, player.Continuations);

        player.Game.Advance(seconds: 12);
        Assert.Equal(2, player.Continuations);
        Assert.Single(player.Reports, static name => name == "ad_placements");
        player.CheckThatTheGameGoesOn();
    }

    [Fact]
    public void An_interstitial_does_not_interrupt_a_rewarded_video()
    {
        using var player = new AdvertPlayer();
        player.AskForInterstitial();
        player.Game.Advance(seconds: 1);
        player.AskForVideo();
        player.Game.Advance(seconds: 3);

        // The video has taken the place of the interstitial that was loading, whose continuation
        // must still run.
        Assert.True(player.SeesAdvert);
        Assert.Equal(0, player.Game.Get<IClock>().TimeScale);
        player.Game.Advance(seconds: 12);
        Assert.Equal([ShowResult.Finished], player.Answers);
        Assert.Equal(1, player.Continuations);
        player.CheckThatTheGameGoesOn();
    }

    /// <summary>
    /// AdvertPlayer sets the delay to 60 seconds. After 50 the second request shows nothing and
    /// after 61 it shows an advert, but its continuation runs in both cases.
    /// </summary>
    [Theory]
    [InlineData(50, false)]
    [InlineData(61, true)]
    public void The_next_interstitial_is_shown_only_after_the_delay(double seconds, bool comes)
    {
        using var player = new AdvertPlayer();
        player.AskForInterstitial();
        player.Game.Tap("Close");
        player.Game.Advance(seconds);

        player.AskForInterstitial();
        player.Game.Advance(seconds: 3);
        Assert.Equal(comes, player.SeesAdvert);
        Assert.Equal(2, player.Continuations);
    }
}
