namespace Kestrune.Engine;

/// <summary>An endless horizontal carousel: the first child follows the last.</summary>
public class WrappingStrip : Container
{
    private float _offset;

    public WrappingStrip()
    {
        Mask = Mask.Rect;
    }

    /// <summary>From one child's start to the next one's.</summary>
    public float Step { get; init; } = 100;

    public float RoundLength => Step * Children.Count;

    /// <summary>How far it has scrolled to the left; at 0 the first child is in the middle. May exceed one round.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            if (_offset == value)
                return;

            _offset = value;
            if (!LayoutDirty)
                Arrange();
        }
    }

    /// <summary>The child in the middle.</summary>
    public Node? Middle => Children.MinBy(child => Math.Abs(child.Slot.X + child.Size.X / 2 - Size.X / 2));

    public Tween ScrollTo(float offset, double seconds) => this.ValueTo(() => Offset, offset, value => Offset = value, seconds);

    /// <summary>Runs whole rounds and stops with this child in the middle.</summary>
    public Tween SpinTo(int index, int rounds, double seconds)
    {
        var from = 0f;
        var to = 0f;
        return Tweener.Start(this, new(seconds, () =>
        {
            from = _offset;
            var start = index * Step;
            to = start + MathF.Ceiling((from - start) / RoundLength) * RoundLength + rounds * RoundLength;
        }, share => Offset = from + (to - from) * share));
    }

    /// <summary>Called for each child whenever the strip has moved, for effects that depend on its place.</summary>
    /// <param name="distance">From the strip's middle to the child's; negative is to the left.</param>
    protected virtual void OnChildPlaced(Node child, float distance)
    {
    }

    protected override Vector2 Measure(Vector2 room) =>
        new(Math.Min(room.X, RoundLength), Children.Count == 0 ? 0 : Children.Max(child => child.SizeIn(new(Step, room.Y), false, false).Y));

    protected internal override void Arrange()
    {
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            var size = child.SizeIn(new(Step, Size.Y), child.Width.IsShare, child.Height.IsShare);

            // Place each child at the repetition nearest to the centre.
            var distance = i * Step - _offset;
            distance -= MathF.Round(distance / RoundLength) * RoundLength;
            child.Place(new((Size.X - size.X) / 2 + distance, (Size.Y - size.Y) / 2), size);
            OnChildPlaced(child, distance);
        }
    }
}
