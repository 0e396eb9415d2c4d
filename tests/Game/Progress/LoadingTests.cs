namespace Kestrune.Tests.Progress;

public sealed class LoadingTests
{
    private const string Amelie = "loc_profile_name_amelie";
    private const string Yuna = "loc_profile_name_yuna";

    [Fact]
    public void What_is_gone_or_broken_keeps_nothing_else_from_loading()
    {
        var environment = TestContent.Environment();
        int bots;
        using (var before = new ProgressGame(environment))
        {
            before.Player.Coins = 500;
            before.Player.PendingProfiles = ["somebody who has gone", Amelie];
            before.Player.MatchedProfiles = ["somebody who has gone", "somebody broken", Yuna];
            before.Open("yuna");
            bots = before.Progress.GetPlayerLeague()!.Count;
            before.Pause();
        }

        Player.Ruin(Path.Combine(environment.DataFolder, "book_yuna"));
        Player.Ruin(Path.Combine(environment.DataFolder, ProgressManager.LeagueBotsFilename));
        using var game = new ProgressGame(environment, content: static bindings =>
        {
            var cast = new ProfilesAsset();
            cast.Profiles.ProfilesList.AddRange(
            [
                new() { ProfileName = "somebody broken", BundleId = null! },
                new() { ProfileName = Amelie, BundleId = "book_amelie" },
                new() { ProfileName = Yuna, BundleId = "book_yuna" },
            ]);
            bindings.Add(cast);
        });

        Assert.True(game.Progress.Initialized);
        Assert.Equal(500, game.Progress.CoinsCount);
        Assert.Equal([Amelie], game.Progress.GetProfileCards(raiseEvent: false).Select(static profile => profile.ProfileName));
        Assert.True(game.Progress.GetBooksProgress["book_yuna"].HasBook());
        Assert.Equal((true, bots), (bots > 0, game.Progress.GetPlayerLeague()!.Count));
    }
}
