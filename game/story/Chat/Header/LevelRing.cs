/*
 * Draws a pale full circle and over it a gold arc as long as the progress; a changed progress
 * requests a redraw.
 */
namespace Kestrune.Views;

/// <summary>The gold ring around the player's picture that fills with experience.</summary>
internal sealed class LevelRing : Node
{
    private const float Thickness = 3;

    private float _progress;

    /// <summary>From 0 to 1.</summary>
    public float Progress
    {
        get => _progress;
        set
        {
            if (_progress == value)
                return;

            _progress = Math.Clamp(value, 0, 1);
            Redraw();
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        // A stroke is centred on its path, so insetting by half of it, 1.5, keeps the ring inside
        // the node.
        var area = SKRect.Inflate(SKRect.Create(Size.X, Size.Y), -Thickness / 2, -Thickness / 2);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = Thickness, StrokeCap = SKStrokeCap.Round, Color = Colors.GoldTint };
        canvas.DrawOval(area, paint);
        paint.Color = Colors.Gold;
        using var path = new SKPathBuilder();
        // Starts at the top and runs clockwise: 0.25 sweeps 90 degrees.
        path.AddArc(area, -90, 360 * _progress);
        using var arc = path.Detach();
        canvas.DrawPath(arc, paint);
    }
}
