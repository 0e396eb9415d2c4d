/*
 * Checks that a rewarded video pays exactly when it should, across failures, early closing,
 * missing consent, pauses and repeated callbacks. AdvertPlayer runs the game, requests videos and
 * collects the results in Answers and the event names in Reports. An empty Answers list means that
 * the caller was never called back, which differs from an answer of Failed. The last test replaces
 * the advert network with DoubleReportingNetwork and calls the controller directly.
 */
namespace Kestrune.Tests.Services;

public sealed class RewardedVideoTests
{
    [Theory]
    [InlineData("ready", true, "Finished")]
    [InlineData("closed early", true, "")]
    [InlineData("fail", true, "")]
    [InlineData("none", true, "Failed")]
    [InlineData("ready", false, "Failed")]
    public void A_rewarded_video_pays_once_or_not_at_all(string adverts, bool online, string answer)
    {
        using var player = new AdvertPlayer(adverts);
        player.Game.Online = online;
        player.Game.Advance(seconds: 0.1);

        // A double tap must show only one advert.
        player.AskForVideo();
        // After an immediate failure no advert is open, so a second request would just add another
        // Failed.
        if (answer != "Failed")
            player.AskForVideo();
        // A failure is answered at once, while an advert that has started keeps its caller
        // waiting.
        Assert.Equal(answer == "Failed", player.Answers.Count == 1);
        player.Game.Advance(seconds: 12);

        // Only without a whole video there is something to explain.
        Assert.Equal(adverts is "fail" or "none" || !online, player.Game.Popups.Contains("InfoMessageViewPopup"));
        // An advert that is closed early or breaks off gives no answer at all, so the joined text
        // is empty.
        Assert.Equal(answer, string.Join(" ", player.Answers));
        Assert.Equal(answer == "Finished" ? 1 : 0, player.Reports.Count(static name => name == "ad_placements"));
        Assert.Equal(answer == "Finished" ? 1 : 0, player.Reports.Count(static name => name == "bq_advertising"));
        player.CheckThatTheGameGoesOn();
    }

    [Theory]
    [InlineData(0.1, false, 0)]
    [InlineData(1, false, 0)]
    [InlineData(1, true, 1)]
    public void The_close_button_appears_with_the_reward_and_the_back_key_forfeits_it(double seconds, bool waits, int rewards)
    {
        using var player = new AdvertPlayer();
        player.AskForVideo();
        player.Game.Advance(seconds);
        // After one second the reward is still not earned, so there is no button yet. Tapping
        // Close then waits for it to appear, while the back key leaves at once without a reward.
        Assert.DoesNotContain("Close", player.Game.Names);

        if (waits)
            player.Game.Tap("Close");
        else
            player.Game.Back();
        player.Game.Advance(seconds: 0.5);

        Assert.Equal(rewards, player.Answers.Count);
        player.CheckThatTheGameGoesOn();
    }

    [Fact]
    public void A_video_request_after_a_refusal_opens_the_consent_form()
    {
        using var player = new AdvertPlayer(consent: ConsentChoice.None);
        // Videos stay on offer after a refusal, because the request itself is what leads the
        // player to the consent form.
        Assert.True(player.Adverts.IsRewardVideoAvailable);
        player.AskForVideo();
        player.Game.Advance(seconds: 1);
        Assert.Empty(player.Answers);
        Assert.Equal(["ConsentViewPopup"], player.Game.Popups);

        player.Game.Tap("Agree to all");
        player.Game.Advance(seconds: 1);
        // Agreeing does not start the video that was asked for earlier, so the player has to ask
        // again.
        player.AskForVideo();
        player.Game.Advance(seconds: 12);
        Assert.Equal([ShowResult.Finished], player.Answers);
        player.CheckThatTheGameGoesOn();
    }

    [Fact]
    public void The_consent_form_does_not_use_up_the_last_video_of_the_day()
    {
        using var player = new AdvertPlayer(consent: ConsentChoice.None);
        var game = player.Game;
        player.OpenShop();
        // Counting from 1 uses up all but one of the day's videos.
        for (var video = 1; video < game.Get<GameDataManager>().MaxShopDailyAdsCoinsCount; video++)
            game.Get<ProgressManager>().ShopAdsUsed(Currency.Coins);

        game.Tap("Watch");
        game.Tap("Agree to all");
        // The first tap opened the form. Had it been counted, no video would be left for this one.
        game.Tap("Watch");
        game.Advance(seconds: 1);
        Assert.True(player.SeesAdvert);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void A_video_pauses_in_the_background_and_still_pays_after_a_session_restart(int minutes)
    {
        using var player = new AdvertPlayer();
        var game = player.Game;
        player.OpenShop();
        var coins = game.Get<ProgressManager>().CoinsCount;
        game.Tap("Watch");
        game.Advance(seconds: 1);

        game.Pause();
        game.Advance(seconds: 10);
        game.Sleep(TimeSpan.FromMinutes(minutes));
        game.Resume();
        game.Advance(seconds: 1);
        // Neither the ten seconds in the background nor the sleep may count as watching, so
        // nothing has been paid yet.
        Assert.Equal(coins, game.Get<ProgressManager>().CoinsCount);

        game.Tap("Close");
        game.Advance(seconds: 3);
        Assert.True(game.Get<ProgressManager>().CoinsCount > coins);
        Assert.Contains("Shop", game.Texts);
        // The clock must run at normal speed again once the advert is closed.
        Assert.Equal(1, game.Get<IClock>().TimeScale);
    }

    [Fact]
    public void A_reward_reported_twice_is_paid_once()
    {
        using var player = new AdvertPlayer();
        var game = player.Game;
        var adverts = new IronSourceAdsController(
            new DoubleReportingNetwork(), new(), game.Get<TapjoyOfferwallAdapter>(), game.Get<QuendraDidomi>(), game.Get<AdViewManager>(), game.Get<AnalyticsManager>(), game.Get<AdRevenue>(),
            game.Get<GameDataManager>(), game.Get<ProgressManager>(), game.Get<ApplicationPauseManager>(), game.Get<CheckNetworkReachability>(),
            game.Get<SignalBus>(), game.Get<IClock>(), game.Get<IFrames>());

        adverts.ShowRewardedVideo(player.Answers.Add, "ad_reward_daily", new());

        // The network finishes its work inside the call, so both reports have arrived by now
        // without any Advance.
        Assert.Equal([ShowResult.Finished], player.Answers);
        player.CheckThatTheGameGoesOn();
    }

    /// <summary>An ad network that calls each callback twice.</summary>
    private sealed class DoubleReportingNetwork : IAdNetwork
    {
        public event Action<AdImpression>? ImpressionEvent;

        public AdPrivacy Privacy { get; set; } = AdPrivacy.Strictest;

        public bool IsBannerShown => false;

        public void Initialize(string appKey)
        {
        }

        public void OnApplicationPause(bool isPaused)
        {
        }

        public void CheckIntegration()
        {
        }

        public bool IsReady(AdFormat format) => true;

        public Task<bool> Load(AdFormat format) => Task.FromResult(true);

        /// <summary>
        /// The impression and onOpened come once, and onSeen comes twice with the same impression.
        /// The finished task is returned after that, so the second report arrives while the video
        /// still counts as showing.
        /// </summary>
        public Task<bool> Show(AdFormat format, string placement, Action onOpened, Action<AdImpression> onSeen)
        {
            var impression = new AdImpression(format, "", 0);
            ImpressionEvent?.Invoke(impression);
            onOpened();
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
