namespace Kestrune.Engine;

/// <summary>
/// Lays its children on each other, pivot on pivot, and is as large as all of them together:
/// for pictures of different sizes that must meet in one point, as the moods of a person do at the feet.
/// </summary>
public class SizeFitter : Container
{
    /// <summary>Fits anew at once. Needed after a pivot was changed: the layout takes no notice of that.</summary>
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

    /// <summary>Seen from the point that the children share.</summary>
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
