namespace Kestrune.Engine;

/// <summary>An easing curve: maps normalised time to normalised progress.</summary>
public readonly record struct Easing(Func<float, float> Curve)
{
    private const float Overshoot = 1.70158f;

    public static Easing Default => OutQuad;

    public static Easing Linear { get; } = new(static t => t);

    public static Easing InQuad { get; } = Power(2);

    public static Easing OutQuad { get; } = Power(2).Reversed();

    public static Easing InOutQuad { get; } = Power(2).InOut();

    public static Easing InCubic { get; } = Power(3);

    public static Easing OutCubic { get; } = Power(3).Reversed();

    public static Easing InOutCubic { get; } = Power(3).InOut();

    public static Easing InQuint { get; } = Power(5);

    public static Easing OutQuint { get; } = Power(5).Reversed();

    public static Easing InOutQuint { get; } = Power(5).InOut();

    public static Easing InSine { get; } = new(static t => 1 - MathF.Cos(t * MathF.PI / 2));

    public static Easing InOutSine { get; } = InSine.InOut();

    /// <summary>Pulls back before it starts.</summary>
    public static Easing InBack { get; } = new(static t => t * t * (((Overshoot + 1) * t) - Overshoot));

    /// <summary>Overshoots and comes back.</summary>
    public static Easing OutBack { get; } = InBack.Reversed();

    public static Easing InOutBack { get; } = InBack.InOut();

    /// <summary>A smooth curve through (time, progress) points, both from 0 to 1.</summary>
    public static Easing Through(params (float Time, float Way)[] points)
    {
        if (points.Length < 2)
            throw new ArgumentException("A curve needs at least two points.", nameof(points));

        var sorted = points.OrderBy(static point => point.Time).ToArray();
        return new(t => Interpolate(sorted, t));
    }

    public float At(float time) => time <= 0 ? 0 : time >= 1 ? 1 : (Curve ?? OutQuad.Curve)(time);

    private static Easing Power(int power) => new(t =>
    {
        var result = t;
        for (var i = 1; i < power; i++)
            result *= t;
        return result;
    });

    private static float Interpolate((float Time, float Way)[] points, float time)
    {
        var next = Math.Clamp(Array.FindIndex(points, point => point.Time >= time), 1, points.Length - 1);
        var (from, to) = (points[next - 1], points[next]);
        var length = Math.Max(to.Time - from.Time, 0.0001f);
        var t = Math.Clamp((time - from.Time) / length, 0, 1);
        var (slopeFrom, slopeTo) = (Slope(points, next - 1) * length, Slope(points, next) * length);

        var (t2, t3) = (t * t, t * t * t);
        return (((2 * t3) - (3 * t2) + 1) * from.Way) + ((t3 - (2 * t2) + t) * slopeFrom)
            + (((-2 * t3) + (3 * t2)) * to.Way) + ((t3 - t2) * slopeTo);
    }

    private static float Slope((float Time, float Way)[] points, int index)
    {
        var before = points[Math.Max(0, index - 1)];
        var after = points[Math.Min(points.Length - 1, index + 1)];
        return (after.Way - before.Way) / Math.Max(after.Time - before.Time, 0.0001f);
    }

    private Easing Reversed()
    {
        var curve = Curve;
        return new(t => 1 - curve(1 - t));
    }

    private Easing InOut()
    {
        var curve = Curve;
        return new(t => t < 0.5f ? curve(t * 2) / 2 : 1 - (curve((1 - t) * 2) / 2));
    }
}
