/*
 * Keeps the erased area twice: as transparent pixels in an offscreen surface, which is what gets
 * drawn, and as a set of grid cells, which gives the fraction. The first draw after a reset
 * creates the surface with the full cover. Presses and drags then go through EraseTo, which cuts a
 * line into the surface, counts the cells along it, redraws and raises the event. Reset clears
 * both records, and so does a resize.
 */
namespace Kestrune.Engine;

/// <summary>A scratch-off cover that is erased by dragging. Reports the erased fraction.</summary>
public class ScratchLayer : Node, IDraggable, IPressable
{
    /// <summary>The cell size of the grid that counts the erased area.</summary>
    private const float CellSize = 6;

    /// <summary>
    /// A set, so that rubbing over the same place again does not count twice.
    /// </summary>
    private readonly HashSet<(int X, int Y)> _erasedCells = [];
    private SKSurface? _surface;
    private Sprite? _sprite;
    /// <summary>
    /// The end of the previous segment; null means that the next point starts a new stroke.
    /// </summary>
    private Vector2? _last;

    /// <summary>Covers the whole area.</summary>
    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            _sprite = value;
            // The sprite is painted only when the surface is created, so a new one needs a new
            // surface, and earlier scratches are lost.
            Reset();
        }
    }

    /// <summary>The colour behind the sprite.</summary>
    public SKColor Color { get; init; } = SKColors.Transparent;

    /// <summary>The point that stays visible when the sprite is cropped, from 0 to 1.</summary>
    public Vector2 Focus { get; init; } = new(0.5f);

    public Corners Corners { get; init; }

    public float Brush { get; init; } = 24;

    /// <summary>When false, touches are ignored; erased areas stay erased.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>From 0 to 1.</summary>
    public float Erased { get; private set; }

    bool IPressable.CanPress => Enabled;

    protected override bool PaintsAlpha => true;

    /// <summary>Raised while scratching, with the erased fraction.</summary>
    public event Action<float>? EraseEvent;

    /// <summary>Restores the whole cover.</summary>
    public void Reset()
    {
        _erasedCells.Clear();
        Erased = 0;
        DropSurface();
        Redraw();
    }

    /// <summary>Removes the whole cover.</summary>
    public void Reveal()
    {
        // A value of 1 is enough to hide the cover: Draw and EraseTo both return early on it.
        // EraseEvent is not raised.
        Erased = 1;
        DropSurface();
        Redraw();
    }

    void IPressable.OnPress(Vector2 at)
    {
        _last = null;
        EraseTo(FromCanvas(at));
    }

    void IPressable.OnRelease(Vector2 at, bool tapped)
    {
    }

    void IDraggable.OnTouch(Vector2 at)
    {
    }

    bool IDraggable.StartDrag(Drag drag) => Enabled && Erased < 1;

    void IDraggable.OnDrag(Drag drag)
    {
        // Checked again because it can be switched off during a drag.
        if (Enabled)
            EraseTo(FromCanvas(drag.Position));
    }

    void IDraggable.OnDragEnd(Drag drag) => _last = null;

    protected override void OnResize() => Reset();

    protected override void Draw(SKCanvas canvas)
    {
        if (Erased >= 1 || Size.X <= 0 || Size.Y <= 0)
            return;

        var scale = Stage?.PixelsPerUnit ?? 1;
        _surface ??= CreateSurface(scale);
        using var paint = new SKPaint { Color = SKColors.White.Fade(PaintAlpha) };
        // The surface is sized in pixels, so this undoes the scale: at 2 pixels per unit, a width
        // of 100 is a 200 pixel image drawn over 100 units.
        canvas.Scale(1 / scale);

        // A snapshot shares the pixels; DrawSurface would copy them all.
        using var picture = _surface.Snapshot();
        canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), paint);
    }

    protected override void OnDispose() => DropSurface();

    private void EraseTo(Vector2 point)
    {
        if (Erased >= 1)
            return;

        // The first point of a stroke gives a line of no length, which the round cap turns into a
        // dot.
        var from = _last ?? point;
        _last = point;
        if (_surface is not null)
        {
            // DstOut removes the cover where the opaque stroke lands. Brush is a radius, hence the
            // doubled width, and CountErased uses the same radius.
            using var paint = new SKPaint
            {
                IsAntialias = true, BlendMode = SKBlendMode.DstOut, Style = SKPaintStyle.Stroke,
                StrokeWidth = Brush * 2, StrokeCap = SKStrokeCap.Round,
            };
            _surface.Canvas.DrawLine(from.X, from.Y, point.X, point.Y, paint);
        }

        CountErased(from, point);
        Redraw();
        EraseEvent?.Invoke(Erased);
    }

    private void CountErased(Vector2 from, Vector2 to)
    {
        var (columns, rows) = ((int)MathF.Ceiling(Size.X / CellSize), (int)MathF.Ceiling(Size.Y / CellSize));
        // Only cells in the box around the stroke are tested. A dot at 30 with a brush of 24
        // covers 6 to 54, which is cells 1 to 8.
        var start = (Vector2.Min(from, to) - new Vector2(Brush)) / CellSize;
        var end = (Vector2.Max(from, to) + new Vector2(Brush)) / CellSize;
        for (var y = Math.Max(0, (int)start.Y); y < Math.Min(rows, end.Y); y++)
        {
            for (var x = Math.Max(0, (int)start.X); x < Math.Min(columns, end.X); x++)
            {
                // A cell counts once its centre is within the brush; the centre of cell 0 is at 3.
                var cell = (new Vector2(x, y) + new Vector2(0.5f)) * CellSize;
                if (DistanceToLine(cell, from, to) <= Brush)
                    _erasedCells.Add((x, y));
            }
        }

        // A 100 by 50 area has 17 by 9 cells, so 153 are needed for 1. The lower limit of 1 avoids
        // dividing by zero when the size is empty.
        Erased = Math.Min(1, (float)_erasedCells.Count / Math.Max(1, columns * rows));
    }

    private static float DistanceToLine(Vector2 point, Vector2 from, Vector2 to)
    {
        var line = to - from;
        // Clamping keeps the nearest point on the segment: for a line from 0 to 10, a point at 15
        // gives 1.5, cut to 1, and so a distance of 5. A line of no length would divide by zero.
        var share = line == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - from, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(point, from + line * share);
    }

    private SKSurface CreateSurface(float scale)
    {
        var info = new SKImageInfo((int)MathF.Ceiling(Size.X * scale), (int)MathF.Ceiling(Size.Y * scale), SKColorType.Bgra8888, SKAlphaType.Premul);
        var surface = SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.Transparent);
        // Scaled before the clip and the drawing, so that these and later erasing strokes can use
        // layout units.
        surface.Canvas.Scale(scale);
        using (var outline = Corners.Of(SKRect.Create(Size.X, Size.Y)))
            surface.Canvas.ClipRoundRect(outline, antialias: true);
        surface.Canvas.DrawColor(Color);
        _sprite?.DrawCovering(surface.Canvas, SKRect.Create(Size.X, Size.Y), Focus);
        return surface;
    }

    private void DropSurface()
    {
        _surface?.Dispose();
        _surface = null;
    }
}
