namespace Kestrune.Engine;

/// <summary>A rounded bar that fills from the left.</summary>
public class ProgressBar : Progress
{
    /// <summary>Replaces the colour and spans the filled part.</summary>
    public Gradient? Gradient { get; init; }

    protected override Vector2 Measure(Vector2 room) => new(float.IsFinite(room.X) ? room.X : 100, 10);

    protected override void Draw(SKCanvas canvas)
    {
        var radius = Size.Y / 2;
        using var paint = new SKPaint { IsAntialias = true, Color = Track };
        canvas.DrawRoundRect(0, 0, Size.X, Size.Y, radius, radius, paint);
        if (Value <= 0)
            return;

        // The smallest visible fill is a full circle.
        var filled = new Vector2(Math.Max(Size.Y, Size.X * Value), Size.Y);
        using var shader = Gradient?.CreateShader(filled);
        paint.Color = Gradient is null ? Color : SKColors.White;
        paint.Shader = shader;
        canvas.DrawRoundRect(0, 0, filled.X, filled.Y, radius, radius, paint);
    }
}
