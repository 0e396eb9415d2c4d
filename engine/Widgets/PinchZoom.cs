namespace Kestrune.Engine;

/// <summary>
/// Its content can be enlarged with two fingers and then moved with one; on a desktop with the wheel, or dragging with Ctrl.
/// </summary>
public class PinchZoom : Container, IPinchable, IDraggable
{
    private readonly Container _content = new() { Width = Length.Fill, Height = Length.Fill, Pivot = Vector2.Zero };

    public PinchZoom()
    {
        Mask = Mask.Rect;
        Add(_content);
    }

    /// <summary>What is enlarged.</summary>
    public IReadOnlyList<Node> Content
    {
        get => _content.Children;
        init => _content.Children = value;
    }

    public float MaxZoom { get; init; } = 4;

    /// <summary>1: as it is laid out.</summary>
    public float Zoom => _content.Scale.X;

    public bool Enabled { get; set; } = true;

    public event Action<float>? ZoomEvent;

    /// <summary>Back to its own size.</summary>
    public Tween Reset(double seconds)
    {
        _content.MoveTo(Vector2.Zero, seconds);
        return _content.ScaleTo(1, seconds).Then(() => ZoomEvent?.Invoke(1));
    }

    void IPinchable.OnPinch(Vector2 center, float factor, Vector2 way)
    {
        if (!Enabled)
            return;

        // The point between the fingers stays between them.
        var zoom = Math.Clamp(Zoom * factor, 1, MaxZoom);
        var middle = FromCanvas(center);
        var held = (middle - way - _content.Position) / Zoom;
        _content.Scale = new(zoom);
        MoveTo(middle - held * zoom);
        ZoomEvent?.Invoke(zoom);
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag) => Enabled && Zoom > 1.001f;

    void IDraggable.OnDrag(Drag drag) => MoveTo(_content.Position + drag.Way);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    /// <summary>Its edges never come into view.</summary>
    private void MoveTo(Vector2 position) => _content.Position = Vector2.Clamp(position, Size * (1 - Zoom), Vector2.Zero);
}
