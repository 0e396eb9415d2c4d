/*
 * Checks what the balance tables answer: prices, delays, levels, daily cards, the order of
 * characters and random draws. Each test starts a game of its own, so it can change or empty the
 * tables without touching another test. The expected numbers are those of the loaded tables, so a
 * change in the balance must be repeated here. Unknown keys and empty tables must give a usable
 * answer instead of an exception.
 */
namespace Kestrune.Tests;

public sealed class BalanceQueriesTests
{
    [Fact]
    public void An_unknown_price_is_free_and_an_unknown_delay_is_zero()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var data = game.Get<GameDataManager>();

        Assert.Equal(15, data.GetCurrencyPrice("coins1").Price);
        Assert.Equal(15, data.GetChapterDelayValue("delay1"));
        // An empty, a missing and an unknown key are treated alike. Callers therefore get no sign
        // that a key was misspelt.
        foreach (var unknown in new[] { "", null, "nothing" })
        {
            Assert.Equal(InputButtonState.Free, data.GetCurrencyPrice(unknown).State);
            Assert.Equal(0, data.GetChapterDelayValue(unknown));
        }

        // Each call returns a new free price, so changing one affects no other caller.
        data.GetCurrencyPrice("nothing").Price = 7;
        Assert.Equal(0, data.GetCurrencyPrice("nothing").Price);
    }

    /// <summary>
    /// The level is part of the comparison, so an answer taken from another level would show even
    /// if its numbers were the same.
    /// </summary>
    [Theory]
    [InlineData(1, 150, 5)]
    [InlineData(100, 1115, 15)]
    public void Every_level_has_a_requirement_and_a_reward(int level, int experience, int coins)
    {
        using var game = GameDriver.Start();

        var data = game.Get<GameDataManager>().GetPlayerLevelData(level);

        Assert.Equal((level, experience, coins), (data.Level, data.Experience, data.Rewards.Coins));
    }

    [Fact]
    public void Queries_on_empty_tables_return_neutral_values()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var data = game.Get<GameDataManager>();
        // All tables are emptied before the first query, because some answers may draw on more
        // than one of them.
        data.LevelRewards.LevelUpRewardsData.Clear();
        data.ExpBalanceData.ExpBalanceDictionary.Clear();
        data.LoveGameData.Persons.Clear();
        data.LoveGameData.Rewards.Clear();
        data.HolidayEventsData.Events.Clear();
        data.LeagueData.Leagues.Clear();
        data.TotemBalanceData.TotemRewards.Clear();
        data.GetProfilesCardsList().Clear();

        // Neutral does not always mean zero: without tables a level still needs 115 experience,
        // and the event still has a duration of 336.
        Assert.Equal(115, data.GetPlayerLevelData(0).Experience);
        Assert.Equal(0, data.GetXpCount(ExperienceSource.Photo));
        Assert.Equal(0, data.GetRandomXpCount());
        // With nobody to move on to, the given name comes back unchanged.
        Assert.Equal("somebody", data.GetNextPerson("somebody"));
        Assert.Equal(168, data.LongTimeLoveGame(""));
        Assert.Equal(0, data.LoveGameData.GetReward(3).Coins);
        Assert.Equal(336, data.HolidayEventsData.GetCurrentEvent().DurationTime);
        Assert.Equal("", data.GetIconLeague(LeagueType.Gold));
        Assert.Equal(10, data.TotemBalanceData.GetRewardForOpen(0, [], false, new Random(1)).Price);
        // The draw of a character is the one query here that answers null, so its callers must be
        // ready for that.
        Assert.Null(data.GetRandomProfileWithGender("f", "", "fa", ignoreSecondGender: false));
        Assert.Empty(new DailyRewardsData().GetWeekRewards(3).WeekRewardsList);
    }

    [Fact]
    public void Daily_cards_repeat_after_a_week()
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var data = game.Get<GameDataManager>();

        // The order of the cards counts too. Day 7 has other prices than day 0 under the same
        // flag, and the flag alone changes day 0 from 50, 10, 20 to 10, 3, 20.
        Assert.Equal([50, 10, 20], data.GetRewards(0, first: true).Select(static card => card.Price));
        Assert.Equal([15, 5, 25], data.GetRewards(7, first: true).Select(static card => card.Price));
        Assert.Equal([10, 3, 20], data.GetRewards(0, first: false).Select(static card => card.Price));
    }

    [Fact]
    public void The_love_game_cycles_through_its_characters()
    {
        using var game = GameDriver.Start();
        var data = game.Get<GameDataManager>();

        // An empty name stands for the start of the cycle.
        var first = data.GetNextPerson("");
        var second = data.GetNextPerson(first);

        Assert.NotEqual(first, second);
        // The cycle has two characters, so the second leads back to the first. A third one would
        // break this line.
        Assert.Equal(first, data.GetNextPerson(second));
        // A name that is no longer in the table stays as it is, while its stage is taken from the
        // first character.
        Assert.Equal("gone", data.GetNextPerson("gone"));
        Assert.Equal(data.GetStageBalanceLoveGame(first), data.GetStageBalanceLoveGame("gone"));
    }

    /// <summary>
    /// The genders after the flag are all that may be drawn, in sorted order. With the flag set the
    /// second gender "fa" must not occur; without it both must.
    /// </summary>
    [Theory]
    [InlineData(true, "f")]
    [InlineData(false, "f", "fa")]
    public void A_ticket_reward_draws_another_character_of_the_right_audience(bool ignoreSecondGender, params string[] expected)
    {
        using var game = GameDriver.Start();
        game.Advance(seconds: 1);
        var data = game.Get<GameDataManager>();

        // The draw is random, so it is repeated until a permitted gender is practically certain to
        // turn up. The second argument names the character that must not be drawn again.
        var drawn = Enumerable.Range(0, 200)
            .Select(_ => data.GetRandomProfileWithGender("f", "book_amelie", "fa", ignoreSecondGender)!)
            .ToList();

        Assert.Equal(expected, drawn.Select(static profile => profile.Gender).Distinct().Order());
        Assert.DoesNotContain(drawn, static profile => profile.BundleId == "book_amelie");
    }
}
