/*
 * Checks which reminders are queued when the game is paused, when they are shown and what they
 * say. A test sets up progress, allows reminders through NotificationManager.Initialize and then
 * pauses the game, which writes the queue to a JSON file. Pending reads that file back, and TimeOf
 * turns a fire date into short text that also serves to recognise a reminder. Fire dates are in
 * UTC, so in the tests that start at 12:00 with an offset of one hour they read one hour earlier
 * than the player's clock.
 */
using System.Globalization;
using System.Text.Json;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.Services;

public sealed class ReminderTests
{
    /// <summary>The first session's reminder is due 40 minutes after the pause. All times are the player's local time, in May.</summary>
    [Theory]
    [InlineData(0, "12 12:40", "12 12:40")]
    [InlineData(9, "12 14:00", "12 14:00")]
    [InlineData(-8, "12 18:59", "12 18:59")]
    [InlineData(2, "12 19:00", "13 07:00")]
    [InlineData(-5, "12 22:00", "13 07:00")]
    [InlineData(0, "12 22:01", "13 10:00")]
    [InlineData(13, "12 23:15", "13 10:00")]
    [InlineData(-8, "12 05:00", "12 10:00")]
    [InlineData(9, "12 08:59", "12 10:00")]
    public void A_reminder_is_moved_out_of_the_players_night(int zoneHours, string due, string expected)
    {
        // The cases mark the borders of the night. A reminder due from 19:00 to 22:00 moves to
        // 07:00 the next day, a later one to 10:00 the next day, and one due between 05:00 and
        // 08:59 to 10:00 the same day. The result depends on local time alone, whatever the zone.
        var zone = TimeSpan.FromHours(zoneHours);
        var pause = new DateTimeOffset(DateTime.Parse($"2026-05-{due}", CultureInfo.InvariantCulture), zone).AddMinutes(-40);
        using var game = Start(pause);
        // Starting the game may move the clock, so the difference is slept away to pause at
        // exactly the intended moment.
        game.Sleep(pause - game.Get<IClock>().Now);
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Pause();

        // The fire date is in UTC and the expected time is local, so the zone is added back.
        Assert.Equal(expected, $"{Assert.Single(Pending(game)).Trigger!.FireDate + zone:dd HH:mm}");
    }

    [Fact]
    public void A_minimised_game_shows_each_reminder_once_when_it_is_due()
    {
        using var game = MenuPlayer.Start(new() { Now = new(2026, 5, 12, 12, 0, 0, TimeSpan.FromHours(1)) });
        var (progress, clock) = (game.Get<ProgressManager>(), game.Get<IClock>());
        var amelie = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;
        progress.AddMatchProfile(amelie);
        _ = progress.PrepareBookProgressForGame(amelie);
        game.Advance(seconds: 1);
        // In the second session the reminder to return is due two hours after the pause, not 40
        // minutes.
        PreferencesAnalytics.SessionNumber = 2;
        progress.SaveDailyDate(clock.Local().AddMinutes(5));
        progress.SetNextChapterUnlockDate(clock.Local().AddHours(3));
        progress.PlayerProgressData.ProfileCardsNextRequestDateTime = clock.Local().AddHours(4);
        (progress.DelayOvertakeNoCompleted, progress.LastOvertake) = (3600, clock.Utc().AddMinutes(-30));
        progress.PlayerProgressData.IsOpenTotem = true;
        progress.CollectTotemReward(Currency.Coins);
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Pause();

        // Return, daily morning (already past), daily evening, chapter, cards, league, totem.
        var pending = Pending(game);
        // The game is paused at 11:00 UTC, so the chapter three hours later is listed as 14:00 and
        // the cards four hours later as 15:00. The last overtake was 30 minutes ago with a delay
        // of 3600 seconds, which leaves 30 minutes and gives 11:30.
        Assert.Equal(["12 13:00", "12 09:30", "12 17:00", "12 14:00", "12 15:00", "12 11:30", $"{progress.TimeRewardTotem:dd HH:mm}"], pending.Select(TimeOf));
        Assert.Contains(game.Get<Translations>().Get(progress.GetCurrentBook()!.ProfileData!.ProfileName), pending[3].Body);
        game.Advance(seconds: 1);
        // The daily morning reminder was already past when it was queued and must not pop up late.
        Assert.Empty(game.Notifications);
        Assert.False(PreferencesManager.IsShowPushLeague);

        game.Sleep(TimeSpan.FromHours(1));
        game.Advance(seconds: 1);
        // An hour later it is just past 12:00 UTC, so the league reminder of 11:30 is the one that
        // has come due.
        Assert.Equal([pending[5].Body], game.Notifications);
        Assert.True(PreferencesManager.IsShowPushLeague);

        game.Resume();
        game.Sleep(TimeSpan.FromHours(8));
        game.Advance(seconds: 1);
        Assert.Single(game.Notifications);
        // Resuming clears the queue, so the eight hours that follow bring nothing new although
        // several of the old times pass.
        Assert.Empty(Pending(game));
    }

