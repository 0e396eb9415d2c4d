namespace Kestrune;

/// <summary>Entrance animations.</summary>
public static class Entrances
{
    /// <summary>Scales up from zero with an overshoot, after a small random delay. Ignores taps until it has finished.</summary>
    public static Tween PopIn(this Node node, Random random)
    {
        node.Interactable = false;
        node.Scale = Vector2.Zero;
        return node.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack).Delay(random.NextDouble() * Motion.PopInDelay).Then(() => node.Interactable = true);
    }
}
