/*
 * Holds a slider's colours and measures, and paints its track and knobs centred vertically in the
 * given size, at horizontal places the caller supplies.
 */
namespace Kestrune.Engine;

/// <summary>A slider's look.</summary>
public sealed record SliderStyle
{
    public SKColor Track { get; init; } = SKColors.LightGray;

    public SKColor Filled { get; init; } = SKColors.DodgerBlue;

    public SKColor Knob { get; init; } = SKColors.White;

    public Border? KnobBorder { get; init; }

    public Shadow? KnobShadow { get; init; }

    public float TrackHeight { get; init; } = 8;

    public float KnobSize { get; init; } = 26;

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
        // The shadow is drawn for a box at zero, so the canvas moves to the knob's top left. It is
        // restored afterwards because the circles use the slider's own coordinates.
        canvas.Translate(place - KnobSize / 2, (size.Y - KnobSize) / 2);
        KnobShadow?.Draw(canvas, new(KnobSize), Corners.Round);
        canvas.Restore();

        // A border is a full disc under a smaller one: with KnobSize 26 and a border width of 2,
        // the radii are 13 and 11.
        using var paint = new SKPaint { IsAntialias = true, Color = KnobBorder?.Color ?? Knob };
        canvas.DrawCircle(place, size.Y / 2, KnobSize / 2, paint);
        if (KnobBorder is null)
            return;

        paint.Color = Knob;
        canvas.DrawCircle(place, size.Y / 2, KnobSize / 2 - KnobBorder.Width, paint);
    }
}
