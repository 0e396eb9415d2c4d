namespace Kestrune.Engine;

/// <summary>
/// A scrollable viewport. Its children scroll, except floating ones. It takes a touch over from a button once the finger moves along the scroll axis.
/// </summary>
public class ScrollView : Container, IDraggable, IWheelTarget
{
    private readonly ScrollMotion _motion = new();
    private readonly List<(Node Child, Vector2 Slot, Vector2 Size)> _placed = [];
    private Edges _padding;
    private float _contentLength;
    private float _offset;
    private Tween? _tween;
    private float _tweenFrom;

    public ScrollView()
    {
        Mask = Mask.Rect;
        Updating = false;
    }

    /// <summary>Padding that scrolls with the content.</summary>
    public Edges Padding
    {
        get => _padding;
        set => ChangeLayout(ref _padding, value);
    }

    /// <summary>Disables scrolling by the player, but not by code.</summary>
    public bool Locked { get; set; }

    /// <summary>The scroll offset in units. It is out of range during overscroll.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            StopMoving();
            MoveTo(Math.Clamp(value, 0, MaxOffset));
        }
    }

    /// <summary>The total content length, including padding.</summary>
    public float ContentLength => _contentLength;

    public float MaxOffset => Math.Max(0, _contentLength - ViewLength);

    /// <summary>0 at the start, 1 at the end.</summary>
    public float Progress
    {
        get => MaxOffset <= 0 ? 0 : Math.Clamp(_offset / MaxOffset, 0, 1);
        set => Offset = value * MaxOffset;
    }

    /// <summary>True during a drag, inertia or a scroll animation.</summary>
    public bool Moving => _motion.Held || Updating || _tween is { Ended: false };

    protected float ViewLength => Size.Y;

    /// <summary>Raised whenever the offset changes, by the player or by code.</summary>
    public event Action? ScrollEvent;

    public Tween ScrollTo(float offset, double seconds) => ScrollTo(() => offset, seconds);

    public virtual Tween ScrollToEnd(double seconds) => ScrollTo(() => MaxOffset, seconds);

    public void StopMoving()
    {
        _tween?.Stop();
        _tween = null;
        _motion.Stop();
        Updating = false;
    }

    void IDraggable.OnTouch(Vector2 at)
    {
        if (Locked)
            return;

        _tween?.Stop();
        _motion.Touch(_offset, MaxOffset);
    }

    bool IDraggable.StartDrag(Drag drag)
    {
        var delta = Vector2.Abs(drag.Delta);
        if (Locked || delta.Y <= delta.X)
            return false;

        // Content that fits leaves the drag to an enclosing scroll view.
        if (MaxOffset <= 0 && Parent?.Closest<ScrollView>() is not null)
            return false;

        _tween?.Stop();
        _motion.Hold(_offset, MaxOffset, ViewLength);
        return true;
    }

    void IDraggable.OnDrag(Drag drag)
    {
        if (Locked)
            return;

        MoveTo(_motion.Pull(-drag.Delta.Y, MaxOffset, ViewLength));
    }

    void IDraggable.OnDragEnd(Drag drag)
    {
        _motion.Release(_offset, drag.Cancelled || Locked ? 0 : -drag.Speed.Y);
        Updating = true;
    }

    bool IWheelTarget.OnWheel(Vector2 at, Vector2 delta)
    {
        if (Locked || delta.Y == 0 || MaxOffset <= 0)
            return false;

        _tween?.Stop();
        _motion.Glide(_offset, delta.Y, MaxOffset);
        Updating = true;
        return true;
    }

    protected override void OnUpdate(float seconds)
    {
        if (!_motion.Step(_offset, MaxOffset, seconds, out var offset))
            Updating = false;
        MoveTo(offset);
    }

    protected override Vector2 Measure(Vector2 room)
    {
        var inner = Vector2.Max(Vector2.Zero, room - Padding.Sum);
        var size = Vector2.Zero;
        foreach (var child in Children)
        {
            if (child is { Active: true, Floating: false })
                size = Vector2.Max(size, SizeOf(child, inner) + child.Margin.Sum);
        }

        return size + Padding.Sum;
    }

    protected internal override void Arrange()
    {
        _placed.Clear();
        var inner = Vector2.Max(Vector2.Zero, Size - Padding.Sum);
        var length = 0f;
        foreach (var child in Children)
        {
            if (!child.Active || child.Floating)
                continue;

            var size = SizeOf(child, inner);
            if (child.Height.IsShare)
                size = new Vector2(size.X, Math.Max(size.Y, (inner - child.Margin.Sum).Y));
            var left = (inner - child.Margin.Sum).X * child.Anchor.Parent.X - size.X * child.Anchor.Own.X;
            _placed.Add((child, Padding.Start + child.Margin.Start + new Vector2(left, 0), size));
            length = Math.Max(length, (size + child.Margin.Sum).Y);
        }

        ChangeContentLength(length + Padding.Sum.Y);
        PlaceContent();
        PlaceFloating();
    }

    /// <summary>Repositions the content after the offset has changed, unless a pending layout will do so.</summary>
    protected virtual void OnScroll()
    {
        if (!LayoutDirty)
            PlaceContent();
    }

    /// <summary>Positions the content for the current offset.</summary>
    protected virtual void PlaceContent()
    {
        var scrolled = new Vector2(0, ToPixels(_offset));
        foreach (var (child, slot, size) in _placed)
            child.Place(slot - scrolled, size);
    }

    protected void PlaceFloating()
    {
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is { Active: true, Floating: true } child)
                PlaceByAnchor(child, Vector2.Zero, Size);
        }
    }

    /// <summary>Sets the content length and clamps the offset to the new range.</summary>
    protected void ChangeContentLength(float length)
    {
        _contentLength = length;
        if (!_motion.Held && !Updating)
            _offset = Math.Clamp(_offset, 0, MaxOffset);
    }

    /// <summary>Compensates for content that has grown before the viewport, so that the visible content does not move.</summary>
    protected void ShiftOffset(float by)
    {
        _offset += by;
        _tweenFrom += by;
        _motion.Shift(by);
    }

    /// <summary>Rounds to whole pixels, which keeps text sharp and avoids resampling.</summary>
    protected float ToPixels(float length)
    {
        var pixelsPerUnit = Stage?.PixelsPerUnit ?? 1;
        return MathF.Round(length * pixelsPerUnit) / pixelsPerUnit;
    }

    /// <param name="target">Evaluated every frame, because sizes may change while scrolling.</param>
    /// <param name="seconds">The duration.</param>
    protected internal Tween ScrollTo(Func<float> target, double seconds)
    {
        StopMoving();
        return _tween = Tweener.Start(this, new(seconds, () => _tweenFrom = _offset, share =>
        {
            var to = Math.Clamp(target(), 0, MaxOffset);
            MoveTo(share >= 1 ? to : _tweenFrom + (to - _tweenFrom) * share);
        }));
    }

    private void MoveTo(float offset)
    {
        if (offset == _offset)
            return;

        _offset = offset;
        OnScroll();
        ScrollEvent?.Invoke();
    }

    protected Vector2 SizeOf(Node child, Vector2 inner)
    {
        var room = Vector2.Max(Vector2.Zero, inner - child.Margin.Sum);
        var given = (child.Width.IsFit && !child.Anchor.IsSet) || child.Width.IsShare;
        return child.SizeIn(new(room.X, float.PositiveInfinity), given && float.IsFinite(room.X), false);
    }
}
