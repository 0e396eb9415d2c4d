/*
 * These tests check how the league's bots gain points and how one of them overtakes the player. A
 * test starts a game whose league is open, edits the live settings or places the player with
 * TakePlace, and then calls the league's update methods or lets game time pass. Settings have to
 * be changed before the update that reads them. Earn stands for play that can schedule an
 * overtake, and the outcome is read from the table and the saved progress.
 */
namespace Kestrune.Tests.League;

public sealed class LeagueBotsTests
{
    [Fact]
    public void Bots_gain_within_their_ranges_and_at_most_a_week_at_once()
    {
        using var game = LeaguePlayer.Start();
        var bots = Bots(game);

        // Session gains count towards the day: 20 to 110 in Bronze, 60 to 170 for the leading rows.
        var before = bots.ConvertAll(static bot => bot.CurrentScore);
        // The scores in before were taken ahead of this call, so the ranges below cover the
        // session's gain and the day's gain together.
        game.League.UpdateScoreSession();
        Assert.Equal(10, bots.Where((bot, i) => bot.CurrentScore > before[i]).Count());
        // The leaders are picked after the session and before the day, because the day's gains can
        // reorder the table and change who counts as leading.
        var leaders = game.League.GetActivePlayers.Take(14).ToHashSet();
        game.League.UpdateScoreDay();
        Assert.All(bots, (bot, i) => Assert.InRange(bot.CurrentScore - before[i], leaders.Contains(bot) ? 60 : 20, leaders.Contains(bot) ? 170 : 110));
        Assert.False(game.League.CalculateUpdateDays());

        var bronze = game.Get<GameDataManager>().GetSettingsForLeague(LeagueType.Bronze)!;
        // A fixed gain of 10 for leading and other rows alike makes the total exact: thirty days
        // away must give 7 * 10 = 70 points and not 300.
        bronze.ValueIncrementScore = bronze.ValueIncrementScoreAftereLevel = new(10);
        before = bots.ConvertAll(static bot => bot.CurrentScore);
        game.Sleep(TimeSpan.FromDays(30));
        Assert.True(game.League.CalculateUpdateDays());
        Assert.All(bots, (bot, i) => Assert.Equal(70, bot.CurrentScore - before[i]));
    }

    [Fact]
    public void The_table_is_still_full_after_a_year_in_one_tier()
    {
        using var game = LeaguePlayer.Start();

        // Place 20 in Bronze neither promotes nor demotes, so one tier refills its table 52 times.
        // Distinct exposes a row that is listed twice, which a plain count of 50 would hide.
        for (var week = 0; week < 52; week++)
        {
            game.TakePlace(20);
            game.League.FinishLeague();
            Assert.Equal((LeagueType.Bronze, 50), (game.Progress.CurrentLeague, game.League.GetActivePlayers.Distinct().Count()));
        }
    }

    [Fact]
    public void Bots_can_be_held_below_a_strong_player()
    {
        using var game = LeaguePlayer.Start();
        var bronze = game.Get<GameDataManager>().GetSettingsForLeague(LeagueType.Bronze)!;
        (bronze.ValuePlayerMin, bronze.PlacePlayerMin, bronze.ValueIncrementScore) = (100, 20, new(12000));
        // With 49 bots, place 18 gives the player 325000 points. The bot behind has 320000 and
        // would reach 332000 with a gain of 12000, while the one on place 20 goes from 310000 to
        // 322000 and stays below. So just places 20 to 50, 31 rows, may change.
        game.TakePlace(18);
        var rows = game.League.GetActivePlayers;
        var before = rows.Select(static row => row.CurrentScore).ToList();

        game.League.UpdateScoreDay();

        // The bot on place 19 is 5000 behind the player and would pass.
        Assert.Equal(Enumerable.Range(20, 31), rows.Index().Where(row => row.Item.CurrentScore != before[row.Index]).Select(static row => row.Index + 1));
        Assert.Equal(18, game.League.GetPlayerPlace());
    }

