namespace Kestrune;

/// <summary>How things come onto a screen.</summary>
public static class Entrances
{
    /// <summary>Grows out of nothing with a little overshoot; several do it not quite at once. It takes no tap until it stands.</summary>
    public static Tween PopIn(this Node node, Random random)
    {
        node.Interactable = false;
        node.Scale = Vector2.Zero;
        return node.ScaleTo(1, Motion.PopIn).Ease(Easing.OutBack).Delay(random.NextDouble() * Motion.PopInDelay).Then(() => node.Interactable = true);
    }
}
