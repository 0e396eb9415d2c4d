namespace Kestrune.Engine;

/// <summary>
/// Impatient hands press nothing unread: what comes up under a resting pointer, or while a key is pressed again and again, can't be pressed for a moment.
/// A pointer that moves to it is heard at once. The rule holds for every screen, so that none needs a guard of its own.
/// </summary>
public sealed partial class Input
{
    internal const double GlanceSeconds = 0.5;

    /// <summary>Nobody sees an offer and moves to it any quicker. An earlier tap was meant for what was there before.</summary>
    private const double AimSeconds = 0.2;

    /// <summary>How far a resting hand may wander.</summary>
    private const float Wander = 30;

    /// <summary>More frames than the longest guard lasts.</summary>
    private const int KeptPlaces = 500;

    /// <summary>Where the pointer was in the last frames in which it moved. A finger counts as resting where it was lifted.</summary>
    private readonly List<(TimeSpan Time, Vector2 Place)> _path = [];
    private (TimeSpan Time, Vector2 Place) _lastTap;

    /// <summary>What was tapped last. Weak, so that it does not keep a closed screen alive.</summary>
    private WeakReference<Node>? _tapped;
    private TimeSpan _tappedAt;

    private WeakReference<object>? _screen;
    private TimeSpan _screenSince;

    /// <summary>The key that was pressed last, unless there was a tap since.</summary>
    private HeldKey? _key;

    private enum HeldKey
    {
        Back,
        Confirm,

        /// <summary>It has only woken the game. Pressed again at once, it is still meant for what was there before.</summary>
        Any,
    }

    /// <summary>Finds what the back key would leave now: a screen, or a page inside it. Set by the owner of the screens.</summary>
    public Func<object?>? FindBackTarget { get; set; }

    private TimeSpan Now => _stage.Clock.SeenTime;

    /// <summary>True if a tap here would be ignored, because its target has only just come up.</summary>
    public bool IsUnread(Vector2 point)
    {
        if (TargetAt(point)?.Closest<IPressable>() is not { } pressable)
            return false;

        var node = (Node)pressable;
        var since = Latest(InViewSince(node), IsUncovered(point) ? _tappedAt : default);

        // Only the way since the last tap counts: a hand that slips a little with every tap has not moved here.
        var start = _path.FindLastIndex(step => step.Time <= Latest(since, _lastTap.Time));
        if (start < 0 || _path.Skip(start).Any(step => IsElsewhere(step.Place)))
            return pressable.NeedsRest && SecondsSince(node.LiveSince) < AimSeconds;

        var wasTapped = _tappedAt >= since && _tapped?.TryGetTarget(out var tapped) == true && tapped == node;
        return (!wasTapped && SecondsSince(since) < pressable.ReadingSeconds) || (pressable.NeedsRest && SecondsSince(_lastTap.Time) < GlanceSeconds);

        bool IsElsewhere(Vector2 place) => Vector2.Distance(place, point) > Wander && TargetAt(place)?.Closest<IPressable>() != pressable;
    }

    private static TimeSpan Latest(TimeSpan one, TimeSpan other) => one > other ? one : other;

    private void Follow(Vector2 place)
    {
        if (_path.Count > 0 && (_path[^1].Time == Now || _path.Count == KeptPlaces))
            _path.RemoveAt(_path[^1].Time == Now ? _path.Count - 1 : 0);
        _path.Add((Now, place));
    }

    private bool StartTap(Vector2 point)
    {
        Follow(point);
        var canTap = !IsUnread(point);
        if (canTap && !_locked && TargetAt(point)?.Closest<IPressable>() is Node { Reacts: true } node)
            (_tapped, _tappedAt) = (new(node), Now);
        (_lastTap, _key) = ((Now, point), null);
        return canTap;
    }

    /// <summary>True if the key can act on what has been in view since then. After a tap or another key it always can.</summary>
    private bool StartKey(HeldKey key, TimeSpan since)
    {
        var isFirst = _key != key && _key != HeldKey.Any;
        _key = key;
        return isFirst || SecondsSince(since) >= GlanceSeconds;
    }

    private TimeSpan InViewSince(Node node) => Latest(node.LiveSince, _screenSince);

    /// <summary>What was tapped here last has gone, and may have covered the place until then.</summary>
    private bool IsUncovered(Vector2 point) =>
        _tapped is not null && !(_tapped.TryGetTarget(out var tapped) && tapped.Live) && Vector2.Distance(_lastTap.Place, point) <= Wander;

    private double SecondsSince(TimeSpan time) => (Now - time).TotalSeconds;

    /// <summary>Notices when another screen comes to the front, also one that was there before.</summary>
    private void WatchScreen()
    {
        var screen = BackTaker ?? FindBackTarget?.Invoke();
        if (screen is not null && !(_screen?.TryGetTarget(out var last) == true && last == screen))
            (_screen, _screenSince) = (new(screen), Now);
    }
}
