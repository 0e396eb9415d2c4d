namespace Kestrune.Engine;

/// <summary>An image, or a region of one.</summary>
/// <param name="Pivot">The rotation origin, from 0 to 1 from the top left.</param>
public sealed record Sprite(SKImage Picture, SKRectI Area, Vector2 Pivot)
{
    public Sprite(SKImage picture)
        : this(picture, new(0, 0, picture.Width, picture.Height), new(0.5f))
    {
    }

    /// <summary>For a tiny image: a smoothly enlarged copy in its true proportions, drawn in its place where it covers an area.</summary>
    public Sprite? Enlarged { get; init; }

    /// <summary>In source pixels.</summary>
    public Vector2 Size => new(Area.Width, Area.Height);
}
