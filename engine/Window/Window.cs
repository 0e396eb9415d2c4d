using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Kestrune.Engine;

/// <summary>The game window and main loop. It runs at the display's rate while anything animates and sleeps otherwise.</summary>
public sealed unsafe class Window : IDisposable
{
    // Longer frames are clamped, so that animations do not jump after a hitch.
    private static readonly TimeSpan LongestStep = TimeSpan.FromSeconds(0.1);

    private const double RestWhilePaused = 0.25;

    /// <summary>Higher rates would cost battery for no visible gain in this game.</summary>
    internal const double MaxFrameRate = 60;

    /// <summary>
    /// With vertical sync, the next frame may start after this share of a frame's time. There is a limit at all because the player may have switched
    /// vertical sync off in the graphics driver, which still reports it as on.
    /// </summary>
    private const double DisplaySlack = 0.75;

    /// <summary>A rest this long has room for a garbage collection.</summary>
    private static readonly TimeSpan RestForGarbage = TimeSpan.FromMilliseconds(50);

    private readonly Stage _stage;
    private readonly FrameLoop _frames;
    private readonly SDL_Window* _window;
    private readonly IScreen _screen;
    private readonly WindowInput _input;
    private readonly HeldWindow _held;
    private readonly MemoryTrimmer _memory = new();
    private readonly YoungGarbage _garbage = new();
    private readonly List<PosixSignalRegistration> _signals = [];
    private TimeSpan _frameTime;
    private long _lastFrame;
    private long _due;
    private bool _paused;
    private bool _waitedForDisplay;
    private int _wakeUps;
    private volatile bool _quitting;

