/*
 * Checks that a save still loads when characters have left the cast and some of its files are
 * damaged. A first game writes the save and is disposed, then the test ruins one book and the
 * league's bots, and a second game starts on the same environment with its own cast. Whatever is
 * still readable must survive, and the rest must be usable again.
 */
namespace Kestrune.Tests.Progress;

public sealed class LoadingTests
{
    private const string Amelie = "loc_profile_name_amelie";
    private const string Yuna = "loc_profile_name_yuna";

    [Fact]
    public void Missing_characters_and_damaged_files_do_not_stop_the_rest_from_loading()
    {
        var environment = TestContent.Environment();
        int bots;
        using (var before = new ProgressGame(environment))
        {
            before.Player.Coins = 500;
            before.Player.PendingProfiles = ["a removed character", Amelie];
            before.Player.MatchedProfiles = ["a removed character", "a broken character", Yuna];
            before.Open("yuna");
            bots = before.Progress.GetPlayerLeague()!.Count;
            before.Pause();
        }

        // Ruin damages the spare copy too, so neither file can be recovered from it.
        Player.Ruin(Path.Combine(environment.DataFolder, "book_yuna"));
        Player.Ruin(Path.Combine(environment.DataFolder, ProgressManager.LeagueBotsFilename));
        using var game = new ProgressGame(environment, content: static bindings =>
        {
            var cast = new ProfilesAsset();
            cast.Profiles.ProfilesList.AddRange(
            [
                new() { ProfileName = "a broken character", BundleId = null! },
                new() { ProfileName = Amelie, BundleId = "book_amelie" },
                new() { ProfileName = Yuna, BundleId = "book_yuna" },
            ]);
            bindings.Add(cast);
        });

        Assert.True(game.Progress.Initialized);
        Assert.Equal(500, game.Progress.CoinsCount);
        Assert.Equal([Amelie], game.Progress.GetProfileCards(raiseEvent: false).Select(static profile => profile.ProfileName));
        Assert.True(game.Progress.GetBooksProgress["book_yuna"].HasBook());
        // Requiring bots > 0 keeps two empty leagues from passing as equal.
        Assert.Equal((true, bots), (bots > 0, game.Progress.GetPlayerLeague()!.Count));
    }
}
