/*
 * Drives a simulated game through pauses, restarts and crashes, and checks how sessions, play time
 * and funnel steps are counted and reported. The game belongs to an AdvertPlayer made anew for
 * each test case: Advance lets it run, Sleep lets time pass while it is paused. Counters come from
 * PreferencesAnalytics, and reports are read back with ReportedEvent.Read.
 */
namespace Kestrune.Tests.Services;

public sealed class SessionTests : IDisposable
{
    private readonly AdvertPlayer _player = new();

    private GameDriver Game => _player.Game;

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The limit itself still belongs to the session: 1800 seconds keep it, 1801 end it. A clock
    /// that went back, here by a minute, ends it too.
    /// </summary>
    [Theory]
    [InlineData(30 * 60, 1)]
    [InlineData((30 * 60) + 1, 2)]
    [InlineData(-60, 2)]
    public void A_pause_of_more_than_30_minutes_starts_a_new_session_in_the_menu(int seconds, int sessions)
    {
        OpenMenu();
        // These stay open over the pause: a new session has to clear the message away, a short
        // pause must leave it.
        Game.Get<PopupManager>().ShowShopLoader();
        Game.Get<SignalBus>().Fire(new ShowMessagePopupSignal { InfoMessageType = InfoMessageType.NoAds });
        Game.Advance(seconds: 1);

        Game.Pause();
        Game.Sleep(TimeSpan.FromSeconds(seconds));
        Game.Resume();
        Game.Advance(seconds: 3);

        Assert.Equal(sessions, PreferencesAnalytics.SessionNumber);
        Assert.Equal(sessions == 1, Game.Popups.Contains("InfoMessageViewPopup"));
        Assert.Equal("Menu", Game.Scene);
    }

    [Fact]
    public void Pauses_do_not_count_as_play_time()
    {
        var before = PreferencesAnalytics.TimeInGameNow;
        Game.Advance(seconds: 60);
        Game.Pause();
        Game.Sleep(TimeSpan.FromMinutes(20));
        Game.Resume();
        Game.Advance(seconds: 60);
        Game.Pause();
        Game.Sleep(TimeSpan.FromHours(47));
        Game.Restart();
        Game.Advance(seconds: 5);

        Assert.Equal(2, PreferencesAnalytics.SessionNumber);
        // Two stretches of 60 seconds make the 2 minutes; the tolerance is 3 seconds.
        Assert.Equal(before + 2, PreferencesAnalytics.MinutesInGame, 0.05f);
        // About 47 hours and 22 minutes are one full day, not yet two.
        Assert.Equal(1, PreferencesAnalytics.DaysSinceInstall);
        var session = Assert.Single(ReportedEvent.Read(Game), static reported => reported.Name == "bq_session");
        // The report spans the short pause too: 1 + 20 + 1 minutes, without the 47 hours after it.
        Assert.InRange(int.Parse(session["end_ts"]) - int.Parse(session["start_ts"]), (22 * 60) - 1, (22 * 60) + 15);
    }

    [Fact]
    public void A_crashed_session_is_not_reported()
    {
        Game.Restart();
        Game.Advance(seconds: 60);
        Game.Kill();
        Game.Restart();
        Game.Advance(seconds: 5);

        // The first session ended with a restart and is the one reported; the second was killed,
        // and the third still runs.
        Assert.Equal(3, PreferencesAnalytics.SessionNumber);
        Assert.Single(ReportedEvent.Read(Game), static reported => reported.Name == "bq_session");
    }

    [Fact]
    public void A_funnel_step_is_reported_once_per_installation()
    {
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_chat_now_btn);
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_chat_now_btn);
        Game.Restart();
        Game.Advance(seconds: 5);
        AnalyticsManager.FunnelAction(FirstSessionFunnel.funnel_chat_now_btn);

        Assert.Single(ReportedEvent.Read(Game), static reported => reported["step"] == "funnel_chat_now_btn");
    }

    private void OpenMenu()
    {
        _ = Game.Get<GameSceneManager>().LoadSceneSingle(GameScenes.Menu);
        Game.Advance(seconds: 2);
        Assert.Equal("Menu", Game.Scene);
    }
}
