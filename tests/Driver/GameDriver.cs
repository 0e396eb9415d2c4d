using System.Numerics;
using Kestrune.Data.Enums;
using Kestrune.Data.Settings;
using Kestrune.Engine;
using Kestrune.Manager;
using SkiaSharp;

namespace Kestrune.Testing;

/// <summary>
/// Plays the whole game in this process: no window, a clock that moves when told, a seeded random source and folders of its own.
/// It sees what a player sees, and taps go the way of real ones. While the game is closed the world goes on and there is nothing to see.
/// </summary>
public sealed class GameDriver : IDisposable
{
    private const int FramesPerSecond = 60;
    private const int PatienceFrames = 10 * FramesPerSecond;

    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1.0 / FramesPerSecond);

    /// <summary>The test's own, while it acts as a part of one of its games.</summary>
    [ThreadStatic]
    private static SynchronizationContext? _outerContext;

    private readonly GameOptions _options;
    private readonly VirtualClock _clock;
    private readonly VirtualDevice _device;
    private readonly GameEnvironment _environment;
    private readonly List<string> _ownFolders = [];
    private readonly List<string> _earlierErrors = [];
    private readonly List<string> _expectedErrors = [];
    private KestruneGame? _game;
    private HeadlessWindow? _window;
    private int _starts;
    private bool _disposed;

    private GameDriver(GameOptions options)
    {
        _options = options;
        _clock = new(options.Now);
        _device = new(options.Online);
        Adverts = options.Adverts;
        _environment = new()
        {
            // First: an unknown switch throws before any folder is made.
            Features = FeatureSet.With(options.With, [.. FeatureSet.Known, .. options.ExtraFeatures]),
            DataFolder = Rooted(options.DataFolder) ?? NewFolder("data"),
            CloudFolder = Rooted(options.CloudFolder) ?? NewFolder("cloud"),
            ContentFolder = Checkout.Content,
            DeviceLanguage = options.Language,
            RemoteConfig = options.RemoteConfig ?? new Dictionary<string, string>(),
            LoadsAtOnce = true,
        };

        try
        {
            StartGame();
        }
        catch
        {
            DeleteOwnFolders();
            throw;
        }
    }

    public bool Online
    {
        get => _device.Online;
        set => _device.Online = value;
    }

    /// <summary>"ready", "none", "fail" or "closed early".</summary>
    public string Adverts
    {
        get;
        set
        {
            var mode = ModeOf(value);
            field = value;
            if (HasServices)
                Service<ServiceSettings>().Adverts = mode;
        }
    }

    /// <summary>"Boot", "Menu", "Chat", "AR", "LoveGame"; empty while the game is closed.</summary>
    public string Scene => !IsRunning ? "" : HasServices && Service<ISceneLoader>().Top is var scene and not GameScenes.Other ? scene.ToString() : "Boot";

    /// <summary>Class names, top last.</summary>
    public IReadOnlyList<string> Popups => HasServices ? [.. Service<PopupManager>().Windows.Select(static window => window.GetType().Name)] : [];

    /// <summary>What a player can read now, top to bottom.</summary>
    public IReadOnlyList<string> Texts => Look(static screen => screen.ReadTexts().Select(static text => text.Text));

    /// <summary>Texts on the screen that do not fit where they stand, each with what is wrong.</summary>
    public IReadOnlyList<string> Misfits => Look(static screen => screen.ReadMisfits());

    /// <summary>What can be tapped now.</summary>
    public IReadOnlyList<string> Names => Look(static screen => screen.ReadTargets().Select(static target => target.Text));

    /// <summary>What the game has reported of itself, over all its starts: a line of JSON for each event and outlet. Can also be read once it is closed.</summary>
    public IReadOnlyList<string> Events => (HasServices ? Service<AnalyticsLog>() : new AnalyticsLog(_environment)).ReadLines();

    /// <summary>The logged errors, over all starts. Can also be read once the game is closed.</summary>
    public IReadOnlyList<string> Errors => [.. _earlierErrors, .. _game?.GameLog.Errors ?? []];

    /// <summary>What the game has opened in the system's browser.</summary>
    public IReadOnlyList<string> OpenedLinks => _device.OpenedLinks;

    /// <summary>The device's file dialog and cameras.</summary>
    public VirtualPictureSources Pictures => (VirtualPictureSources)_device.Pictures;

    /// <summary>The texts of the reminders that the system has shown.</summary>
    public IReadOnlyList<string> Notifications => _device.Notifications;

    /// <summary>How often the player has felt something in the hand.</summary>
    public int Vibrations => _device.Vibrations;

    /// <summary>False when the game was closed, or has closed itself.</summary>
    public bool IsRunning => _game is not null;

    /// <summary>False also while the game only shows why it cannot start.</summary>
    private bool HasServices => _game is { IsBuilt: true };

    private KestruneGame Game => _game ?? throw new InvalidOperationException("The game is closed. Restart it first.");

    public static GameDriver Start(GameOptions? options = null) => new(options ?? new GameOptions());

    /// <summary>Frame by frame, 60 a second; the wall clock moves along.</summary>
    public void Advance(double seconds)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(seconds);
        var (passed, all) = (TimeSpan.Zero, TimeSpan.FromSeconds(seconds));
        for (var frame = 1.0; passed < all; frame++)
        {
            // Counted from the start, since a sixtieth is no whole number of ticks.
            var until = TimeSpan.FromSeconds(Math.Min(seconds, frame / FramesPerSecond));
            RunFrame(until - passed);
            passed = until;
        }
    }

    /// <summary>The wall clock alone moves, as between two evenings.</summary>
    public void Sleep(TimeSpan time) => _clock.Advance(time);

    /// <summary>A visible text or a node's name. Waits up to ten seconds for it to appear and to react.</summary>
    public void Tap(string textOrName)
    {
        var place = WaitFor(textOrName);
        TapAt(place.X, place.Y);
    }

    /// <summary>The second tap hits whatever is at that place by then.</summary>
    public void DoubleTap(string textOrName)
    {
        var place = WaitFor(textOrName);
        TapAt(place.X, place.Y);
        if (IsRunning)
            TapAt(place.X, place.Y);
    }

    /// <summary>Units of the canvas: 375 wide.</summary>
    public void TapAt(float x, float y)
    {
        Game.Enter();
        Feed(TouchPhase.Began, x, y);
        Feed(TouchPhase.Ended, x, y);
    }

    public void Drag(float x1, float y1, float x2, float y2, double seconds)
    {
        Game.Enter();
        Feed(TouchPhase.Began, x1, y1);
        var steps = Math.Max(1, (int)Math.Round(seconds * FramesPerSecond));
        for (var step = 1; step <= steps; step++)
        {
            var place = Vector2.Lerp(new(x1, y1), new(x2, y2), (float)step / steps);
            Feed(TouchPhase.Moved, place.X, place.Y);
        }

        Feed(TouchPhase.Ended, x2, y2);
    }

    /// <summary>Into the field that has the focus; when none has, the first one on the screen is waited for and tapped. "\n" presses Enter.</summary>
    public void Type(string text)
    {
        if (Game.Stage.Input.Focus is null)
        {
            var place = WaitFor(static screen => screen.FindField()) ?? throw Failure($"There is no field to write \"{text}\" into.");
            TapAt(place.X, place.Y);
        }

        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            if (i > 0)
                Run(() => Game.Stage.Input.FeedKey(Key.Enter));
            Run(() => Game.Stage.Input.FeedText(lines[i]));
        }

        RunFrame(FrameTime);
    }

    /// <summary>Presses Enter or Space.</summary>
    public void Confirm()
    {
        Run(() => Game.Stage.Input.FeedConfirm());
        RunFrame(FrameTime);
    }

    public void Back()
    {
        Run(() => Game.Stage.Input.FeedBack());
        RunFrame(FrameTime);
    }

    /// <summary>As minimising the window: the game's own time stands still.</summary>
    public void Pause() => Run(() =>
    {
        Game.Clock.Suspended = true;
        Game.Pause();
    });

    public void Resume() => Run(() =>
    {
        Game.Clock.Suspended = false;
        Game.Resume();
    });

    /// <summary>As closing the window.</summary>
    public void Quit()
    {
        if (!IsRunning)
            return;

        Run(() => Game.Quit());
        EndGame();
    }

    /// <summary>As a crash: nothing more is saved, and nobody in the game hears of it.</summary>
    public void Kill()
    {
        if (!IsRunning)
            return;

        // What was on its way to the disk gets there.
        if (HasServices)
        {
            Service<FileWriter>().Flush();
            Service<AnalyticsLog>().ReadLines();
        }

        LeaveGame(Game.GameLog);
    }

    /// <summary>The program anew on the same folders.</summary>
    public void Restart()
    {
        Quit();
        StartGame();
    }

    /// <summary>As a whole text or as whole words in one: who sees "200" does not see "20".</summary>
    public bool Sees(string text) => Texts.Any(seen => ScreenReader.ContainsWords(seen, text));

    /// <summary>As PNG.</summary>
    public void TakePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Run(static () => { });
        using var picture = _window!.TakePicture();
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>The first node of this class that is on, for what no tap can bring about.</summary>
    public T Find<T>() where T : Node
    {
        StepInside();
        return Find<T>(Game.Stage.Root) ?? throw Failure($"There is no {typeof(T).Name}.");
    }

    /// <summary>A service from the container: the run's, or else that of a loaded scene.</summary>
    public T Get<T>() where T : notnull
    {
        StepInside();
        return Game.Get<T>();
    }

    /// <summary>Announces that the test provokes errors containing this text, so that <see cref="Dispose"/> accepts them.</summary>
    public void ExpectError(string text)
    {
        ArgumentException.ThrowIfNullOrWhiteSpace(text);
        _expectedErrors.Add(text);
    }

    /// <summary>Ends the game and deletes the folders made for it.</summary>
    /// <exception cref="DriverException">The game logged an error that was not announced with <see cref="ExpectError"/>.</exception>
    public void Dispose()
    {
        if (_disposed)
            return;

        _disposed = true;
        try
        {
            EndGame();
        }
        finally
        {
            DeleteOwnFolders();
        }

        var unexpected = Errors.Where(error => !_expectedErrors.Exists(error.Contains)).Distinct().ToList();
        if (unexpected.Count > 0 && !_options.AllowErrors)
            throw new DriverException($"The game logged errors that the test did not announce with {nameof(ExpectError)}:\n{string.Join('\n', unexpected)}");
    }

    private static string? Rooted(string? folder) => folder is null ? null : Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));

    private static T? Find<T>(Node node) where T : Node =>
        !node.Active ? null : node as T ?? (node as Container)?.Children.Select(Find<T>).FirstOrDefault(static found => found is not null);

    /// <summary>
    /// Whoever calls into the game acts as a part of it from now on: what that awaits goes on in this game's frames.
    /// A test that only plays keeps its own context, and can await whatever it likes.
    /// </summary>
    private void StepInside()
    {
        Game.Enter();
        if (MainThread.Current is null)
            _outerContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Game.Frames.Context);
    }

    private T Service<T>() where T : notnull
    {
        Game.Enter();
        return Game.Get<T>();
    }

    private void StartGame()
    {
        // Each start draws other numbers, but the same ones in each run of the test.
        var game = new KestruneGame(_environment, _clock, new Random(_options.Seed + _starts++), _device);
        _game = game;
        _window = new HeadlessWindow(game.Stage, game.Frames);
        _device.IsQuitting = false;
        Run(game.Start);
        if (HasServices)
            Service<ServiceSettings>().Adverts = ModeOf(Adverts);
    }

    private void EndGame()
    {
        if (_game is null)
            return;

        var log = Game.GameLog;
        Run(() => Game.Dispose());
        LeaveGame(log);
    }

    private void LeaveGame(GameLog log)
    {
        _earlierErrors.AddRange(log.Errors);
        if (SynchronizationContext.Current == Game.Frames.Context)
            SynchronizationContext.SetSynchronizationContext(_outerContext);
        _game = null;
        _window = null;
    }

    private Vector2 WaitFor(string textOrName) =>
        WaitFor(screen => screen.Find(textOrName, isLastTry: false))
        ?? Look(screen => screen.Find(textOrName, isLastTry: true))
        ?? throw Failure(Look(screen => screen.Shows(textOrName)) ? $"\"{textOrName}\" is there but does not react to taps." : $"\"{textOrName}\" is not on the screen.");

    private Vector2? WaitFor(Func<ScreenReader, Vector2?> find)
    {
        for (var frame = 0; frame < PatienceFrames; frame++)
        {
            if (Look(find) is { } place)
                return place;

            RunFrame(FrameTime);
        }

        return null;
    }

    private void RunFrame(TimeSpan time)
    {
        _clock.Advance(time);
        _game?.Enter();
        _window?.RunFrame(time);
        if (_device.IsQuitting)
            Quit();
    }

    private void Run(Action work)
    {
        Game.Enter();
        _window!.Run(work);
    }

    private void Feed(TouchPhase phase, float x, float y)
    {
        // The game may end itself under the finger.
        _game?.Stage.Input.Feed(new(1, phase, new(x, y)));
        RunFrame(FrameTime);
    }

    private T Look<T>(Func<ScreenReader, T> read)
    {
        T? result = default;
        Run(() => result = read(new(Game.Stage)));
        return result!;
    }

    private IReadOnlyList<string> Look(Func<ScreenReader, IEnumerable<string>> read) => IsRunning ? Look<IReadOnlyList<string>>(screen => [.. read(screen)]) : [];

    private DriverException Failure(string message)
    {
        var picture = Path.Combine(Path.GetTempPath(), $"kestrune-failure-{Guid.NewGuid():N}.png");
        TakePicture(picture);
        return new($"""
            {message}
            Picture: {picture}
            Scene: {Scene}, popups: {string.Join(", ", Popups)}
            Texts: {string.Join(" | ", Texts)}
            Can be tapped: {string.Join(" | ", Names)}
            Errors: {string.Join(Environment.NewLine, Errors)}
            """, picture);
    }

    private static AdvertMode ModeOf(string adverts) => adverts switch
    {
        "ready" => AdvertMode.Ready,
        "none" => AdvertMode.None,
        "fail" => AdvertMode.Fails,
        "closed early" => AdvertMode.ClosedEarly,
        _ => throw new ArgumentOutOfRangeException(nameof(adverts), adverts, "Adverts are \"ready\", \"none\", \"fail\" or \"closed early\"."),
    };

    private string NewFolder(string name)
    {
        var folder = Directory.CreateTempSubdirectory($"kestrune-{name}-").FullName;
        _ownFolders.Add(folder);
        return folder;
    }

    private void DeleteOwnFolders()
    {
        foreach (var folder in _ownFolders.Where(Directory.Exists))
            Directory.Delete(folder, recursive: true);
    }
}

/// <summary>The game did not show what a test expected.</summary>
public sealed class DriverException(string message, string? picture = null) : Exception(message)
{
    /// <summary>The path of a screenshot taken at the failure, if the game was still running.</summary>
    public string? Picture => picture;
}
