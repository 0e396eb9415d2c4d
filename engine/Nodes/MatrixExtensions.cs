/*
 * Carries Matrix3x2 transforms over to Skia, as mapped bounds or as a whole matrix.
 */
namespace Kestrune.Engine;

internal static class MatrixExtensions
{
    /// <summary>The axis-aligned bounding box of the transformed rectangle.</summary>
    public static SKRect Map(this in Matrix3x2 matrix, SKRect rect)
    {
        if (matrix is { M12: 0, M21: 0, M11: 1, M22: 1 })
            return new(rect.Left + matrix.M31, rect.Top + matrix.M32, rect.Right + matrix.M31, rect.Bottom + matrix.M32);

        // Rotation or mirroring can reorder the corners, so the extremes of all four are taken: a
        // scale of -1 turns 0 to 10 into -10 to 0.
        var a = Vector2.Transform(new(rect.Left, rect.Top), matrix);
        var b = Vector2.Transform(new(rect.Right, rect.Top), matrix);
        var c = Vector2.Transform(new(rect.Right, rect.Bottom), matrix);
        var d = Vector2.Transform(new(rect.Left, rect.Bottom), matrix);
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>
    /// Matrix3x2 multiplies row vectors and Skia column vectors, so M21 goes before M12.
    /// </summary>
    public static SKMatrix ToSkia(this in Matrix3x2 matrix) =>
        new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
}
