/*
 * Wires a clock, a frame loop, a stage and a headless window together so that tests can drive
 * nodes by hand. Adding a node or feeding a touch also runs a frame, so a test can check the
 * outcome straight after the call. Time passes through Window.Advance. Block and Pad are simple
 * nodes that count or log what the engine calls on them.
 */
namespace Kestrune.Tests;

/// <summary>A stage without a window, for tests of nodes.</summary>
internal sealed class TestStage : IDisposable
{
    private readonly FrameLoop _frames;

    public TestStage()
    {
        // The order matters: the loop needs the clock, the stage needs both, and the window drives
        // the stage with the same loop.
        Clock = new(TimeProvider.System);
        _frames = new(Clock);
        Stage = new(Clock, _frames);
        Window = new(Stage, _frames, 375, 667);
    }

    public Clock Clock { get; }

    public IFrames Frames => _frames;

    public Stage Stage { get; }

    public HeadlessWindow Window { get; }

    public T Add<T>(T node)
        where T : Node
    {
        // The tree is changed inside Window.Run, and the frame after it lets callers read layout
        // results such as a label's line count at once.
        Window.Run(() => Stage.Scenes.Add(node));
        Window.RunFrame();
        return node;
    }

    public void Touch(TouchPhase phase, float x, float y, int id = 0)
    {
        Stage.Input.Feed(new(id, phase, new(x, y)));
        Window.RunFrame();
    }

    public void Tap(float x, float y)
    {
        Touch(TouchPhase.Began, x, y);
        Touch(TouchPhase.Ended, x, y);
    }

    /// <summary>The finger rests at the end of the drag before it lifts.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Touch(TouchPhase.Began, from.X, from.Y);
        // Starts at 1 because Began already covers the start. With 10 frames the finger moves a
        // tenth of the way each time and the last move lands exactly on the target.
        for (var i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(from, to, (float)i / frames);
            Touch(TouchPhase.Moved, at.X, at.Y);
        }

        Window.Advance(0.2);
        Touch(TouchPhase.Ended, to.X, to.Y);
    }

    public void Dispose() => Window.Dispose();
}

/// <summary>A coloured rectangle that records its lifecycle calls.</summary>
internal sealed class Block : Node
{
    /// <summary>
    /// The initial red goes straight to the backing field, so Redraw runs only for later
    /// assignments.
    /// </summary>
    public SKColor Color
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = SKColors.Red;

    public List<string> Calls { get; } = [];

    public int Drawn { get; private set; }

    public int Measured { get; private set; }

    /// <summary>
    /// A block with any transparency reports nothing as opaque, since what lies below it still has
    /// to be drawn.
    /// </summary>
    protected override SKRect OpaqueArea => Color.Alpha == 255 ? SKRect.Create(Size.X, Size.Y) : SKRect.Empty;

    protected override Vector2 Measure(Vector2 room)
    {
        Measured++;
        // Asks for 10 by 10 but never more than the room: in a room of (6, 50) it measures (6,
        // 10).
        return Vector2.Min(room, new(10, 10));
    }

    protected override void OnStart() => Calls.Add("start");

    protected override void OnActiveChanged(bool active) => Calls.Add(active ? "on" : "off");

    protected override void Draw(SKCanvas canvas)
    {
        Drawn++;
        using var paint = new SKPaint { Color = Color };
        canvas.DrawRect(0, 0, Size.X, Size.Y, paint);
    }
}

/// <summary>Records the touches that it receives.</summary>
internal sealed class Pad(List<string>? calls = null) : Node, IPressable
{
    /// <summary>
    /// A test may pass its own list, for example to see the calls of several pads in one order.
    /// </summary>
    private readonly List<string> _calls = calls ?? [];

    public bool CanPress => true;

    public void OnPress(Vector2 at) => _calls.Add("press");

    public void OnRelease(Vector2 at, bool tapped) => _calls.Add(tapped ? "tap" : "release");

    public List<string> TakeCalls()
    {
        // Copies before clearing; returning the list itself would hand out an emptied one.
        List<string> taken = [.. _calls];
        _calls.Clear();
        return taken;
    }
}
