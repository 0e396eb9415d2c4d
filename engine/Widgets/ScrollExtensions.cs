namespace Kestrune.Engine;

/// <summary>Centres a node in a scroll view, as far as the scroll range allows.</summary>
public static class ScrollExtensions
{
    /// <summary>A node's bounding box in another node's local units. Empty for a null or disposed node.</summary>
    public static SKRect TransformBoundsTo(this Node? source, Node target) =>
        source is { Disposed: false } && Matrix3x2.Invert(target.CanvasMatrix(), out var toTarget)
            ? (source.CanvasMatrix() * toTarget).Map(SKRect.Create(source.Size.X, source.Size.Y))
            : SKRect.Empty;

    /// <summary>A distance as a fraction of the scroll range; 0 if the content does not scroll.</summary>
    public static float NormalizeScrollDistance(this ScrollView scrollRect, float distance) =>
        scrollRect.MaxOffset > 0 ? distance / scrollRect.MaxOffset : 0;

    public static void ScrollToObject(this ScrollView scrollRect, Node target)
    {
        scrollRect.LayoutNow();
        scrollRect.Progress += scrollRect.NormalizeScrollDistance(scrollRect.DistanceTo(target));
    }

    public static Tween ScrollToObjectSmoothly(this ScrollView scrollRect, Node target, double seconds) =>
        scrollRect.ScrollTo(() => scrollRect.Offset + scrollRect.DistanceTo(target), seconds);

    /// <summary>The distance from the viewport's centre to the target's centre.</summary>
    private static float DistanceTo(this ScrollView scrollRect, Node target)
    {
        var box = target.TransformBoundsTo(scrollRect);
        return box.IsEmpty ? 0 : box.MidY - (scrollRect.Size.Y / 2);
    }
}
