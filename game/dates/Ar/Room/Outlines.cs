/*
 * Builds closed polygons as point arrays in which the last point joins back to the first, so no
 * outline repeats its start. Rect supplies the arc centres for Rounded, Direction turns fractions
 * of a circle into unit vectors for the curved shapes, and Tilted pivots on Middle. Nothing is
 * stored between calls.
 */
namespace Kestrune.AR;

/// <summary>The 2D outlines that the room is made of. x and y are the lower left corner, or the centre of an oval.</summary>
internal static class Outlines
{
    private const int CornerSteps = 4;

    public static Vector2[] Rect(float x, float y, float width, float height) =>
        [new(x, y), new(x + width, y), new(x + width, y + height), new(x, y + height)];

    public static Vector2[] Rounded(float x, float y, float width, float height, float radius)
    {
        // The radius must be at most half the shorter side, or the arc centres swap places and the
        // outline crosses itself.
        Vector2[] centres = Rect(x + radius, y + radius, width - (2 * radius), height - (2 * radius));
        return
        [
            .. centres.SelectMany((centre, corner) => Enumerable.Range(0, CornerSteps + 1)
                .Select(step => centre + (radius * Direction((corner + 2 + ((float)step / CornerSteps)) / 4)))),
        ];
    }

    public static Vector2[] Oval(float x, float y, float radiusX, float radiusY, int steps = 28) =>
        [.. Enumerable.Range(0, steps).Select(step => new Vector2(x, y) + (new Vector2(radiusX, radiusY) * Direction((float)step / steps)))];

    public static Vector2[] Circle(float x, float y, float radius, int steps = 28) => Oval(x, y, radius, radius, steps);

    /// <summary>Pointed at both ends, from its root to its tip: a leaf or a flame.</summary>
    public static Vector2[] Leaf(Vector2 root, Vector2 tip, float width)
    {
        const int Steps = 7;
        // Perpendicular to the stem and half the width long; root and tip must differ, or
        // normalizing gives NaN.
        var across = Vector2.Normalize(new(root.Y - tip.Y, tip.X - root.X)) * width / 2;
        // Steps 0 to 7 climb from root to tip; from 8 to 13 the sine is negative, which brings the
        // outline back down the other side.
        return [.. Enumerable.Range(0, 2 * Steps).Select(step =>
            Vector2.Lerp(root, tip, 1 - (MathF.Abs(step - Steps) / Steps)) + (across * MathF.Sin(MathF.PI * step / Steps)))];
    }

    public static Vector2[] Heart(float x, float y, float size) =>
    [
        .. Enumerable.Range(0, 36).Select(static step => step * MathF.Tau / 36).Select(angle => new Vector2(x, y) + (size / 32 * new Vector2(
            16 * MathF.Pow(MathF.Sin(angle), 3),
            (13 * MathF.Cos(angle)) - (5 * MathF.Cos(2 * angle)) - (2 * MathF.Cos(3 * angle)) - MathF.Cos(4 * angle)))),
    ];

    /// <summary>Rotates an outline around its middle, counter-clockwise.</summary>
    public static Vector2[] Tilted(Vector2[] outline, float degrees)
    {
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(degrees), Middle(outline));
        return [.. outline.Select(point => Vector2.Transform(point, turn))];
    }

    /// <summary>
    /// The mean of the corners, not of the area; an empty outline throws.
    /// </summary>
    public static Vector2 Middle(Vector2[] outline) => outline.Aggregate(Vector2.Add) / outline.Length;

    private static Vector2 Direction(float turns) => new(MathF.Cos(turns * MathF.Tau), MathF.Sin(turns * MathF.Tau));
}
