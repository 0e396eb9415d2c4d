namespace Kestrune.Engine;

/// <summary>
/// Stacks its children with their pivots aligned and sizes itself to their union. For pictures of different sizes that share one point, such as a
/// character's poses at the feet.
/// </summary>
public class SizeFitter : Container
{
    /// <summary>Refits immediately. Call it after changing a child's pivot, which does not invalidate layout.</summary>
    public void CheckForChanges()
    {
        InvalidateLayout();
        LayoutNow();
    }

    protected override Vector2 Measure(Vector2 room)
    {
        var (start, end) = FindBox();
        return end - start;
    }

    protected internal override void Arrange()
    {
        var (start, end) = FindBox();
        var point = (Size - start - end) / 2;
        foreach (var child in Children.Where(static child => child.Active))
        {
            var size = child.PreferredSize();
            child.Place(point - (size * child.Pivot), size);
        }
    }

    /// <summary>The children's bounds relative to the shared pivot.</summary>
    private (Vector2 Start, Vector2 End) FindBox()
    {
        var (start, end) = (Vector2.Zero, Vector2.Zero);
        foreach (var child in Children.Where(static child => child.Active))
        {
            var size = child.PreferredSize();
            start = Vector2.Min(start, -size * child.Pivot);
            end = Vector2.Max(end, size * (Vector2.One - child.Pivot));
        }

        return (start, end);
    }
}
