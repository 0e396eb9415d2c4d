namespace Kestrune.Views;

/// <summary>Fills its parent and reports the drags and pinches that begin on it or on its children. Taps still reach the children.</summary>
public sealed class GestureArea : Container, IDraggable, IPinchable
{
    /// <summary>The movement since the previous event, in canvas units.</summary>
    public event Action<Vector2>? DragEvent;

    /// <summary>The change of the distance between the fingers, in canvas units.</summary>
    public event Action<float>? PinchEvent;

    public GestureArea()
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Solid = true;
    }

    /// <summary>While false, a tap that slips a little still counts as a tap.</summary>
    public bool TakesDrags { get; set; }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag) => TakesDrags;

    void IDraggable.OnDrag(Drag drag) => DragEvent?.Invoke(drag.Way);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    void IPinchable.OnPinch(Vector2 center, float spread, Vector2 way) => PinchEvent?.Invoke(spread);

    void IPinchable.OnPinchEnd()
    {
    }
}
