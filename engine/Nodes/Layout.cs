namespace Kestrune.Engine;

/// <summary>A container that positions its children. Floating children are excluded.</summary>
public abstract class Layout : Container
{
    private float _spacing;
    private Edges _padding;
    private Align _align;

    public float Spacing
    {
        get => _spacing;
        set => ChangeLayout(ref _spacing, value);
    }

    public Edges Padding
    {
        get => _padding;
        set => ChangeLayout(ref _padding, value);
    }

    /// <summary>Cross-axis alignment for children that have no anchor.</summary>
    public Align Align
    {
        get => _align;
        set => ChangeLayout(ref _align, value);
    }

    protected sealed override Vector2 Measure(Vector2 room)
    {
        var padding = Padding.Sum;
        return MeasureContent(Vector2.Max(Vector2.Zero, room - padding)) + padding;
    }

    /// <summary>Measures the children in the available space, without padding.</summary>
    protected abstract Vector2 MeasureContent(Vector2 room);

    /// <summary>Positions the children in the area inside the padding.</summary>
    protected abstract void ArrangeContent(Vector2 start, Vector2 room);

    protected internal override void Arrange()
    {
        ArrangeContent(Padding.Start, Vector2.Max(Vector2.Zero, Size - Padding.Sum));

        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is { Active: true, Floating: true } child)
                PlaceByAnchor(child, Vector2.Zero, Size);
        }
    }

    private protected static bool TakesPart(Node child) => child.Active && !child.Floating;

    /// <summary>A child's cross-axis offset.</summary>
    private protected float Across(float anchorParent, float anchorOwn, bool anchored, float room, float size)
    {
        if (anchored)
            return (room * anchorParent) - (size * anchorOwn);

        return Align switch
        {
            Align.Center => (room - size) / 2,
            Align.End => room - size,
            _ => 0,
        };
    }
}
