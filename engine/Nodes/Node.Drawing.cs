namespace Kestrune.Engine;

/// <summary>
/// Drawing and invalidation. A changed node reports its bounds before the change and at the end of the frame; only those rectangles are redrawn.
/// </summary>
public abstract partial class Node
{
    /// <summary>In square units: about a quarter of the canvas.</summary>
    private const float LargeLayerArea = 60_000;

    /// <summary>Mixes in a little light pink, which shows on white, dark and coloured buttons alike.</summary>
    private static readonly SKPaint HoverPaint = new() { ColorFilter = SKColorFilter.CreateBlendMode(new(0xFF, 0xB4, 0xC8, 0x26), SKBlendMode.SrcATop) };

    private bool _hovered;
    private float _alpha = 1;
    private float _brightness = 1;
    private SKRect _bounds;
    private bool _boundsValid;
    private long _reportedFrame = -1;
    private PictureCache? _picture;

    /// <summary>Group opacity from 0 to 1: overlapping children do not show through each other.</summary>
    public float Alpha
    {
        get => _alpha;
        set => ChangePlace(ref _alpha, Math.Clamp(value, 0, 1));
    }

    /// <summary>Darkens the subtree as a whole, from 1 (as it is) to 0 (black). A cached bitmap is kept, and copied once for each new value.</summary>
    public float Brightness
    {
        get => _brightness;
        set => ChangePlace(ref _brightness, Math.Clamp(value, 0, 1));
    }

    /// <summary>
    /// Renders the subtree into a cached bitmap, rebuilt when its content changes. Use it for moving nodes with shadows, gradients or rounded photos.
    /// </summary>
    public bool CacheAsPicture
    {
        get => _picture is not null;
        set
        {
            if (value == CacheAsPicture)
                return;

            DropPicture();
            if (value)
                _picture = new();
        }
    }

    /// <summary>True while the mouse is over this tappable node. It is then drawn highlighted.</summary>
    public bool Hovered
    {
        get => _hovered;
        internal set => ChangeLook(ref _hovered, value);
    }

    /// <summary>How far the drawing extends beyond the node's edges: shadows, outlines, glows.</summary>
    protected virtual Edges Bleed => default;

    /// <summary>Return true in leaf nodes that apply <see cref="PaintAlpha"/> themselves. This avoids an offscreen layer.</summary>
    protected virtual bool PaintsAlpha => false;

    /// <summary>The area that the node is guaranteed to cover opaquely. Nodes below it are not drawn there.</summary>
    protected virtual SKRect OpaqueArea => SKRect.Empty;

    /// <summary>The alpha to draw with when <see cref="PaintsAlpha"/> is true; otherwise 1.</summary>
    protected float PaintAlpha { get; private set; } = 1;

    /// <summary>The drawn bounds of the subtree, in local units.</summary>
    internal SKRect Bounds
    {
        get
        {
            if (!_boundsValid)
            {
                _bounds = FindBounds();
                _boundsValid = true;
            }

            return _bounds;
        }
    }

    /// <summary>Nothing of the children is seen outside this node.</summary>
    internal virtual bool ClipsChildren => false;

    internal SKRect BoundsInParent => Local.Map(Bounds);

