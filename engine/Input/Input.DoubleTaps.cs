namespace Kestrune.Engine;

/// <summary>
/// Keeps the second half of a double tap from pressing what the first half has opened or uncovered: the player has not seen it yet, and it may cost
/// something. The rule holds for mouse and finger, and for every screen, so that none needs a guard of its own.
/// </summary>
public sealed partial class Input
{
    private const double DoubleTapSeconds = 0.5;

    /// <summary>Quick taps in a row are ignored this long, for example when answers appear under a finger that taps lines away.</summary>
    private const double LongestRowSeconds = 1;

    /// <summary>A finger rarely hits the same point twice.</summary>
    private const float DoubleTapDistance = 40;

    private LastTap? _lastTap;

    /// <summary>True if a tap here would be ignored, because it follows another one closely and hits something that was not here then.</summary>
    public bool IsStrayTap(Vector2 point)
    {
        if (_lastTap is not { } last || !last.IsFollowedBy(point, Seconds) || PressableAt(point) is not { } pressable)
            return false;

        // After a tap on a neighbouring button, the place of the last tap is as it was.
        return !last.Hit(pressable) && !last.Hit(PressableAt(last.At));
    }

    /// <summary>Only for taps that had an effect: any other touch brings nothing up.</summary>
    internal void RememberTap(Vector2 at, IPressable pressed) => _lastTap = new(at, pressed, Seconds);

    private IPressable? PressableAt(Vector2 point) => TargetAt(point)?.Closest<IPressable>();

    private sealed class LastTap(Vector2 at, IPressable pressed, double second)
    {
        /// <summary>Weak, so that it does not keep a closed screen alive.</summary>
        private readonly WeakReference<IPressable> _pressed = new(pressed);

        private readonly double _second = second;
        private double _lastTouch = second;

        public Vector2 At => at;

        public bool Hit(IPressable? pressable) => _pressed.TryGetTarget(out var pressed) && pressed == pressable;

        public bool IsFollowedBy(Vector2 point, double now) =>
            now - _lastTouch < DoubleTapSeconds && now - _second < LongestRowSeconds && Vector2.Distance(point, at) < DoubleTapDistance;

        /// <summary>Another touch follows: the player is still tapping in a row.</summary>
        public void Prolong(Vector2 point, double now)
        {
            if (IsFollowedBy(point, now))
                _lastTouch = now;
        }
    }
}
