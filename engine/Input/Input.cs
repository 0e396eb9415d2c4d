namespace Kestrune.Engine;

/// <summary>
/// The input queue. The window and the test driver both feed it; events are handled in order at the start of the next frame and go to the topmost
/// node at that point.
/// </summary>
public sealed partial class Input
{
    private static readonly TimeSpan LongestRest = TimeSpan.FromSeconds(10);

    private readonly Queue<Action> _fed = new();
    private readonly Dictionary<int, Finger> _fingers = [];
    private readonly Stage _stage;
    private ITextTarget? _focus;
    private bool _locked;
    private bool _pinchHeld;

    /// <summary>The frame whose input has only woken the game. See <see cref="OnlyWakes"/>.</summary>
    private TimeSpan? _wokenAt;

    internal Input(Stage stage) => _stage = stage;

    /// <summary>Blocks touches, but not the back key. A plain flag, not a counter: the last assignment wins.</summary>
    public bool Locked
    {
        get => _locked;
        set
        {
            _locked = value;
            if (value)
                CancelTouches();
        }
    }

    /// <summary>The field that receives keyboard input. The previous field is notified before the new one.</summary>
    public ITextTarget? Focus
    {
        get => _focus;
        set
        {
            if (_focus == value)
                return;

            var old = _focus;
            _focus = value;
            _leftField = null;
            old?.OnFocus(false);
            if (_focus == value)
                value?.OnFocus(true);
            FocusChangedEvent?.Invoke();
        }
    }

    public string Clipboard
    {
        get => ReadClipboard?.Invoke() ?? "";
        set => WriteClipboard?.Invoke(value);
    }

    /// <summary>When set, receives the back key instead of <see cref="BackEvent"/>. For overlays that cover the whole game.</summary>
    public Action? BackTaker { get; set; }

    /// <summary>Asked before input is handled. If true, that frame's input acts on nothing: the player has been away, and another screen comes up first.</summary>
    public Func<bool>? OnlyWakes { get; set; }

    /// <summary>When the player last touched anything, in real time.</summary>
    public TimeSpan LastInput { get; private set; }

    internal Func<string>? ReadClipboard { get; set; }

    internal Action<string>? WriteClipboard { get; set; }

    internal double Seconds => _stage.Clock.RealTime.TotalSeconds;

    internal bool HasWork => _fed.Count > 0;

    /// <summary>The back key, or Escape, was released.</summary>
    public event Action? BackEvent;

    /// <summary>Raised for every touch, including those that hit nothing.</summary>
    public event Action<Touch>? TouchEvent;

    /// <summary>A key was pressed, or repeats, while no field has the focus.</summary>
    public event Action<Key>? KeyEvent;

    /// <summary>The first touch, key or mouse movement after a while: the player may have been elsewhere.</summary>
    public event Action? ReturnEvent;

    internal event Action? FocusChangedEvent;

    public void Feed(Touch touch) => Enqueue(() => Handle(touch));

    /// <param name="at">The mouse position.</param>
    /// <param name="delta">The scroll distance in canvas units; down is positive.</param>
    public void FeedWheel(Vector2 at, Vector2 delta) => Enqueue(() => HandleWheel(at, delta));

    /// <summary>While Ctrl is held, a vertical drag acts as a pinch.</summary>
    public void FeedPinchKey(bool held) => Enqueue(() => _pinchHeld = held);

    public void FeedText(string text) => Enqueue(() => _focus?.OnText(text));

    public void FeedComposition(string text) => Enqueue(() => _focus?.OnComposition(text));

    public void FeedKey(Key key, KeyModifiers modifiers = KeyModifiers.None) => Enqueue(() =>
    {
        if (_focus is not null)
            _focus.OnKey(key, modifiers);
        else
            KeyEvent?.Invoke(key);
    });

    public void FeedBack() => Enqueue(() =>
    {
        LeaveField();
        if (StartKey(HeldKey.Back, _screenSince))
            (BackTaker ?? BackEvent)?.Invoke();
    });

    /// <summary>Hit test: the node that a tap at this canvas point would reach. This may be a solid node that only blocks the tap.</summary>
    public Node? TargetAt(Vector2 point)
    {
        var exact = _stage.Root.FindTarget(point, roomy: false);
        if (exact?.Closest<IPressable>() is not null)
            return exact;

        var near = _stage.Root.FindTarget(point, roomy: true);
        return near?.Closest<IPressable>() is not null ? near : exact;
    }

