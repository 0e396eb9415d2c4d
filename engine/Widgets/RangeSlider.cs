/*
 * Keeps two values and moves one of them by touch. A press picks the knob and stores the choice,
 * and later drag moves reuse it, so a press has to come before a drag. Both go through Follow into
 * the Low or High setter, where Change applies the minimum distance and SetSilently snaps, stores
 * and redraws. The event is raised only if a resulting value differs.
 */
namespace Kestrune.Engine;

/// <summary>Two knobs on one track, for "from 20 to 35". They cannot pass each other.</summary>
public class RangeSlider : Node, IDraggable, IPressable
{
    private float _low;
    /// <summary>
    /// The getter clamps this, so High starts at Max, whatever Max is initialised to.
    /// </summary>
    private float _high = float.PositiveInfinity;
    private bool _movesHigh;

    public float Min { get; init; }

    public float Max { get; init; } = 1;

    public float Step { get; init; }

    /// <summary>The minimum distance between the two values.</summary>
    public float MinDistance { get; init; }

    public SliderStyle Style { get; init; } = new();

    public float Low
    {
        get => Math.Clamp(_low, Min, Max);
        set => Change(value, High, movesHigh: false);
    }

    public float High
    {
        get => Math.Clamp(_high, Min, Max);
        set => Change(Low, value, movesHigh: true);
    }

    public bool Enabled { get; set; } = true;

    bool IPressable.CanPress => Enabled;

    protected override Edges Bleed => new(4);

    public event Action<float, float>? ChangeEvent;

    /// <summary>
    /// Swapped arguments are sorted. MinDistance is not applied here, only in Change.
    /// </summary>
    public void SetSilently(float low, float high)
    {
        _low = Style.Snap(Math.Min(low, high), Min, Max, Step);
        _high = Style.Snap(Math.Max(low, high), Min, Max, Step);
        Redraw();
    }

    void IPressable.OnPress(Vector2 at)
    {
        // Move the nearer knob. If both are at one place, move the one on the side of the press.
        var place = FromCanvas(at).X;
        var (low, high) = (Style.PlaceOf(Low, Min, Max, Size.X), Style.PlaceOf(High, Min, Max, Size.X));
        // With both knobs at 50, a press at 60 takes the high one and a press at 40 the low one.
        // Midway between two separate knobs, the low one moves.
        _movesHigh = Math.Abs(place - high) < Math.Abs(place - low) || (low == high && place > high);
        Follow(at);
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    /// <summary>
    /// A mostly vertical movement is refused: (10, 3) starts a drag, (3, 10) does not.
    /// </summary>
    bool IDraggable.StartDrag(Drag drag) => Enabled && Math.Abs(drag.Way.X) >= Math.Abs(drag.Way.Y);

    void IDraggable.OnDrag(Drag drag) => Follow(drag.Position);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    protected override Vector2 Measure(Vector2 room) => new(float.IsFinite(room.X) ? room.X : 200, Style.KnobSize);

    protected override void Draw(SKCanvas canvas)
    {
        var (low, high) = (Style.PlaceOf(Low, Min, Max, Size.X), Style.PlaceOf(High, Min, Max, Size.X));
        Style.DrawTrack(canvas, Size, low, high);
        Style.DrawKnob(canvas, Size, low);
        Style.DrawKnob(canvas, Size, high);
    }

    private void Follow(Vector2 at)
    {
        var value = Style.ValueAt(FromCanvas(at).X, Min, Max, Size.X);
        if (_movesHigh)
            High = value;
        else
            Low = value;
    }

    private void Change(float low, float high, bool movesHigh)
    {
        // The other knob stays put and limits the moved one: with Low at 20 and MinDistance 5,
        // setting High to 22 passes 25 on to be snapped.
        var before = (Low, High);
        if (movesHigh)
            SetSilently(before.Low, Math.Max(high, before.Low + MinDistance));
        else
            SetSilently(Math.Min(low, before.High - MinDistance), before.High);
        // Compared after snapping, so movement within one step raises no event.
        if ((Low, High) != before)
            ChangeEvent?.Invoke(Low, High);
    }
}
