namespace Kestrune.Engine;

/// <summary>
/// A number that follows the shape of the screen, its height divided by its width: named for a few shapes, mixed between them,
/// the same beyond them. For what finds less room on a tablet than on a phone.
/// </summary>
public sealed class ByShape
{
    private readonly (float Shape, float Value)[] _points;

    public ByShape(params (float Shape, float Value)[] points)
    {
        if (points.Length == 0)
            throw new ArgumentException("At least one shape needs a value.", nameof(points));

        _points = [.. points.OrderBy(static point => point.Shape)];
    }

    public float For(Vector2 screen)
    {
        var shape = screen.Y / Math.Max(1, screen.X);
        if (shape >= _points[^1].Shape)
            return _points[^1].Value;

        var above = Math.Max(1, Array.FindIndex(_points, point => point.Shape > shape));
        if (above >= _points.Length)
            return _points[0].Value;

        var (from, to) = (_points[above - 1], _points[above]);
        return float.Lerp(from.Value, to.Value, Math.Clamp((shape - from.Shape) / (to.Shape - from.Shape), 0, 1));
    }
}
