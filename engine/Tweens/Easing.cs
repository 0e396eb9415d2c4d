/*
 * Shapes the progress of tweens with a few base curves, which Reversed and InOut turn into further
 * ones. Read a curve through At, which pins both ends and copes with a default struct. Static
 * properties initialise in textual order, so a derived curve must stand below its base.
 */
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

    public static Easing OutQuint { get; } = Power(5).Reversed();

    public static Easing InOutQuint { get; } = Power(5).InOut();

    public static Easing InSine { get; } = new(static t => 1 - MathF.Cos(t * MathF.PI / 2));

    public static Easing InOutSine { get; } = InSine.InOut();

    /// <summary>Pulls back before it starts.</summary>
    public static Easing InBack { get; } = new(static t => t * t * (((Overshoot + 1) * t) - Overshoot));

    /// <summary>Overshoots and comes back.</summary>
    public static Easing OutBack { get; } = InBack.Reversed();

    /// <summary>
    /// A default Easing has no curve and falls back to OutQuad. In between, results may leave 0 to
    /// 1: InBack at 0.5 gives about -0.09.
    /// </summary>
    public float At(float time) => time <= 0 ? 0 : time >= 1 ? 1 : (Curve ?? OutQuad.Curve)(time);

    private static Easing Power(int power) => new(t =>
    {
        var result = t;
        for (var i = 1; i < power; i++)
            result *= t;
        return result;
    });

    /// <summary>
    /// Mirrors time and progress: the square at 0.25 becomes 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    private Easing Reversed()
    {
        // A lambda in a struct cannot capture this, hence the local copy.
        var curve = Curve;
        return new(t => 1 - curve(1 - t));
    }

    /// <summary>
    /// Two half-size copies, the second mirrored: the square gives 0.125 at 0.25 and 0.875 at 0.75.
    /// </summary>
    private Easing InOut()
    {
        var curve = Curve;
        return new(t => t < 0.5f ? curve(t * 2) / 2 : 1 - (curve((1 - t) * 2) / 2));
    }
}
