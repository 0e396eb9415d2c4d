/*
 * Tests GameSceneManager with a loader that only keeps a set of loaded scenes and registers a
 * controller for each. The constructor connects the two: the manager calls TestScenes to load and
 * unload, and TestScenes hands the new controller back through AddSceneController. Finish advances
 * the game so that a started task can complete. The tests then look at the current scene, the
 * number of scenes on the stack, the recorded events and the back presses that reached a
 * controller.
 */
using Kestrune.Controllers;

namespace Kestrune.Tests.App;

public sealed class SceneFlowTests : IDisposable
{
    private readonly GameDriver _game = GameDriver.Start();
    private readonly TestScenes _loader;
    private readonly GameSceneManager _scenes;
    private readonly List<string> _events = [];

    public SceneFlowTests()
    {
        _loader = new(_game.Get<IFrames>());
        _scenes = new(_loader, _game.Get<PopupManager>(), _game.Get<GameTaskManager>(), _game.Get<Input>(), _game.Get<IFrames>());
        // Manager and loader need each other. The loader is created first and gets the manager
        // here, which must happen before any scene is loaded.
        _loader.Scenes = _scenes;
        _scenes.SceneLoadedEvent += () => _events.Add($"loaded {_scenes.GetCurrentScene()}");
        _scenes.SceneUnloadedEvent += () => _events.Add("unloaded");
        _scenes.Initialize();
    }

    public void Dispose()
    {
        // The manager was built from services of the game, so it is released before the game.
        _scenes.LateDispose();
        _game.Dispose();
    }

    [Fact]
    public void A_chat_lies_on_the_menu_and_leaves_it_as_it_was()
    {
        Assert.Equal(GameScenes.Other, _scenes.GetCurrentScene());

        Finish(_scenes.LoadSceneSingle(GameScenes.Menu));
        Finish(_scenes.LoadScene(GameScenes.Chat));
        Assert.Equal(GameScenes.Chat, _scenes.GetCurrentScene());

        Finish(_scenes.UnloadScene(GameScenes.Chat));
        // Unloading a scene that is no longer there completes normally and raises no second
        // "unloaded".
        Finish(_scenes.UnloadScene(GameScenes.Chat));
        Assert.Equal(GameScenes.Menu, _scenes.GetCurrentScene());
        Assert.Equal(["loaded Menu", "loaded Chat", "unloaded"], _events);
    }

    [Fact]
    public void A_second_tap_on_a_chat_opens_nothing()
    {
        var first = _scenes.LoadScene(GameScenes.Chat);
        var second = _scenes.LoadScene(GameScenes.Chat);

        // The second request ends at once without an error and adds no second chat to the stack.
        Assert.True(second.IsCompletedSuccessfully);
        Finish(first);
        Assert.Equal(1, _scenes.GetActiveSceneCount());
    }

    [Fact]
    public void After_a_failed_load_the_next_one_works()
    {
        _loader.Fails = true;
        var failed = _scenes.LoadScene(GameScenes.Chat);
        Assert.True(failed.IsFaulted);

        _loader.Fails = false;
        // The failure must not leave the chat marked as loading, or this call would be ignored
        // like a second tap.
        Finish(_scenes.LoadScene(GameScenes.Chat));
        Assert.Equal(GameScenes.Chat, _scenes.GetCurrentScene());
    }

    [Fact]
    public void A_scene_that_replaces_the_others_is_alone_on_the_stack_unless_it_fails_to_load()
    {
        Finish(_scenes.LoadSceneSingle(GameScenes.Menu));
        Finish(_scenes.LoadSceneSingle(GameScenes.LoveGame));
        Finish(_scenes.LoadSceneSingle(GameScenes.Menu));
        Assert.Equal((GameScenes.Menu, 1), (_scenes.GetCurrentScene(), _scenes.GetActiveSceneCount()));

        _loader.Fails = true;
        Assert.True(_scenes.LoadSceneSingle(GameScenes.Menu).IsFaulted);
        // The manager keeps its stack although the load failed, so the old menu still counts as
        // the current scene.
        Assert.Equal((GameScenes.Menu, 1), (_scenes.GetCurrentScene(), _scenes.GetActiveSceneCount()));
    }

