using System.Numerics;
using Kestrune.Data.Enums;
using Kestrune.Data.Settings;
using Kestrune.Engine;
using Kestrune.Manager;
using SkiaSharp;

namespace Kestrune.Testing;

/// <summary>
/// Plays the whole game in this process: no window, a clock that moves when told, a seeded random source and folders of its own.
/// It sees what a player sees, and taps go the way of real ones.
/// </summary>
public sealed class GameDriver : IDisposable
{
    private const double PatienceSeconds = 10;

    private readonly GameOptions _options;
    private readonly VirtualClock _clock;
    private readonly VirtualDevice _device;
    private readonly GameEnvironment _environment;
    private readonly List<string> _ownFolders = [];
    private readonly List<string> _earlierErrors = [];
    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private KestruneGame? _game;
    private HeadlessWindow? _window;
    private string _adverts;
    private int _starts;

    private GameDriver(GameOptions options)
    {
        _options = options;
        _clock = new(options.Now);
        _device = new(options.Online);
        _adverts = options.Adverts;
        _environment = new()
        {
            DataFolder = options.DataFolder ?? NewFolder("data"),
            CloudFolder = options.CloudFolder ?? NewFolder("cloud"),
            ContentFolder = Checkout.Content,
            DeviceLanguage = options.Language,
            RemoteConfig = options.RemoteConfig ?? new Dictionary<string, string>(),
            LoadsAtOnce = true,
        };
        StartGame();
    }

    public bool Online
    {
        get => _device.Online;
        set => Run(() => _device.Online = value);
    }

    /// <summary>"ready", "none", "fail" or "closed early".</summary>
    public string Adverts
    {
        get => _adverts;
        set
        {
            _adverts = value;
            Get<ServiceSettings>().Adverts = ModeOf(value);
        }
    }

    /// <summary>"Boot", "Menu", "Chat", "AR", "LoveGame".</summary>
    public string Scene => Get<ISceneLoader>().Top is var scene and not GameScenes.Other ? scene.ToString() : "Boot";

    /// <summary>Class names, top last.</summary>
    public IReadOnlyList<string> Popups => [.. Get<PopupManager>().Windows.Select(static window => window.GetType().Name)];

    /// <summary>What a player can read now, top to bottom.</summary>
    public IReadOnlyList<string> Texts => Look(static screen => screen.ReadTexts().Select(static text => text.Text));

    /// <summary>Texts on the screen that do not fit where they stand, each with what is wrong.</summary>
    public IReadOnlyList<string> Misfits => Look(static screen => screen.ReadMisfits());

    /// <summary>What can be tapped now.</summary>
    public IReadOnlyList<string> Names => Look(static screen => screen.ReadTargets().Select(static target => target.Text));

    /// <summary>What the game has reported of itself, over all its starts: a line of JSON for each event and outlet. Can also be read once it is closed.</summary>
    public IReadOnlyList<string> Events => (IsRunning ? Get<AnalyticsLog>() : new AnalyticsLog(_environment)).ReadLines();

    /// <summary>Exceptions that reached a top-level handler, over all starts. Can also be read once the game is closed.</summary>
    public IReadOnlyList<string> Errors => [.. _earlierErrors, .. IsRunning ? Get<GameLog>().Errors : []];

    /// <summary>What the game has opened in the system's browser.</summary>
    public IReadOnlyList<string> OpenedLinks => _device.OpenedLinks;

    /// <summary>How often the player has felt something in the hand.</summary>
    public int Vibrations => _device.Vibrations;

    /// <summary>False when the game was closed, or has closed itself.</summary>
    public bool IsRunning => _game is not null;

    private KestruneGame Game => _game ?? throw new InvalidOperationException("The game is closed. Restart it first.");

    public static GameDriver Start(GameOptions? options = null) => new(options ?? new GameOptions());

    /// <summary>Frame by frame, 60 a second; the wall clock moves along.</summary>
    public void Advance(double seconds)
    {
        var frame = TimeSpan.FromSeconds(1 / 60.0);
        for (var left = TimeSpan.FromSeconds(seconds); left > TimeSpan.Zero; left -= frame)
        {
            RunFrame(left < frame ? left : frame);
            if (!IsRunning)
                return;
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
        TapAt(place.X, place.Y);
    }

    /// <summary>Units of the canvas: 375 wide.</summary>
    public void TapAt(float x, float y)
    {
        Feed(TouchPhase.Began, x, y);
        Feed(TouchPhase.Ended, x, y);
    }

    public void Drag(float x1, float y1, float x2, float y2, double seconds)
    {
        Feed(TouchPhase.Began, x1, y1);
        var steps = Math.Max(1, (int)Math.Round(seconds * 60));
        for (var step = 1; step <= steps; step++)
        {
            var place = Vector2.Lerp(new(x1, y1), new(x2, y2), (float)step / steps);
            Feed(TouchPhase.Moved, place.X, place.Y);
        }

        Feed(TouchPhase.Ended, x2, y2);
    }

    /// <summary>Into the field that has the focus; when none has, the first one on the screen is tapped. "\n" presses Enter.</summary>
    public void Type(string text)
    {
        if (Game.Stage.Input.Focus is null)
        {
            var place = Look(static screen => screen.FindField()) ?? throw Failure($"There is no field to write \"{text}\" into.");
            TapAt(place.X, place.Y);
        }

        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            if (i > 0)
                Run(() => Game.Stage.Input.FeedKey(Key.Enter));
            Run(() => Game.Stage.Input.FeedText(lines[i]));
        }

        RunFrame(TimeSpan.FromSeconds(1 / 60.0));
    }

