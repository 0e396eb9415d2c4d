/*
 * Stores raw radii and limits them only when Of calls Fit with a real area, so Scale and Grow can
 * run before the size is known.
 */
namespace Kestrune.Engine;

/// <summary>The four corner radii. A radius is clamped to half of the shorter side.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    /// <summary>
    /// Infinity survives Grow and scaling by a positive factor, and Fit then cuts it down: an area
    /// of 80 by 30 gets radii of 15.
    /// </summary>
    public static Corners Round => new(float.PositiveInfinity);

    public Corners(float all)
        : this(all, all, all, all)
    {
    }

    public static implicit operator Corners(float all) => new(all);

    public Corners Fit(Vector2 size)
    {
        var most = Math.Min(size.X, size.Y) / 2;
        return new(Math.Min(TopLeft, most), Math.Min(TopRight, most), Math.Min(BottomRight, most), Math.Min(BottomLeft, most));
    }

    /// <summary>The outline of a rectangle with these corners.</summary>
    public SKRoundRect Of(SKRect area)
    {
        var fit = Fit(new(area.Width, area.Height));
        var outline = new SKRoundRect();
        outline.SetRectRadii(area, [new(fit.TopLeft, fit.TopLeft), new(fit.TopRight, fit.TopRight), new(fit.BottomRight, fit.BottomRight), new(fit.BottomLeft, fit.BottomLeft)]);
        return outline;
    }

    public Corners Scale(float by) => new(TopLeft * by, TopRight * by, BottomRight * by, BottomLeft * by);

    public Corners Grow(float by) => new(Grow(TopLeft, by), Grow(TopRight, by), Grow(BottomRight, by), Grow(BottomLeft, by));

    /// <summary>
    /// A square corner stays square however far the outline grows, and shrinking stops at zero: 4
    /// grown by -6 gives 0.
    /// </summary>
    private static float Grow(float corner, float by) => corner <= 0 ? corner : Math.Max(0, corner + by);
}
