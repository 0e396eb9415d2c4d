using System.Reflection;

namespace Kestrune.Tests.Services;

public sealed class FirstSessionTests
{
    private static readonly Dictionary<string, AnalyticsEvent> Catalogue = typeof(AnalyticsKeys)
        .GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(static field => field.GetValue(null))
        .OfType<AnalyticsEvent>()
        .ToDictionary(static kind => kind.Name);

    // Who has no account, no attribution and no open book cannot tell of them.
    private static readonly string[] MayBeMissing = ["googleid", "appleid", "supportid", "personlvl", "person", "photos_number", "lang"];

    [Fact]
    public void A_first_session_reports_each_step_as_the_table_has_it()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 3);
        Assert.Empty(game.Events);

        Play(game);
        game.Restart();
        game.Advance(seconds: 5);

        Assert.Empty(game.Errors);
        foreach (var reported in ReportedEvent.ReadAll(game))
            CheckAgainstCatalogue(reported);
        CheckOutlets(ReportedEvent.ReadAll(game));
        CheckSteps(ReportedEvent.Read(game));
    }

    private static void Play(GameDriver game)
    {
        game.Tap("Agree and continue");
        game.Tap("Play");
        game.Tap("Confirm");
        game.Tap("Music");
        game.Tap("Continue");
        game.Tap("A woman");
        game.Tap("Continue");
        game.Tap("Continue");
        game.Tap("Collect");
        game.Advance(seconds: 5);

        var amelie = game.Get<GameDataManager>().GetProfileData("loc_profile_name_amelie")!;
        var opened = game.Get<ProgressManager>().PrepareBookProgressForGame(amelie);
        game.Advance(seconds: 1);
        Assert.True(opened.Result);
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.Advance(seconds: 30);
        game.Back();
        game.Advance(seconds: 1);
    }

    private static void CheckAgainstCatalogue(ReportedEvent reported)
    {
        Assert.True(Catalogue.TryGetValue(reported.Name, out var kind), $"{reported.Name} is in no table.");
        var names = reported.Parameters.Select(static entry => entry.Key).Where(name => !IsNumbered(kind, name));
        var expected = kind.Parameters.Where(name => name != AnalyticsKeys.Numbered && (!MayBeMissing.Contains(name) || reported[name].Length > 0));
        Assert.Equal(expected, names);
    }

    private static bool IsNumbered(AnalyticsEvent kind, string name) =>
        kind.Parameters.Contains(AnalyticsKeys.Numbered) && name[0] == 'p' && int.TryParse(name[1..], out _);

    private static void CheckOutlets(IEnumerable<ReportedEvent> all)
    {
        foreach (var group in all.GroupBy(static reported => reported.Name))
        {
            var outlets = group.Select(static reported => Enum.Parse<AnalyticsType>(reported.Outlet)).Distinct().Aggregate(static (one, other) => one | other);
            Assert.Equal(Catalogue[group.Key].Outlets & ~AnalyticsType.Zestiva, outlets);
        }
    }

    private static void CheckSteps(IReadOnlyList<ReportedEvent> events)
    {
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
            ("start_game", "gender_type_player", "f"),
            ("ftue_funnel", "step", "funnel_gender_partner_choice"),
            ("all_coins_get", "id", "new_player_bonus"),
            ("bq_resource_movement", "direction", "income"),
            ("ftue_funnel", "step", "funnel_first_reward_collect"),
            ("main_screens", "button", "Match"),
            ("bq_chat", "event_type", "open"),
            ("ftue_funnel", "step", "funnel_start_chat"),
            ("chaper_start", "chapter_type", "Chat"),
            ("bq_chat_chapter_0", "event_type", "message"),
            ("bq_chat", "event_type", "close"),
            ("bq_session", "", ""),
        };
        var at = 0;
        foreach (var (name, parameter, value) in steps)
        {
            while (at < events.Count && (events[at].Name != name || events[at][parameter] != value))
                at++;
            Assert.True(at < events.Count, $"{name} {value} is missing, or came too early.");
        }
    }
}
