using Kestrune.Controllers;

namespace Kestrune.Manager;

/// <summary>
/// Loads and unloads scenes and keeps the stack of scene controllers. A scene is loaded either on top of the others (a chat over the menu) or in
/// their place. Its controller is on the stack before the loaded event.
/// </summary>
public sealed class GameSceneManager : IInitializable, ILateDisposable
{
    private const string FinishLeagueTask = "FinishLeague";

    private readonly ISceneLoader _sceneLoader;
    private readonly PopupManager _popupManager;
    private readonly GameTaskManager _gameTaskManager;
    private readonly Input _input;
    private readonly IFrames _frames;
    private readonly Stack<ISceneController> _scenes = new();

    private bool _taskInProgress;
    private int _loads;

    public event Action? LoadSceneEvent;

    public event Action? SceneLoadedEvent;

    public event Action? UnloadSceneEvent;

    public event Action? SceneUnloadedEvent;

    /// <summary>
    /// The session restarts, and all popups have been closed without an answer. Controllers resume here what their popup left open, as after a crash.
    /// </summary>
    public event Action? SessionRestartEvent;

    /// <summary>Awaited when the session restarts, after the old scenes have been unloaded. Brings the progress up to date.</summary>
    public Func<Task>? BeforeNewMenu { get; set; }

    public GameSceneManager(ISceneLoader sceneLoader, PopupManager popupManager, GameTaskManager gameTaskManager, Input input, IFrames frames)
    {
        _sceneLoader = sceneLoader;
        _popupManager = popupManager;
        _gameTaskManager = gameTaskManager;
        _input = input;
        _frames = frames;
    }

    public void Initialize()
    {
        _input.BackEvent += OnBack;
        _input.FindBackTarget = FindBackTarget;
    }

    public void LateDispose()
    {
        _input.BackEvent -= OnBack;
        _input.FindBackTarget = null;
    }

    /// <summary>Replaces all scenes.</summary>
    public Task LoadScene(string sceneName) => LoadSceneSingle(sceneName switch
    {
        "MainScene" => GameScenes.Menu,
        "ARScene" => GameScenes.AR,
        _ => throw new ArgumentOutOfRangeException(nameof(sceneName), sceneName, "There is no such scene."),
    });

    /// <summary>Replaces all scenes.</summary>
    public async Task LoadSceneSingle(GameScenes scene)
    {
        // A controller left on the stack would keep its disposed scene in memory.
        var replaced = _scenes.Reverse().ToList();
        _scenes.Clear();
        _loads++;
        try
        {
            OnLoadSceneEvent();
            await _sceneLoader.LoadSingle(scene);
            OnSceneLoadedEvent();
        }
        catch when (_scenes.Count == 0)
        {
            // The old scenes are still there, and need the back key.
            replaced.ForEach(_scenes.Push);
            throw;
        }
        finally
        {
            _loads--;
        }
    }

    /// <summary>Loads a scene on top. Ignored during another load or unload, so that a double tap cannot open it twice.</summary>
    public Task LoadScene(GameScenes scene) => RunAlone(async () =>
    {
        if (_sceneLoader.IsLoaded(scene))
            return;

        OnLoadSceneEvent();
        await _sceneLoader.LoadAdditive(scene);
        OnSceneLoadedEvent();
    });

    /// <summary>Ignored during another load or unload.</summary>
    public Task UnloadScene(GameScenes scene) => RunAlone(async () =>
    {
        // A second unload would otherwise pop the controller of the scene below.
        if (!_sceneLoader.IsLoaded(scene))
            return;

        OnUnloadSceneEvent();
        await _sceneLoader.Unload(scene);
        OnSceneUnloadedEvent();
    });

    /// <summary>Call before a scene clears its views to leave, so that it fades out as the player last saw it.</summary>
    public void KeepScenePicture()
    {
        if (!_taskInProgress)
            _sceneLoader.KeepPicture();
    }

    public Task StartArScene() => LoadScene("ARScene");

    /// <summary>Closes all popups and reloads the menu, for example after a long pause.</summary>
    public Task RestartSession() => RestartSession(BeforeNewMenu);

    /// <param name="change">Replaces the progress. It runs when nothing of the old scenes is left that could go on with it.</param>
    public async Task RestartSession(Func<Task>? change)
    {
        _gameTaskManager.CancelTask(FinishLeagueTask);
        _popupManager.ShowSceneLoader();

        // At least one frame: the event that asked for the restart may still be on its way to handlers in the old scenes.
        await _frames.Until(() => !_taskInProgress);

        _popupManager.AbandonAll();
        try
        {
            if (change is not null)
            {
                _scenes.Clear();
                _sceneLoader.UnloadAll();
                await TryChange(change);
            }

            SessionRestartEvent.InvokeEach();
            await LoadSceneSingle(GameScenes.Menu);
        }
        finally
        {
            await _popupManager.HideSceneLoader();
        }
    }

    public void AddSceneController(ISceneController controller) => _scenes.Push(controller);

    public GameScenes GetCurrentScene() => _scenes.TryPeek(out var top) ? top.SceneType : GameScenes.Other;

    public int GetActiveSceneCount() => _scenes.Count;

    private void OnLoadSceneEvent() => LoadSceneEvent?.Invoke();

    private void OnSceneLoadedEvent() => SceneLoadedEvent?.Invoke();

    private void OnUnloadSceneEvent() => UnloadSceneEvent?.Invoke();

    /// <summary>Subscribers still see the unloaded scene as the current one.</summary>
    private void OnSceneUnloadedEvent()
    {
        SceneUnloadedEvent?.Invoke();
        _scenes.TryPop(out _);
    }

    /// <summary>Whatever happens, the menu has to come back.</summary>
    private static async Task TryChange(Func<Task> change)
    {
        try
        {
            await change();
        }
        catch (Exception error)
        {
            Log.Error("The progress could not be replaced", error);
        }
    }

    private async Task RunAlone(Func<Task> change)
    {
        if (_taskInProgress)
            return;

        _taskInProgress = true;
        _loads++;
        try
        {
            await change();
        }
        finally
        {
            // Reset after a failure too, or no scene could ever be loaded again.
            _taskInProgress = false;
            _loads--;
        }
    }

    private void OnBack()
    {
        // The back key goes to the top popup, or else to the current scene; never to both.
        if (!_popupManager.OnBackPressed() && _loads == 0 && _scenes.TryPeek(out var top))
            top.OnBackPressed();
    }

    private object? FindBackTarget()
    {
        // While a popup is leaving, the player looks at what lies behind it.
        if (_popupManager.Windows.LastOrDefault(static popup => !popup.Closing) is { } popup)
            return popup.InnerPage ?? popup;

        return _scenes.TryPeek(out var scene) ? scene.InnerPage ?? scene : null;
    }
}
