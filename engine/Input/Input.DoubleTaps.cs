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
    public bool IsStrayTap(Vector2 point) => IsStrayTap(point, PressableAt(point));

    /// <param name="pressed">What the finger went down on, before its tap changed the screen.</param>
    internal void RememberTap(Vector2 at, IPressable? pressed) => _lastTap = new(at, pressed, Seconds);

    private bool IsStrayTap(Vector2 point, IPressable? pressable)
    {
        if (pressable is null || _lastTap is not { } last || !last.IsRecent(Seconds) || Vector2.Distance(point, last.At) >= DoubleTapDistance)
            return false;

        // After a tap that has missed its button, or for a neighbouring button, the place of the last tap is as it was.
        return !last.Hit(pressable) && !last.Hit(PressableAt(last.At));
    }

    private IPressable? PressableAt(Vector2 point) => TargetAt(point)?.Closest<IPressable>();

    private sealed class LastTap(Vector2 at, IPressable? pressed, double second)
    {
        /// <summary>Weak, so that it does not keep a closed screen alive. Null if the tap hit nothing.</summary>
        private readonly WeakReference<IPressable>? _pressed = pressed is null ? null : new(pressed);

        private double? _followed;

        public Vector2 At => at;

        public bool Hit(IPressable? pressable) => _pressed is null ? pressable is null : _pressed.TryGetTarget(out var pressed) && pressed == pressable;

        public bool IsRecent(double now) => now - (_followed ?? second) < DoubleTapSeconds && now - second < LongestRowSeconds;

        /// <summary>Another tap has followed and was ignored.</summary>
        public void Prolong(double now) => _followed = now;
    }
}