    internal void Run()
    {
        for (var left = _fed.Count; left > 0 && _fed.TryDequeue(out var work); left--)
        {
            try
            {
                work();
            }
            catch (Exception error)
            {
                Log.Error("Handling the player's input failed", error);
            }
        }
    }

    /// <param name="isSign">Somebody is there. If the mouse only leaves the window, a screen saver may have covered it.</param>
    private void Enqueue(Action work, bool isSign = true)
    {
        var now = _stage.Clock.RealTime;
        if (isSign)
        {
            if (now - LastInput > LongestRest)
                _fed.Enqueue(() => ReturnEvent?.Invoke());
            if (OnlyWakes?.Invoke() == true)
            {
                _wokenAt = now;
                _fed.Enqueue(() =>
                {
                    // A finger that has rested on the screen all the time may be lifted in this frame.
                    CancelTouches();
                    _key = HeldKey.Any;
                });
            }

            LastInput = now;
        }

        if (_wokenAt != now)
            _fed.Enqueue(work);
        _stage.Wake();
    }

    private void Handle(Touch touch)
    {
        TouchEvent?.Invoke(touch);

        if (touch.Phase == TouchPhase.Began)
        {
            var canTap = StartTap(touch.Position);
            if (!_locked)
                Begin(touch, canTap);
            return;
        }

        Follow(touch.Position);
        if (!_fingers.TryGetValue(touch.Id, out var finger))
            return;

        if (touch.Phase == TouchPhase.Moved)
        {
            if (!Pinch(finger, touch))
                finger.Move(touch.Position);
            return;
        }

        _fingers.Remove(touch.Id);
        finger.Lift(touch.Position, touch.Phase == TouchPhase.Cancelled);
    }

    private void Begin(Touch touch, bool canTap)
    {
        if (_fingers.Remove(touch.Id, out var lost))
            lost.Lift(touch.Position, cancelled: true);

        // Ignore a second finger unless it starts a pinch: two answers tapped at once would both count.
        var target = TargetAt(touch.Position);
        if (_fingers.Count > 0 && !CanPinch(target))
            return;

        if (canTap && _focus is not null && target?.Closest<ITextTarget>() != _focus)
        {
            // Ending the edit may change the screen, so hit test again.
            LeaveField();
            target = TargetAt(touch.Position);
        }

        var finger = new Finger(this, target, touch);
        _fingers[touch.Id] = finger;
        finger.Press(canTap);
    }

    private bool CanPinch(Node? target) =>
        target?.Closest<IPinchable>() is { } pinchable && _fingers.Values.All(finger => finger.Pinchable == pinchable);

    private bool Pinch(Finger finger, Touch touch)
    {
        if (finger.Pinchable is not { } pinchable)
            return false;

        if (_pinchHeld && _fingers.Count == 1)
        {
            finger.GiveUp();
            pinchable.OnPinch(finger.Start, finger.Position.Y - touch.Position.Y, Vector2.Zero);
            finger.Position = touch.Position;
            return true;
        }

        var other = _fingers.Values.FirstOrDefault(other => other != finger && other.Pinchable == pinchable);
        if (other is null)
            return false;

        finger.GiveUp();
        other.GiveUp();
        var (before, now) = ((finger.Position + other.Position) / 2, (touch.Position + other.Position) / 2);
        var spread = Vector2.Distance(touch.Position, other.Position) - Vector2.Distance(finger.Position, other.Position);
        finger.Position = touch.Position;

        // A pinch is exactly two fingers.
        if (_fingers.Count == 2)
            pinchable.OnPinch(now, spread, now - before);
        return true;
    }

    private void HandleWheel(Vector2 at, Vector2 delta)
    {
        if (_locked)
            return;

        for (var node = TargetAt(at); node is not null; node = node.Parent)
        {
            if (!node.Interactable)
                return;

            if (node is IWheelTarget target && target.OnWheel(at, delta))
                return;

            if (node is IPinchable pinchable)
            {
                pinchable.OnPinch(at, -delta.Y, Vector2.Zero);
                pinchable.OnPinchEnd();
                return;
            }
        }
    }

    /// <summary>Cancels all touches in progress.</summary>
    internal void CancelTouches()
    {
        foreach (var finger in _fingers.Values.ToArray())
            finger.Lift(finger.Position, cancelled: true);
        _fingers.Clear();
    }
}
