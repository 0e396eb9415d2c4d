namespace Kestrune.Engine;

/// <summary>What taps at and around a place would have pressed at one moment.</summary>
internal sealed class TapSight(Input input, Vector2 center)
{
    /// <summary>A finger rarely hits the same point twice.</summary>
    private const float Reach = 40;

    private const int Steps = 4;
    private const float Step = Reach / Steps;

    /// <summary>Weak, so that they do not keep a closed screen alive.</summary>
    private readonly List<(WeakReference<IPressable> Pressable, Vector2[] Points)> _seen =
        [.. PointsAround(center)
            .SelectMany(input.PressablesAt, static (point, pressable) => (point, pressable))
            .GroupBy(static seen => seen.pressable, static seen => seen.point)
            .Select(static seen => (new WeakReference<IPressable>(seen.Key), seen.ToArray()))];

    public bool Covers(Vector2 point) => Vector2.Distance(point, center) < Reach;

    public bool Had(IPressable pressable, Vector2 point) => _seen.Exists(seen =>
        seen.Pressable.TryGetTarget(out var there) && there == pressable && seen.Points.Any(at => Vector2.Distance(at, point) < Step));

    private static IEnumerable<Vector2> PointsAround(Vector2 center) =>
        from x in Enumerable.Range(-Steps, (2 * Steps) + 1)
        from y in Enumerable.Range(-Steps, (2 * Steps) + 1)
        select center + (new Vector2(x, y) * Step);
}
