namespace Kestrune.Engine;

/// <summary>The stage's picture: how the canvas lies in the window, and what of it has to be drawn anew.</summary>
public sealed partial class Stage
{
    /// <summary>All screens are made for at least this height.</summary>
    private const float WidestShape = 9 / 16f;

    private SKRectI _pixels;
    private Vector2 _offset;

    /// <summary>The colour below everything.</summary>
    public SKColor Background { get; set; } = SKColors.White;

    public float PixelsPerUnit { get; private set; }

    /// <summary>How many units the window shows from side to side.</summary>
    public float ReferenceWidth
    {
        get;
        set
        {
            // A shape that is worked out again differs in its last digits.
            if (Math.Abs(field - value) < 0.01f)
                return;

            field = value;
            Resize(_pixels.Width, _pixels.Height);
        }
    } = CanvasWidth;

    /// <summary>Somebody has looked at it.</summary>
    internal bool IsSeen => Damage.Frame > 0;

    /// <summary>The picture is no longer what the window shows.</summary>
    internal bool NeedsDrawing => Damage.Any;

    internal Damage Damage { get; } = new();

    /// <summary>Where finished pictures are drawn; a graphics card keeps them in its own memory.</summary>
    internal Func<SKImageInfo, SKSurface?> SurfaceFactory { get; set; } = SKSurface.Create;

    /// <summary>The window has so many pixels. One that is wider than a phone keeps its sides free.</summary>
    public void Resize(int pixelWidth, int pixelHeight)
    {
        var (width, height) = (Math.Max(1, pixelWidth), Math.Max(1, pixelHeight));
        var used = Math.Min(width, height * WidestShape);
        PixelsPerUnit = used / ReferenceWidth;
        _pixels = new(0, 0, width, height);
        _offset = new(MathF.Floor((width - used) / 2), 0);
        Root.Place(Vector2.Zero, new(ReferenceWidth, height / PixelsPerUnit));
        RedrawAll();
        ResizeEvent?.Invoke();
    }

    /// <summary>A point of the window on the canvas.</summary>
    public Vector2 FromPixels(Vector2 pixel) => (pixel - _offset) / PixelsPerUnit;

    /// <summary>All pixels that a rectangle of the canvas touches.</summary>
    public SKRectI ToPixels(SKRect rect)
    {
        // One more on each side for smoothed edges.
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

    /// <summary>Draws what has changed since the last time and returns those parts, in pixels.</summary>
    public SKRectI[] DrawChanges(SKCanvas canvas)
    {
        var changed = FindChanges();
        foreach (var pixels in changed)
        {
            canvas.Save();
            canvas.ClipRect(pixels);
            canvas.DrawColor(Background, SKBlendMode.Src);
            canvas.Translate(_offset.X, _offset.Y);
            canvas.Scale(PixelsPerUnit);
            if (_offset.X > 0)
                canvas.ClipRect(SKRect.Create(Size.X, Size.Y));
            Root.Paint(canvas);
            canvas.Restore();
        }

        return changed;
    }

    /// <summary>The next picture is drawn as a whole.</summary>
    public void RedrawAll()
    {
        Damage.AddAll();
        Wake();
    }

    internal SKSurface? CreateSurface(int width, int height) =>
        SurfaceFactory(new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));

    private SKRectI[] FindChanges()
    {
        var all = Damage.All;
        var rects = Damage.Take();
        return all
            ? [_pixels]
            : Array.FindAll(Array.ConvertAll(rects, ToPixels), static pixels => pixels.Width > 0 && pixels.Height > 0);
    }
}
