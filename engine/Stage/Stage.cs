namespace Kestrune.Engine;

/// <summary>
/// The root of the node tree and its frame loop. Layers from bottom to top: scenes, header, popups, curtain. The canvas is 375 units wide,
/// or slightly more where that fills the window; its height follows the window.
/// </summary>
public sealed partial class Stage
{
    public const float CanvasWidth = 375;

    private const int MaxLayoutRounds = 8;
    private const double LongestRest = 0.25;

    private readonly List<Node> _starting = [];
    private readonly List<Node> _updating = [];
    private readonly FrameLoop _frames;
    private Edges _safeArea;
    private bool _layingOut;
    private bool _awake = true;

    // Without this Skia only uses the oldest vector instructions, whatever the processor has.
    static Stage() => SKGraphics.Init();

    public Stage(Clock clock, FrameLoop frames)
    {
        Clock = clock;
        _frames = frames;
        Damage = new(this);
        Input = new(this);
        Root = new Layer("Stage") { Children = [Scenes, Header, Popups, Curtain] };
        Root.EnterStage(this);
        Resize(540, 960);
    }

    public Clock Clock { get; }

    public IFrames Frames => _frames;

    public Input Input { get; }

    /// <summary>Random numbers for animations. The host passes its own, so that a test can seed them.</summary>
    public Random Random { get; init; } = new(1);

    /// <summary>Loads a sprite by its id, for nodes that fetch their own. Null until the host has set it.</summary>
    public Func<string, Task<Sprite?>>? LoadSprite { get; set; }

    public Tweener Tweens => _frames.Thread.Tweens;

    public Container Root { get; }

    public Container Scenes { get; } = new Layer("Scenes");

    public Container Header { get; } = new Layer("Header");

    public Container Popups { get; } = new Layer("Popups");

    /// <summary>Covers everything while scenes change.</summary>
    public Container Curtain { get; } = new Layer("Curtain");

    public Vector2 Size => Root.Size;

    /// <summary>The insets that the device covers (notch, system bars). Views opt in to avoiding them.</summary>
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

    /// <summary>
    /// How long the main loop may sleep, in real seconds; 0 while anything is animating. When idle, a few frames per second still run to poll
    /// conditions and the wall clock.
    /// </summary>
    public double SecondsToWork
    {
        get
        {
            if (_awake || Input.HasWork || _updating.Count > 0 || _starting.Count > 0)
                return 0;

            var motion = Clock.Speed > 0 ? Tweens.SecondsToMotion / Clock.Speed : double.PositiveInfinity;
            return Math.Min(LongestRest, Math.Min(motion, _frames.SecondsToWork));
        }
    }

    /// <summary>Raised when the canvas size or the safe area changes.</summary>
    public event Action? ResizeEvent;

    /// <summary>Raised every frame before the nodes are updated.</summary>
    public event Action? UpdateEvent;

    /// <summary>Raised every frame after the tweens and before layout.</summary>
    public event Action? LateUpdateEvent;

    /// <summary>Runs one frame without drawing: input, posted work, updates, waits, tweens, layout, end-of-frame waits.</summary>
    public void RunFrame(TimeSpan elapsed, TimeSpan? longest = null)
    {
        Clock.Advance(elapsed, longest);
        Input.Run();
        _frames.RunPostedWork();
        StartNodes();
        UpdateNodes();

        // Changes after this point may satisfy a waiting condition, so they request another frame.
        _awake = false;
        _frames.RunWaits();
        Tweens.Advance(Clock.FrameSeconds);
        LateUpdateEvent?.Invoke();
        StartNodes();
        Layout();
        _frames.RunFrameEnds();
        StartNodes();
        Layout();
        Input.UpdateHover();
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

    internal void Wake() => _awake = true;

    internal void AddStarting(Node node) => _starting.Add(node);

    internal void StartUpdating(Node node)
    {
        _updating.Add(node);
        Wake();
    }

    internal void StopUpdating(Node node)
    {
        // Set to null instead of removing: the list may be being iterated.
        var at = _updating.IndexOf(node);
        if (at >= 0)
            _updating[at] = null!;
    }

    private void StartNodes()
    {
        // Index loop: nodes added during a start are started in the same pass.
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
