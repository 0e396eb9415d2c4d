/*
 * Holds the distances of four sides as one value and adds them up by axis, so that layouts can
 * subtract Sum from a size and offset content by Start.
 */
namespace Kestrune.Engine;

/// <summary>Left, top, right and bottom distances, for margins and padding.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all)
        : this(all, all, all, all)
    {
    }

    /// <summary>
    /// Edges(10, 4) has a Sum of (20, 8).
    /// </summary>
    public Edges(float horizontal, float vertical)
        : this(horizontal, vertical, horizontal, vertical)
    {
    }

    public float Horizontal => Left + Right;

    public float Vertical => Top + Bottom;

    public Vector2 Sum => new(Left + Right, Top + Bottom);

    public Vector2 Start => new(Left, Top);

    public static implicit operator Edges(float all) => new(all);
}
