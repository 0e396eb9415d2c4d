/*
 * Derives both the drawing and the crop from three values: the picture, the zoom and the picture
 * pixel under the window's centre. Show resets all three and must come before Crop, which reads
 * the picture without a check. Slider changes, drags and pinches all end in Move, which keeps the
 * selected square inside the picture and redraws.
 */
namespace Kestrune.Views;

/// <summary>A picture that is dragged and zoomed behind a round window. It always fills the window.</summary>
internal sealed class CropArea : Node, IDraggable, IPinchable
{
    public const float MaxZoom = 4;

    private const float WindowSize = 280;
    private const float ZoomPerUnit = 0.003f;

    private SKImage? _picture;
    private float _zoom = 1;

    /// <summary>The pixel of the picture that lies at the window's centre.</summary>
    private Vector2 _center;

    public event Action<float>? PinchEvent;

    public CropArea() => Width = Height = Length.Fill;

    /// <summary>The side of the selected square, in the picture's pixels.</summary>
    private float Side => Math.Min(_picture!.Width, _picture.Height) / _zoom;

    public void Show(SKImage picture)
    {
        (_picture, _center) = (picture, new Vector2(picture.Width, picture.Height) / 2);
        SetZoom(1);
    }

    public void SetZoom(float zoom)
    {
        // Below 1 the square would be longer than the picture's shorter side, and the window could
        // not be filled.
        _zoom = Math.Clamp(zoom, 1, MaxZoom);
        // Zooming out enlarges the square, so a move by nothing clamps the centre again.
        Move(Vector2.Zero);
    }

    /// <summary>The square around the window.</summary>
    public SKImage Crop()
    {
        // A 512 x 384 picture at zoom 2 has a Side of 192 and gives a 192 pixel crop: small
        // selections are not enlarged, large ones shrink to the limit.
        var size = Math.Clamp((int)Side, 1, PhotoPicker.LongestSide);
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.DrawImage(_picture, SKRect.Create(_center.X - Side / 2, _center.Y - Side / 2, Side, Side), SKRect.Create(size, size), SpriteDrawing.Smooth);
        return surface.Snapshot();
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag) => true;

    void IDraggable.OnDrag(Drag drag) => Move(drag.Delta);

    void IDraggable.OnDragEnd(Drag drag)
    {
    }

    void IPinchable.OnPinch(Vector2 center, float spread, Vector2 delta)
    {
        // A spread of 100 multiplies the zoom by 1.3.
        SetZoom(_zoom * (1 + spread * ZoomPerUnit));
        Move(delta);
        // The zoom is reported after clamping, so a listener never sees a value outside 1 to
        // MaxZoom.
        PinchEvent?.Invoke(_zoom);
    }

    void IPinchable.OnPinchEnd()
    {
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_picture is null)
            return;

        var (middle, scale) = (Size / 2, WindowSize / Side);
        var corner = middle - _center * scale;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Size.X, Size.Y));
        canvas.DrawImage(_picture, SKRect.Create(corner.X, corner.Y, _picture.Width * scale, _picture.Height * scale), SpriteDrawing.Smooth);

        // A stroke wide enough to reach the corners dims everything outside the window.
        var reach = Size.Length();
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = reach, Color = Colors.Night.WithAlpha(0xB0) };
        canvas.DrawCircle(middle.X, middle.Y, (WindowSize + reach) / 2, paint);
        (paint.StrokeWidth, paint.Color) = (3, Colors.Paper);
        canvas.DrawCircle(middle.X, middle.Y, WindowSize / 2, paint);
        canvas.Restore();
    }

    private void Move(Vector2 delta)
    {
        if (_picture is null)
            return;

        // For 512 x 384 at zoom 1, Side is 384 and half is 192, so the centre can go from 192 to
        // 320 across but stays at 192 down. Dragging 70 units to the right moves it 70 * 384 / 280
        // = 96 pixels to the left.
        var half = new Vector2(Side / 2);
        _center = Vector2.Clamp(_center - delta * (Side / WindowSize), half, new Vector2(_picture.Width, _picture.Height) - half);
        Redraw();
    }
}
