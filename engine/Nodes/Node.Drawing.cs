namespace Kestrune.Engine;

/// <summary>
/// Whoever changes reports the part of the canvas that it covered before and the part that it covers at the end of the frame.
/// Only those are drawn again.
/// </summary>
public abstract partial class Node
{
    private float _alpha = 1;
    private SKRect _bounds;
    private bool _boundsValid;
    private long _reportedFrame = -1;
    private PictureCache? _picture;

    /// <summary>From 0 to 1, for the branch as a whole: what overlaps in it does not shine through.</summary>
    public float Alpha
    {
        get => _alpha;
        set => ChangePlace(ref _alpha, Math.Clamp(value, 0, 1));
    }

    /// <summary>
    /// Draws the branch into a picture once and then only moves that. For whatever moves and holds shadows, gradients
    /// or photos with round corners. Drawn anew when something in the branch changes.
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

    /// <summary>How far its drawing reaches over its edges: shadows, outlines, glows.</summary>
    protected virtual Edges Bleed => default;

    /// <summary>Override and return true in nodes without children that draw with <see cref="PaintAlpha"/> themselves: it saves a layer.</summary>
    protected virtual bool PaintsAlpha => false;

    /// <summary>The part of the node that it certainly covers with solid colour: what lies under it need not be drawn.</summary>
    protected virtual SKRect OpaqueArea => SKRect.Empty;

    /// <summary>The alpha to draw with, for those that paint it themselves; 1 for all others.</summary>
    protected float PaintAlpha { get; private set; } = 1;

    /// <summary>What the branch draws, in the node's own units.</summary>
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

    internal SKRect BoundsInParent => Local.Map(Bounds);

    /// <summary>What it draws has changed: colour, text, picture.</summary>
    protected internal void Redraw()
    {
        ReportChange(content: true);
        ForgetBounds();
    }

    /// <summary>How properties of its look are set: it is drawn again only when something is another.</summary>
    protected void ChangeLook<T>(ref T property, T value)
    {
        if (EqualityComparer<T>.Default.Equals(property, value))
            return;

        property = value;
        Redraw();
    }

    /// <summary>Its own picture, below its children. The top left is at zero, the lower right at <see cref="Size"/>.</summary>
    protected virtual void Draw(SKCanvas canvas)
    {
    }

    /// <summary>Above its children.</summary>
    protected virtual void DrawOver(SKCanvas canvas)
    {
    }

    internal virtual bool CutsChildren => false;

    /// <summary>The part of the canvas that the branch can be seen on.</summary>
    internal SKRect CanvasBounds()
    {
        var rect = Bounds;
        for (var node = this; node is not null; node = node.Parent)
        {
            rect = node.Local.Map(rect);
            if (node.Parent is { CutsChildren: true } parent)
                rect.Intersect(SKRect.Create(parent._size.X, parent._size.Y));
        }

        return rect;
    }

    /// <summary>Call it before the change, since it reads where the branch was.</summary>
    internal void ReportChange(bool content)
    {
        for (var node = content ? this : Parent; node is not null; node = node.Parent)
            node._picture?.Forget();

        if (!Live || _reportedFrame == Stage!.Damage.Frame)
            return;

        _reportedFrame = Stage.Damage.Frame;

        // What a reported parent covers needs no report of its own.
        if (Parent?._reportedFrame != _reportedFrame)
            Stage.Damage.Leave(this);
        Stage.Wake();
    }

    /// <summary>It has come to a place where it was not before.</summary>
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
        if (_alpha <= 0 || _scale.X == 0 || _scale.Y == 0)
            return;

        canvas.Save();
        if (IsTurned)
            canvas.Concat(Local.ToSkia());
        else
            canvas.Translate(_slot.X + _position.X, _slot.Y + _position.Y);

        if (_picture is null || !_picture.Paint(this, canvas, _alpha))
            PaintWithAlpha(canvas);

        canvas.Restore();
    }

    /// <summary>The branch in its own units, without its alpha.</summary>
    internal void PaintBranch(SKCanvas canvas)
    {
        Guard(Draw, canvas);
        PaintChildren(canvas);
        Guard(DrawOver, canvas);
    }

    /// <summary>Nothing under it can be seen in this area of the parent.</summary>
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
        // One broken view must not take the whole picture with it.
        try
        {
            draw(canvas);
        }
        catch (Exception error)
        {
            Log.Error($"Drawing {this} failed", error);
        }
    }

    private void PaintWithAlpha(SKCanvas canvas)
    {
        if (_alpha >= 1)
        {
            PaintBranch(canvas);
        }
        else if (PaintsAlpha)
        {
            PaintAlpha = _alpha;
            PaintBranch(canvas);
            PaintAlpha = 1;
        }
        else
        {
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(_alpha * 255)) };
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
