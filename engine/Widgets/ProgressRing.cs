namespace Kestrune.Engine;

/// <summary>A ring that fills clockwise from the top.</summary>
public class ProgressRing : Node
{
    private float _value;
    private SKColor _color = SKColors.DodgerBlue;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_value == value)
                return;

            _value = value;
            Redraw();
        }
    }

    public SKColor Track { get; init; } = SKColors.LightGray;

    public SKColor Color
    {
        get => _color;
        set
        {
            _color = value;
            Redraw();
        }
    }

    public float Thickness { get; init; } = 6;

    protected override Vector2 Measure(Vector2 room) => new(64);

    protected override void Draw(SKCanvas canvas)
    {
        var side = Math.Min(Size.X, Size.Y) - Thickness;
        var area = SKRect.Create((Size.X - side) / 2, (Size.Y - side) / 2, side, side);
        using var paint = new SKPaint { IsAntialias = true, Color = Track, Style = SKPaintStyle.Stroke, StrokeWidth = Thickness, StrokeCap = SKStrokeCap.Round };
        canvas.DrawOval(area, paint);
        paint.Color = _color;
        if (_value >= 1)
            canvas.DrawOval(area, paint);
        else if (_value > 0)
            canvas.DrawArc(area, -90, _value * 360, false, paint);
    }
}