    [Fact]
    public void An_overtake_is_announced_survives_restarts_and_happens_once()
    {
        using var game = LeaguePlayer.Start(new() { Now = new(2026, 5, 12, 12, 0, 0, TimeSpan.FromHours(1)) });
        // Place 13 schedules nothing when points are earned, and place 12 does. The delay is
        // stored in seconds.
        game.TakePlace(13);
        Earn(game);
        Assert.Equal(0, game.Progress.DelayOvertakeNoCompleted);
        game.TakePlace(12);
        Earn(game);
        var delay = game.Progress.DelayOvertakeNoCompleted;
        Assert.InRange(delay, 600, 1800);

        PreferencesAnalytics.SessionNumber = 2;
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Pause();
        // One second more than the stored delay makes the overtake overdue while the game is
        // paused.
        game.Sleep(TimeSpan.FromSeconds(delay + 1));
        game.Advance(0.1);
        Assert.True(PreferencesManager.IsShowPushLeague, "The reminder was not delivered.");

        // Overdue, but there is no network: it stays stored.
        game.Online = false;
        game.ComeBack();
        Assert.Equal((12, delay), (game.League.GetPlayerPlace(), game.Progress.DelayOvertakeNoCompleted));

        game.Online = true;
        game.ComeBack();
        // The overtake has happened by now. Another pause and resume must not repeat it, so the
        // count stays 1 and the stored delay stays 0.
        game.Pause();
        game.Resume();
        game.Advance(2);
        Assert.Equal((13, 1, 0), (game.League.GetPlayerPlace(), game.Progress.CountOvertakeLeague, game.Progress.DelayOvertakeNoCompleted));
        Assert.False(PreferencesManager.IsShowPushLeague);
    }

    [Theory]
    [InlineData(48, 49, 1)]
    [InlineData(50, 50, 0)]
    public void Only_a_bot_from_below_overtakes(int place, int placeAfter, int overtakes)
    {
        using var game = LeaguePlayer.Start();
        // The overtake time is cut to 2, so the five seconds below outlast it. From place 48 there
        // are two bots below and one passes. From place 50 there is nobody below, so nothing may
        // happen.
        var settings = game.Get<LeagueData>();
        (settings.OvertakePlayerSettings[0].PlaceOvertake, settings.OvertakeTimes) = ([50], [new(2)]);
        game.TakePlace(place);

        Earn(game);
        Earn(game);
        game.Advance(5);

        Assert.Equal((placeAfter, overtakes), (game.League.GetPlayerPlace(), game.Progress.CountOvertakeLeague));
        // Places count from 1 and the list from 0. The row at the new place must carry the
        // player's own points, which shows that the table was sorted again.
        Assert.Equal(game.Progress.LightsCount, game.League.GetActivePlayers[placeAfter - 1].CurrentScore);
    }

    [Fact]
    public void A_pending_overtake_goes_on_after_a_sign_in_that_keeps_the_local_save()
    {
        using var game = LeaguePlayer.Start();
        // The second time of 600 cannot run out in the five seconds below, so reaching place 13
        // proves that the first overtake, with its time of 2, was still pending.
        game.Get<LeagueData>().OvertakeTimes = [new(2), new(600)];
        game.TakePlace(12);
        Earn(game);

        game.Get<SignalBus>().Fire<CompletedAuthentication>();
        game.Get<SignalBus>().Fire(new LoadDataServer { IsUpdate = false });
        game.Advance(5);

        Assert.Equal(13, game.League.GetPlayerPlace());
    }

    /// <summary>
    /// Copies the order of the moment but keeps the live rows, so an index still means the same bot
    /// after the table is sorted again.
    /// </summary>
    private static List<PlayerLeague> Bots(GameDriver game) => [.. game.League.GetActivePlayers.Where(row => !game.League.IsUser(row))];

    private static void Earn(GameDriver game)
    {
        game.Progress.AddExperience(1, ExperienceSource.LoveGame, delayed: false);
        game.Advance(0.1);
    }
}
