namespace Kestrune.Engine;

/// <summary>Pinch to zoom and drag to pan. On a desktop, the mouse wheel or Ctrl + drag zooms.</summary>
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

    /// <summary>Raised with true when a pinch begins, and with false when it ends at zoom 1.</summary>
    public event Action<bool>? EditSizeTapEvent;

    /// <summary>The zoomable content.</summary>
    public IReadOnlyList<Node> Content
    {
        get => _image.Children;
        init => _image.Children = value;
    }

    /// <summary>The zoom change per unit of finger spread.</summary>
    public float ZoomSpeed { get; init; } = 0.002f;

    public float MaxZoom { get; init; } = 2;

    /// <summary>1 is the natural size.</summary>
    public float Zoom => _image.Scale.X;

    /// <summary>True during a pinch and shortly after it, when taps are probably accidental.</summary>
    public bool IsZoom { get; private set; }

    /// <summary>Zooming and panning are off until <see cref="SetActive"/> turns them on.</summary>
    public bool IsActive { get; private set; }

    private bool IsEnlarged => Zoom > 1.001f;

    public void SetActive(bool isActive) => IsActive = isActive;

    /// <summary>Animates back to zoom 1.</summary>
    public Tween Reset(double seconds)
    {
        _image.MoveTo(Vector2.Zero, seconds);
        return _image.ScaleTo(1, seconds);
    }

    void IPinchable.OnPinch(Vector2 center, float spread, Vector2 delta)
    {
        if (!IsActive)
            return;

        _pinchEnd?.Stop();
        if (!IsZoom)
        {
            IsZoom = true;
            EditSizeTapEvent?.Invoke(true);
        }

        // Keep the point between the fingers fixed.
        var middle = FromCanvas(center);
        var held = (middle - delta - _image.Position) / Zoom;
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

    void IDraggable.OnDrag(Drag drag) => MoveTo(_image.Position + drag.Delta);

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

    /// <summary>Pans, clamped so that the content always covers the view.</summary>
    private void MoveTo(Vector2 position) => _image.Position = Vector2.Clamp(position, Size * (1 - Zoom), Vector2.Zero);
}