    [Fact]
    public void Reminders_are_in_the_players_language_and_not_about_a_story_that_is_over_or_a_removed_chat()
    {
        using var game = MenuPlayer.Start(new() { Now = new(2026, 5, 12, 12, 0, 0, TimeSpan.FromHours(1)), Language = "German" });
        var (progress, clock) = (game.Get<ProgressManager>(), game.Get<IClock>());
        var amelie = game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!;
        progress.AddMatchProfile(amelie);
        _ = progress.PrepareBookProgressForGame(amelie);
        game.Advance(seconds: 1);
        progress.SetNextChapterUnlockDate(clock.Local().AddHours(3));
        game.Get<NotificationManager>().Initialize(allow: true);
        // The story is set to Spanish while the game is in German. The reminders must follow the
        // language of the game.
        game.Get<StoryLanguage>().Use("es");

        game.Pause();
        Assert.Contains("Amelie", Assert.Single(Pending(game), IsAboutChapter).Body);
        Assert.Contains("Jemand hat deine Antwort zweimal gelesen.", Pending(game).Select(static reminder => reminder.Body));

        var record = progress.LoadOrCreateBookProgress(amelie);
        game.Resume();
        // Placing the last message in the final chapter makes the story count as over.
        record.LastMessageIndex = [record.Book!.Chapters.Count - 1, 0];
        game.Pause();
        Assert.DoesNotContain(Pending(game), IsAboutChapter);

        game.Resume();
        // The story is put back to unfinished first, so that the removed chat is the one reason
        // left for the reminder to be missing.
        record.LastMessageIndex = null;
        progress.RemoveChat(amelie);
        game.Pause();
        Assert.DoesNotContain(Pending(game), IsAboutChapter);

        // The chapter unlocks three hours after 12:00 local time, which is 14:00 UTC.
        static bool IsAboutChapter(QuendraNotification reminder) => TimeOf(reminder) == "12 14:00";
    }

    [Theory]
    [InlineData(true, false, "You left just before the good part.")]
    [InlineData(false, true, "One seat is still free. It's next to somebody nice.")]
    [InlineData(false, false, null)]
    public void The_player_is_called_back_only_to_what_is_still_to_come(bool hasStory, bool hasNewFaces, string? text)
    {
        using var game = MenuPlayer.Start(new() { Now = new(2026, 5, 12, 12, 0, 0, TimeSpan.FromHours(1)) });
        var progress = game.Get<ProgressManager>();
        // With new faces, Amelie is left out and stays available as a match. Otherwise every
        // profile is matched and there is nobody left to meet.
        foreach (var profile in progress.GetProfilesMyGenderStory().Where(profile => !hasNewFaces || profile.BundleId != "book_amelie"))
        {
            progress.AddMatchProfile(profile);
            _ = progress.PrepareBookProgressForGame(profile);
            game.Advance(seconds: 0.1);
            var record = progress.GetCurrentBookProgress()!;
            // An index equal to the number of chapters means that none is left to unlock.
            record.UnlockedChapterIndex = record.Book!.Chapters.Count;
        }

        if (hasStory)
            progress.GetCurrentBookProgress()!.UnlockedChapterIndex--;
        PreferencesAnalytics.SessionNumber = 2;
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Pause();

        // The reminder to return falls at 13:00 UTC, two hours after the pause. With neither a
        // story nor a new face left there must be none at that time, so the text is null.
        Assert.Equal(text, Pending(game).SingleOrDefault(static reminder => TimeOf(reminder) == "12 13:00")?.Body);
    }