    [Fact]
    public void A_date_in_the_room_is_alone_on_the_stack()
    {
        Finish(_scenes.LoadSceneSingle(GameScenes.Menu));
        Finish(_scenes.LoadScene(GameScenes.Chat));
        Finish(_scenes.StartArScene());
        Assert.Equal((GameScenes.AR, 1), (_scenes.GetCurrentScene(), _scenes.GetActiveSceneCount()));

        // The name "MainScene" leads to the menu, which replaces the date instead of lying on it:
        // the count stays 1.
        Finish(_scenes.LoadScene("MainScene"));
        Assert.Equal((GameScenes.Menu, 1), (_scenes.GetCurrentScene(), _scenes.GetActiveSceneCount()));
    }

    [Fact]
    public void A_restart_waits_for_the_chat_that_loads_and_ignores_the_back_key_meanwhile()
    {
        Finish(_scenes.LoadSceneSingle(GameScenes.Menu));
        _loader.SecondsToLoad = 0.5;
        _ = _scenes.LoadScene(GameScenes.Chat);
        var restart = _scenes.RestartSession();

        // The chat needs 0.5 seconds. At 0.6 it has been loaded and reported, although the restart
        // was requested before that.
        _game.Advance(seconds: 0.6);
        Assert.Equal(["loaded Menu", "loaded Chat"], _events);
        _game.Back();
        // The restart is still running, so no controller hears the back key.
        Assert.Empty(_loader.BackPresses);

        _game.Advance(seconds: 2);
        Assert.True(restart.IsCompletedSuccessfully);
        Assert.Equal(GameScenes.Menu, _scenes.GetCurrentScene());
        _game.Back();
        Assert.Equal([GameScenes.Menu], _loader.BackPresses);
    }

    /// <summary>
    /// The task has already been started by the caller; 0.1 seconds is enough because SecondsToLoad
    /// is 0 unless a test changes it.
    /// </summary>
    private void Finish(Task work)
    {
        _game.Advance(seconds: 0.1);
        Assert.True(work.IsCompletedSuccessfully);
    }

    /// <summary>Scenes of which only the controller exists.</summary>
    private sealed class TestScenes(IFrames frames) : ISceneLoader
    {
        private readonly HashSet<GameScenes> _loaded = [];

        public GameSceneManager? Scenes { get; set; }

        public bool Fails { get; set; }

        public double SecondsToLoad { get; set; }

        public List<GameScenes> BackPresses { get; } = [];

        public GameScenes Top => GameScenes.Other;

        public bool IsLoaded(GameScenes scene) => _loaded.Contains(scene);

        public Task LoadSingle(GameScenes scene)
        {
            _loaded.Clear();
            return LoadAdditive(scene);
        }

        public async Task LoadAdditive(GameScenes scene)
        {
            // Thrown before the first await, so the returned task has already failed when the
            // caller gets it.
            if (Fails)
                throw new InvalidOperationException("No such book");

            await frames.Delay(SecondsToLoad);
            _loaded.Add(scene);
            // The scene is marked as loaded before its controller is registered, so the manager
            // finds both in agreement.
            Scenes!.AddSceneController(new Controller(scene, BackPresses));
        }

        public async Task Unload(GameScenes scene)
        {
            // Gone from the set immediately, while the task completes a frame later.
            _loaded.Remove(scene);
            await frames.Next();
        }

        public void UnloadAll() => _loaded.Clear();

        public void KeepPicture()
        {
        }
    }

    /// <summary>
    /// Writes its own scene into the list shared with the loader, which shows which scene received
    /// the back key.
    /// </summary>
    private sealed class Controller(GameScenes scene, List<GameScenes> backPresses) : BaseSceneController
    {
        public override GameScenes SceneType => scene;

        public override void OnBackPressed() => backPresses.Add(scene);
    }
}
