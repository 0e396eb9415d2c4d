namespace Kestrune;

/// <summary>Entrance animations.</summary>
public static class Entrances
{
    /// <summary>Scales up from zero after a small random delay. Ignores taps until it has finished.</summary>
    /// <param name="easing">By default it overshoots a little.</param>
    public static Tween PopIn(this Node node, Random random, Easing? easing = null)
    {
        node.Interactable = false;
        node.Scale = Vector2.Zero;
        return node.ScaleTo(1, Motion.PopIn).Ease(easing ?? Easing.OutBack).Delay(random.NextDouble() * Motion.PopInDelay).Then(() => node.Interactable = true);
    }
}
