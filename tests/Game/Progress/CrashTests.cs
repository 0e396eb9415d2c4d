/*
 * Checks that saved progress outlives a game that ends abruptly. One test lets ten players crash
 * ten times each, in parallel and each in a folder of its own, and compares the number found after
 * a crash with the last one known to be on disk. The other opens a second game on the same
 * environment.
 */
namespace Kestrune.Tests.Progress;

public sealed class CrashTests
{
    private const int Players = 10;
    private const int CrashesEach = 10;

    [Fact]
    public async Task A_hundred_crashes_while_saving_cost_nothing() =>
        await Task.WhenAll(Enumerable.Range(0, Players).Select(static player => Task.Run(() => CrashAgainAndAgain(new Random(player)))));

    [Fact]
    public void What_was_earned_a_frame_ago_survives_a_crash()
    {
        var environment = TestContent.Environment();
        using (var game = new ProgressGame(environment))
        {
            game.Progress.AddCurrency(Currency.Gifts, 7, ResourceTargetPlacement.daily_reward);
            game.Progress.AddMatchProfile(game.Progress.GetProfileCard("loc_profile_name_amelie")!);
            game.Progress.AddExperience(1000, ExperienceSource.ProfileMatch, delayed: false);
            game.RunFrame();
            // Delayed experience is kept apart from the level: the 1000 above raise it, while
            // these 30 must be found in DelayedExperience alone.
            game.Progress.AddExperience(30, ExperienceSource.Wheel, delayed: true);
            game.RunFrame();
        }

        using var later = new ProgressGame(environment);

        Assert.Equal(7, later.Progress.GiftsCount);
        Assert.Equal(["loc_profile_name_amelie"], later.Player.MatchedProfiles);
        Assert.True(later.Progress.PlayerLevel > 1);
        Assert.Equal(30, later.Player.DelayedExperience);
    }

    private static void CrashAgainAndAgain(Random random)
    {
        var folder = Directory.CreateTempSubdirectory("kestrune-").FullName;
        var lastOnDisk = 0;
        for (var crash = 0; crash < CrashesEach; crash++)
        {
            using var saving = new EndlessSaving(folder);
            var found = saving.ReadNumber();
            // A higher number is fine, as a save may land after the last one read: after reading
            // 7, finding 8 passes and 6 fails.
            Assert.True(found >= lastOnDisk, $"After crash {crash} the save {lastOnDisk} was gone, {found} was there.");

            lastOnDisk = found;
            for (var saves = random.Next(20); saves > 0; saves--)
                lastOnDisk = saving.ReadNumber();
        }

        // Comes before the deletion, so a failed run keeps its files.
        Assert.Empty(Directory.GetFiles(folder, "*.bad"));
        Directory.Delete(folder, recursive: true);
    }
}
