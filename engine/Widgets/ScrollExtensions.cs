namespace Kestrune.Engine;

/// <summary>Brings something that lies in a scroll view into its middle, or as near to it as the ends allow.</summary>
public static class ScrollExtensions
{
    /// <summary>The upright rectangle around a node, in the units of another one. Empty for a node that is gone.</summary>
    public static SKRect TransformBoundsTo(this Node? source, Node target) =>
        source is { Disposed: false } && Matrix3x2.Invert(target.CanvasMatrix(), out var toTarget)
            ? (source.CanvasMatrix() * toTarget).Map(SKRect.Create(source.Size.X, source.Size.Y))
            : SKRect.Empty;

    /// <summary>A distance along the view as a share of its whole way; 0 where the content has room enough.</summary>
    public static float NormalizeScrollDistance(this ScrollView scrollRect, float distance) =>
        scrollRect.MaxOffset > 0 ? distance / scrollRect.MaxOffset : 0;

    public static void ScrollToObject(this ScrollView scrollRect, Node target)
    {
        scrollRect.LayoutNow();
        scrollRect.Progress += scrollRect.NormalizeScrollDistance(scrollRect.DistanceTo(target));
    }

    public static Tween ScrollToObjectSmoothly(this ScrollView scrollRect, Node target, double seconds) =>
        scrollRect.ScrollTo(() => scrollRect.Offset + scrollRect.DistanceTo(target), seconds);

    /// <summary>From the middle of the view to the middle of the target.</summary>
    private static float DistanceTo(this ScrollView scrollRect, Node target)
    {
        var box = target.TransformBoundsTo(scrollRect);
        return box.IsEmpty ? 0 : scrollRect.Along(new Vector2(box.MidX, box.MidY) - (scrollRect.Size / 2));
    }
}