    [Theory]
    [InlineData("nobody", false)]
    [InlineData("Amelie", true)]
    [InlineData("the special week's prize", false)]
    public void New_faces_are_announced_only_while_a_spin_can_bring_somebody(string isLeft, bool isAnnounced)
    {
        using var game = MenuPlayer.Start(new() { Now = new(2026, 5, 12, 12, 0, 0, TimeSpan.FromHours(1)) });
        var progress = game.Get<ProgressManager>();
        // The promised match has to be looked up before the loop below matches the others. When
        // nobody is left, the value is null, the filter lets every profile through and all of them
        // are matched.
        var left = isLeft == "nobody" ? null
            : isAnnounced ? game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")
            : Assert.IsType<ProfileData>(progress.FindPromisedMatch());
        foreach (var profile in progress.GetProfilesMyGenderStory().Where(profile => profile != left))
            progress.AddMatchProfile(profile);
        progress.PlayerProgressData.ProfileCardsNextRequestDateTime = game.Get<IClock>().Local().AddHours(4);
        game.Get<NotificationManager>().Initialize(allow: true);
        game.Pause();

        // The next cards come four hours after 12:00 local time, which is 15:00 UTC. If the
        // special week's prize is the last one left, a spin cannot bring anybody, so nothing is
        // announced.
        Assert.Equal(isAnnounced, Pending(game).Any(static reminder => TimeOf(reminder) == "12 15:00"));
    }

    [Fact]
    public void Reminders_need_the_players_permission()
    {
        using var game = Start(new GameOptions().Now);
        game.Get<NotificationManager>().Initialize(allow: false);
        game.Pause();
        game.Resume();
        // Without permission no file is written at all, so Pending would fail here. Once reminders
        // are allowed, a setting or a refused permission leaves a file with an empty list instead.
        Assert.False(File.Exists(FileOf(game)));

        game.Get<NotificationManager>().Initialize(allow: true);
        PreferencesManager.AppSettingsNotifications = false;
        game.Pause();
        Assert.Empty(Pending(game));

        game.Resume();
        PreferencesManager.AppSettingsNotifications = true;
        game.Get<ServiceSettings>().RefusedPermissions.Add(Permission.Notifications);
        game.Pause();
        Assert.Empty(Pending(game));
    }

    [Theory]
    [InlineData("killed")]
    [InlineData("away")]
    [InlineData("left in an earlier version")]
    public void Who_leaves_at_the_question_for_permission_can_still_get_reminders(string way)
    {
        using var game = MenuPlayer.Start();
        Ask();
        Assert.True(game.Sees("Don't ask again"));
        if (way == "away")
        {
            // Half an hour away with the question still open is the variant without a kill and
            // restart.
            game.SleepComputer(TimeSpan.FromMinutes(31));
        }
        else
        {
            // The killed case keeps the setting switched on. The other case stores it as off, and
            // the question must still be asked again.
            PreferencesManager.AppSettingsNotifications = way == "killed";
            game.Advance(seconds: 0.1);
            game.Kill();
            game.Restart();
            MenuPlayer.EnterMenu(game);
        }

        Ask();
        game.Tap("Allow");
        game.Advance(seconds: 1);
        game.Pause();
        Assert.NotEmpty(Pending(game));

        game.Resume();
        Ask();
        // Once the question has been answered, asking again must not open another prompt.
        Assert.False(game.Sees("Don't ask again"));

        void Ask()
        {
            game.Get<ServiceSettings>().AsksForNotifications = true;
            game.Get<NotificationManager>().AllowReminders();
            game.Advance(seconds: 1);
        }
    }

    [Fact]
    public void A_notification_text_is_passed_as_one_quoted_argument()
    {
        var command = DesktopNotifications.BusCommand("--help", """$(rm x); "a" \ <b>&""");

        Assert.False(command.UseShellExecute);
        Assert.Contains("\"--help\"", command.ArgumentList);
        // Quotes and backslashes are escaped and the markup characters become entities, while the
        // rest stays as it is within one pair of quotes. No shell is involved, so $(rm x) remains
        // plain text.
        Assert.Contains("""
            "$(rm x); \"a\" \\ &lt;b&gt;&amp;"
            """, command.ArgumentList);
    }

    private static GameDriver Start(DateTimeOffset now)
    {
        var game = GameDriver.Start(new() { Now = now });
        PreferencesAnalytics.SessionNumber = 1;
        return game;
    }

    private static string TimeOf(QuendraNotification notification) => $"{notification.Trigger!.FireDate:dd HH:mm}";

    private static QuendraNotification[] Pending(GameDriver game)
    {
        // Writes may still be waiting in the FileWriter, and without the flush an older queue
        // could be read.
        game.Get<FileWriter>().Flush();
        return JsonSerializer.Deserialize<QuendraNotification[]>(File.ReadAllBytes(FileOf(game)))!;
    }

    private static string FileOf(GameDriver game) => Path.Combine(game.Get<GameEnvironment>().DataFolder, QuendraNotificationCenter.FileName);
}
