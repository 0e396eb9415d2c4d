/*
 * Paints, measures and hit-tests a container through its child list, where a higher index lies on
 * top. Painting runs upward from the lowest child still in view, while hit testing runs downward
 * so that the topmost child answers first. A mask cuts the painted children, limits their bounds
 * and taps to the node's rectangle, and keeps the children from counting as cover for what lies
 * behind.
 */
namespace Kestrune.Engine;

/// <summary>Drawing and hit testing of children, with clipping and culling.</summary>
public partial class Container
{
    private Mask? _mask;

    /// <summary>Clips the children to this shape.</summary>
    public Mask? Mask
    {
        get => _mask;
        set
        {
            if (_mask == value)
                return;

            // The change is reported while the old mask is still set. The bounds are forgotten
            // only after the new one is in, because FindBounds reads the mask.
            ReportChange(content: true);
            _mask = value;
            ForgetBounds();
        }
    }

    internal override bool ClipsChildren => Mask is not null;

    internal override void PaintChildren(SKCanvas canvas)
    {
        if (_children.Count == 0)
            return;

        if (Mask is not null)
        {
            canvas.Save();
            Mask.Cut(canvas, Size);
        }

        // Cull children outside the clip rectangle.
        var clip = canvas.LocalClipBounds;
        for (var i = FindLowestVisible(canvas, clip); i < _children.Count; i++)
        {
            var child = _children[i];
            if (child.Active && clip.IntersectsWith(child.BoundsInParent))
                child.Paint(canvas);
        }

        if (Mask is not null)
            canvas.Restore();
    }

    internal override bool HidesWithChildren(SKRect area)
    {
        // A mask may cut away part of a child, so no child then proves that the area is covered.
        if (Mask is not null)
            return false;

        // One child must hide the whole area alone; two that cover half each do not count.
        for (var i = _children.Count - 1; i >= 0; i--)
        {
            if (_children[i].Active && _children[i].Hides(area))
                return true;
        }

        return false;
    }

    internal override SKRect FindBounds()
    {
        var bounds = base.FindBounds();
        var inner = SKRect.Empty;
        foreach (var child in _children)
        {
            // An empty rectangle stands for nothing here and is left out, since a union with it
            // would stretch the bounds to the origin.
            if (child.Active)
                inner = inner.IsEmpty ? child.BoundsInParent : SKRect.Union(inner, child.BoundsInParent);
        }

        if (Mask is not null)
            inner.Intersect(SKRect.Create(Size.X, Size.Y));

        return inner.IsEmpty ? bounds : bounds.IsEmpty ? inner : SKRect.Union(bounds, inner);
    }

    internal override Node? FindChildTarget(Vector2 point, bool roomy)
    {
        // The node's rectangle decides here, whatever the shape of the mask.
        if (Mask is not null && !SKRect.Create(Size.X, Size.Y).Contains(point.X, point.Y))
            return null;

        for (var i = _children.Count - 1; i >= 0; i--)
        {
            if (_children[i].FindTarget(point, roomy) is { } target)
                return target;
        }

        return null;
    }

    /// <summary>The index of the lowest child that is not completely covered by an opaque sibling.</summary>
    private int FindLowestVisible(SKCanvas canvas, SKRect clip)
    {
        if (_children.Count < 2)
            return 0;

        // Skia pads the clip bounds by one pixel on each side.
        var pixels = canvas.DeviceClipBounds;
        // Dividing by the padded pixel count gives the units in one pixel. A clip 102 units wide
        // over 100 pixels loses 1.01 on each side and becomes 99.98, so an opaque child that
        // exactly fills the screen still counts as cover. The caller's copy of the clip stays
        // padded for culling.
        clip.Inflate(-1.01f * clip.Width / (pixels.Width + 2), -1.01f * clip.Height / (pixels.Height + 2));
        for (var i = _children.Count - 1; i > 0; i--)
        {
            if (_children[i].Active && _children[i].Hides(clip))
                return i;
        }

        return 0;
    }
}
