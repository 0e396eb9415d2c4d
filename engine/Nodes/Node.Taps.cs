namespace Kestrune.Engine;

public abstract partial class Node
{
    /// <summary>The minimum size of a tap target, in units.</summary>
    private const float Fingertip = 44;

    /// <summary>The tappable area, in local units.</summary>
    protected virtual SKRect TapArea => SKRect.Create(_size.X, _size.Y);

    private bool IsTarget => Solid || this is IPressable or IDraggable or IWheelTarget or IPinchable;

    /// <summary>The topmost node of the subtree that handles or blocks a tap at this point, given in the parent's units.</summary>
    /// <param name="roomy">Enlarges small buttons to the minimum tap size.</param>
    internal Node? FindTarget(Vector2 point, bool roomy)
    {
        if (!Active || !TakesTaps || !Matrix3x2.Invert(Local, out var inverse))
            return null;

        if (!roomy && !BoundsInParent.Contains(point.X, point.Y))
            return null;

        point = Vector2.Transform(point, inverse);
        var target = FindChildTarget(point, roomy);
        if (target is not null || !IsTarget)
            return target;

        var area = TapArea;
        if (roomy && this is IPressable)
            area.Inflate(Math.Max(0, Fingertip - area.Width) / 2, Math.Max(0, Fingertip - area.Height) / 2);
        return area.Contains(point.X, point.Y) ? this : null;
    }

    internal virtual Node? FindChildTarget(Vector2 point, bool roomy) => null;
}
