using Autofac;

namespace Kestrune;

/// <summary>
/// One run of the whole game, whoever hosts it: the window on a player's desk or a test.
/// The host moves the stage's frames and says when the game is paused, resumed and closed.
/// </summary>
public sealed class KestruneGame : IDisposable
{
    private readonly GameLog _log;
    private readonly GameScope _scope;

    public KestruneGame(GameEnvironment environment, TimeProvider wallClock, Random random, IDevice device)
    {
        _log = new(environment);
        Log.Listen(_log.Write);
        GameLook.Load(environment.ContentFolder);
        Clock = new(wallClock);
        Frames = new(Clock);
        Stage = new(Clock, Frames);
        _scope = GameScope.Create(bindings =>
        {
            bindings.Add(environment);
            bindings.Add(_log);
            bindings.Add(Clock);
            bindings.Add(Frames);
            bindings.Add(Stage);
            bindings.Add(Stage.Input);
            bindings.Add(random);
            bindings.Add(device);
            bindings.Add(new SignalBus());
            ProjectSettingsInstaller.InstallBindings(bindings);
            ProjectInstaller.InstallBindings(bindings);
        });
    }

    public Clock Clock { get; }

    public FrameLoop Frames { get; }

    public Stage Stage { get; }

    public T Get<T>() where T : notnull => _scope.Get<T>();

    /// <summary>From now on the log and the static entry points mean this game, in this flow.</summary>
    public void Enter()
    {
        Log.Listen(_log.Write);
        RunningGame.Enter(Get<IComponentContext>());
    }

    /// <summary>On the game's thread, before the first frame.</summary>
    public void Start()
    {
        Enter();
        Stage.UpdateEvent += _scope.Tick;
        _scope.Initialize();
        Get<SceneLoader>().LoadBootScene();
    }

    public void Pause() => Get<ApplicationPauseManager>().Pause();

    public void Resume() => Get<ApplicationPauseManager>().Resume();

    /// <summary>The player closes the game: everybody saves.</summary>
    public void Quit() => Get<ApplicationPauseManager>().Quit();

    public void Dispose()
    {
        Stage.UpdateEvent -= _scope.Tick;
        _scope.Dispose();
        Stage.Root.Dispose();
    }
}