    public Window(Stage stage, FrameLoop frames, WindowOptions options)
    {
        _stage = stage;
        _frames = frames;

        // Desktops group windows and find their icon by this name, which would otherwise be "dotnet".
        SDL_SetHint("SDL_APP_ID"u8, options.Title.ToLowerInvariant());
        SDL_SetHint("SDL_APP_NAME"u8, options.Title);

        // Without this, Windows lets a second start only flash the task bar.
        SDL_SetHint("SDL_FORCE_RAISEWINDOW"u8, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new IOException($"There is no display to open a window on: {SDL_GetError()}");

        _screen = ScreenChoice.Open(options, out _window);
        FrameRate = options.FrameRate;

        stage.SurfaceFactory = _screen.CreateSurface;
        FillWindow();
        _input = new(stage, _window);
        _held = new(ShowFrameWhileHeld);
        frames.Thread.PostedEvent += WakeUp;
        foreach (var signal in (PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP])
        {
            _signals.Add(PosixSignalRegistration.Create(signal, context =>
            {
                context.Cancel = true;
                Quit();
            }));
        }
    }

    /// <summary>Raised with true when minimised or hidden, and with false when restored. Losing the focus does not pause.</summary>
    public event Action<bool>? PauseEvent;

    /// <summary>Raised with true when the player turns to this window, and with false when another one gets the keyboard.</summary>
    public event Action<bool>? FocusEvent;

    /// <summary>The window was closed or the system wants the program to end. Raised once, on the main thread.</summary>
    public event Action? QuitEvent;

    /// <summary>A link was opened with the program, or dropped on its window.</summary>
    public event Action<string>? LinkEvent;

    /// <summary>A file was dropped on the window. <see cref="LinkEvent"/> is raised too, since some systems deliver links as files.</summary>
    public event Action<string>? FileDropEvent;

    /// <summary>Raised after each presented frame.</summary>
    public event Action? ShownEvent;

    /// <summary>Raised between two frames with what the last one took, also if it drew nothing. For benchmarks.</summary>
    public event Action<FrameCost>? FrameTimedEvent;

    /// <summary>Frames per second. Null follows the display up to 60; 0 is unlimited, for benchmarks.</summary>
    public double? FrameRate
    {
        get;
        set
        {
            field = value;
            _frameTime = value == 0 ? TimeSpan.Zero : TimeSpan.FromSeconds(1 / (value ?? Math.Min(MaxFrameRate, ScreenChoice.DisplayRate(_window))));
        }
    }

    /// <summary>Runs the main loop until <see cref="Quit"/>. The calling thread becomes the game thread.</summary>
    public void Run()
    {
        SynchronizationContext.SetSynchronizationContext(_frames.Context);
        _lastFrame = _due = Stopwatch.GetTimestamp();
        while (true)
        {
            var rested = Rest();
            var start = Stopwatch.GetTimestamp();
            if (rested)
                RunFrame(longest: null);

            var happened = HandleEvents();
            if (_quitting)
                break;

            if (!rested || happened)
                RunFrame(LongestStep);

            var updated = Stopwatch.GetTimestamp();
            var changed = Draw();
            var drawn = Stopwatch.GetTimestamp();
            Show(changed);
            FrameTimedEvent?.Invoke(new(Stopwatch.GetElapsedTime(start, updated), Stopwatch.GetElapsedTime(updated, drawn), Stopwatch.GetElapsedTime(drawn), changed));
        }

        QuitEvent?.Invoke();
    }

    /// <summary>Sets the window and task bar icon.</summary>
    public void SetIcon(SKImage picture)
    {
        using var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        var surface = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Restores the window and brings it to the front.</summary>
    public void Raise()
    {
        if (_paused)
            SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    /// <summary>Thread-safe: ends the loop after the current frame.</summary>
    public void Quit()
    {
        _quitting = true;
        WakeUp();
    }

    public void Dispose()
    {
        _frames.Thread.PostedEvent -= WakeUp;
        foreach (var signal in _signals)
            signal.Dispose();
        _held.Dispose();
        _screen.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    private void WakeUp()
    {
        if (Interlocked.Increment(ref _wakeUps) > 1)
            return;

        SDL_Event wake = default;
        wake.type = (uint)SDL_EventType.SDL_EVENT_USER;
        SDL_PushEvent(&wake);
    }

    private void RunFrame(TimeSpan? longest)
    {
        var now = Stopwatch.GetTimestamp();
        var elapsed = Stopwatch.GetElapsedTime(_lastFrame, now);
        _lastFrame = now;
        _stage.RunFrame(elapsed, longest);
    }

    /// <summary>
    /// Waits until the next frame is due. Returns true after an idle sleep: that time must be applied before new input is handled, or animations
    /// started by the input would jump.
    /// </summary>
    private bool Rest()
    {
        var rest = TimeSpan.FromSeconds(_paused ? RestWhilePaused : _stage.SecondsToWork);
        if (rest > _frameTime && rest > TimeSpan.Zero)
        {
            if (rest >= RestForGarbage)
                _garbage.Collect();
            SDL_WaitEventTimeout(null, Math.Max(1, (int)rest.TotalMilliseconds));
            _due = Stopwatch.GetTimestamp();
            return true;
        }

        WaitForPace();
        return false;
    }

    private void WaitForPace()
    {
        var now = Stopwatch.GetTimestamp();
        _due += (long)(_frameTime.TotalSeconds * (_waitedForDisplay ? DisplaySlack : 1) * Stopwatch.Frequency);
        if (_due > now)
            SDL_DelayNS((ulong)((_due - now) * (1e9 / Stopwatch.Frequency)));
        else
            _due = now;
    }

    /// <summary>Returns false if there was no event.</summary>
    private bool HandleEvents()
    {
        _wakeUps = 0;
        var any = false;
        var isResized = false;
        SDL_Event item;
        while (SDL_PollEvent(&item))
        {
            any = true;
            switch (item.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_TERMINATING:
                    _quitting = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN or SDL_EventType.SDL_EVENT_WILL_ENTER_BACKGROUND:
                    Pause(true);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                    Pause(false);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    FocusEvent?.Invoke(item.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                    isResized = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_RESIZED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                    WindowSize.FitDisplay(_window);
                    break;
                case >= SDL_EventType.SDL_EVENT_DISPLAY_FIRST and <= SDL_EventType.SDL_EVENT_DISPLAY_LAST:
                    WindowSize.ReturnToDisplay(_window);
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    _stage.RedrawAll();
                    break;
                case SDL_EventType.SDL_EVENT_DROP_TEXT or SDL_EventType.SDL_EVENT_DROP_FILE:
                    LinkEvent?.Invoke(item.drop.GetData() ?? "");
                    if (item.Type == SDL_EventType.SDL_EVENT_DROP_FILE)
                        FileDropEvent?.Invoke(item.drop.GetData() ?? "");
                    break;
                default:
                    _input.Handle(item);
                    break;
            }
        }

        // Once for all sizes that the window had on the way.
        if (isResized)
            Resize();
        return any;
    }

    private void ShowFrameWhileHeld()
    {
        if (_paused)
            return;

        int width, height;
        if (SDL_GetWindowSizeInPixels(_window, &width, &height) && (width, height) != (_screen.Width, _screen.Height))
            Resize();
        RunFrame(LongestStep);
        Show(Draw());
    }

    /// <summary>Returns the redrawn rectangles.</summary>
    private SKRectI[] Draw()
    {
        if (_paused || !_stage.NeedsDrawing)
            return [];

        if (!_screen.KeepsPicture)
            _stage.RedrawAll();

        return _stage.DrawChanges(_screen.Paint);
    }

    private void Show(SKRectI[] changed)
    {
        _waitedForDisplay = false;
        if (changed.Length == 0)
            return;

        _screen.Show(changed);
        _waitedForDisplay = _screen.WaitsForDisplay;
        _memory.Update();
        ShownEvent?.Invoke();
    }

    private void Resize()
    {
        _screen.Resize();
        FillWindow();
    }

    private void FillWindow()
    {
        _stage.Resize(_screen.Width, _screen.Height);

        // Notches, round corners and the system's own bars.
        SDL_Rect free;
        if (!SDL_GetWindowSafeArea(_window, &free))
            return;

        var pixels = SDL_GetWindowPixelDensity(_window);
        var start = _stage.FromPixels(new Vector2(free.x, free.y) * pixels);
        var end = _stage.FromPixels(new Vector2(free.x + free.w, free.y + free.h) * pixels);
        _stage.SafeArea = new(Math.Max(0, start.X), Math.Max(0, start.Y), Math.Max(0, _stage.Size.X - end.X), Math.Max(0, _stage.Size.Y - end.Y));
    }

    private void Pause(bool paused)
    {
        // SDL reports "shown" at start-up without a preceding "hidden".
        if (_paused == paused)
            return;

        _paused = paused;
        _stage.Clock.Suspended = paused;
        _stage.Input.CancelTouches();
        _stage.RedrawAll();
        PauseEvent?.Invoke(paused);
    }
}
