namespace Kestrune.Engine;

/// <summary>A slider with one knob, or with two that select a range. Setting a value from code also raises the change event.</summary>
public class Slider : Node, IDraggable, IPressable
{
    private float _value;
    private float? _low;
    private bool _movesLow;

    public float Min { get; init; }

    public float Max { get; init; } = 1;

    /// <summary>The step size; 0 is continuous.</summary>
    public float Step { get; init; }

    /// <summary>The minimum distance between the two knobs of a range.</summary>
    public float MinDistance { get; init; }

    public SliderStyle Style { get; init; } = new();

    /// <summary>The knob's value; the upper one of a range.</summary>
    public float Value
    {
        get => Math.Clamp(_value, Min, Max);
        set => Change(Low, Snap(Math.Max(value, Low + MinDistance ?? Min)));
    }

    /// <summary>The lower knob of a range, or null for a single knob. It cannot pass <see cref="Value"/>, so set that first.</summary>
    public float? Low
    {
        get => _low;
        set => Change(value is { } low ? Snap(Math.Min(low, Value - MinDistance)) : null, Value);
    }

    bool IPressable.CanPress => true;

    protected override Edges Bleed => new(4);

    /// <summary>Raised with <see cref="Value"/> when either knob has moved.</summary>
    public event Action<float>? ChangeEvent;

    public void SetSilently(float value)
    {
        _value = Snap(value);
        Redraw();
    }

    void IPressable.OnPress(Vector2 at)
    {
        // The nearer knob moves. If both are at one place, the one on the side of the press does.
        _movesLow = Low is { } low && FromCanvas(at).X < PlaceOf((low + Value) / 2);
        Follow(at);
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag) => Math.Abs(drag.Delta.X) >= Math.Abs(drag.Delta.Y);

    void IDraggable.OnDrag(Drag drag) => Follow(drag.Position);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    protected override Vector2 Measure(Vector2 room) => new(float.IsFinite(room.X) ? room.X : 200, Style.KnobSize);

    protected override void Draw(SKCanvas canvas)
    {
        var (from, to) = (Low is { } low ? PlaceOf(low) : 0, PlaceOf(Value));
        Style.DrawTrack(canvas, Size, from, to);
        if (Low is not null)
            Style.DrawKnob(canvas, Size, from);
        Style.DrawKnob(canvas, Size, to);
    }

    private void Follow(Vector2 at)
    {
        var share = (FromCanvas(at).X - (Style.KnobSize / 2)) / Math.Max(1, Size.X - Style.KnobSize);
        if (_movesLow)
            Low = float.Lerp(Min, Max, share);
        else
            Value = float.Lerp(Min, Max, share);
    }

    private void Change(float? low, float value)
    {
        if ((low, value) == (Low, Value))
            return;

        (_low, _value) = (low, value);
        Redraw();
        ChangeEvent?.Invoke(value);
    }

    private float Snap(float value) => Math.Clamp(Step > 0 ? Min + (MathF.Round((value - Min) / Step) * Step) : value, Min, Max);

    private float PlaceOf(float value) => (Style.KnobSize / 2) + ((Size.X - Style.KnobSize) * (Max > Min ? (value - Min) / (Max - Min) : 0));
}
