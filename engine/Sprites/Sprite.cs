namespace Kestrune.Engine;

/// <summary>A picture, or a part of one.</summary>
/// <param name="Pivot">From 0 to 1 from the top left: the point that lies on the node's pivot when it turns.</param>
public sealed record Sprite(SKImage Picture, SKRectI Area, Vector2 Pivot)
{
    public Sprite(SKImage picture)
        : this(picture, new(0, 0, picture.Width, picture.Height), new(0.5f))
    {
    }

    /// <summary>In pixels of the picture.</summary>
    public Vector2 Size => new(Area.Width, Area.Height);
}