    /// <summary>Renders the node's own rectangle at the window's resolution, without its transform and alpha. Null if it has no size or stage.</summary>
    public SKImage? Snapshot()
    {
        var size = Size * (Stage?.PixelsPerUnit ?? 0);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Round(size.X), (int)MathF.Round(size.Y), SKColorType.Bgra8888, SKAlphaType.Premul));
        if (surface is null)
            return null;

        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(MathF.Round(size.X) / Size.X, MathF.Round(size.Y) / Size.Y);
        PaintBranch(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Call when the node's appearance has changed: colour, text, picture.</summary>
    protected internal void Redraw()
    {
        ReportChange(content: true);
        ForgetBounds();
    }

    /// <summary>Setter helper for appearance properties: redraws only if the value differs.</summary>
    protected void ChangeLook<T>(ref T property, T value)
    {
        if (EqualityComparer<T>.Default.Equals(property, value))
            return;

        property = value;
        Redraw();
    }

    /// <summary>Draws the node below its children, in local units from zero to <see cref="Size"/>.</summary>
    protected virtual void Draw(SKCanvas canvas)
    {
    }

    /// <summary>Draws above the children.</summary>
    protected virtual void DrawOver(SKCanvas canvas)
    {
    }

    /// <summary>The visible bounds of the subtree, in canvas units.</summary>
    internal SKRect CanvasBounds()
    {
        var rect = Bounds;
        for (var node = this; node is not null; node = node.Parent)
        {
            rect = node.Local.Map(rect);
            if (node.Parent is { ClipsChildren: true } parent)
                rect.Intersect(SKRect.Create(parent._size.X, parent._size.Y));
        }

        return rect;
    }

    /// <summary>Invalidates the subtree's current area. Call it before the change, while the old bounds are still valid.</summary>
    internal void ReportChange(bool content)
    {
        for (var node = content ? this : Parent; node is not null; node = node.Parent)
            node._picture?.Forget();

        if (!Live || _reportedFrame == Stage!.Damage.Frame)
            return;

        _reportedFrame = Stage.Damage.Frame;

        // A parent that was already reported covers this area.
        if (Parent?._reportedFrame != _reportedFrame)
            Stage.Damage.Leave(this);
        Stage.Wake();
    }

    /// <summary>Invalidates the area of a node that has just been added or activated.</summary>
    internal void ReportAppearance()
    {
        ForgetBounds();
        for (Node? node = Parent; node is not null; node = node.Parent)
            node._picture?.Forget();

        if (!Live)
            return;

        _reportedFrame = Stage!.Damage.Frame;
        Stage.Damage.Arrive(this);
        Stage.Wake();
    }

    internal void ForgetBounds()
    {
        for (var node = this; node is not null; node = node.Parent)
            node._boundsValid = false;
    }

    internal void Paint(SKCanvas canvas)
    {
        if (_alpha <= 0 || _scale.X == 0 || _scale.Y == 0 || BandPainter.GivesUp(canvas))
            return;

        canvas.Save();
        if (IsTurned)
            canvas.Concat(Local.ToSkia());
        else
            canvas.Translate(_slot.X + _position.X, _slot.Y + _position.Y);

        if (_hovered)
            canvas.SaveLayer(Bounds, HoverPaint);
        if (_picture is null)
            PaintAsGroup(canvas);
        else if (!_picture.Paint(this, canvas))
            Prerendered.DrawNested(canvas, PaintAsGroup);
        if (_hovered)
            canvas.Restore();

        canvas.Restore();
    }

    /// <summary>Draws the subtree in local units, ignoring this node's alpha.</summary>
    internal void PaintBranch(SKCanvas canvas)
    {
        Guard(Draw, canvas);
        PaintChildren(canvas);
        Guard(DrawOver, canvas);
    }

    /// <summary>For drawing a group that is already in a layer or a bitmap.</summary>
    internal static SKPaint CreateGroupPaint(float alpha, float brightness)
    {
        var paint = new SKPaint { Color = SKColors.White.Fade(alpha) };
        if (brightness >= 1)
            return paint;

        var grey = (byte)(byte.MaxValue * brightness);
        using var darkening = SKColorFilter.CreateBlendMode(new(grey, grey, grey), SKBlendMode.Modulate);
        paint.ColorFilter = darkening;
        return paint;
    }

    /// <summary>True if the node itself, without its children and its alpha, is opaque at this point of the canvas.</summary>
    public bool IsOpaqueAt(Vector2 canvasPoint)
    {
        if (OpaqueArea is not { IsEmpty: false } area)
            return false;

        var point = FromCanvas(canvasPoint);
        return area.Contains(point.X, point.Y);
    }

    /// <summary>True if the subtree opaquely covers this area, given in the parent's units.</summary>
    internal bool Hides(SKRect area)
    {
        if (_alpha < 1 || IsTurned)
            return false;

        area.Offset(-_slot.X - _position.X, -_slot.Y - _position.Y);
        return OpaqueArea.Contains(area) || HidesWithChildren(area);
    }

    internal virtual bool HidesWithChildren(SKRect area) => false;

    internal virtual void PaintChildren(SKCanvas canvas)
    {
    }

    internal virtual SKRect FindBounds() =>
        new(-Bleed.Left, -Bleed.Top, _size.X + Bleed.Right, _size.Y + Bleed.Bottom);

    private protected void Guard(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            Log.Error($"{this} failed", error);
        }
    }

    private void Guard(Action<SKCanvas> draw, SKCanvas canvas)
    {
        // An exception in one view must not abort the frame.
        try
        {
            draw(canvas);
        }
        catch (Exception error)
        {
            Log.Error($"Drawing {this} failed", error);
        }
    }

    private void PaintAsGroup(SKCanvas canvas)
    {
        if (_alpha >= 1 && _brightness >= 1)
        {
            PaintBranch(canvas);
        }
        else if (PaintsAlpha && _brightness >= 1)
        {
            PaintAlpha = _alpha;
            PaintBranch(canvas);
            PaintAlpha = 1;
        }
        else if (!BandPainter.GivesUp(canvas, isExpensive: Bounds.Width * Bounds.Height > LargeLayerArea))
        {
            using var paint = CreateGroupPaint(_alpha, _brightness);
            canvas.SaveLayer(Bounds, paint);
            PaintBranch(canvas);
            canvas.Restore();
        }
    }

    private void DropPicture()
    {
        _picture?.Dispose();
        _picture = null;
    }
}
