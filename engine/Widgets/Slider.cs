namespace Kestrune.Engine;

/// <summary>A slider with one knob. Setting the value from code also raises the change event.</summary>
public class Slider : Node, IDraggable, IPressable
{
    private float _value;

    public float Min { get; init; }

    public float Max { get; init; } = 1;

    /// <summary>The step size; 0 is continuous.</summary>
    public float Step { get; init; }

    public SliderStyle Style { get; init; } = new();

    public float Value
    {
        get => Math.Clamp(_value, Min, Max);
        set
        {
            var before = Value;
            SetSilently(value);
            if (Value != before)
                ChangeEvent?.Invoke(Value);
        }
    }

    /// <summary>When false, the slider is read-only.</summary>
    public bool Enabled { get; set; } = true;

    bool IPressable.CanPress => Enabled;

    protected override Edges Bleed => new(4);

    public event Action<float>? ChangeEvent;

    public void SetSilently(float value)
    {
        _value = Style.Snap(value, Min, Max, Step);
        Redraw();
    }

    void IPressable.OnPress(Vector2 at) => Follow(at);

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag) => Enabled && Math.Abs(drag.Way.X) >= Math.Abs(drag.Way.Y);

    void IDraggable.OnDrag(Drag drag) => Follow(drag.Position);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    protected override Vector2 Measure(Vector2 room) => new(float.IsFinite(room.X) ? room.X : 200, Style.KnobSize);

    protected override void Draw(SKCanvas canvas)
    {
        var place = Style.PlaceOf(Value, Min, Max, Size.X);
        Style.DrawTrack(canvas, Size, 0, place);
        Style.DrawKnob(canvas, Size, place);
    }

    private void Follow(Vector2 at) => Value = Style.ValueAt(FromCanvas(at).X, Min, Max, Size.X);
}
