namespace Kestrune.Engine;

/// <summary>A rounded line that fills from the left.</summary>
public class ProgressBar : Node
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

    /// <summary>Instead of the colour; it runs over the filled part.</summary>
    public Gradient? Gradient { get; init; }

    protected override Vector2 Measure(Vector2 room) => new(float.IsFinite(room.X) ? room.X : 100, 10);

    protected override void Draw(SKCanvas canvas)
    {
        var radius = Size.Y / 2;
        using var paint = new SKPaint { IsAntialias = true, Color = Track };
        canvas.DrawRoundRect(0, 0, Size.X, Size.Y, radius, radius, paint);
        if (_value <= 0)
            return;

        // The least there is to see is a full dot.
        var filled = new Vector2(Math.Max(Size.Y, Size.X * _value), Size.Y);
        using var shader = Gradient?.CreateShader(filled);
        paint.Color = Gradient is null ? _color : SKColors.White;
        paint.Shader = shader;
        canvas.DrawRoundRect(0, 0, filled.X, filled.Y, radius, radius, paint);
    }
}
