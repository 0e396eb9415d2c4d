/*
 * Checks the analytics of a complete first session against the event tables in AnalyticsKeys.
 * FirstEvening produces the events, a restart adds those of a second launch, and the test then
 * reads them back. CheckAgainstCatalogue compares the parameters of each event, CheckOutlets
 * compares where each kind of event was sent, and CheckSteps compares the order of the important
 * ones. A change to an event therefore has to be made in the tables as well, or this test fails.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Kestrune.Tests.Services;

public sealed class FirstSessionTests
{
    /// <summary>
    /// Built by reflection from the public static fields, so a new event is picked up without a
    /// change here. A field may hold one event or a collection of them; other values add nothing.
    /// Two events with the same name make ToDictionary throw, which fails the test before it
    /// starts.
    /// </summary>
    private static readonly Dictionary<string, AnalyticsEvent> Catalogue = typeof(AnalyticsKeys)
        .GetFields(BindingFlags.Public | BindingFlags.Static)
        .SelectMany(static field => field.GetValue(null) is AnalyticsEvent kind ? [kind] : field.GetValue(null) as IEnumerable<AnalyticsEvent> ?? [])
        .ToDictionary(static kind => kind.Name);

    /// <summary>Ad milestones are not in the catalogue.</summary>
    private static readonly Regex Milestone = new(@"^(ad_revenue_\d+_usd|ecpm_\d+_usd|ad_impressions_\d+)$");

    // Omitted without an account or an opened book.
    private static readonly string[] MayBeMissing = ["googleid", "appleid", "supportid", "personlvl"];

    [Fact]
    public void Every_event_of_a_first_session_matches_the_catalogue()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 3);
        // Three seconds on the start screen, before the terms are accepted, must send nothing.
        Assert.Empty(game.Events);

        new FirstEvening(game).Play();
        // The last two steps in CheckSteps, bq_auth and bq_session, come from this second launch.
        game.Restart();
        game.Advance(seconds: 5);

        Assert.Empty(game.Errors);
        // ReadAll keeps the entries of the separate outlets, which CheckOutlets needs. A name such
        // as ad_revenue_05_usd is filtered out here, whereas total_revenue_ad12 does not fit the
        // pattern and must be in the catalogue.
        var all = ReportedEvent.ReadAll(game).Where(static reported => !Milestone.IsMatch(reported.Name)).ToArray();
        foreach (var reported in all)
            CheckAgainstCatalogue(reported);
        CheckOutlets(all);
        CheckSteps(ReportedEvent.Read(game));
    }

    private static void CheckAgainstCatalogue(ReportedEvent reported)
    {
        Assert.True(Catalogue.TryGetValue(reported.Name, out var kind), $"{reported.Name} is in no table.");
        // Numbered parameters are left out on both sides, because the catalogue holds just one
        // placeholder for however many there are.
        var names = reported.Parameters.Select(static entry => entry.Key).Where(name => !IsNumbered(kind, name));
        // An optional parameter is expected only if the event has a value for it: without an
        // account googleid is empty and drops out of the list. The comparison below also covers
        // the order of the names.
        var expected = kind.Parameters.Where(name => name != AnalyticsParameters.Numbered && (!MayBeMissing.Contains(name) || reported[name].Length > 0));
        Assert.Equal(expected, names);
    }

    /// <summary>
    /// Accepts "p" followed by a whole number, and only for events that declare the placeholder. So
    /// "p12" is numbered, but "placements" is not, because "lacements" does not parse.
    /// </summary>
    private static bool IsNumbered(AnalyticsEvent kind, string name) =>
        kind.Parameters.Contains(AnalyticsParameters.Numbered) && name[0] == 'p' && int.TryParse(name[1..], out _);

    private static void CheckOutlets(IEnumerable<ReportedEvent> all)
    {
        foreach (var group in all.GroupBy(static reported => reported.Name))
        {
            // The outlets are flags, joined over all events of one name. An outlet that got the
            // event without being listed fails the test, and so does a listed one that never got
            // it, apart from Zestiva, which is masked out.
            var outlets = group.Select(static reported => Enum.Parse<AnalyticsType>(reported.Outlet)).Distinct().Aggregate(static (one, other) => one | other);
            Assert.Equal(Catalogue[group.Key].Outlets & ~AnalyticsType.Zestiva, outlets);
        }
    }

    private static void CheckSteps(IReadOnlyList<ReportedEvent> events)
    {
        // Each step is an event name, a parameter and the value expected in it. Two empty strings
        // mean that the name alone decides. Names are spelled exactly as they are sent, so
        // "chaper_start" and "sourse_type" must stay as they are.
        var steps = new[]
        {
            ("bq_auth", "", ""),
            ("ftue_funnel", "step", "funnel_gdpr_agreement"),
            ("ftue_funnel", "step", "funnel_press_play"),
            ("popup_show", "popup_name", "SelectNameViewPopup"),
            ("ftue_funnel", "step", "funnel_enter_name"),
            ("popup_close", "popup_name", "SelectNameViewPopup"),
            ("profile_interests", "profile_interests_choice", "music"),
            ("ftue_funnel", "step", "funnel_interests_choice"),
            ("ftue_funnel", "step", "funnel_gender_player_choice"),
            ("start_game", "gender_type_player", "f"),
            ("ftue_funnel", "step", "funnel_gender_partner_choice"),
            ("all_coins_get", "id", "new_player_bonus"),
            ("bq_resource_movement", "direction", "income"),
            ("ftue_funnel", "step", "funnel_first_reward_collect"),
            ("bq_auth", "", ""),
            ("main_screens", "button", "Match"),
            ("popup_show", "popup_name", "HowItWorksViewPopup"),
            ("match_screen_tutorial_close", "", ""),
            ("action_cards", "action", "Like"),
            ("ftue_funnel", "step", "funnel_swipe_like_card"),
            ("tickets_get", "tickets_source", "match_person"),
            ("popup_show", "popup_name", "MatchViewPopup"),
            ("match_popup_close", "", ""),
            ("ftue_funnel", "step", "funnel_chat_now_btn"),
            ("bq_chat", "event_type", "open"),
            ("ftue_funnel", "step", "funnel_start_chat"),
            ("chaper_start", "chapter_type", "Chat"),
            ("bq_chat_chapter_0", "event_type", "message"),
            ("all_coins_spent", "sourse_type", "chat_post"),
            ("message_spent", "msg_source", "chat"),
            ("bq_chat", "event_type", "choise"),
            ("show_sympathy_reward", "sympathy_reward_point", "chat"),
            ("photo_unlock", "", ""),
            ("show_sympathy_reward", "sympathy_reward_point", "chapter_end"),
            ("chaper_finished", "chapter_number", "0"),
            ("photo_purchase", "photo_type", "photo_hot"),
            ("af_hot_photo_purchase_1", "", ""),
            ("bq_chat", "event_type", "close"),
            ("bq_chat", "event_type", "open"),
            ("skip_chapter", "source_skip_chapter", "chat"),
            ("show_popup_offline", "popup_action", "skip_chapter"),
            ("bq_chat", "event_type", "close"),
            ("bank_select_section", "sections_choice", "Coins"),
            ("bank_open", "bank_source", "main_screen_bank"),
            ("main_screens", "button", "Bank"),
            ("all_coins_get", "id", "bank_free"),
            ("ad_impression", "ad_unit_name", "rewarded_video"),
            ("all_coins_get", "id", "bank_adv"),
            ("ad_bank_reward", "show_reward_bank_times", "1"),
            ("ad_placements", "placements", "ad_reward_bank_coins"),
            ("bq_advertising", "adv_point", "bank_adv"),
            ("bq_delete_person", "", ""),
            ("get_experience", "exp_source", "trophy"),
            ("player_level_up", "level", "2"),
            ("bq_levelup", "level", "2"),
            ("bq_auth", "", ""),
            ("bq_session", "", ""),
        };
        // Moves only forward through the events, so the steps must occur in this order, with any
        // number of other events in between. It stays on the event just matched, and the search
        // for the next step begins there.
        var at = 0;
        foreach (var (name, parameter, value) in steps)
        {
            while (at < events.Count && (events[at].Name != name || events[at][parameter] != value))
                at++;
            // An event that came before the previous step's match has already been passed, so it
            // looks the same as a missing one. That is why the message names both.
            Assert.True(at < events.Count, $"{name} {value} is missing, or came too early.");
        }
    }
}
