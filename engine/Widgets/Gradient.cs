namespace Kestrune.Engine;

/// <summary>A linear or radial colour gradient.</summary>
public sealed class Gradient
{
    private readonly SKColor[] _colors;
    private readonly float[] _places;
    private readonly float _angle;
    private readonly Vector2? _center;

    private Gradient(float angle, Vector2? center, (float Place, SKColor Color)[] stops)
    {
        if (stops.Length < 2)
            throw new ArgumentException("A gradient needs at least two colours.", nameof(stops));

        _angle = angle;
        _center = center;
        _places = [.. stops.Select(static stop => stop.Place)];
        _colors = [.. stops.Select(static stop => stop.Color)];
    }

    /// <summary>True if no colour is translucent.</summary>
    public bool IsOpaque => Array.TrueForAll(_colors, static color => color.Alpha == 255);

    /// <param name="angle">In degrees: 0 runs up, 90 to the right, 180 down.</param>
    public static Gradient Linear(float angle, params (float Place, SKColor Color)[] stops) => new(angle, null, stops);

    public static Gradient Down(SKColor top, SKColor bottom) => new(180, null, [(0, top), (1, bottom)]);

    /// <param name="center">From 0 to 1 in the area; the last colour lies at its farthest corner.</param>
    public static Gradient Radial(Vector2 center, params (float Place, SKColor Color)[] stops) => new(0, center, stops);

    public SKShader CreateShader(Vector2 size)
    {
        if (_center is { } center)
        {
            var middle = size * center;
            var farthest = Vector2.Max(middle, size - middle);
            return SKShader.CreateRadialGradient(new(middle.X, middle.Y), Math.Max(1, farthest.Length()), _colors, _places, SKShaderTileMode.Clamp);
        }

        // Size the gradient line so that the first and last stops touch opposite corners, as in CSS.
        var (sin, cos) = MathF.SinCos(_angle * MathF.PI / 180);
        var length = Math.Abs(size.X * sin) + Math.Abs(size.Y * cos);
        var half = new Vector2(sin, -cos) * (length / 2);
        var (start, end) = (size / 2 - half, size / 2 + half);
        return SKShader.CreateLinearGradient(new(start.X, start.Y), new(end.X, end.Y), _colors, _places, SKShaderTileMode.Clamp);
    }
}
