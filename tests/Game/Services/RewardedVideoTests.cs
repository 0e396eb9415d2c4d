namespace Kestrune.Tests.Services;

public sealed class RewardedVideoTests
{
    [Theory]
    [InlineData("ready", true, "Finished")]
    [InlineData("closed early", true, "")]
    [InlineData("fail", true, "")]
    [InlineData("none", true, "Failed")]
    [InlineData("ready", false, "Failed")]
    public void Whatever_becomes_of_the_video_the_reward_is_paid_once_or_not_at_all(string adverts, bool online, string answer)
    {
        using var player = new AdvertPlayer(adverts);
        player.Game.Online = online;
        player.Game.Advance(seconds: 0.1);

        // Twice, as by an impatient finger: one advert comes.
        player.AskForVideo();
        if (answer != "Failed")
            player.AskForVideo();
        Assert.Equal(answer == "Failed", player.Answers.Count == 1);
        player.Game.Advance(seconds: 12);

        Assert.Equal(answer, string.Join(" ", player.Answers));
        Assert.Equal(answer == "Finished" ? 1 : 0, player.Reports.Count(static name => name == "ad_placements"));
        Assert.Equal(answer == "Finished" ? 1 : 0, player.Reports.Count(static name => name == "bq_advertising"));
        player.CheckThatTheGameGoesOn();
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void The_cross_comes_with_the_reward_and_the_back_key_leaves_without(bool waits, int rewards)
    {
        using var player = new AdvertPlayer();
        player.AskForVideo();
        player.Game.Advance(seconds: 1);
        Assert.DoesNotContain("Close", player.Game.Names);

        if (waits)
            player.Game.Tap("Close");
        else
            player.Game.Back();
        player.Game.Advance(seconds: 0.1);

        Assert.Equal(rewards, player.Answers.Count);
        player.CheckThatTheGameGoesOn();
    }

    [Fact]
    public void Whoever_has_refused_adverts_is_asked_again_and_can_then_watch()
    {
        using var player = new AdvertPlayer(consent: ConsentChoice.None);
        Assert.True(player.Adverts.IsRewardVideoAvailable);
        player.AskForVideo();
        player.Game.Advance(seconds: 1);
        Assert.Empty(player.Answers);
        Assert.Equal(["ConsentViewPopup"], player.Game.Popups);

        player.Game.Tap("Agree to all");
        player.Game.Advance(seconds: 1);
        player.AskForVideo();
        player.Game.Advance(seconds: 12);
        Assert.Equal([ShowResult.Finished], player.Answers);
        player.CheckThatTheGameGoesOn();
    }

    [Fact]
    public void A_reward_that_the_network_reports_twice_is_paid_once()
    {
        using var player = new AdvertPlayer();
        var game = player.Game;
        var adverts = new IronSourceAdsController(
            new StammeringNetwork(), new(), game.Get<TapjoyOfferwallAdapter>(), game.Get<QuendraDidomi>(), game.Get<AdViewManager>(), game.Get<AnalyticsManager>(), game.Get<AdRevenue>(),
            game.Get<GameDataManager>(), game.Get<ProgressManager>(), game.Get<SignalBus>(), game.Get<IClock>(),
            game.Get<IFrames>());

        adverts.ShowRewardedVideo(player.Answers.Add, "ad_reward_daily", new());

        Assert.Equal([ShowResult.Finished], player.Answers);
        player.CheckThatTheGameGoesOn();
    }

    /// <summary>Says everything twice.</summary>
    private sealed class StammeringNetwork : IAdNetwork
    {
        public event Action<AdImpression>? ImpressionEvent;

        public bool IsPersonalized { get; set; }

        public bool IsBannerShown => false;

        public void Initialize(string appKey)
        {
        }

        public void CheckIntegration()
        {
        }

        public bool IsReady(AdFormat format) => true;

        public Task<bool> Load(AdFormat format) => Task.FromResult(true);

        public Task<bool> Show(AdFormat format, string placement, Action<AdImpression> onSeen)
        {
            var impression = new AdImpression(format, "", 0);
            ImpressionEvent?.Invoke(impression);
            onSeen(impression);
            onSeen(impression);
            return Task.FromResult(true);
        }

        public void ShowBanner(bool load)
        {
        }

        public void HideBanner()
        {
        }
    }
}
