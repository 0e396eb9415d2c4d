/*
 * Walks through the tracking prompt and the consent form by tapping, then looks at what the game
 * sends and whether its adverts may be personalised. Each test runs on its own instance, hence
 * with its own folder and game, and consent is marked as required before the start. Tests that
 * answer the form first tap "Agree and continue" and "Ask me" to reach it. The last two call
 * QuendraDidomi directly and listen to its callbacks.
 */
using System.Text.Json;

namespace Kestrune.Tests.Services;

public sealed class ConsentTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("kestrune-consent-").FullName;
    private readonly GameDriver _game;

    public ConsentTests()
    {
        // Has to be on disk before Start, because the game is handed the folder there.
        File.WriteAllText(Path.Combine(_folder, "services.json"), JsonSerializer.Serialize(new { IsConsentRequired = true }));
        _game = GameDriver.Start(new() { DataFolder = _folder });
    }

    public void Dispose()
    {
        // The game goes first, so that it no longer uses the folder when that is deleted.
        _game.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>
    /// Saving without touching a switch counts as a refusal, so "Save choice" expects no reports.
    /// </summary>
    [Theory]
    [InlineData("Save choice", false)]
    [InlineData("Agree to all", true)]
    public void No_event_is_sent_without_consent(string answer, bool reports)
    {
        _game.Tap("Agree and continue");
        _game.Tap("Ask me");
        _game.Advance(seconds: 2);
        // Two seconds with the form open and unanswered must not yield a single event.
        Assert.Empty(_game.Events);
        Assert.Equal(["ConsentViewPopup"], _game.Popups);

        _game.Tap(answer);
        _game.Tap("Play");
        _game.Advance(seconds: 3);
        Assert.Equal("Menu", _game.Scene);
        Assert.Equal(reports, _game.Events.Count > 0);
        // The player stays subject to the GDPR whatever the answer; only IsPersonalized follows
        // it.
        Assert.Equal(new(IsSubjectToGdpr: true, IsPersonalized: reports), _game.Get<LocalAdNetwork>().Privacy);
        Assert.Equal(new(IsSubjectToGdpr: true, IsPersonalized: reports), _game.Get<LocalOfferwallProvider>().Privacy);

        // The consent is not asked for again after a restart.
        _game.Restart();
        _game.Advance(seconds: 5);
        Assert.Equal("Menu", _game.Scene);
        Assert.Equal(reports, _game.Events.Count > 0);
    }

    [Fact]
    public void An_unanswered_consent_form_does_not_block_the_start_and_is_shown_again()
    {
        _game.Tap("Agree and continue");
        _game.Tap("Ask me");
        _game.Advance(seconds: 2);
        // Back closes the form without an answer. That holds events back for this run but is not
        // stored as a refusal, so the form returns after the restart.
        _game.Back();
        _game.Tap("Play");
        _game.Advance(seconds: 3);
        Assert.Equal("Menu", _game.Scene);
        Assert.Empty(_game.Events);

        // The terms were accepted in the first run, so the second one begins at the tracking
        // prompt.
        _game.Restart();
        _game.Tap("Ask me");
        _game.Tap("Agree to all");
        _game.Advance(seconds: 5);
        Assert.Equal("Menu", _game.Scene);
        Assert.NotEmpty(_game.Events);
    }

    [Fact]
    public void If_the_consent_form_fails_the_game_starts_and_sends_no_events()
    {
        // Set before the prompt is answered, so that no form opens and "Play" can be tapped
        // straight after "Ask me".
        _game.Get<ServiceSettings>().ConsentFails = true;
        _game.Tap("Agree and continue");
        _game.Tap("Ask me");
        _game.Tap("Play");
        _game.Advance(seconds: 3);

        Assert.Equal("Menu", _game.Scene);
        Assert.Empty(_game.Events);
    }

    [Fact]
    public void Consent_can_be_given_later_in_the_settings()
    {
        _game.Tap("Agree and continue");
        _game.Tap("Ask me");
        _game.Tap("Save choice");
        _game.Get<ProgressManager>().SetFirstTutorialFinished();
        _game.PutOffDailyReward();
        _game.Tap("Play");
        _game.Tap("Profile tab");
        _game.Tap("Settings");
        _game.Tap("Privacy choices");
        Assert.Empty(_game.Events);

        _game.Tap("Agree to all");
        // Gives the game something to report under the new consent before the events are checked.
        _game.Tap("Match tab");
        Assert.NotEmpty(_game.Events);
    }

    [Fact]
    public void Withdrawn_consent_stops_events_and_personalised_adverts()
    {
        _game.Tap("Agree and continue");
        _game.Tap("Ask me");
        _game.Tap("Agree to all");
        _game.Get<ProgressManager>().SetFirstTutorialFinished();
        _game.PutOffDailyReward();
        _game.Tap("Play");
        _game.Tap("Profile tab");
        _game.Tap("Settings");
        _game.Tap("Privacy choices");
        // Both purposes are on after "Agree to all", so these two taps switch them off.
        _game.Tap("How I play, to make it better");
        _game.Tap("Adverts picked for me");
        _game.Tap("Save choice");
        // Counted only after the new choice is saved, since events sent under the earlier consent
        // are allowed.
        var reported = _game.Events.Count;

        _game.Tap("Match tab");
        _game.Get<IAdsController>().ShowRewardedVideo(static _ => { }, "ad_reward_daily", new());
        _game.Advance(seconds: 6);
        // The wording in the advert itself shows that it was not picked for this player.
        Assert.True(_game.Sees("the same for everybody"));
        Assert.Equal(reported, _game.Events.Count);
    }

    [Fact]
    public void Taps_are_ignored_until_the_tracking_prompt_is_visible()
    {
        _game.Tap("Agree and continue");
        // Eight taps 0.08 seconds apart cover the first 0.64 seconds. If one of them answered the
        // prompt, "Ask me" would be gone by the check below.
        for (var tap = 0; tap < 8; tap++)
        {
            _game.TapAt(187, 405);
            _game.Advance(seconds: 0.08);
        }

        _game.Advance(seconds: 3);
        Assert.True(_game.Sees("Ask me"));
    }

    [Fact]
    public void Personalised_adverts_switch_on_adverts()
    {
        _game.Tap("Agree and continue");
        _game.Tap("Ask me");
        _game.Advance(seconds: 2);
        _game.Tap("Adverts picked for me");
        _game.Tap("Save choice");

        // Only one switch was tapped, yet Advertising is on as well, because personalised adverts
        // make no sense without adverts. Reports stays off.
        Assert.Equal(new(Reports: false, Advertising: true, PersonalizedAdvertising: true), _game.Get<QuendraDidomi>().Choice);
        _game.Advance(seconds: 1);
    }

    [Fact]
    public void A_listener_added_twice_gets_each_event_once_and_in_a_later_frame()
    {
        var consent = _game.Get<QuendraDidomi>();
        var heard = new List<string>();
        var listener = new QuendraDidomiEventListener();
        listener.ShowPreferences += (_, _) => heard.Add("show");
        listener.ConsentChanged += (_, _) => heard.Add("changed");
        listener.HidePreferences += (_, _) => heard.Add("hide");
        listener.HideNotice += (_, _) => heard.Add("hide notice");
        consent.AddEventListener(listener);
        consent.AddEventListener(listener);

        consent.ShowPreferences(QuendraDidomi.Views.Vendors);
        // Nothing is heard within the call itself; the events arrive as the game runs on.
        Assert.Empty(heard);
        _game.Tap("Agree to all");
        _game.Advance(seconds: 1);

        // A repeated entry would mean that the second registration counted. "hide notice" is
        // subscribed to as well, so the list also proves that it stays silent here.
        Assert.Equal(["show", "changed", "hide"], heard);
    }

    /// <summary>
    /// A reason, if there is one, comes before the status. Consent required without a failure gives
    /// "status" alone, a failure puts Timeout in front, and consent that is not required puts
    /// NotTcfCountry there.
    /// </summary>
    [Theory]
    [InlineData(true, false, "status")]
    [InlineData(true, true, "Timeout status")]
    [InlineData(false, false, "NotTcfCountry status")]
    public void The_delegate_is_told_why_the_set_up_was_skipped(bool isRequired, bool fails, string expected)
    {
        var (consent, settings) = (_game.Get<QuendraDidomi>(), _game.Get<ServiceSettings>());
        (settings.IsConsentRequired, settings.ConsentFails) = (isRequired, fails);
        var heard = new List<string>();
        // Both callbacks write to one list, so that their order is checked too.
        consent.Delegate = new QuendraDidomiDelegate { ConsentStatusReceived = () => heard.Add("status"), InitializationSkipped = reason => heard.Add($"{reason}") };

        consent.Setup(new("", null, null, null, false, "en", "", null, false));
        _game.Advance(seconds: 0.1);

        Assert.Equal(expected, string.Join(' ', heard));
    }
}
