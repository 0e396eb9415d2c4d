namespace Kestrune.Engine;

/// <summary>Maps the canvas to the window and redraws the dirty rectangles.</summary>
public sealed partial class Stage
{
    /// <summary>The widest aspect ratio that screens are designed for. Wider windows are letterboxed.</summary>
    private const float WidestShape = 9 / 16f;

    /// <summary>Narrow strips at the sides would look like a drawing fault, so the canvas gets this much wider before there are any.</summary>
    private const float MostStretch = 1.06f;

    private SKRectI _pixels;
    private Vector2 _offset;

    /// <summary>The clear colour.</summary>
    public SKColor Background { get; set; } = SKColors.White;

    public float PixelsPerUnit { get; private set; }

    /// <summary>The canvas width in units, before it is stretched by at most <see cref="MostStretch"/>.</summary>
    public float ReferenceWidth
    {
        get;
        set
        {
            // Ignore rounding differences from recomputing the same aspect ratio.
            if (Math.Abs(field - value) < 0.01f)
                return;

            field = value;
            Resize(_pixels.Width, _pixels.Height);
        }
    } = CanvasWidth;

    /// <summary>True once the stage has been drawn.</summary>
    internal bool IsSeen => Damage.Frame > 0;

    /// <summary>True when something has changed since the last draw.</summary>
    internal bool NeedsDrawing => Damage.Any;

    internal Damage Damage { get; }

    /// <summary>Creates offscreen surfaces. With GPU rendering they live in video memory.</summary>
    internal Func<SKImageInfo, SKSurface?> SurfaceFactory { get; set; } = SKSurface.Create;

    /// <summary>Sets the window size in pixels. A window much wider than 9:16 is letterboxed.</summary>
    public void Resize(int pixelWidth, int pixelHeight)
    {
        var (width, height) = (Math.Max(1, pixelWidth), Math.Max(1, pixelHeight));
        var used = Math.Min(width, height * WidestShape);
        PixelsPerUnit = used / ReferenceWidth;
        if (width <= used * MostStretch)
            used = width;
        _pixels = new(0, 0, width, height);
        _offset = new(MathF.Floor((width - used) / 2), 0);
        Root.Place(Vector2.Zero, new(used / PixelsPerUnit, height / PixelsPerUnit));
        RedrawAll();
        ResizeEvent?.Invoke();
    }

    /// <summary>Converts window pixels to canvas units.</summary>
    public Vector2 FromPixels(Vector2 pixel) => (pixel - _offset) / PixelsPerUnit;

    /// <summary>The window pixels that a canvas rectangle touches.</summary>
    public SKRectI ToPixels(SKRect rect)
    {
        // One extra pixel on each side for antialiasing.
        var pixels = new SKRectI(
            (int)MathF.Floor((rect.Left * PixelsPerUnit) + _offset.X) - 1,
            (int)MathF.Floor((rect.Top * PixelsPerUnit) + _offset.Y) - 1,
            (int)MathF.Ceiling((rect.Right * PixelsPerUnit) + _offset.X) + 1,
            (int)MathF.Ceiling((rect.Bottom * PixelsPerUnit) + _offset.Y) + 1);
        pixels.Intersect(_pixels);
        return pixels;
    }

    /// <summary>Draws everything.</summary>
    public void Draw(SKCanvas canvas)
    {
        RedrawAll();
        DrawChanges(canvas);
    }

    /// <summary>Draws what has changed since the last call and returns the redrawn rectangles, in pixels.</summary>
    public SKRectI[] DrawChanges(SKCanvas canvas) => DrawChanges((pixels, draw) => canvas.DrawClipped(pixels, draw));

    /// <summary>Marks the whole canvas as dirty.</summary>
    public void RedrawAll()
    {
        Damage.AddAll();
        Wake();
    }

    /// <param name="paint">Runs the given drawing on a canvas that is clipped to the given pixels.</param>
    internal SKRectI[] DrawChanges(Action<SKRectI, Action<SKCanvas>> paint)
    {
        var changed = FindChanges();
        foreach (var pixels in changed)
            paint(pixels, canvas => Paint(canvas, pixels));
        return changed;
    }

    /// <summary>True if this area of a scene's node lies under an opaque popup, so that its changes need no drawing.</summary>
    internal bool IsUnderPopup(Node node, SKRect area) =>
        Popups is { Active: true, Children.Count: > 0 } && (node == Scenes || node.IsInside(Scenes)) && Popups.Hides(area);

    private void Paint(SKCanvas canvas, SKRectI pixels)
    {
        var (start, end) = (FromPixels(new(pixels.Left + 0.01f, pixels.Top + 0.01f)), FromPixels(new(pixels.Right - 0.01f, pixels.Bottom - 0.01f)));
        if (!Root.Hides(new(start.X, start.Y, end.X, end.Y)))
            canvas.DrawColor(Background, SKBlendMode.Src);
        canvas.Translate(_offset.X, _offset.Y);
        canvas.Scale(PixelsPerUnit);
        if (_offset.X > 0)
            canvas.ClipRect(SKRect.Create(Size.X, Size.Y));
        Root.Paint(canvas);
    }

    private SKRectI[] FindChanges()
    {
        var all = Damage.All;
        var rects = Damage.Take();
        return all
            ? [_pixels]
            : Array.FindAll(Array.ConvertAll(rects, ToPixels), static pixels => pixels.Width > 0 && pixels.Height > 0);
    }
}
