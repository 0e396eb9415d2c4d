/*
 * Builds tweens from two closures: one captures the start value when the tween begins, the other
 * computes the node's value from that start and the eased share. Plain transitions go through
 * Animate, often by way of ValueTo, while hops and swings compute their own shape. Tweener.Start
 * registers each tween at once; adding it to a sequence then releases it from the tweener. Values
 * are set outright rather than accumulated, so of two tweens on one property the last to run in a
 * frame wins.
 */
namespace Kestrune.Engine;

/// <summary>Tweens for any node. Each reads its start value when it begins, after any delay.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Node node, Vector2 position, double seconds) =>
        node.Animate(() => node.Position, position, Vector2.Lerp, value => node.Position = value, seconds);

    /// <summary>Moves by an offset.</summary>
    public static Tween MoveBy(this Node node, Vector2 offset, double seconds)
    {
        // A placeholder until the begin callback runs, which happens before the first apply.
        var from = Vector2.Zero;
        return Tweener.Start(node, new(seconds, () => from = node.Position, share => node.Position = from + (offset * share)));
    }

    /// <summary>
    /// Rereads the position on each frame and replaces only X, so a MoveYTo can run alongside.
    /// </summary>
    public static Tween MoveXTo(this Node node, float x, double seconds) =>
        node.ValueTo(() => node.Position.X, x, value => node.Position = node.Position with { X = value }, seconds);

    public static Tween MoveYTo(this Node node, float y, double seconds) =>
        node.ValueTo(() => node.Position.Y, y, value => node.Position = node.Position with { Y = value }, seconds);

    /// <summary>Moves in parabolic hops of the given height.</summary>
    public static Tween JumpTo(this Node node, Vector2 position, float height, int leaps, double seconds)
    {
        var from = Vector2.Zero;
        return Tweener.Start(node, new Tween(seconds, () => from = node.Position, share =>
        {
            // The fraction within the current hop. With 2 leaps, a share of 0.25 gives 0.5, the
            // top, where 4 * 0.5 * 0.5 is 1 and the full height is subtracted from Y; a share of
            // 0.5 gives 0, back on the path.
            var leap = share >= 1 ? 0 : (share * leaps) % 1;
            node.Position = Vector2.Lerp(from, position, share) - new Vector2(0, height * 4 * leap * (1 - leap));
        }).Ease(Easing.Linear));
    }

    public static Tween ScaleTo(this Node node, float scale, double seconds) => node.ScaleTo(new Vector2(scale), seconds);

    public static Tween ScaleTo(this Node node, Vector2 scale, double seconds) =>
        node.Animate(() => node.Scale, scale, Vector2.Lerp, value => node.Scale = value, seconds);

    /// <summary>A damped scale oscillation that ends at the original scale.</summary>
    public static Tween PunchScale(this Node node, float by, double seconds, int swings = 3)
    {
        var from = Vector2.One;
        // The original is the scale at the moment the tween begins. Linear easing keeps the swings
        // evenly spaced, since Swing does the damping.
        return Tweener.Start(node, new Tween(seconds, () => from = node.Scale, share =>
            node.Scale = from * (1 + Swing(by, share, swings))).Ease(Easing.Linear));
    }

    /// <summary>A damped horizontal shake that ends at the original position.</summary>
    public static Tween Shake(this Node node, float by, double seconds, int swings = 4)
    {
        var from = Vector2.Zero;
        return Tweener.Start(node, new Tween(seconds, () => from = node.Position, share =>
            node.Position = from + new Vector2(Swing(by, share, swings), 0)).Ease(Easing.Linear));
    }

    /// <summary>
    /// Interpolates the plain number and does not seek the shorter way round: from 350 to 10 it
    /// turns back through 340 degrees.
    /// </summary>
    public static Tween RotateTo(this Node node, float degrees, double seconds) =>
        node.ValueTo(() => node.Rotation, degrees, value => node.Rotation = value, seconds);

    public static Tween FadeTo(this Node node, float alpha, double seconds) =>
        node.ValueTo(() => node.Alpha, alpha, value => node.Alpha = value, seconds);

    /// <summary>
    /// The node only ties the tween to a stage and a lifetime; the colour itself is read and
    /// written by the delegates.
    /// </summary>
    public static Tween ColorTo(this Node node, Func<SKColor> from, SKColor to, Action<SKColor> set, double seconds) =>
        node.Animate(from, to, Mix, set, seconds);

    /// <summary>Animates a number.</summary>
    public static Tween ValueTo(this Node node, Func<float> from, float to, Action<float> set, double seconds) =>
        node.Animate(from, to, static (a, b, share) => a + ((b - a) * share), set, seconds);

    /// <summary>
    /// Nothing plays until Play is called on the result.
    /// </summary>
    public static Sequence Sequence(this Node node) => new(node);

    /// <summary>Animates any value with a custom interpolation.</summary>
    public static Tween Animate<T>(this Node node, Func<T> from, T to, Func<T, T, float, T> mix, Action<T> set, double seconds)
    {
        var start = to;
        // The target is set as given at share 1, free of rounding from the mix. Easing that
        // overshoots passes shares above 1, which do go through the mix.
        return Tweener.Start(node, new(seconds, () => start = from(), share => set(share == 1 ? to : mix(start, to, share))));
    }

    /// <summary>
    /// Each swing is half a sine wave, so 3 swings go out, back past the start and out again. With
    /// by 0.2 and 3 swings, a share of 1/6 gives 0.2 * 1 * 5/6, about 0.17.
    /// </summary>
    private static float Swing(float by, float share, int swings) =>
        share >= 1 ? 0 : by * MathF.Sin(share * swings * MathF.PI) * (1 - share);

    private static SKColor Mix(SKColor a, SKColor b, float share)
    {
        return new(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue), Part(a.Alpha, b.Alpha));

        // Clamped because an overshooting share leaves the byte range: from 200 to 250 at 1.2
        // gives 260, which becomes 255.
        byte Part(byte from, byte to) => (byte)Math.Clamp(MathF.Round(from + ((to - from) * share)), 0, 255);
    }
}
