/*
 * Clips a canvas to a node's outline: a custom path if one was given, else a rounded rectangle for
 * a positive corner, else the plain rectangle. The clip stays on the canvas until its caller
 * restores it.
 */
namespace Kestrune.Engine;

/// <summary>A clipping shape for a container's children.</summary>
public sealed class Mask
{
    private readonly float _corner;
    private readonly Func<Vector2, SKPath>? _shape;

    private Mask(float corner, Func<Vector2, SKPath>? shape = null)
    {
        _corner = corner;
        _shape = shape;
    }

    /// <summary>The node's own rectangle.</summary>
    public static Mask Rect { get; } = new(0);

    public static Mask Circle { get; } = new(float.PositiveInfinity);

    public static Mask Round(float corner) => new(corner);

    /// <summary>A custom path, built for the node's size.</summary>
    public static Mask Shape(Func<Vector2, SKPath> shape) => new(0, shape);

    internal void Cut(SKCanvas canvas, Vector2 size)
    {
        var rect = SKRect.Create(size.X, size.Y);
        if (_shape is not null)
        {
            // Disposed once the clip is set, so the function must build a new path on each call.
            using var path = _shape(size);
            canvas.ClipPath(path, antialias: true);
        }
        else if (_corner > 0)
        {
            // Circle's infinite corner becomes 20 on a 100 by 40 node, giving a pill.
            var corner = Math.Min(_corner, Math.Min(size.X, size.Y) / 2);
            using var round = new SKRoundRect(rect, corner);
            canvas.ClipRoundRect(round, antialias: true);
        }
        else
        {
            canvas.ClipRect(rect);
        }
    }
}
