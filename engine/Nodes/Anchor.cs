namespace Kestrune.Engine;

/// <summary>
/// Where a node lies in its parent: one of its points on a point of the parent, both from 0 to 1 from the top left.
/// In rows and columns it says where the node lies across the line; unset, the layout's alignment decides.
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
