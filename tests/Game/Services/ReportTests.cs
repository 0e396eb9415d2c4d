/*
 * Checks what the analytics code writes to its log: event names, parameter values, outlets and
 * masked ids. Events are triggered through AnalyticsManager and read back from the game's event
 * lines, either raw or parsed by ReportedEvent. xUnit creates a new instance of the class for each
 * test, so each one has its own game and log, and Dispose ends that game.
 */
namespace Kestrune.Tests.Services;

public sealed class ReportTests : IDisposable
{
    private readonly AdvertPlayer _player = new();

    private GameDriver Game => _player.Game;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Events_carry_the_expected_values()
    {
        // The bundle id is blank on purpose, so the person in the report has to come from
        // ProfilePic.
        var stranger = new ProfileData { BundleId = " ", ProfilePic = "stranger", Gender = "f" };
        var photo = new Photo { PhotoId = "beach", CurrencyPrice = new(Currency.Gifts, 15) };
        // Each row holds a call, the event it must log, one parameter and its value. The rows
        // cover the edges: 12 spins are reported as 8, a missing league as Bronze, and a null
        // value as empty text. The hot photo event carries its number in the name and has no
        // parameter to check.
        var cases = new (Action Report, string Event, string Parameter, string Value)[]
        {
            (() => AnalyticsManager.SpinWheel(WheelRewardsAnalyticsTypes.coins_big, 12), "wheel_spin", "tutorial_spins", "8"),
            (() => AnalyticsManager.SpinWheel(WheelRewardsAnalyticsTypes.coins_big, 3), "wheel_spin", "reward", "coins_big"),
            (() => AnalyticsManager.MatchEvent(MatchActionType.Like, default, stranger), "action_cards", "person", "stranger"),
            (() => AnalyticsManager.PhotoPurchaseEvent(stranger, photo, PhotoUnlockSourceType.Chat), "photo_purchase", "photo_type", "photo_hot"),
            (() => AnalyticsManager.GetFiresTournamentEvent(null, "chat"), "get_fires_tournament", "current_league", "Bronze"),
            (() => AnalyticsManager.PurchaseHotPhotoAf(5), "af_hot_photo_purchase_5", "", ""),
            (() => Game.Get<AnalyticsManager>().DailyFb(3, null), "bq_daily_reward", "p6", ""),
            (() => AnalyticsManager.BqCustomEvent(BqCustomEvents.totem_open, ["a", null, "c"]), "bq_custom_event", "p3", "c"),
            (() => AnalyticsManager.CustomEvent("one_of_its_own", new Dictionary<string, object?> { ["a"] = 1, ["b"] = null }, AnalyticsType.FireBase), "one_of_its_own", "b", ""),
        };
        foreach (var (report, name, parameter, value) in cases)
        {
            report();
            // The newest back-end event is taken, so the rows do not disturb each other although
            // they share one log.
            var reported = ReportedEvent.Read(Game)[^1];
            Assert.Equal((name, value), (reported.Name, reported[parameter]));
        }

        // Flurry must get the reward under the same name. The last wheel_spin comes from the
        // second row.
        Assert.Equal("coins_big", ReportedEvent.Read(Game, nameof(AnalyticsType.Flurry)).Last(static reported => reported.Name == "wheel_spin")["reward"]);
    }

    [Theory]
    [InlineData(AnalyticsType.All, "Flurry Facebook QuendraAppsFlyer FireBase Engine")]
    [InlineData(AnalyticsType.Engine | AnalyticsType.Facebook, "Facebook Engine")]
    [InlineData(AnalyticsType.Zestiva, "")]
    public void An_event_reaches_the_outlets_in_its_mask(AnalyticsType outlets, string reached)
    {
        AnalyticsManager.CustomEvent("hello", outlets);

        // The outlets are listed in the order of the log, not in the order of the mask. Zestiva
        // writes nothing here, and it is missing from the result for All as well.
        Assert.Equal(reached, string.Join(" ", ReportedEvent.ReadAll(Game).Where(static reported => reported.Name == "hello").Select(static reported => reported.Outlet)));
    }

