/*
 * Runs a whole game through GameDriver and checks what is left after a quit, a long pause, a crash
 * or a change of scene. The language tests start in German, enter a chat that switches the game to
 * English, leave it by different ways and expect German again. The memory test collects weak
 * references while each scene is open and looks at them after the last of those scenes has been
 * replaced.
 */
using Kestrune.Tests.Dates;
using Kestrune.Tests.Services;
using Kestrune.Tests.Tabs;
using Kestrune.Views;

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
        // Both are taken before Quit, so that the checks below compare against the moment of
        // closing.
        var (clock, reports) = (player.Game.Get<IClock>(), player.Reports.Count(static name => name == "ad_placements"));

        player.Game.Quit();

        // The advert's continuation would resume game time first, so a time scale of 0 shows that it has not run.
        Assert.Equal(0, clock.TimeScale);
        Assert.Equal(reports, player.Reports.Count(static name => name == "ad_placements"));
    }

    [Fact]
    public void After_a_long_time_away_from_a_chat_in_another_language_the_menu_is_in_the_players()
    {
        using var game = MenuPlayer.Start(new() { Language = "German" });
        Assert.Contains("Nachrichten", game.Texts);
        OpenEnglishChat(game);

        game.Pause();
        // The way out of the chat is the resume itself: after 31 minutes it leads to the menu
        // without any Back.
        game.Sleep(TimeSpan.FromMinutes(31));
        game.Resume();
        game.Advance(seconds: 3);

        Assert.Equal("Menu", game.Scene);
        Assert.Contains("Nachrichten", game.Texts);
    }

    [Fact]
    public void After_a_room_date_and_its_chat_in_another_language_the_match_page_is_in_the_players()
    {
        var player = new RoomPlayer(MenuPlayer.Start(new() { Language = "German" })).WithMoney();
        using var game = player.Game;
        MenuPlayer.KnowJuiceBar();
        // With these profiles matched beforehand, the match page runs out of people and shows the
        // two texts checked at the end.
        player.Progress.GetProfilesMyGenderStory().ForEach(profile => player.Progress.AddMatchProfile(profile));
        player.BuyDate();
        game.Back();
        game.WaitUntil(() => game.Scene == "Chat");
        game.Advance(seconds: 3);
        // Without this check the test would also pass if the chat had never left German.
        Assert.Equal("English", game.Get<Translations>().CurrentLanguage);

        game.Back();
        game.WaitUntil(() => game.Scene == "Menu");
        game.Advance(seconds: 1);

        Assert.Contains("Das waren alle", game.Texts);
        Assert.Contains("Wer wartet auf dich?", game.Texts);
    }

    [Fact]
    public void After_a_crash_in_a_chat_in_another_language_the_next_start_is_in_the_players()
    {
        using var game = MenuPlayer.Start(new() { Language = "German" });
        OpenEnglishChat(game);

        // Kill comes while the chat is still open, so no step of leaving it can have restored the
        // language.
        game.Kill();
        game.Restart();

        Assert.Equal("German", game.Get<Translations>().CurrentLanguage);
    }

    [Fact]
    public void The_memory_of_a_closed_scene_is_freed()
    {
        using var game = MenuPlayer.Start();
        var scenes = game.Get<GameSceneManager>();
        // The list must hold weak references, as a plain reference to a view would keep it alive
        // and fail the test.
        List<(string Name, WeakReference View)> closed = [("menu", ViewOf<MainScreenView>(game))];

        OpenEnglishChat(game);
        closed.Add(("chat", ViewOf<ChatView>(game)));
        Open(scenes.LoadSceneSingle(GameScenes.LoveGame));
        closed.Add(("love game", ViewOf<LoveGameView>(game)));
        Open(scenes.StartArScene());
        closed.Add(("room date", ViewOf<DateARView>(game)));
        // The menu is loaded last so that the room date is closed too. The new menu view is not in
        // the list.
        Open(scenes.LoadSceneSingle(GameScenes.Menu));

        // Finalizers run in the first round can let go of further objects, which the second round
        // then collects.
        for (var round = 0; round < 2; round++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }

        Assert.Equal([], closed.Where(static scene => scene.View.IsAlive).Select(static scene => scene.Name));

        void Open(Task load)
        {
            game.Advance(seconds: 2);
            Assert.True(load.IsCompletedSuccessfully);
        }
    }

    // In a method of its own, so that nothing on the stack holds the view.
    private static WeakReference ViewOf<TView>(GameDriver game) where TView : Node => new(game.Get<TView>());

    /// <summary>
    /// The book's progress is prepared before its language is set, and the language before the chat
    /// is loaded. The final check stops a test that did not really reach an English chat.
    /// </summary>
    private static void OpenEnglishChat(GameDriver game)
    {
        var progress = game.Get<ProgressManager>();
        _ = progress.PrepareBookProgressForGame(game.Get<GameDataManager>().GetProfileDataWithBundleId("book_amelie")!);
        game.Advance(seconds: 1);
        progress.UpdateBookSelectedLanguage("en", notify: false);
        _ = game.Get<GameSceneManager>().LoadScene(GameScenes.Chat);
        game.Advance(seconds: 1);
        Assert.Equal(("Chat", "English"), (game.Scene, game.Get<Translations>().CurrentLanguage));
    }
}
