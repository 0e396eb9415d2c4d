using Kestrune.Monkey;

namespace Kestrune.Tests.FirstDays;

/// <summary>The shipped game and its balance, played from the first screen on without a grant, a signal, a video or a debug tool.</summary>
public sealed class FirstDaysTests
{
    private const int MostDays = 14;

    /// <summary>Two days before a holiday begins.</summary>
    private static readonly DateTimeOffset FirstEvening = new(2026, 12, 12, 18, 0, 0, TimeSpan.FromHours(1));

    [Theory]
    [InlineData("A man", "Women", "Amelie", "Ines")]
    [InlineData("A woman", "Men", "Mateo", "Leon")]
    public void A_new_player_reaches_every_feature_by_taps_alone(string gender, string asksFor, string favourite, string barPartner)
    {
        using var game = GameDriver.Start(new() { Now = FirstEvening });
        var player = new NewPlayer(game);
        var day = 1;

        // The first evening: first chapters, which are enough for the juice bar, and the wheel.
        player.SignUp(gender, asksFor);
        while (player.Matches.Count < 4 || !player.Matches.Contains(favourite) || !player.Matches.Contains(barPartner))
            player.SpinForAMatch();
        var friends = player.Matches;
        friends.ForEach(player.ReadChapter);

        player.SpendAnEveningAtTheJuiceBar();
        Assert.Equal([true, false, false], Record().TripleDateSaves.Single().DatesData.Select(static evening => evening.IsFinished));

        var gifts = player.Progress.GiftsCount;
        player.SpinTheWheelAndPlayTheLoveGame();
        Assert.True(player.Progress.SpinsCount > 0 && player.Progress.GiftsCount > gifts, "The wheel has paid nothing.");
        Assert.Equal(1, player.Progress.CountPrizeLoveGame);

        // The second: a daily reward, the totem and the first trophies.
        ComeBackTomorrow();
        Assert.Contains("DailyRewardsViewPopup", player.MetPopups);
        Assert.Equal(day, Record().DailyCurrentDay);
        friends.ForEach(player.ReadChapter);

        var wealth = Wealth();
        player.CollectTheTotem();
        Assert.True(player.Progress.IsShowTotemTutorial && Wealth() > wealth, "The totem has paid nothing.");

        wealth = Wealth();
        player.CollectTrophies();
        Assert.Contains(player.Progress.GetTrophiesProgress(), static trophy => trophy.RewardsCollected > 0);
        Assert.True(Wealth() > wealth, "The trophies have paid nothing.");

        // The third: the holiday has begun, and each story that still goes on ends in a date.
        Assert.DoesNotContain("HolidayEventsUnLockViewPopup", player.MetPopups);
        ComeBackTomorrow();
        Assert.Contains("HolidayEventsUnLockViewPopup", player.MetPopups);
        var linesRead = player.DateLinesRead;
        friends.FindAll(name => !player.StoryOf(name).IsStoryOver).ForEach(player.ReadChapter);
        Assert.True(player.DateLinesRead > linesRead + 20, "No date was played.");
        Assert.True(player.Progress.EventPointsCount > 0, "The holiday has paid no points.");

        // Then the player saves up for presents, until the gift gallery's bonus is a date at home.
        while (!player.GivePresents(favourite))
        {
            Assert.True(day < MostDays, $"{favourite}'s presents cannot be afforded within {MostDays} days.");
            ComeBackTomorrow();
            player.TakeTheShopsPresent();
            player.CollectTheTotem();
            player.CollectTrophies();
        }

        player.InviteOver(favourite);
        Assert.Equal(1, player.StoryOf(favourite).CountArDateCompleted);
        Assert.Equal(5, player.Progress.CountCompletedGiftsPhoto(player.CardOf(favourite)));

        Assert.Equal(Lines(CountDeeds(player, day, game.Events)), Lines(CountTrophies(Record())));

        PlayerProgressData Record() => player.Progress.PlayerProgressData;

        static IEnumerable<string> Lines(Dictionary<string, int> counts) => counts.Select(static count => $"{count.Key} {count.Value}").Order();

        int Wealth() => player.Progress.CoinsCount + player.Progress.GiftsCount + Record().TotalExperience;

        void ComeBackTomorrow()
        {
            player.ComeBackAfter(TimeSpan.FromDays(1));
            day++;
        }
    }

    /// <summary>What the trophies should have counted, as far as the player has done it.</summary>
    private static Dictionary<string, int> CountDeeds(NewPlayer player, int days, IReadOnlyList<string> events)
    {
        var stories = player.Progress.GetBooksProgress.Values;
        return new()
        {
            [nameof(Trophy.trophy_matches)] = player.Matches.Count,
            [nameof(Trophy.trophy_swipes)] = player.Matches.Count,
            [nameof(Trophy.trophy_messages)] = player.MessagesSent,
            [nameof(Trophy.trophy_smiles)] = player.SmilesSent,
            [nameof(Trophy.trophy_levels)] = player.Progress.PlayerLevel,
            [nameof(Trophy.trophy_daily)] = days,
            [nameof(Trophy.trophy_unlock_photos)] = stories.Sum(static story => story.UnlockedPhotos.Values.Count(static photo => !photo.IsProfilePhoto)),
            [nameof(Trophy.trophy_unlock_sympathy_level)] = stories.Max(static story => story.UnlockedChapterIndex),
            [nameof(Trophy.trophy_dates)] = player.Progress.GetDatesFinishedCount(),
            [nameof(Trophy.trophy_dates_vip)] = stories.Sum(static story => story.CountArDateCompleted),
            [nameof(Trophy.trophy_spent_coins)] = SpentOn(Currency.Coins),
            [nameof(Trophy.trophy_spent_gifts)] = SpentOn(Currency.Gifts),
        };

        int SpentOn(Currency currency) =>
            (int)-Holdings.MovementsIn(events).Where(movement => movement.Name == $"{currency}" && movement.Change < 0).Sum(static movement => movement.Change);
    }

    /// <summary>Collecting a stage has taken its amount off the progress, unless the stages are global.</summary>
    private static Dictionary<string, int> CountTrophies(PlayerProgressData record) => record.TrophiesProgressList
        .ToDictionary(static trophy => trophy.Id, static trophy =>
            trophy.CurrentProgress + (trophy.Definition.GlobalStages ? 0 : trophy.Definition.Stages.Take(trophy.RewardsCollected).Sum()))
        .Where(static trophy => trophy.Value > 0)
        .ToDictionary();
}
