using System.Numerics;
using Kestrune.Data.Enums;
using Kestrune.Data.Settings;
using Kestrune.Engine;
using Kestrune.Manager;
using SkiaSharp;

namespace Kestrune.Testing;

/// <summary>
/// Runs the whole game headless in this process, with a virtual clock, a seeded random source and its own folders. It reads only what a player can
/// see, and sends taps through the real input path. While the game is closed, the clock can still advance and the screen is empty.
/// </summary>
public sealed class GameDriver : IDisposable
{
    private const int FramesPerSecond = 60;
    private const int PatienceFrames = 10 * FramesPerSecond;

    /// <summary>Nobody moves from one button to another and taps it in less than a quarter of a second.</summary>
    private const int QuickestTapFrames = FramesPerSecond / 4;

    private static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1.0 / FramesPerSecond);

    /// <summary>The test's own context, saved while the game's context is installed.</summary>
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

    /// <summary>The buttons that reacted before the last tap.</summary>
    private IReadOnlySet<Node> _earlierButtons = new HashSet<Node>();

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
            ContentFolder = options.ContentFolder ?? Checkout.Content,
            DeviceLanguage = options.Language,
            RemoteConfig = options.RemoteConfig ?? new Dictionary<string, string>(),
            LoadsAtOnce = true,
            LoadingSeconds = options.LoadingSeconds,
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

    /// <summary>What the player taps with. Both must have the same effect.</summary>
    public Pointer Pointer { get; set; }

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

    /// <summary>The visible texts, top to bottom.</summary>
    public IReadOnlyList<string> Texts => Look(static screen => screen.ReadTexts().Select(static text => text.Text));

    /// <summary>A description of each visible text that is cut off, overflows or overlaps another.</summary>
    public IReadOnlyList<string> Misfits => Look(static screen => screen.ReadMisfits());

    /// <summary>A description of each visible button that leaves the screen, or lies on another or on a text.</summary>
    public IReadOnlyList<string> ButtonMisfits => Look(static screen => screen.ReadButtonMisfits());

    /// <summary>The names of the nodes that can be tapped now.</summary>
    public IReadOnlyList<string> Names => Look(static screen => screen.ReadTargets().Select(static target => target.Text));

    /// <summary>The analytics log of all launches: a JSON line for each event and outlet. Also readable after the game has closed.</summary>
    public IReadOnlyList<string> Events => (HasServices ? Service<AnalyticsLog>() : new AnalyticsLog(_environment)).ReadLines();

    /// <summary>The logged errors, over all starts. Can also be read once the game is closed.</summary>
    public IReadOnlyList<string> Errors => [.. _earlierErrors, .. _game?.GameLog.Errors ?? []];

    /// <summary>The links that the game has opened in the system's browser.</summary>
    public IReadOnlyList<string> OpenedLinks => _device.OpenedLinks;

    /// <summary>The device's file dialog and cameras.</summary>
    public VirtualPictureSources Pictures => (VirtualPictureSources)_device.Pictures;

    /// <summary>The texts of the reminders that the system has shown.</summary>
    public IReadOnlyList<string> Notifications => _device.Notifications;

    /// <summary>The number of haptic vibrations so far.</summary>
    public int Vibrations => _device.Vibrations;

    /// <summary>False when the game was closed, or has closed itself.</summary>
    public bool IsRunning => _game is not null;

    /// <summary>Also false while the game only shows a start-up error.</summary>
    private bool HasServices => _game is { IsBuilt: true };

    private KestruneGame Game => _game ?? throw new InvalidOperationException("The game is closed. Restart it first.");

    public static GameDriver Start(GameOptions? options = null) => new(options ?? new GameOptions());

    /// <summary>Runs frames at 60 per second, and advances the wall clock with them.</summary>
    public void Advance(double seconds)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(seconds);
        var (passed, all) = (TimeSpan.Zero, TimeSpan.FromSeconds(seconds));
        for (var frame = 1.0; passed < all; frame++)
        {
            // Computed from the start to avoid rounding drift: 1/60 s is not a whole number of ticks.
            var until = TimeSpan.FromSeconds(Math.Min(seconds, frame / FramesPerSecond));
            RunFrame(until - passed);
            passed = until;
        }
    }

    /// <summary>Advances frame by frame until the condition holds, for a minute at most.</summary>
    public void WaitUntil(Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            if (frame == 60 * FramesPerSecond)
                throw Failure("What the test waits for has not happened within a minute.");

            RunFrame(FrameTime);
        }
    }

    /// <summary>Advances only the wall clock, without running frames. An open game takes it for idle time in front of the player.</summary>
    public void Sleep(TimeSpan time)
    {
        if (!HasServices)
        {
            _clock.Advance(time);
            return;
        }

        var pauses = Service<ApplicationPauseManager>();
        for (TimeSpan left = time, step; left != TimeSpan.Zero; left -= step)
        {
            step = TimeSpan.FromTicks(Math.Clamp(left.Ticks, -TimeSpan.TicksPerMinute, TimeSpan.TicksPerMinute));
            _clock.Advance(step);
            pauses.Tick();
        }
    }

    /// <summary>The computer sleeps with the window open: nothing is reported, and the next frame comes this much later.</summary>
    public void SleepComputer(TimeSpan time) => _clock.Advance(time);

    /// <summary>
    /// A visible text or a node's name. Waits up to ten seconds for it to appear and to react. Fails if it was there before the last tap and would
    /// ignore this one.
    /// </summary>
    public void Tap(string textOrName)
    {
        var place = WaitFor(textOrName);
        TapAt(place.X, place.Y);
    }

    /// <summary>The second tap, and any further one, hits whatever is at that place by then.</summary>
    public void DoubleTap(string textOrName, double pause = 0, int taps = 2)
    {
        var place = WaitFor(textOrName);
        TapAt(place.X, place.Y);
        for (var tap = 1; tap < taps; tap++)
        {
            Advance(pause);
            if (IsRunning)
                TapAt(place.X, place.Y);
        }
    }

    /// <summary>In canvas units; the canvas is 375 wide.</summary>
    public void TapAt(float x, float y)
    {
        Game.Enter();
        if (!Game.Stage.Input.IsUnread(new(x, y)))
            _earlierButtons = Look(static screen => screen.ReadTargets().Select(static target => target.Node).ToHashSet());
        Feed(TouchPhase.Began, x, y);
        Feed(TouchPhase.Ended, x, y);
    }

    /// <summary>Moves the mouse and presses nothing.</summary>
    public void Hover(float x, float y)
    {
        Run(() => Game.Stage.Input.FeedHover(new(x, y)));
        RunFrame(FrameTime);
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

    /// <summary>Presses Enter.</summary>
    public void Confirm()
    {
        Run(() =>
        {
            Game.Stage.Input.FeedConfirm();
            Game.Stage.Input.FeedKey(Key.Enter);
        });
        RunFrame(FrameTime);
    }

    public void Back()
    {
        Run(() => Game.Stage.Input.FeedBack());
        RunFrame(FrameTime);
    }

    /// <summary>Simulates minimising the window, which stops game time.</summary>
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

    /// <summary>Simulates turning to this window, or to another one.</summary>
    public void ChangeFocus(bool hasFocus) => Run(() => Game.ChangeFocus(hasFocus));

    /// <summary>Simulates closing the window.</summary>
    public void Quit()
    {
        if (!IsRunning)
            return;

        Run(() => Game.Quit());
        EndGame();
    }

    /// <summary>Simulates a crash: no pause or quit events are raised, and nothing more is saved.</summary>
    public void Kill()
    {
        if (!IsRunning)
            return;

        // Writes that were already queued still reach the disk.
        if (HasServices)
        {
            Service<FileWriter>().Flush();
            Service<AnalyticsLog>().ReadLines();
        }

        LeaveGame(Game.GameLog);
    }

    /// <summary>Launches the game again with the same folders.</summary>
    public void Restart()
    {
        Quit();
        StartGame();
    }

    /// <summary>Matches a whole text or whole words in one: "20" does not match "200".</summary>
    public bool Sees(string text) => Texts.Any(seen => ScreenReader.ContainsWords(seen, text));

    /// <summary>Saves a screenshot as PNG.</summary>
    public void TakePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        Run(static () => { });
        using var picture = _window!.TakePicture();

        // Until the next screenshot the stage would otherwise collect all nodes that change, and so keep closed screens in memory.
        Run(Game.Stage.RedrawAll);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>The first active node of this type, for states that taps cannot produce.</summary>
    public T Find<T>() where T : Node
    {
        StepInside();
        return new ScreenReader(Game.Stage).FindNode<T>() ?? throw Failure($"There is no {typeof(T).Name}.");
    }

    /// <summary>Resolves a service from the project scope, or else from a loaded scene's scope.</summary>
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

    /// <summary>
    /// Installs the game's synchronization context, so that awaits in game code called by the test resume in this game's frames. A test that only
    /// taps and reads keeps its own context and can await anything.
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
        // Each launch gets a different seed, but the same one in every run of the test.
        var game = new KestruneGame(_environment, _clock, new Random(_options.Seed + _starts++), _device);
        _game = game;
        _window = new HeadlessWindow(game.Stage, game.Frames, _options.Window.Width, _options.Window.Height);
        _device.IsQuitting = false;
        Run(game.Start);
        if (HasServices)
            Service<ServiceSettings>().Adverts = ModeOf(Adverts);
    }

    private void EndGame()
    {
        if (_game is null)
            return;

        var (log, services) = (Game.GameLog, Game.Services);
        Run(() => Game.Dispose());
        _earlierErrors.AddRange(ForgottenHandlers.Find(new HashSet<object>(services, ReferenceEqualityComparer.Instance) { Game.Stage, Game.Stage.Input, Game.Clock }));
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
        WaitFor(screen => screen.Find(textOrName, isLastTry: false), onLate: () => FailIfIgnored(textOrName))
        ?? Look(screen => screen.Find(textOrName, isLastTry: true))
        ?? throw (Look(screen => screen.Shows(textOrName))
            ? Failure($"\"{textOrName}\" is there but does not react to taps.")
            : Failure($"\"{textOrName}\" is not on the screen.", isMissing: true));

    /// <param name="onLate">Called when even a quick player would have tapped, unless the target has only just appeared.</param>
    private Vector2? WaitFor(Func<ScreenReader, Vector2?> find, Action? onLate = null)
    {
        var wasUnread = false;
        for (var frame = 0; frame < PatienceFrames; frame++)
        {
            // A player looks at what has just appeared before tapping it.
            if (Look(find) is { } place)
            {
                if (!Game.Stage.Input.IsUnread(place))
                    return place;

                wasUnread = true;
            }

            if (frame == QuickestTapFrames && !wasUnread)
                onLate?.Invoke();
            RunFrame(FrameTime);
        }

        return null;
    }

    private void FailIfIgnored(string textOrName)
    {
        if (Look(screen => screen.FindIgnored(textOrName, _earlierButtons)) is { } ignored)
            throw Failure($"A tap on {ignored} is ignored, although it reacted before the last tap.");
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
        // The game may quit in the middle of a gesture.
        if (_game?.Stage.Input is { } input)
        {
            var place = new Vector2(x, y);
            if (Pointer == Pointer.Mouse)
                input.FeedHover(phase == TouchPhase.Moved ? null : place);
            input.Feed(new(Pointer == Pointer.Mouse ? Touch.MouseId : 1, phase, place));
        }

        RunFrame(FrameTime);
    }

    private T Look<T>(Func<ScreenReader, T> read)
    {
        T? result = default;
        Run(() => result = read(new(Game.Stage)));
        return result!;
    }

    private IReadOnlyList<string> Look(Func<ScreenReader, IEnumerable<string>> read) => IsRunning ? Look<IReadOnlyList<string>>(screen => [.. read(screen)]) : [];

    private DriverException Failure(string message, bool isMissing = false)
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
            """, picture, isMissing);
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

public enum Pointer
{
    Mouse,
    Finger,
}

/// <summary>The game did not show what a test expected.</summary>
public sealed class DriverException(string message, string? picture = null, bool isMissing = false) : Exception(message)
{
    /// <summary>What should have been tapped is not on the screen. False if it is there and does not react.</summary>
    public bool IsMissing => isMissing;

    /// <summary>The path of a screenshot taken at the failure, if the game was still running.</summary>
    public string? Picture => picture;
}
