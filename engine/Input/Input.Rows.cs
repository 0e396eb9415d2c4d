namespace Kestrune.Engine;

/// <summary>
/// Impatient taps and keys press nothing that has come up since the first of them, as <see cref="PressRow{TSight}"/> explains. The rule holds for
/// every screen, so that none needs a guard of its own.
/// </summary>
public sealed partial class Input
{
    private readonly PressRow<TapSight> _taps;
    private readonly PressRow<WeakReference<object>> _backs;
    private readonly PressRow<WeakReference<object>> _confirms;

    /// <summary>Finds what the back key would leave now: a screen, or a page inside it. Set by the owner of the screens.</summary>
    public Func<object?>? FindBackTarget { get; set; }

    /// <summary>True until the player has rested after a touch, wherever that was.</summary>
    public bool IsTapping => _taps.Sight is not null;

    /// <summary>True if a tap here would be ignored, because it goes on with a row that began before its target was here.</summary>
    public bool IsStrayTap(Vector2 point) => _taps.Sight is { } sight && sight.Covers(point) && IsNew(sight, point);

    private bool StartTap(Vector2 point) => !IsNew(_taps.Press(() => new(this, point), sight => sight.Covers(point)), point);

    /// <summary>The player's rest begins when the finger is lifted, unless it was a drag to another place.</summary>
    private void EndTap(Vector2 point)
    {
        if (_taps.Sight?.Covers(point) == true)
            _taps.GoOn();
    }

    private bool IsNew(TapSight sight, Vector2 point) => PressableAt(point) is { } pressable && !sight.Had(pressable, point);

    private IPressable? PressableAt(Vector2 point) => TargetAt(point)?.Closest<IPressable>();

    /// <summary>True if a key's press still means the same as the first of its row.</summary>
    private static bool StartKey(PressRow<WeakReference<object>> keys, object target) =>
        keys.Press(() => new(target)).TryGetTarget(out var first) && first == target;
}
