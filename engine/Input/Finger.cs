namespace Kestrune.Engine;

/// <summary>Tracks one touch from down to up. It counts as a press until a draggable node takes it over.</summary>
internal sealed class Finger
{
    private const float DragDistance = 8;

    private readonly Input _input;
    private readonly Node? _target;
    private readonly Drag _drag;
    private IPressable? _pressed;
    private IDraggable? _dragged;
    private bool _gaveUp;

    public Finger(Input input, Node? target, Touch touch)
    {
        _input = input;
        Start = Position = touch.Position;
        _drag = new(touch.Id, touch.Position, input.Seconds);

        if (target is not { Reacts: true })
            return;

        _target = target;
        Pinchable = target.Closest<IPinchable>();
    }

    public Vector2 Start { get; }

    public Vector2 Position { get; set; }

    public IPinchable? Pinchable { get; }

    /// <param name="canTap">When false, the touch can only drag: a list can be flicked again and again.</param>
    public void Press(bool canTap)
    {
        for (var node = _target; node is not null; node = node.Parent)
            (node as IDraggable)?.OnTouch(Start);

        if (canTap && _target?.Closest<IPressable>() is { CanPress: true } pressable)
        {
            _pressed = pressable;
            pressable.OnPress(Start);
        }
    }

    public void Move(Vector2 position)
    {
        Position = position;
        if (_gaveUp)
            return;

        if (_dragged is null && !FindDraggable(position))
            return;

        _drag.Move(position, _input.Seconds);
        _dragged!.OnDrag(_drag);
    }

    public void Lift(Vector2 position, bool cancelled)
    {
        Position = position;
        if (_dragged is not null)
        {
            _drag.Cancelled = cancelled;
            _drag.Measure(_input.Seconds);
            EndDrag();
        }

        if (_gaveUp)
            Pinchable?.OnPinchEnd();

        Release(tapped: !cancelled && IsOn(_pressed, position));
    }

    /// <summary>Hands the touch over to a pinch: it no longer taps or drags.</summary>
    public void GiveUp()
    {
        _gaveUp = true;
        _drag.Cancelled = true;
        EndDrag();
        Release(tapped: false);
    }

    private bool FindDraggable(Vector2 position)
    {
        if (Vector2.Distance(position, Start) < DragDistance)
            return false;

        // Candidates see the whole movement since the touch began. The real drag starts at the threshold, so it does not jump.
        var asked = new Drag(_drag.Id, Start, _input.Seconds);
        asked.Move(position, _input.Seconds);

        for (var node = _target; node is not null; node = node.Parent)
        {
            if (node is not IDraggable draggable || !draggable.StartDrag(asked))
                continue;

            _dragged = draggable;
            Release(tapped: false);
            _drag.Move(Start + (Vector2.Normalize(position - Start) * DragDistance), _input.Seconds);
            return true;
        }

        return false;
    }

    /// <summary>A node that was disabled while pressed gets no tap.</summary>
    private bool IsOn(IPressable? pressable, Vector2 position) =>
        pressable is Node { Live: true, Reacts: true } && _input.TargetAt(position)?.Closest<IPressable>() == pressable;

    private void EndDrag()
    {
        var dragged = _dragged;
        _dragged = null;
        dragged?.OnDragEnd(_drag);
    }

    private void Release(bool tapped)
    {
        var pressed = _pressed;
        _pressed = null;
        pressed?.OnRelease(Position, tapped);
    }
}