    public void Back()
    {
        Run(() => Game.Stage.Input.FeedBack());
        RunFrame(TimeSpan.FromSeconds(1 / 60.0));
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
        Run(() => Game.Quit());
        EndGame();
    }

    /// <summary>As a crash: nothing more is saved, and nobody in the game hears of it.</summary>
    public void Kill()
    {
        // What was on its way to the disk gets there.
        Get<FileWriter>().Flush();
        Get<AnalyticsLog>().ReadLines();
        LeaveGame(Get<GameLog>());
    }

    /// <summary>The program anew on the same folders.</summary>
    public void Restart()
    {
        if (_game is not null)
            Quit();
        StartGame();
    }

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
    public T Find<T>() where T : Node =>
        Find<T>(Game.Stage.Root) ?? throw Failure($"There is no {typeof(T).Name}.");

    /// <summary>A service from the container.</summary>
    public T Get<T>() where T : notnull
    {
        Game.Enter();
        return Game.Get<T>();
    }

    public void Dispose()
    {
        EndGame();
        foreach (var folder in _ownFolders)
            Directory.Delete(folder, recursive: true);
    }

    private static T? Find<T>(Node node) where T : Node =>
        !node.Active ? null : node as T ?? (node as Container)?.Children.Select(Find<T>).FirstOrDefault(static found => found is not null);

    private void StartGame()
    {
        // Each start draws other numbers, but the same ones in each run of the test.
        var game = new KestruneGame(_environment, _clock, new Random(_options.Seed + _starts++), _device);
        _game = game;
        _window = new HeadlessWindow(game.Stage, game.Frames);
        SynchronizationContext.SetSynchronizationContext(game.Frames.Context);
        Run(game.Start);
        Adverts = _adverts;
    }

    private void EndGame()
    {
        if (_game is null)
            return;

        var log = Get<GameLog>();
        Run(() => Game.Dispose());
        LeaveGame(log);
    }

    private void LeaveGame(GameLog log)
    {
        _earlierErrors.AddRange(log.Errors);
        _game = null;
        _window = null;
        SynchronizationContext.SetSynchronizationContext(_outerContext);
    }

    private Vector2 WaitFor(string textOrName)
    {
        var waits = false;
        for (var waited = 0.0; waited < PatienceSeconds; waited += 1 / 60.0)
        {
            if (Look(screen => screen.Find(textOrName, out waits)) is { } place)
                return place;

            RunFrame(TimeSpan.FromSeconds(1 / 60.0));
        }

        throw Failure(waits ? $"\"{textOrName}\" is there but does not react to taps." : $"\"{textOrName}\" is not on the screen.");
    }

    private void RunFrame(TimeSpan time)
    {
        _clock.Advance(time);
        Game.Enter();
        _window!.RunFrame(time);
        if (!_device.IsQuitting)
            return;

        _device.IsQuitting = false;
        Quit();
    }

    private void Run(Action work)
    {
        Game.Enter();
        _window!.Run(work);
    }

    private void Feed(TouchPhase phase, float x, float y)
    {
        Run(() => Game.Stage.Input.Feed(new(1, phase, new(x, y))));
        RunFrame(TimeSpan.FromSeconds(1 / 60.0));
    }

    private T Look<T>(Func<ScreenReader, T> read)
    {
        T? result = default;
        Run(() => result = read(new(Game.Stage)));
        return result!;
    }

    private IReadOnlyList<string> Look(Func<ScreenReader, IEnumerable<string>> read) => Look<IReadOnlyList<string>>(screen => [.. read(screen)]);

    private DriverException Failure(string message)
    {
        var picture = Path.Combine(Path.GetTempPath(), "kestrune-failures", $"{Guid.NewGuid():N}.png");
        TakePicture(picture);
        return new($"""
            {message}
            Picture: {picture}
            Scene: {Scene}, popups: {string.Join(", ", Popups)}
            Texts: {string.Join(" | ", Texts)}
            Can be tapped: {string.Join(" | ", Names)}
            Errors: {string.Join(Environment.NewLine, Errors)}
            """);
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
}

/// <summary>The game did not show what a test expected.</summary>
public sealed class DriverException(string message) : Exception(message);
