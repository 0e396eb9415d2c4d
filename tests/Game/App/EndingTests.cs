using Kestrune.Tests.Services;
using Kestrune.Tests.Tabs;

namespace Kestrune.Tests.App;

/// <summary>Scenes and the game shut down cleanly: no work keeps running, and nothing leaks into the next scene or game.</summary>
public sealed class EndingTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Advert_work_does_not_resume_when_the_game_is_closed_under_it(bool isVideo)
    {
        using var player = new AdvertPlayer();
        if (isVideo)
            player.AskForVideo();
        else
            player.AskForInterstitial();
        player.Game.Advance(seconds: 3.5);
        Assert.True(player.SeesAdvert);
        var (clock, reports) = (player.Game.Get<IClock>(), player.Reports.Count(static name => name == "ad_placements"));

        player.Game.Quit();

        // The advert's continuation would resume game time first, so a time scale of 0 shows that it has not run.
        Assert.Equal(0, clock.TimeScale);
        Assert.Equal(reports, player.Reports.Count(static name => name == "ad_placements"));
        Assert.Empty(player.Game.Errors);
    }

    [Fact]
    public void After_a_long_time_away_from_a_chat_in_another_language_the_menu_is_in_the_players()
    {
        using var game = MenuPlayer.Start(new() { Language = "German" });
        var texts = game.Get<Translations>();
        var menu = game.Texts;
        Assert.Contains("Nachrichten", menu);

        var progress = game.Get<ProgressManager>();
        _ = progress.PrepareBookProgressForGame(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);
        game.Advance(seconds: 1);
        progress.UpdateBookSelectedLanguage("en", notify: false);
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.Advance(seconds: 1);
        Assert.Equal(("Chat", "English"), (game.Scene, texts.CurrentLanguage));

        game.Pause();
        game.Sleep(TimeSpan.FromMinutes(31));
        game.Resume();
        game.Advance(seconds: 3);

        Assert.Equal("Menu", game.Scene);
        Assert.Contains("Nachrichten", game.Texts);
        Assert.Empty(game.Errors);
    }
}
