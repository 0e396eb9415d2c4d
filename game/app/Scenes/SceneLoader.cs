using Autofac;

namespace Kestrune;

/// <summary>Builds each scene in a child scope of the project's container and disposes that scope on unload.</summary>
internal sealed class SceneLoader(
    ILifetimeScope project,
    SignalBus signalBus,
    Stage stage,
    Lazy<ProgressManager> progressManager,
    Lazy<StoryLanguage> storyLanguage,
    IFrames frames) : ISceneLoader, ITickable, ILateTickable, ILateDisposable
{
    private readonly List<LoadedScene> _loaded = [];
    private Afterimage? _keptPicture;

    public GameScenes Top => _loaded.Count > 0 ? _loaded[^1].Scene : GameScenes.Other;

    /// <summary>Registers what lives with a scene. <see cref="GameScenes.Other"/> is the boot scene.</summary>
    public static void Install(GameScenes scene, Bindings bindings, FeatureSet features, Book? book)
    {
        Action<Bindings> install = scene switch
        {
            GameScenes.Other => BootSceneInstaller.InstallBindings,
            GameScenes.Menu => MainSceneInstaller.InstallBindings,
            GameScenes.Chat => chat => ChatSceneInstaller.InstallBindings(chat, book),
            GameScenes.AR => ARSceneInstaller.InstallBindings,
            GameScenes.LoveGame => LoveGameSceneInstaller.InstallBindings,
            _ => throw new ArgumentOutOfRangeException(nameof(scene), scene, "There is no such scene."),
        };
        install(bindings);
        features.InstallScene(scene, bindings, book);
    }

    public bool IsLoaded(GameScenes scene) => _loaded.Exists(loaded => loaded.Scene == scene);

    /// <summary>The scope of the topmost scene that registers this type.</summary>
    public GameScope? FindScope<T>() where T : notnull => _loaded.FindLast(static loaded => loaded.Scope.Has<T>())?.Scope;

    /// <summary>Loads the boot scene.</summary>
    public void LoadBootScene() => Enter(Build(GameScenes.Other));

    public async Task LoadSingle(GameScenes scene)
    {
        // Built before the others are dropped: if building fails, the player keeps the current scenes.
        var built = BuildInPlayersLanguage(scene);
        Change(() =>
        {
            UnloadAll();
            Enter(built);
        });
        await frames.Next();
    }

    public async Task LoadAdditive(GameScenes scene)
    {
        var built = Build(scene);
        Change(() => Enter(built));
        await frames.Next();
    }

    public async Task Unload(GameScenes scene)
    {
        if (_loaded.FindLast(loaded => loaded.Scene == scene) is { } loaded)
            Change(() => Drop(loaded));
        await frames.Next();
    }

    public void UnloadAll()
    {
        while (_loaded.Count > 0)
            Drop(_loaded[^1]);
    }

    public void KeepPicture() => _keptPicture ??= TakePicture();

    public void Tick()
    {
        foreach (var loaded in _loaded.ToArray())
            loaded.Scope.Tick();
    }

    public void LateTick()
    {
        foreach (var loaded in _loaded.ToArray())
            loaded.Scope.LateTick();
    }

    public void LateDispose()
    {
        _keptPicture?.Dispose();
        UnloadAll();
    }

    /// <summary>Cross-fades from the old scene, unless a popup covers the change.</summary>
    private void Change(Action change)
    {
        var before = _keptPicture ?? TakePicture();
        _keptPicture = null;
        change();
        before?.FadeOver(stage.Scenes, Motion.Scene);
    }

    private Afterimage? TakePicture() => stage.Popups.Children.Any(static popup => popup.Active) ? null : Afterimage.Of(stage.Scenes);

    /// <summary>Views read their texts when they are built, and the chat or date that is about to end still has its story's language set.</summary>
    private LoadedScene BuildInPlayersLanguage(GameScenes scene)
    {
        var storyCode = storyLanguage.Value.Code;
        storyLanguage.Value.Restore();
        try
        {
            return Build(scene);
        }
        catch
        {
            storyLanguage.Value.Use(storyCode);
            throw;
        }
    }

    private LoadedScene Build(GameScenes scene)
    {
        var signals = signalBus.CreateChild();
        var scope = GameScope.CreateWithin(project, bindings =>
        {
            bindings.Add(signals);
            Install(scene, bindings, project.Resolve<GameEnvironment>().Features, scene == GameScenes.Chat ? progressManager.Value.CurrentBook : null);
        });
        return new(scene, scope, signals, new SceneRoot(scene) { Children = [.. scope.Views] });
    }

    private void Enter(LoadedScene scene)
    {
        _loaded.Add(scene);
        stage.Scenes.Add(scene.Root);
        scene.Scope.Initialize();
    }

    private void Drop(LoadedScene scene)
    {
        _loaded.Remove(scene);

        // Signals first: one that is fired while the scene shuts down must not reach its disposed controllers.
        scene.Signals.Dispose();
        scene.Scope.Dispose();
        scene.Root.Dispose();
    }

    private sealed record LoadedScene(GameScenes Scene, GameScope Scope, SignalBus Signals, Node Root);

    private sealed class SceneRoot : Scene
    {
        public SceneRoot(GameScenes scene)
        {
            Name = $"{scene} scene";
        }
    }
}
