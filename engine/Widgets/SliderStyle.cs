namespace Kestrune.Engine;

/// <summary>The look and geometry shared by sliders.</summary>
public sealed record SliderStyle
{
    public SKColor Track { get; init; } = SKColors.LightGray;

    public SKColor Filled { get; init; } = SKColors.DodgerBlue;

    public SKColor Knob { get; init; } = SKColors.White;

    public Border? KnobBorder { get; init; }

    public Shadow? KnobShadow { get; init; }

    public float TrackHeight { get; init; } = 8;

    public float KnobSize { get; init; } = 26;

    internal float PlaceOf(float value, float min, float max, float width) =>
        KnobSize / 2 + (width - KnobSize) * (max > min ? (value - min) / (max - min) : 0);

    internal float ValueAt(float place, float min, float max, float width) =>
        min + (max - min) * Math.Clamp((place - KnobSize / 2) / Math.Max(1, width - KnobSize), 0, 1);

    internal float Snap(float value, float min, float max, float step) =>
        Math.Clamp(step > 0 ? min + MathF.Round((value - min) / step) * step : value, min, max);

    internal void DrawTrack(SKCanvas canvas, Vector2 size, float from, float to)
    {
        var top = (size.Y - TrackHeight) / 2;
        using var paint = new SKPaint { IsAntialias = true, Color = Track };
        canvas.DrawRoundRect(0, top, size.X, TrackHeight, TrackHeight / 2, TrackHeight / 2, paint);
        paint.Color = Filled;
        canvas.DrawRoundRect(from, top, to - from, TrackHeight, TrackHeight / 2, TrackHeight / 2, paint);
    }

    internal void DrawKnob(SKCanvas canvas, Vector2 size, float place)
    {
        canvas.Save();
        canvas.Translate(place - KnobSize / 2, (size.Y - KnobSize) / 2);
        KnobShadow?.Draw(canvas, new(KnobSize), Corners.Round);
        canvas.Restore();

        using var paint = new SKPaint { IsAntialias = true, Color = KnobBorder?.Color ?? Knob };
        canvas.DrawCircle(place, size.Y / 2, KnobSize / 2, paint);
        if (KnobBorder is null)
            return;

        paint.Color = Knob;
        canvas.DrawCircle(place, size.Y / 2, KnobSize / 2 - KnobBorder.Width, paint);
    }
}
