namespace Kestrune.Engine;

/// <summary>
/// Attaches a point of the node to a point of its parent, both from 0 to 1 from the top left. In a row or column it sets the cross-axis position;
/// when unset, the layout's alignment applies.
/// </summary>
public readonly record struct Anchor
{
    public Anchor(float x, float y)
        : this(new Vector2(x, y), new Vector2(x, y))
    {
    }

    public Anchor(Vector2 parent, Vector2 own)
    {
        Parent = parent;
        Own = own;
        IsSet = true;
    }

    public static Anchor TopLeft => new(0, 0);

    public static Anchor Top => new(0.5f, 0);

    public static Anchor TopRight => new(1, 0);

    public static Anchor Left => new(0, 0.5f);

    public static Anchor Center => new(0.5f, 0.5f);

    public static Anchor Right => new(1, 0.5f);

    public static Anchor BottomLeft => new(0, 1);

    public static Anchor Bottom => new(0.5f, 1);

    public static Anchor BottomRight => new(1, 1);

    public Vector2 Parent { get; }

    public Vector2 Own { get; }

    public bool IsSet { get; }
}
