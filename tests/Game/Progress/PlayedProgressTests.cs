/*
 * Checks which events change the digest that tells two saves apart. Each test brings the game into
 * some state, takes the digest with Played, lets something happen and takes it again. Merely
 * opening pages, the passing of time and the moves of others must leave it equal, while answers
 * and collected rewards must change it. The first digest has to be taken after the preparation,
 * because that may count as progress itself.
 */
using Kestrune.Tests.FirstDays;
using Kestrune.Tests.League;
using Kestrune.Tests.Minigames;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

namespace Kestrune.Tests.Progress;

/// <summary>What two saves are compared by. Whatever counts without being played makes the game ask needlessly which save to keep.</summary>
public sealed class PlayedProgressTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(100)]
    public void Opening_the_game_on_the_next_day_is_no_progress(int matches)
    {
        // A holiday begins in the night. Only players who have sent a smile can join it.
        using var game = MenuPlayer.Start(new() { Now = new(2026, 12, 13, 18, 0, 0, TimeSpan.FromHours(1)) });
        MenuPlayer.KnowJuiceBar();
        // Stands for a smile that was sent, without which the holiday would not open.
        game.Get<SignalBus>().Fire(new UpdateTrophySignal { TrophyId = Trophy.trophy_smiles, TrophyValue = 1 });
        var progress = game.Get<ProgressManager>();
        // Take stops at the end of the list, so 100 matches as many characters as there are, up to
        // that number.
        foreach (var profile in progress.GetProfilesMyGenderStory().Take(matches))
            progress.AddMatchProfile(profile);
        game.Advance(seconds: 1);
        var before = Played(game);

        game.Quit();
        game.Sleep(TimeSpan.FromDays(1));
        game.Restart();
        // Both popups have to appear before the comparison, so that it covers what the game notes
        // when it shows them.
        game.WaitUntil(() => game.Popups.Contains("DailyRewardsViewPopup"));
        game.Advance(seconds: 1);
        game.Back();
        game.WaitUntil(() => game.Popups.Contains("HolidayEventsUnLockViewPopup"));
        Assert.Equal(before, Played(game));
    }

    [Fact]
    public void Looking_on_while_somebody_writes_is_no_progress()
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        var amelie = progress.GetProfileCard("loc_profile_name_amelie")!;
        progress.AddMatchProfile(amelie);
        var before = Played(game);
        game.Tap("Messages tab");
        game.Tap("Amelie");
        game.Advance(seconds: 1);
        game.Back();
        game.Advance(seconds: 1);
        Assert.Equal(before, Played(game));
        // The second visit is long enough for a message to arrive. That the place has moved shows
        // that the record did change, and the digest must still be the same.
        var place = progress.LoadOrCreateBookProgress(amelie).LastMessageId;

        game.Tap("Amelie");
        game.Advance(seconds: 10);
        Assert.NotEqual(place, progress.LoadOrCreateBookProgress(amelie).LastMessageId);
        Assert.Equal(before, Played(game));
    }

    /// <summary>The energy itself does not count, because it comes back.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    public void Energy_from_a_video_is_progress(int energy)
    {
        using var game = MenuPlayer.Start();
        var progress = game.Get<ProgressManager>();
        progress.PlayerProgressData.CurrentEnergyCount = energy;
        var before = Played(game);
        game.Tap("Wheel");
        game.Tap("Free energy");
        game.Tap("Watch a video");
        // Waits for the reward to arrive before waiting for it to be paid. The second wait alone
        // would end at once, since the list is empty at first.
        game.WaitUntil(() => progress.PendingWheelRewards.Count > 0);
        game.WaitUntil(() => progress.PendingWheelRewards.Count == 0);

        Assert.NotEqual(before, Played(game));
    }

    [Fact]
    public void A_chat_that_is_opened_is_progress_only_once_the_player_answers()
    {
        using var game = MenuPlayer.Start();
        var player = new NewPlayer(game);
        player.SpinForAMatch();
        player.ReadChapter(player.Matches[0]);
        // The first chapter and the night after it are over before the digest is taken, so only
        // the new visit is compared.
        player.ComeBackAfter(TimeSpan.FromDays(1));
        var before = Played(game);
        game.Tap("Messages tab");
        game.Tap(player.Matches[0]);
        // The scene is checked first, because AnswersIn needs a chat view to look into. Messages
        // that arrive before the answers must not count.
        game.WaitUntil(() => game.Scene == "Chat" && AnswersIn(game).Count > 0);
        Assert.Equal(before, Played(game));

        game.Tap(AnswersIn(game)[0].Message);
        game.Advance(seconds: 1);
        Assert.NotEqual(before, Played(game));
    }

    /// <summary>The gallery notes that it was opened, and the love game that it has offered more time.</summary>
    [Theory]
    [InlineData("Messages tab, Event gifts", "GiftsGalleryViewPopup")]
    [InlineData("Wheel, Cupid's game", "LoveGameExtensionOfferViewPopup")]
    public void Opening_a_page_is_no_progress(string buttons, string popup)
    {
        using var game = MenuPlayer.Start(new() { Now = new(2026, 12, 12, 18, 0, 0, TimeSpan.FromHours(1)) });
        var player = new NewPlayer(game);
        player.SpinForAMatch();
        player.ReadChapter(player.Matches[0]);
        game.BeginLoveGame(lives: 3, score: 1);

        // The first gallery of all pays presents.
        game.Tap("Messages tab");
        game.Tap("Gifts");
        game.Advance(seconds: 1);

        // A holiday has begun, and the love game's time is up.
        player.ComeBackAfter(TimeSpan.FromDays(12));
        var before = Played(game);
        // The case names the buttons in the order in which they are tapped.
        foreach (var button in buttons.Split(", "))
            game.Tap(button);
        game.WaitUntil(() => game.TopPopup == popup);
        Assert.Equal(before, Played(game));
    }

    /// <summary>The league's status follows the network and the clock.</summary>
    [Fact]
    public void The_end_of_a_league_week_is_no_progress_before_its_prize_is_taken()
    {
        using var game = LeaguePlayer.Start();
        game.TakePlace(1);
        var before = Played(game);
        // Losing the network changes the league's status, and this must not count.
        game.Online = false;
        game.Advance(seconds: 1);
        Assert.Equal(before, Played(game));

        game.Online = true;
        game.ComeBack(after: TimeSpan.FromDays(7));
        game.Tap("League tab");
        game.Tap("See my league");
        game.Tap("Get my prize");
        // The prize is on display here but not yet paid, so the digest must still be the old one.
        // Only the tap on "Collect" may change it.
        game.WaitUntil(() => game.Names.Contains("Collect"));
        Assert.Equal(before, Played(game));

        game.Tap("Collect");
        game.Advance(seconds: 5);
        Assert.NotEqual(before, Played(game));
    }

    [Fact]
    public void Being_overtaken_in_the_league_is_no_progress()
    {
        using var game = LeaguePlayer.Start();
        var settings = game.Get<LeagueData>();
        (settings.OvertakePlayerSettings[0].PlaceOvertake, settings.OvertakeTimes) = ([50], [new(5)]);
        game.TakePlace(20);
        game.Progress.AddExperience(1, ExperienceSource.LoveGame, delayed: false);
        // An overtaking is now due but has not happened. Taking the digest here leaves the
        // experience point out of the comparison and the overtaking in it.
        game.WaitUntil(() => game.Progress.DelayOvertakeNoCompleted != 0);
        var before = Played(game);

        game.WaitUntil(() => game.Progress.CountOvertakeLeague == 1);
        Assert.Equal(before, Played(game));
    }

    private static IReadOnlyList<MessageVariant> AnswersIn(GameDriver game) => game.Find<ChatView>().InputView.Answers;

    /// <summary>
    /// Take returns a function, and calling it gives the snapshot that Digest reduces to a string.
    /// Equal strings mean that no progress was made in between.
    /// </summary>
    private static string Played(GameDriver game) => PlayedProgress.Digest(game.Get<CloudSnapshots>().Take()());
}
