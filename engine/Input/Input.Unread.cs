namespace Kestrune.Engine;

/// <summary>
/// Impatient hands press nothing unread: what comes up under a resting pointer, or while a key is pressed again and again, can't be pressed for a moment.
/// A pointer that moves to it is heard at once. The rule holds for every screen, so that none needs a guard of its own.
/// </summary>
public sealed partial class Input
{
    internal const double GlanceSeconds = 0.5;

    /// <summary>How far a resting hand may wander.</summary>
    private const float Wander = 30;

    private readonly PointerPath _path = new();
    private Hand _hand;
    private TimeSpan _lastTap;

    /// <summary>What was pressed last. Weak, so that it does not keep a closed screen alive.</summary>
    private WeakReference<Node>? _pressed;
    private TimeSpan _pressedAt;

    private WeakReference<object>? _screen;
    private TimeSpan _screenSince;

    private enum Hand
    {
        Pointer,
        BackKey,
        ConfirmKey,
    }

    /// <summary>Finds what the back key would leave now: a screen, or a page inside it. Set by the owner of the screens.</summary>
    public Func<object?>? FindBackTarget { get; set; }

    private TimeSpan Now => _stage.Clock.SeenTime;

    /// <summary>True if a tap here would be ignored, because its target has only just come up.</summary>
    public bool IsUnread(Vector2 point) => TargetAt(point)?.Closest<IPressable>() is { } pressable && IsUnread(pressable, point);

    private static TimeSpan Latest(TimeSpan one, TimeSpan other) => one > other ? one : other;

    private bool StartTap(Vector2 point)
    {
        _path.Add(Now, point);
        var pressable = TargetAt(point)?.Closest<IPressable>();
        var canTap = pressable is null || !IsUnread(pressable, point);
        if (canTap && !_locked && pressable is Node { Reacts: true } node)
            RememberPress(node);
        (_lastTap, _hand) = (Now, Hand.Pointer);
        return canTap;
    }

    private bool IsUnread(IPressable pressable, Vector2 point)
    {
        var since = InViewSince((Node)pressable);

        // Each tap ends a move, or a hand that slips a little with every tap would seem to have moved there.
        var hasMoved = _path.At(Latest(since, _lastTap)) is not { } rest
            || (Vector2.Distance(rest, point) > Wander && TargetAt(rest)?.Closest<IPressable>() != pressable);
        if (hasMoved)
            return false;

        var wasPressed = _pressedAt >= since && _pressed?.TryGetTarget(out var pressed) == true && pressed == pressable;
        return (!wasPressed && SecondsSince(since) < pressable.ReadingSeconds) || (pressable.NeedsRest && SecondsSince(_lastTap) < GlanceSeconds);
    }

    /// <summary>True if the key can act on what has been in view since then. After a tap or another key it always can.</summary>
    private bool StartKey(Hand key, TimeSpan since)
    {
        var isFirst = _hand != key;
        _hand = key;
        return isFirst || SecondsSince(since) >= GlanceSeconds;
    }

    private void RememberPress(Node node) => (_pressed, _pressedAt) = (new(node), Now);

    private TimeSpan InViewSince(Node node)
    {
        // What was pressed last may have covered the node until then.
        var isUncovered = _pressed is not null && !(_pressed.TryGetTarget(out var pressed) && pressed.Live);
        return Latest(node.LiveSince, Latest(_screenSince, isUncovered ? _pressedAt : default));
    }

    private double SecondsSince(TimeSpan time) => (Now - time).TotalSeconds;

    /// <summary>Notices when another screen comes to the front, also one that was there before.</summary>
    private void WatchScreen()
    {
        var screen = BackTaker ?? FindBackTarget?.Invoke();
        if (screen is null || (_screen?.TryGetTarget(out var last) == true && last == screen))
            return;

        (_screen, _screenSince) = (new(screen), Now);
    }
}
