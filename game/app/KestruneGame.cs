using System.Globalization;
using Autofac;
using Kestrune.Controllers;
using Kestrune.Views;

namespace Kestrune;

/// <summary>
/// One instance of the whole game, hosted by the window or by a test. The host runs the stage's frames and reports pause, resume and quit.
/// </summary>
public sealed class KestruneGame : IDisposable
{
    private const double SecondsBetweenStarts = 0.25;

    /// <summary>Most programs hold a file for a moment only. After this time the game starts with the file's other copy, or says why it cannot.</summary>
    private const double PatienceSeconds = 3;

    private readonly GameEnvironment _environment;
    private readonly Random _random;
    private readonly IDevice _device;
    private readonly GameLog _log;
    private readonly BootPicture _bootPicture;
    private TimeSpan? _firstStart;
    private SaveFolder? _saves;
    private GameScope? _scope;
    private StartFailureView? _startFailure;

    public KestruneGame(GameEnvironment environment, TimeProvider wallClock, Random random, IDevice device)
    {
        _environment = environment;
        _random = random;
        _device = device;
        _log = new(environment);
        Log.Listen(_log.Write);
        Clock = new(wallClock);
        Frames = new(Clock);
        Stage = new(Clock, Frames) { Background = Colors.Night, Random = random };
        Stage.Scenes.Add(_bootPicture = new BootPicture(environment));
        if (!environment.LoadsAtOnce)
            WarmUp.StartWithProject(InstallServices);
    }

    public Clock Clock { get; }

    public FrameLoop Frames { get; }

    public Stage Stage { get; }

    public GameLog GameLog => _log;

    /// <summary>False until the start has succeeded: there are no services before that.</summary>
    public bool IsBuilt => _scope is not null;

    /// <summary>The screen shows why the game has not started.</summary>
    public bool HasFailedToStart => _startFailure is not null;

    /// <summary>Everything that lives for the whole run; empty until the start has succeeded.</summary>
    public IReadOnlyList<object> Services => _scope?.Members ?? [];

    /// <summary>Resolves a service from the project scope, or else from a loaded scene. The game must have been started.</summary>
    public T Get<T>() where T : notnull
    {
        var run = _scope ?? throw new InvalidOperationException("The game has not been started.");
        return (run.Has<T>() ? run : run.Get<SceneLoader>().FindScope<T>() ?? run).Get<T>();
    }

    /// <summary>Points the log and the static entry points at this game for the current async flow, and sets the invariant culture.</summary>
    public void Enter()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Log.Listen(_log.Write);
        if (_scope is not null)
            RunningGame.Enter(_scope.Get<IComponentContext>());
    }

    /// <summary>Builds and initialises the project scope, on the game thread. Loads no scene.</summary>
    public void Build()
    {
        GameLook.Load(_environment.ContentFolder);
        _scope = GameScope.Create(InstallBindings);
        Enter();
        Stage.UpdateEvent += _scope.Tick;
        Stage.LateUpdateEvent += _scope.LateTick;
        _scope.Initialize();
    }

    /// <summary>Builds the project scope and loads the boot scene.</summary>
    /// <remarks>If that fails, the screen says why. While a save cannot be read, nothing is built or written, and the start is retried.</remarks>
    public void Start()
    {
        var hasWaited = Clock.RealTime - (_firstStart ??= Clock.RealTime) >= TimeSpan.FromSeconds(PatienceSeconds);
        try
        {
            _saves = new(_environment.DataFolder, usesOtherCopies: hasWaited);
            Build();
            if (!_environment.LoadsAtOnce)
                WarmUp.Start(_environment.Features);
            Get<SceneLoader>().LoadBootScene();
            _startFailure?.Dispose();
            _startFailure = null;
        }
        catch (SaveUnreadableException problem)
        {
            if (hasWaited)
                ShowStartFailure(problem);
            Frames.Run(RetryStart);
        }
        catch (Exception error)
        {
            ShowStartFailure(error);
        }
    }

    /// <summary>A developer aid: flashes the screen's edge on every logged exception.</summary>
    public void ShowErrors() => Stage.Curtain.Add(new ErrorMarker(_log, Frames));

    public void Pause() => _scope?.Get<ApplicationPauseManager>().Pause();

    public void Resume() => _scope?.Get<ApplicationPauseManager>().Resume();

    public void ChangeFocus(bool hasFocus) => _scope?.Get<ApplicationPauseManager>().ChangeFocus(hasFocus);

    /// <summary>Handles a deep link, waiting for start-up if necessary.</summary>
    public void OpenLink(string link) => Frames.Run(async () =>
    {
        if (await Frames.Until(() => _scope is not null))
            Get<DeepLinkController>().OnDynamicLinkReceived(link);
    });

    /// <summary>Raises pause and quit, on which all records are saved.</summary>
    public void Quit()
    {
        // Ends a running edit, so that the typed text is saved too.
        Stage.Input.Focus = null;
        _scope?.Get<ApplicationPauseManager>().Quit();
    }

    public void Dispose()
    {
        // Disposing cancels waits and tweens. Under another synchronization context their awaiters are posted to the
        // frame loop, which never runs again, so no work (an advert, a reward) resumes on a disposed container.
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(new MainThread());
        try
        {
            if (_scope is not null)
            {
                Stage.UpdateEvent -= _scope.Tick;
                Stage.LateUpdateEvent -= _scope.LateTick;
                var eraser = _scope.Get<LocalDataEraser>();
                _scope.Dispose();
                eraser.EraseIfRequested();
            }

            Stage.Root.Dispose();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    private async Task RetryStart()
    {
        // Posted, not called: the async-local values that Enter sets would be dropped when this async method returns.
        if (await Frames.RealDelay(SecondsBetweenStarts))
            Frames.Post(Start);
    }

    private void ShowStartFailure(Exception error)
    {
        var reason = (error is SaveUnreadableException ? error : error.GetBaseException()).Message;
        if (_startFailure?.Reason == reason)
            return;

        Log.Error("The game cannot start", error);
        Console.Error.WriteLine($"Kestrune cannot start: {reason}");
        GameLook.Load(_environment.ContentFolder);
        _startFailure?.Dispose();
        Stage.Curtain.Add(_startFailure = new StartFailureView(Translations.WithoutGame(_environment), error, reason));
        _startFailure.LeaveButtonTapEvent += _device.Quit;
    }

    private void InstallBindings(Bindings bindings)
    {
        bindings.Add(_environment);
        bindings.Add(_saves ?? new SaveFolder(_environment.DataFolder));
        bindings.Add(_log);
        bindings.Add(Clock);
        bindings.Add(Frames);
        bindings.Add(Stage);
        bindings.Add(Stage.Input);
        bindings.Add(_random);
        bindings.Add(_device);
        bindings.Add(_bootPicture);
        bindings.Add(new SignalBus());
        InstallServices(bindings);
    }

    private void InstallServices(Bindings bindings)
    {
        ProjectSettingsInstaller.InstallBindings(bindings);
        ProjectInstaller.InstallBindings(bindings);
        _environment.Features.InstallProject(bindings);
    }
}