    [Fact]
    public void Values_are_converted_to_the_types_that_each_outlet_supports()
    {
        // An ordered dictionary keeps the parameters in sequence, which matters because whole JSON
        // lines are compared below.
        AnalyticsManager.CustomEvent("kinds", new OrderedDictionary<string, object?>
        {
            ["league"] = LeagueType.Gold,
            ["won"] = true,
            ["price"] = 1.5m,
            ["letter"] = 'A',
        }, AnalyticsType.Flurry | AnalyticsType.FireBase);
        AnalyticsManager.LogFirebaseEvent("time", new Dictionary<string, object?> { ["at"] = DateTime.UnixEpoch.AddSeconds(2) });

        // Flurry gets everything as lower-case text. FireBase keeps booleans and numbers, writes
        // the enum name as it is and leaves out the character. A date becomes milliseconds since
        // the Unix epoch, so two seconds give 2000.
        Assert.Equal(
            [
                """{"outlet":"Flurry","event":"kinds","parameters":{"league":"gold","won":"true","price":"1.5","letter":"a"}}""",
                """{"outlet":"FireBase","event":"kinds","parameters":{"league":"Gold","won":true,"price":1.5}}""",
                """{"outlet":"FireBase","event":"time","parameters":{"at":2000}}""",
            ],
            Game.Events.TakeLast(3));
    }

    [Fact]
    public void Back_end_events_carry_the_players_state_and_the_log_masks_account_ids()
    {
        var player = Game.Get<ProgressManager>().PlayerProgressData;
        (player.Coins, player.Gifts, player.PlayerLevel, player.TotalExperience, player.CurrentLeague) = (12, 3, 2, 40, LeagueType.None);
        (player.Gender, player.GenderString, player.Interests) = (Genders.Female, "", ["music"]);
        player.FirstTutorialStepFinishedList = [true, true, true];
        player.PhotoGifts = [new(PhotoGiftsType.GiftNecklace, 4)];
        player.AccountUserId = "robin-at-home";

        Game.Get<AnalyticsManager>().AuthFb();

        var reported = ReportedEvent.Read(Game)[^1];
        Assert.Equal("""{"lvl":2,"totalexp":40}""", reported["progress"]);
        Assert.Equal("""{"coin":12,"gift":3}""", reported["prim_res_balance"]);
        // No league is reported as -1.
        Assert.Equal("""{"legue":-1,"tourm":0}""", reported["social_progress"]);
        Assert.StartsWith("""{"gdr":"f",""", reported["interests"]);
        // The necklace count appears under jew, and gifts the player does not have are null rather
        // than 0.
        Assert.Equal("""{"flo":null,"can":null,"lin":null,"jew":4,"car":null}""", reported["second_res_balance"]);
        // GenderString was empty before the report, so reporting also fills it in from Gender.
        Assert.Equal("f", player.GenderString);
        Assert.NotEmpty(reported["googleid"]);
        // The account id is reported as present, but its text must not appear in any event line,
        // and neither may the user id.
        Assert.DoesNotContain("robin", string.Concat(Game.Events));
        Assert.DoesNotContain(player.UserId!, string.Concat(Game.Events));
    }

    [Fact]
    public void A_log_that_cannot_be_deleted_does_not_stop_the_deletion_of_the_players_data()
    {
        Game.ExpectError("could not be deleted");
        var path = Path.Combine(Game.Get<GameEnvironment>().DataFolder, AnalyticsLog.FileName);
        Game.Get<AnalyticsLog>().Clear();
        // A directory in place of the log file makes the deletion fail. The log is cleared first
        // because a directory cannot be created where a file exists.
        Directory.CreateDirectory(path);

        Game.Get<SignalBus>().Fire<ShowConfirmDeleteUserDataSignal>();
        Game.Tap("Delete everything");

        // The game ends after the deletion, which shows that the failure did not interrupt it.
        Assert.False(Game.IsRunning);
    }
}
