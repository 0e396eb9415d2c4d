namespace Kestrune.Engine;

/// <summary>
/// All that the player sees, and the frame that moves it. Layers from below: scenes, header, popups, curtain.
/// The canvas is 375 units wide; its height follows the window.
/// </summary>
public sealed class Stage
{
    public const float CanvasWidth = 375;
    private const int MaxLayoutRounds = 8;

    private readonly List<Node> _starting = [];
    private readonly List<Node> _updating = [];
    private readonly FrameLoop _frames;
    private Edges _safeArea;
    private bool _layingOut;

    public Stage(Clock clock, FrameLoop frames)
    {
        Clock = clock;
        _frames = frames;
        Input = new(this);
        Root = new Layer("Stage") { Children = [Scenes, Header, Popups, Curtain] };
        Root.EnterStage(this);
        Resize(540, 960);
    }

    public Clock Clock { get; }

    public IFrames Frames => _frames;

    public Input Input { get; }

    public Tweener Tweens => _frames.Thread.Tweens;

    public Container Root { get; }

    public Container Scenes { get; } = new Layer("Scenes");

    public Container Header { get; } = new Layer("Header");

    public Container Popups { get; } = new Layer("Popups");

    /// <summary>Covers everything while scenes change.</summary>
    public Container Curtain { get; } = new Layer("Curtain");

    public Vector2 Size => Root.Size;

    /// <summary>The colour below everything.</summary>
    public SKColor Background { get; set; } = SKColors.White;

    /// <summary>What the device covers with its own things: kept free by those who ask.</summary>
    public Edges SafeArea
    {
        get => _safeArea;
        set
        {
            if (_safeArea == value)
                return;

            _safeArea = value;
            ResizeEvent?.Invoke();
        }
    }

    public float PixelsPerUnit { get; private set; }

    /// <summary>Something asks for a frame soon.</summary>
    internal bool Awake { get; private set; } = true;

    internal Damage Damage { get; } = new();

    /// <summary>Where finished pictures are drawn; a graphics card keeps them in its own memory.</summary>
    internal Func<SKImageInfo, SKSurface?> SurfaceFactory { get; set; } = SKSurface.Create;

    /// <summary>The canvas or its safe area has another size.</summary>
    public event Action? ResizeEvent;

    /// <summary>Once a frame, before the nodes: for what is no node.</summary>
    public event Action? UpdateEvent;

    /// <summary>Loads the scene and shows it on top of the living ones.</summary>
    public async Task Open(Scene scene)
    {
        await scene.Load();
        Scenes.Add(scene);
    }

    /// <summary>Loads the scene and shows it in place of all others.</summary>
    public async Task Replace(Scene scene)
    {
        await scene.Load();
        Scenes.Clear();
        Scenes.Add(scene);
    }

    public Task Close(Scene scene)
    {
        scene.Dispose();
        return Task.CompletedTask;
    }

    /// <summary>The window has so many pixels.</summary>
    public void Resize(int pixelWidth, int pixelHeight)
    {
        PixelsPerUnit = Math.Max(1, pixelWidth) / CanvasWidth;
        Root.Place(Vector2.Zero, new(CanvasWidth, Math.Max(1, pixelHeight) / PixelsPerUnit));
        Damage.AddAll();
        Wake();
        ResizeEvent?.Invoke();
    }

    /// <summary>One frame without its picture: input, posted work, updates, waits, tweens, layout, waits for the frame's end.</summary>
    public void RunFrame(TimeSpan elapsed)
    {
        Awake = false;
        Clock.Advance(elapsed);
        Input.Run();
        _frames.RunPostedWork();
        StartNodes();
        UpdateNodes();
        _frames.RunWaits();
        Tweens.Advance(Clock.FrameSeconds);
        StartNodes();
        Layout();
        _frames.RunFrameEnds();
        StartNodes();
        Layout();
    }

    /// <summary>Lays out what has changed.</summary>
    public void Layout()
    {
        if (_layingOut)
            return;

        _layingOut = true;
        try
        {
            for (var round = 0; Root.LayoutDirty && round < MaxLayoutRounds; round++)
                Root.Place(Vector2.Zero, Root.Size);
        }
        finally
        {
            _layingOut = false;
        }
    }

    /// <summary>Draws the whole canvas at the size of the window.</summary>
    public void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Scale(PixelsPerUnit);
        canvas.DrawColor(Background, SKBlendMode.Src);
        Root.Paint(canvas);
        canvas.Restore();
    }

    internal void Wake() => Awake = true;

    internal SKSurface? CreateSurface(int width, int height) =>
        SurfaceFactory(new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));

    internal void AddStarting(Node node) => _starting.Add(node);

    internal void StartUpdating(Node node)
    {
        _updating.Add(node);
        Wake();
    }

    internal void StopUpdating(Node node)
    {
        // Emptied, not removed: the list may just be walked through.
        var at = _updating.IndexOf(node);
        if (at >= 0)
            _updating[at] = null!;
    }

    private void StartNodes()
    {
        // Those that come to life while others start are started as well.
        for (var i = 0; i < _starting.Count; i++)
            Guard(_starting[i], static (node, _) => node.Start(), 0);
        _starting.Clear();
    }

    private void UpdateNodes()
    {
        UpdateEvent?.Invoke();
        for (var i = 0; i < _updating.Count; i++)
        {
            if (_updating[i] is { } node)
                Guard(node, static (node, seconds) => node.Update(seconds), Clock.FrameSeconds);
        }

        _updating.RemoveAll(static node => node is null);
    }

    private static void Guard(Node node, Action<Node, float> work, float seconds)
    {
        try
        {
            work(node, seconds);
        }
        catch (Exception error)
        {
            Log.Error($"{node} failed", error);
        }
    }
}
