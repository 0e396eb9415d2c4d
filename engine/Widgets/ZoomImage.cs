namespace Kestrune.Engine;

/// <summary>
/// Its content can be enlarged with two fingers and then moved with one; on a desktop with the wheel, or dragging with Ctrl.
/// </summary>
public class ZoomImage : Container, IPinchable, IDraggable
{
    private const double PinchEndSeconds = 0.5;

    private readonly Container _image = new() { Width = Length.Fill, Height = Length.Fill, Pivot = Vector2.Zero };
    private Tween? _pinchEnd;

    public ZoomImage()
    {
        Mask = Mask.Rect;
        Add(_image);
    }

    /// <summary>True when a pinch begins; false when one is over and has left the content at its own size.</summary>
    public event Action<bool>? EditSizeTapEvent;

    /// <summary>What is enlarged.</summary>
    public IReadOnlyList<Node> Content
    {
        get => _image.Children;
        init => _image.Children = value;
    }

    /// <summary>How much it grows for each unit that the fingers move apart.</summary>
    public float ZoomSpeed { get; init; } = 0.002f;

    public float MaxZoom { get; init; } = 2;

    /// <summary>1: as it is laid out.</summary>
    public float Zoom => _image.Scale.X;

    /// <summary>A pinch runs or has only just ended: a tap now is a finger that slipped.</summary>
    public bool IsZoom { get; private set; }

    /// <summary>Fingers do nothing to it until it is switched on.</summary>
    public bool IsActive { get; private set; }

    private bool IsEnlarged => Zoom > 1.001f;

    public void SetActive(bool isActive) => IsActive = isActive;

    /// <summary>Back to its own size.</summary>
    public Tween Reset(double seconds)
    {
        _image.MoveTo(Vector2.Zero, seconds);
        return _image.ScaleTo(1, seconds);
    }

    void IPinchable.OnPinch(Vector2 center, float spread, Vector2 way)
    {
        if (!IsActive)
            return;

        _pinchEnd?.Stop();
        if (!IsZoom)
        {
            IsZoom = true;
            EditSizeTapEvent?.Invoke(true);
        }

        // The point between the fingers stays between them.
        var middle = FromCanvas(center);
        var held = (middle - way - _image.Position) / Zoom;
        _image.Scale = new(ClampDesiredScale(Zoom + (spread * ZoomSpeed)));
        MoveTo(middle - (held * Zoom));
    }

    void IPinchable.OnPinchEnd()
    {
        if (IsZoom && _pinchEnd is not { Ended: false })
            _pinchEnd = this.Sequence().Wait(PinchEndSeconds).Do(CancellZoom).Play();
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag) => IsActive && IsEnlarged;

    void IDraggable.OnDrag(Drag drag) => MoveTo(_image.Position + drag.Way);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    private float ClampDesiredScale(float desiredScale) => Math.Clamp(desiredScale, 1, MaxZoom);

    private void CancellZoom()
    {
        IsZoom = false;
        if (!IsEnlarged)
            EditSizeTapEvent?.Invoke(false);
    }

    /// <summary>Its edges never come into view.</summary>
    private void MoveTo(Vector2 position) => _image.Position = Vector2.Clamp(position, Size * (1 - Zoom), Vector2.Zero);
}
